import { type HeroRow, heroRow } from '@/core/heroes/tables';
import { random } from '@/core/numbers';
import { Box, clock, Ease, FrameAnimation, Label, Picture, type Placement, tween } from '@/engine';
import { COUNTYR_SKIN, Hero_Quality_Path } from '../displayConstants';
import { LOOK } from './looks';

const FIGURE = { width: 130, height: 160 };
const FEET = { x: FIGURE.width / 2, y: FIGURE.height };
const WINGS = 'res/ani/effect/juexing.ani';
const STAND = 'ani_stand';
const TRICKS = ['ani_walk', 'ani_attack', 'ani_skill'];
const BUBBLE = { width: 230, padding: 14, growMs: 100, holdMs: 2000 };

type HeroOrId = HeroRow | number | string;

const auraOf = ({ id }: HeroRow) => Hero_Quality_Path[Math.floor((id % 100) / 10)];

/** The files of a standing hero, for fetching ahead. */
export function figureFiles(heroId: number) {
  const row = heroRow(heroId);
  return row ? [row.animation, auraOf(row) || []].flat() : [];
}

const rowOf = (hero: HeroOrId) => (typeof hero === 'object' ? hero : (heroRow(hero) ?? null));

/** Lets a hero stand in a container's `ani_hero`, with his aura in `ani_eff`. An unknown hero hides both. */
export function showHeroAni(hero: HeroOrId, container: Box): HeroRow | null {
  const row = rowOf(hero);
  const show = (name: string, source = '', action?: string) => {
    const animation = container.find(name);
    if (!(animation instanceof FrameAnimation)) return;
    animation.visible = source !== '';
    animation.source = source;
    if (source) animation.play(action, { loop: true });
    else animation.stop();
  };
  show('ani_hero', row?.animation, STAND);
  show('ani_eff', row ? auraOf(row) : '');
  return row;
}

export interface HeroFigureOptions extends Placement {
  /** Shows the badge of his kingdom at his feet. */
  badge?: boolean;
  /** A tap makes him show a move or speak. */
  playful?: boolean;
}

/** A standing hero, 160 high at scale 1; x and y are his feet. */
export class HeroFigure extends Box {
  readonly ani_awaken = this.add(new FrameAnimation('', { ...FEET, play: false }));
  readonly ani_eff = this.add(new FrameAnimation('', { ...FEET, play: false }));
  readonly ani_hero = this.add(new FrameAnimation('', { ...FEET, play: false }));
  readonly img_camp = this.add(new Picture('', { x: FEET.x - 48, y: FEET.y - 10, width: 36, anchor: 0.5 }));
  private img_bubble?: Picture;
  private hero: HeroRow | null = null;

  constructor({ badge = false, playful = false, ...place }: HeroFigureOptions = {}) {
    super({ ...FIGURE, anchor: [0.5, 1], ...place });
    this.img_camp.visible = badge;
    if (playful) this.onTap(() => this.act());
  }

  /** An awakened hero has wings. Who stands here already goes on with what he does or says. */
  show(hero: HeroOrId, awaken = 0) {
    const row = rowOf(hero);
    if (!row || row.id !== this.hero?.id) {
      this.hero = showHeroAni(hero, this);
      this.img_camp.skin = COUNTYR_SKIN[row?.power ?? 0] ?? '';
      this.hush();
    }
    const wings = row && awaken > 0 ? WINGS : '';
    if (wings === this.ani_awaken.source) return row;
    this.ani_awaken.source = wings;
    if (wings) this.ani_awaken.play(undefined, { loop: true });
    else this.ani_awaken.stop();
    return row;
  }

  /** Plays one action, then stands again. */
  perform(action: string) {
    this.ani_hero.play(action, { done: () => this.ani_hero.play(STAND, { loop: true }) });
  }

  /** A move or a line of his own, at even odds. */
  act() {
    const pick = (choices: readonly string[]) => choices[random(1, choices.length) - 1] ?? '';
    const lines = this.hero?.dialogue.filter((line) => typeof line === 'string' && line !== '') ?? [];
    if (lines.length > 0 && random(1, 2) === 2) this.say(pick(lines));
    else this.perform(pick(TRICKS));
  }

  say(line: string) {
    this.hush();
    const { width, padding, growMs, holdMs } = BUBBLE;
    const words = new Label(line, { ...LOOK.toast, x: padding, y: padding, width: width - 2 * padding, wrap: true });
    // However large he is drawn, his words keep their size.
    const scale = 1 / this.scaleY;
    const height = words.height + 2 * padding;
    const place = { x: FEET.x, y: 24, width, height, anchor: [0.5, 1], scale: scale / 10 } as const;
    this.img_bubble = this.add(new Picture('tongyong/card_framed.png', place));
    this.img_bubble.add(words);
    tween(this.img_bubble, { scale }, growMs, { ease: Ease.circOut });
    clock.once(this, growMs + holdMs, this.hush);
  }

  private hush() {
    this.img_bubble?.destroy();
    this.img_bubble = undefined;
  }
}
