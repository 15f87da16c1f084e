/*
 * Advances a rune by one step, paid with talismans and one other rune. A change of the watched
 * rune goes through `draw`, which resets the prey, and then has the costs asked for again.
 * Talismans and prey arrive in separate answers, and each redraws the cost row with what is known
 * so far. The prey can also come from the selection dialog through `FlushCost`. While the new
 * costs are due, the advance button does nothing.
 */
import { countOf, type RuneEntry } from '@/core/bag/entries';
import { advanceCost, RUNE_LVOP_TYPE, RUNE_TAB_TYPE, TALISMAN } from '@/core/bag/runes';
import { ITEM_TYPE } from '@/core/enums';
import { silent } from '@/core/net';
import { TEXT_EQUIP_CLICK, TEXT_ROLE_TUIHUATIP } from '@/core/texts';
import { Label } from '@/engine';
import { renew } from '@/session/line';
import { showTipLayer } from '@/ui/feedback';
import { askItems } from '@/ui/kit/bagListings';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { ChangeLines } from '@/ui/kit/ChangeLines';
import { CostRow } from '@/ui/kit/CostRow';
import { advanceMark } from '@/ui/kit/grades';
import { LimitCard } from '@/ui/kit/LimitCard';
import { LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { showRewardLayer } from '@/ui/rewards';
import { screen, UI_Name_RuneBack, UI_Name_RuneEx, UI_Name_RuneSelect, View } from '@/ui/screens';
import { runeSubject } from '../state';
import { CHANGE_HEADS, NOT_GROWN, runeChanges, runeMaterialPages } from './culture';
import { CMD_RUNE_LV } from './messages';
import { RuneStage } from './RuneStage';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    RuneExLayer: RuneExLayer;
  }
}

const COSTS = { x: 40, y: 698, width: 560, height: 144 };

/** Advances a rune for talismans and another rune. */
export class RuneExLayer extends View {
  readonly stage = this.add(new RuneStage('tall'));
  readonly lab_next = this.stage.add(new Label('', { ...LOOK.name, size: 36, x: 280, y: 356, anchor: 0.5 }));
  readonly btn_back = this.stage.add(
    new TextButton(texts.TEXT_RUNE_ADV_INFO5, 'red', { x: 488, y: 346, width: 112, height: 56 }),
  );
  readonly changes = this.add(new ChangeLines({ x: 40, y: 587, lines: 1, heads: CHANGE_HEADS }));
  readonly costs = this.add(new CostRow(COSTS));
  readonly lab_itemtip = this.costs.add(new Label(TEXT_EQUIP_CLICK, { ...LOOK.lightNote, size: 17, x: 440, y: 36 }));
  readonly limit = this.add(new LimitCard(texts.TEXT_RUNE_ADV_INFO2, COSTS));
  readonly btn_adv = this.add(new TextButton('', 'gold', { x: 320, y: 884, width: 220 }));
  /**
   * Set by `draw`, which has to run before anything that reads the costs or sends a request.
   */
  private rune!: RuneEntry;
  /**
   * Undefined while no answer has come, and also when the player owns nothing suitable.
   */
  private prey?: RuneEntry;
  /**
   * Answers no until the first change of the rune replaces it with what `renew` returns.
   */
  private isPreyDue = () => false;
  private talismans = 0;

  protected override get details() {
    return [this.costs];
  }

  override init(record: RuneEntry) {
    // Reads `this.rune` at the tap, so the check uses the present advance: at 0 there is nothing
    // to undo and a tip appears instead.
    btnAddClick(this.btn_back, () =>
      this.rune.adv > 0 ? popUp(UI_Name_RuneBack, this.rune) : showTipLayer(TEXT_ROLE_TUIHUATIP),
    );
    this.watch(runeSubject(this, record), (rune, before) => {
      this.draw(rune);
      // `draw` has just dropped the prey, which may have been consumed by the advance, so a
      // changed rune needs a fresh offer.
      if (rune !== before) this.isPreyDue = renew(() => this.askCosts());
    });
    // Has to follow the watch, because `askCosts` reads the rune that `draw` stores.
    this.askCosts();
  }

  /** The rune to be devoured. */
  FlushCost(prey: RuneEntry | undefined) {
    this.prey = prey;
    this.drawCosts();
  }

  private draw(rune: RuneEntry) {
    // Without a cost for the next step there is no preview, and the rest of the method treats that
    // as the upper limit. A rune at advance 2 with a cost is compared with a copy at 3.
    const after = advanceCost(rune) && { ...rune, adv: rune.adv + 1 };
    this.rune = rune;
    this.stage.show(rune);
    this.changes.show(runeChanges(rune, after));
    this.lab_next.text = after ? texts.TEXT_RUNE_STEP + advanceMark(after.adv) : '';
    this.costs.visible = after !== undefined;
    this.limit.visible = !after;
    // Clears the old prey and redraws the costs; it relies on `this.rune` having been set above.
    this.FlushCost(undefined);
    // At the limit the button is offered grey and without an action.
    if (!after) return this.btn_adv.offer(texts.TEXT_RUNE_ADV_INFO3, 'grey');
    this.btn_adv.offer(texts.TEXT_RUNE_ADV_INFO4, 'gold', () => this.buttonAdv(), 'once');
  }

  private askCosts() {
    if (!advanceCost(this.rune)) return;
    askItems(this, (items) => {
      this.talismans = countOf(items, TALISMAN);
      this.drawCosts();
    });
    const askPrey = runeMaterialPages<RuneEntry>(this, RUNE_TAB_TYPE.TYPE_ADV, this.rune);
    // Only the start of the list is needed for a suggestion. A prey chosen while the answer was on
    // its way is kept; otherwise the first entry is taken, or undefined from an empty list.
    askPrey({ start: 0, end: 1, arrived: ({ entries }) => this.FlushCost(this.prey ?? entries[0]), failed: silent });
  }

  private drawCosts() {
    const { rune, prey } = this;
    const cost = advanceCost(rune);
    if (!cost) return;
    // Hands over this page itself, so that the dialog can return its choice through `FlushCost`.
    // The tip label and the cost cell share the action.
    const choose = () => popUp(UI_Name_RuneSelect, this, rune);
    this.lab_itemtip.onTap(choose);
    // Without a prey the second cost has id -1 and 0 owned of 1 needed, and carries a name for the
    // vacant cell. With one it reads as 1 of 1.
    this.costs.show([
      { ...cost, owned: this.talismans, showsAll: true },
      {
        type: ITEM_TYPE.TYPE_符石,
        id: prey?.runeid ?? -1,
        num: 1,
        owned: prey ? 1 : 0,
        vacantName: texts.TEXT_RUNE_ADV_INFO6,
        choose,
      },
    ]);
  }

  private buttonAdv() {
    // Stops a second tap from offering a prey that belongs to the rune's earlier state.
    if (this.isPreyDue()) return;
    if (!this.prey) return showTipLayer(texts.TEXT_RUNE_ADV_INFO10);
    this.ask(
      CMD_RUNE_LV,
      { uniqueid: this.rune.uniqueid, operation: RUNE_LVOP_TYPE.TYPE_ADV, material: this.prey.uniqueid },
      {
        ...NOT_GROWN,
        // The new values are not drawn here; they come through the watched rune. `rewards` may be
        // absent from the answer, which is passed on as null.
        done: ({ rewards }) => {
          this.stage.celebrate();
          showRewardLayer(rewards ?? null);
        },
      },
    );
  }
}
screen(UI_Name_RuneEx, RuneExLayer);
