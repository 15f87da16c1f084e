/*
 * Two popups over one hero: the first raises his awakening level by level, the second undoes the
 * last level. The base classes watch the hero and send the requests, while the classes here draw
 * him, his names and his bonuses whenever he changes. Both work on the same subject, so a level
 * lost in the second popup also redraws the first.
 */
import { format } from '@/core/format';
import type { FormationEntry } from '@/core/heroes/records';
import { Box, Label, Picture } from '@/engine';
import { lineUpHero } from '@/session/subject';
import { COLOR, cardSkin, LOOK, starSkin } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { WellList } from '@/ui/kit/WellList';
import { firstArt, screen, UI_Name_RoleAdvShow, UI_Name_RoleAwaken, UI_Name_RoleBackAwaken } from '@/ui/screens';
import { OCCASION, SCENE } from '../art';
import { HERO_AWAKENING } from '../awakening';
import { NameChange, Passage } from '../blocks/Passage';
import type { Awakened } from '../messages';
import * as texts from '../texts';
import { AwakenScreen, ReversalScreen } from './AwakenScreen';
import { awakenBonuses, GetAwakenText } from './bonuses';

declare module '@/ui/screens' {
  interface Screens {
    RoleAwakenLayer: RoleAwakenLayer;
    RoleBackAwakenLayer: RoleBackAwakenLayer;
  }
}

const REACHED = '#059300';
const NOT_REACHED = COLOR.prompt;
const LOST = '#d20717';

class BonusLine extends Box {
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly img_star = this.add(new Picture('', { x: 40, y: this.height / 2, width: 28, anchor: 0.5 }));
  readonly lab_content = this.add(new Label('', { ...LOOK.row, size: 22, x: 72, width: 440, height: this.height }));

  /**
   * Levels count from 1. With `awaken` at 2, rows 1 and 2 get the star and colour of a reached
   * level; row 3, the next to gain, gets the other card but keeps the colour of one not reached.
   */
  show(bonus: string, level: number, awaken: number) {
    this.img_bg.skin = cardSkin(level === awaken + 1);
    this.img_star.skin = starSkin(level <= awaken);
    this.lab_content.text = format(texts.TEXT_ROLE_AWAKEN_INFO4, level) + bonus;
    this.lab_content.color = level <= awaken ? REACHED : NOT_REACHED;
  }
}

/** Awakens the hero in the selected slot of the line-up. */
export class RoleAwakenLayer extends AwakenScreen<FormationEntry> {
  protected readonly kind = HERO_AWAKENING;
  protected readonly words = {
    title: 'word/juexing.png',
    costs: texts.TEXT_ROLE_AWAKEN_INFO1,
    button: texts.TEXT_ROLE_AWAKEN_INFO2,
    noCopy: texts.TEXT_ROLE_AWAKEN_UP_MSG3,
    notAllowed: texts.TEXT_ROLE_AWAKEN_UP_MSG5,
    atLimit: texts.TEXT_ROLE_AWAKEN_UP_MSG6,
  };

  readonly passage = this.add(new Passage({ x: 40, y: 190, scene: SCENE.heavens }));
  readonly names = this.passage.add(new NameChange({ y: 266 }));
  /**
   * The passage above ends at 490. Five rows of 48 with gaps of 3 take 252 of the 256 here.
   */
  readonly list_array = this.add(
    new WellList((width) => new BonusLine({ width, height: 48 }), { x: 40, y: 498, width: 560, height: 256, gapY: 3 }),
  );

  override init() {
    this.bindTo(lineUpHero());
  }

  protected draw(hero: FormationEntry, isAtLimit: boolean) {
    const { awaken = 0 } = hero;
    this.passage.show(hero, isAtLimit ? undefined : { ...hero, awaken: awaken + 1 });
    this.names.show(GetAwakenText(hero, awaken), isAtLimit ? undefined : GetAwakenText(hero, awaken + 1));
    // At the limit the cost row is hidden, so the list grows over its place: eight rows take 405
    // of the 408.
    this.list_array.height = isAtLimit ? 408 : 256;
    this.list_array.fill(awakenBonuses(hero.heroid, '+'), (line, bonus, index) => line.show(bonus, index + 1, awaken));
    // Brings up the last level reached: `awaken` 3 scrolls to index 2, and 0 gives index 0 instead
    // of -1.
    this.list_array.list.scrollToIndex(Math.max(0, awaken - 1));
    this.btn_waken.tone = isAtLimit ? 'grey' : 'gold';
  }

  protected celebrate(reply: Awakened) {
    // The reply is spread after the hero, so its fields win over his.
    popUp(UI_Name_RoleAdvShow, { ...this.subject.get(), ...reply, occasion: OCCASION.awakening });
  }

  protected openReversal() {
    popUp(UI_Name_RoleBackAwaken, this.subject);
  }
}
screen(UI_Name_RoleAwaken, RoleAwakenLayer);
firstArt(UI_Name_RoleAwaken, () => [SCENE.heavens]);

export class RoleBackAwakenLayer extends ReversalScreen<FormationEntry> {
  protected readonly kind = HERO_AWAKENING;

  readonly passage = this.add(new Passage({ x: 40, y: 280, scene: SCENE.heavens }));
  readonly names = this.passage.add(new NameChange({ y: 266, falls: true }));
  readonly lab_content = this.add(new Picture('tongyong/card.png', { x: 40, y: 588, width: 560, height: 72 })).add(
    new Label('', { ...LOOK.row, size: 26, color: LOST, width: 560, height: 72, align: 'center' }),
  );

  protected draw(hero: FormationEntry) {
    const { awaken = 0 } = hero;
    this.passage.show(hero);
    this.names.show(GetAwakenText(hero, awaken), GetAwakenText(hero, awaken - 1));
    // The base class closes at level 0 before it draws, so `awaken` is at least 1 here. Level 2
    // reads index 1, the bonus about to be lost.
    this.lab_content.text = awakenBonuses(hero.heroid, '-')[awaken - 1] ?? '';
  }
}
screen(UI_Name_RoleBackAwaken, RoleBackAwakenLayer);
