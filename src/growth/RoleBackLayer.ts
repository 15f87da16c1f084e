/*
 * Lets the player take a hero back by one stage at a time, for a price in diamonds. The dialog
 * watches the hero's record: a tap sends the request, and when the record changes, `draw` works
 * out the next step down and shows both stages, the statistics lost and the refund. It keeps no
 * stage of its own, so it stays open for further steps until none is left.
 */
import { tuihuahuafei } from '@/core/formulas/growth';
import type { FormationEntry } from '@/core/heroes/records';
import { TEXT_ROLE_TUIHUA } from '@/core/texts';
import { gameData } from '@/session';
import type { HeroSubject } from '@/session/subject';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { RefundRow } from '@/ui/kit/CostRow';
import { PriceButton } from '@/ui/kit/PriceButton';
import { Dialog, screen, UI_Name_RoleBack } from '@/ui/screens';
import { gainBetween, previousStage, REBIRTH_MAX, rebirthLevel, stageName, stepBackRefund } from './advance';
import { SCENE } from './art';
import { AdvanceTrack, NameChange, Passage } from './blocks/Passage';
import { StatisticsLines } from './blocks/StatisticsLines';
import { LVDOWN_HERO, OPERATION } from './messages';
import { NOT_LOWERED } from './refusals';
import { TEXT_ROLE_AWAKEN_INFO5, TEXT_ROLE_SXXJ } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    RoleBackLayer: RoleBackLayer;
  }
}

/** Takes a hero's advance back, step by step. The page beneath shows the refund, since the last step closes this. */
export class RoleBackLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 204, width: 608, height: 740, title: 'word/tuihua.png' }));
  readonly passage = this.add(new Passage({ x: 40, y: 254, scene: SCENE.altar, falls: true }));
  /**
   * Placed within the passage, so its top is at 254 + 248 = 502 in the dialog.
   */
  readonly names = this.passage.add(new NameChange({ y: 248, falls: true }));
  readonly track = this.passage.add(new AdvanceTrack({ y: 277 }));
  readonly drops = this.add(new StatisticsLines(TEXT_ROLE_SXXJ, { x: 40, y: 562, width: 560 }));
  readonly list_back = this.add(new RefundRow({ x: 40, y: 688, title: TEXT_ROLE_AWAKEN_INFO5 }));
  readonly btn_back = this.add(new PriceButton(TEXT_ROLE_TUIHUA, 'red', { x: 320, y: 876 }));

  override init(hero: HeroSubject) {
    // The hero is read at the tap and not when the dialog opens, so the request names the record
    // as it then stands.
    btnAddClick(this.btn_back, () =>
      this.ask(LVDOWN_HERO, { uniqueid: hero.get().uniqueid, operation: OPERATION.advance }, NOT_LOWERED),
    );
    // The price itself does not depend on the hero; it is shown again when the player's diamonds
    // change.
    this.watch(gameData.game.diamondNum, () => this.btn_back.showPrice(tuihuahuafei()));
    // `init` does not draw by itself: the record's watcher is the only caller of `draw`.
    this.watch(hero, (record) => this.draw(record));
  }

  private draw(hero: FormationEntry) {
    // Advance 3 leads to 2 in the same form, and advance 0 to the form before at advance 10. In
    // the lowest form at 0 there is nothing, and the dialog closes.
    const previous = previousStage(hero);
    if (!previous) return this.close();
    // A stage has only a form and an advance, so the awakening is carried over from the present
    // record.
    this.passage.show(hero, { ...previous, awaken: hero.awaken });
    this.names.show(stageName(hero), stageName(previous));
    this.track.show(hero.adv, rebirthLevel(hero.heroid) === REBIRTH_MAX ? 1 : 0);
    // The gain from the lower stage to the present one is positive; the sign given here turns it
    // into a loss.
    this.drops.show(gainBetween(previous, hero, hero.lv), '-');
    // Takes the stage that is being left, not the one that is reached.
    this.list_back.show(stepBackRefund(hero));
  }
}
screen(UI_Name_RoleBack, RoleBackLayer);
