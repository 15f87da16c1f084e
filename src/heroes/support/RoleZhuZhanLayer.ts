/*
 * Draws the support slots beside the fielded heroes, with the total bonus and the number of
 * fetters. init wires the taps, watches the support slots, the line-up and the player's level, and
 * then asks the server for the slots. Replies are not drawn directly: they are stored in
 * supportHeroes, and that change brings about a full redraw. A tap on an open slot leads to the
 * candidate dialog, whose result comes back by the same path.
 */
import { ITEM_TYPE } from '@/core/enums';
import { format, percent } from '@/core/format';
import { LINE_UP_SIZE } from '@/core/heroes/records';
import { lineOfPlace, ROW, rowOfPlace, SUPPORT_SLOTS, supportBonus, supportUnlock } from '@/core/heroes/slots';
import { CountHeroFetter } from '@/core/heroes/statistics';
import { range, sumOf } from '@/core/numbers';
import { TEXT_FUNCTION_OPENLEVEL, TEXT_ROLE_JIBAN, TEXT_ROLE_SWJS } from '@/core/texts';
import { Box, Ease, Label, Picture, type Placement, tweenFrom } from '@/engine';
import { gameData } from '@/session';
import { ask, IN_BACKGROUND } from '@/session/line';
import { role, type roleData } from '@/session/lineUp';
import { COLOR_FONT_ON_DARK } from '@/ui/displayConstants';
import { showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { advanceMark } from '@/ui/kit/grades';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp, showRules } from '@/ui/kit/navigation';
import { OwnedCell } from '@/ui/kit/OwnedCell';
import { Dialog, screen, UI_Name_RoleZhuZhan, UI_Name_RoleZhuZhan2 } from '@/ui/screens';
import { FORMATION_GET, HELP_AUTO, HELP_GET, NO_TARGET, type SupportHero } from '../messages';
import { SUPPORT_REFUSALS } from '../refusals';
import { fielded, filling, heroOnPlace, supportHeroes } from '../state';
import { TEXT_ROLE_FIELDED, TEXT_ROLE_JBS, TEXT_ROLE_NOTHING_BETTER, TEXT_ROLE_QSX, TEXT_ROLE_YJZZ } from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    RoleZhuZhanLayer: RoleZhuZhanLayer;
  }
}

/**
 * Two columns of five slots, the first on the left edge and the second on the right; the heroes
 * stand between them.
 */
const SLOTS = { x: [60, 496], y: 208, pitch: 127, size: 84, nameWidth: 116, perColumn: 5 };
/**
 * The front row stands on the right, the back row on the left.
 */
const PLACES = { x: { [ROW.front]: 402, [ROW.back]: 238 }, y: 392, pitch: 180 };
const BONUS_COLOR = '#8dff7a';

/**
 * The unlock level itself already opens the slot: if supportUnlock gives 30, level 29 is locked
 * and level 30 is not.
 */
const isLocked = (slot: number) => gameData.game.playerLv.get() < supportUnlock(slot);

/** A partner counts once, however many fetters he shares with the hero. */
function partnersOf(hero: roleData, supporters: readonly SupportHero[]) {
  // The hero is left out by identity, not by id, so callers must pass the object held in the
  // line-up, as heroOnPlace and fielded return it. A copy would be counted as his own comrade.
  const comrades = fielded().filter((other) => other !== hero);
  // The number of fetters serves only as yes or no: a partner with two shared fetters adds 1, one
  // with none adds 0.
  return [...supporters, ...comrades.map((slot) => slot.hero)].filter((other) => CountHeroFetter(hero.roleId, other))
    .length;
}

class SupportSlot extends OwnedCell {
  constructor(place: Placement) {
    super({ ...place, size: SLOTS.size, caption: 'tagged' });
    // A name ends in the hero's advance here.
    if (this.img_caption) this.img_caption.width = SLOTS.nameWidth;
    if (this.lab_name) this.lab_name.width = SLOTS.nameWidth - 6;
  }

  /**
   * The lock is tested first, so a slot below its level shows the level it needs even if a hero is
   * known for it. An open slot without a hero gets the red point.
   */
  showSlot(slot: number, hero?: SupportHero) {
    if (isLocked(slot)) return this.showVacant(true, format(TEXT_FUNCTION_OPENLEVEL, supportUnlock(slot)));
    if (!hero) {
      this.showVacant();
      this.img_red.visible = true;
      return;
    }
    const bonus = { text: `+${percent(supportBonus(hero))}`, color: BONUS_COLOR };
    this.show({ type: ITEM_TYPE.TYPE_HERO, id: hero.heroid, num: 1, advance: bonus });
    // Relies on show having just written the plain name; otherwise each redraw would append one
    // more mark.
    if (this.lab_name) this.lab_name.text += advanceMark(hero.adv);
  }
}

/** x and y are his feet. */
class FieldedHero extends Box {
  readonly img_place = this.add(new Picture('zhenrong/zhanwei.png', { width: 116, anchor: 0.5 }));
  readonly figure = this.add(new HeroFigure({ scale: 0.8 }));
  readonly img_tag = this.add(new Picture('tongyong/tag.png', { x: -62, y: 16, width: 124, height: 28 }));
  readonly lab_name = this.img_tag.add(
    new Label('', { size: 19, bold: true, x: 6, width: 112, height: 28, align: 'center' }),
  );
  readonly lab_jiban = this.img_tag.add(
    new Label('', { ...LOOK.scene, color: COLOR.gold, x: 62, y: -11, anchor: 0.5 }),
  );

  show(hero: roleData | undefined, partners: number) {
    // On an empty place only the ground picture remains. The name and the fetter count are
    // children of the tag and vanish with it, so their old texts need no clearing.
    this.figure.visible = this.img_tag.visible = hero !== undefined;
    if (!hero) return;
    this.figure.show(hero.roleId);
    this.lab_name.text = hero.name;
    this.lab_name.color = COLOR_FONT_ON_DARK[hero.quality] ?? COLOR.cream;
    this.lab_jiban.text = partners + TEXT_ROLE_JIBAN;
  }
}

/** A sum under its name; it leaps when it changes. */
class Total extends Box {
  readonly lab_value = this.add(new Label('', { ...LOOK.menu, size: 38, color: COLOR.gold, y: 70, anchor: 0.5 }));

  constructor(name: string, place: Placement) {
    super(place);
    this.add(new Label(name, { ...LOOK.light, color: COLOR.muted, y: 29, anchor: 0.5 }));
  }

  show(value: string) {
    const { lab_value: label } = this;
    // The leap needs an earlier text, a different new one and a label at rest. The first figure
    // therefore appears quietly, and a change during a running leap, when the scale is not 1,
    // replaces the text without starting another.
    if (label.text && label.text !== value && label.scaleX === 1)
      tweenFrom(label, { scale: 1.6 }, 400, { ease: Ease.backOut });
    label.text = value;
  }
}

/** The ten support slots around the line-up that they strengthen. */
export class RoleZhuZhanLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 16, y: 140, width: 608, height: 866, title: 'zhenrong/bt_zhuzhan.png', help: true }),
  );
  readonly btn_close = this.board.btn_close;
  readonly img_camp = this.add(new Picture('res/ui/zhuzhantu.png', { x: 40, y: 190, width: 560, height: 664 }));
  /**
   * Places count from 1 while this array counts from 0, which is why draw looks up `index + 1`.
   */
  readonly heroes = range(1, LINE_UP_SIZE).map((place) => {
    // A line value of 1 puts the feet at 392 + 1 * 180 = 572.
    const feet = { x: PLACES.x[rowOfPlace(place)], y: PLACES.y + lineOfPlace(place) * PLACES.pitch };
    return this.add(new FieldedHero({ name: `hero${place}`, ...feet }));
  });
  readonly lab_fielded = this.add(new Label(TEXT_ROLE_FIELDED, { ...LOOK.menu, x: 320, y: 824, anchor: 0.5 }));
  readonly list_slots = this.add(new Box());
  private readonly slots = range(0, SUPPORT_SLOTS - 1).map((slot) => {
    const { x, y, pitch, perColumn } = SLOTS;
    // Fills the left column from the top, then the right one: slot 7 gets column floor(7 / 5) = 1,
    // so x is 496, and row 7 % 5 = 2, so y is 208 + 2 * 127 = 462.
    const place = { x: x[Math.floor(slot / perColumn)], y: y + (slot % perColumn) * pitch };
    return this.list_slots.add(new SupportSlot({ name: String(slot), ...place }));
  });
  private readonly plate = this.add(new Picture('tongyong/lacquer.png', { x: 40, y: 862, width: 560, height: 108 }));
  readonly bonus = this.plate.add(new Total(TEXT_ROLE_QSX, { x: 112 }));
  readonly fetters = this.plate.add(new Total(TEXT_ROLE_JBS, { x: 274 }));
  readonly btn_auto = this.plate.add(new TextButton(TEXT_ROLE_YJZZ, 'gold', { x: 448, y: 54, width: 180 }));

  protected override get details() {
    return [this.list_slots, this.bonus, this.fetters, ...this.heroes.map(({ lab_jiban }) => lab_jiban)];
  }

  override init() {
    btnAddClick(this.board.btn_help, () => showRules(this));
    btnAddClick(this.btn_auto, () => this.chooseBest(), 'once');
    for (const [slot, cell] of this.slots.entries()) cell.onTap(() => this.choose(slot));
    this.forget(supportHeroes);
    // The level is watched because it decides which slots are locked, and the line-up because
    // figures and fetter counts come from it.
    this.watchAll([supportHeroes, role, gameData.game.playerLv], () => this.draw());
    // Only refusals are handled here, since the handler in state.ts stores the slots and the watch
    // above redraws them.
    this.ask(HELP_GET, NO_TARGET, SUPPORT_REFUSALS);
  }

  /** The fetters of the line-up may have changed. */
  override onClosed() {
    // Goes through the session's `ask` and not the dialog's own, as the dialog is closed by now;
    // the reply updates the line-up by way of state.ts.
    ask(FORMATION_GET, NO_TARGET, {}, IN_BACKGROUND);
  }

  private chooseBest() {
    // Has to be taken before the request, because the reply overwrites the slots. Ids are compared
    // slot by slot, so the same two heroes in swapped slots count as a change, while slots not yet
    // known and slots all empty both give an empty text.
    const before = filling(supportHeroes.get());
    // Relies on the handler in state.ts having stored the new slots before this one runs;
    // otherwise the two texts would be equal each time.
    const done = () => filling(supportHeroes.get()) === before && showTipLayer(TEXT_ROLE_NOTHING_BETTER);
    this.ask(HELP_AUTO, NO_TARGET, { ...SUPPORT_REFUSALS, done });
  }

  private choose(slot: number) {
    // A locked slot only explains itself. For an open one without a hero, undefined is passed on,
    // which the candidate dialog takes as vacant.
    if (isLocked(slot)) showTipLayer(TEXT_ROLE_SWJS);
    else popUp(UI_Name_RoleZhuZhan2, supportHeroes.get()?.[slot], slot);
  }

  private draw() {
    // Undefined until the server has answered. Slots are then drawn without heroes, the counts are
    // 0 and both totals stay blank, so that no false sum is shown.
    const known = supportHeroes.get();
    const supporters = known?.filter((hero) => hero !== undefined) ?? [];
    // Without the supporters a count would cover comrades only, so it is held at 0 until they are
    // known.
    const partners = (hero?: roleData) => (hero && known ? partnersOf(hero, supporters) : 0);
    for (const [slot, cell] of this.slots.entries()) cell.showSlot(slot, known?.[slot]);
    for (const [index, view] of this.heroes.entries()) {
      const hero = heroOnPlace(index + 1);
      view.show(hero, partners(hero));
    }
    // The bonuses are added up as numbers and formatted once, which avoids summing rounded
    // percentages.
    this.bonus.show(known ? `+${percent(sumOf(supporters, supportBonus))}` : '');
    // Adds up the counts of the fielded heroes, so one supporter who shares a fetter with three of
    // them contributes 3.
    this.fetters.show(known ? String(sumOf(fielded(), partners)) : '');
  }
}

screen(UI_Name_RoleZhuZhan, RoleZhuZhanLayer);
