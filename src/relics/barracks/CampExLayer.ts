/*
 * Shows the next step of a soldier line with its gains and costs, and sends the request to take
 * it. The picture is drawn from two sources: the shared soldierInfo, and this view's own copy of
 * the bag, which it asks for when it opens. Accepted steps and retreats change what the bag holds,
 * so both have it asked for again. Either source changing leads to a full redraw, and the reply
 * handlers therefore never draw the step themselves.
 */
import type { ItemEntry } from '@/core/bag/entries';
import { ALL_ITEMS, CMD_BAG_INFO } from '@/core/bag/messages';
import type { SoldierLine } from '@/core/heroes/records';
import { heroRow } from '@/core/heroes/tables';
import type { Reward } from '@/core/rewards';
import { TEXT_GEM_MSG4, TEXT_ROLE_JJCG } from '@/core/texts';
import { Box } from '@/engine';
import { LIGHT } from '@/growth/art';
import { Flash } from '@/growth/blocks/Flash';
import { currencyCounter, gameData } from '@/session';
import { renew } from '@/session/line';
import { state } from '@/session/state';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { CostRow } from '@/ui/kit/CostRow';
import { LimitCard } from '@/ui/kit/LimitCard';
import { popUp } from '@/ui/kit/navigation';
import { getObjectNum, showTipGoLayer } from '@/ui/rewards';
import { screen, UI_Name_CampBack, UI_Name_CampEx, View } from '@/ui/screens';
import { StepLines, StepStage } from './blocks';
import { CMD_SOLDIER_ADV, CMD_SOLDIER_MINUS_ADV } from './messages';
import { CAMP_MAX, nextStep, previousStep, stepCosts } from './rules';
import { currentLine } from './state';
import { jobRow } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    CampExLayer: CampExLayer;
  }
}

const { soldierInfo } = gameData.game;
const BUTTON = { y: 886, height: 60 };

/** The ten steps of a job, and after them the change to the next. */
export class CampExLayer extends View {
  readonly stage = this.add(new StepStage({ y: 190 }));
  readonly ani_up = this.stage.add(new Flash(LIGHT.advance, { x: this.stage.now.x, y: this.stage.now.y }));

  /**
   * Groups what makes sense only while a further step exists, so that draw can hide it with one
   * switch and show img_max2 instead.
   */
  readonly lay_step = this.add(new Box());
  readonly gains = this.lay_step.add(new StepLines(texts.TEXT_CAMP_EX_INFO1, { x: 40, y: 576, width: 560 }));
  readonly list_array = this.lay_step.add(new CostRow({ x: 40, y: 700 }));
  readonly btn_adv = this.lay_step.add(new TextButton('', 'gold', { ...BUTTON, x: 420, width: 224 }));

  readonly img_max2 = this.add(new LimitCard(texts.TEXT_CAMP_EX_INFO12, { y: 576, height: 268 }));
  readonly btn_back = this.add(new TextButton(texts.TEXT_CAMP_EX_INFO6, 'blue', BUTTON));

  /**
   * Undefined means that the bag has not been told yet, which differs from an empty bag: draw
   * shows no costs and held is not relied on until then.
   */
  private readonly items = state<readonly ItemEntry[] | undefined>(undefined);
  /**
   * Nothing is due before the first renewal; renewBag puts the real check in its place.
   */
  private isBagDue = () => false;

  protected override get details() {
    return [this.list_array];
  }

  override init(line: SoldierLine) {
    btnAddClick(this.btn_adv, () => this.advance(line), 'once');
    btnAddClick(this.btn_back, () => {
      // The record is looked up at the click, since the line may have moved many steps since the
      // page opened.
      if (previousStep(currentLine(line))) popUp(UI_Name_CampBack, currentLine(line));
      else showTipLayer(texts.TEXT_CAMP_ADVDOWN_MSG4);
    });
    // The retreat is asked for by CampBackLayer, but its refund changes the bag shown here.
    this.listen(CMD_SOLDIER_MINUS_ADV, { done: () => this.renewBag() });
    this.watchAll([soldierInfo, this.items], () => this.draw(currentLine(line)));
    this.askBag();
    // The jobs on either side are fetched ahead, because a change of job in either direction puts
    // another animation on the stage. A job without a neighbour adds nothing to the list.
    const { evolutionid = -1, degenerationid = -1 } = jobRow(line.id) ?? {};
    this.prefetch([evolutionid, degenerationid].flatMap((id) => heroRow(id)?.animation ?? []));
  }

  private askBag() {
    this.ask(CMD_BAG_INFO, ALL_ITEMS, {
      done: ({ entries }) => this.items.set(entries as ItemEntry[]),
      failed: showError,
    });
  }

  private renewBag() {
    this.isBagDue = renew(() => this.askBag());
  }

  private held({ type, id }: Pick<Reward, 'type' | 'id'>) {
    return getObjectNum(type, id, this.items.get());
  }

  private draw(line: SoldierLine) {
    const next = nextStep(line);
    const changesJob = line.adv >= CAMP_MAX;
    this.stage.showStep(line, next);
    this.lay_step.visible = next !== undefined;
    this.img_max2.visible = next === undefined;
    // Without the advance button at 420 beside it, the back button moves from 180 to the middle at
    // 320.
    this.btn_back.x = next ? 180 : 320;
    if (!next) return;
    this.gains.showStep(line, next, '+');
    this.btn_adv.text = changesJob ? texts.TEXT_CAMP_EX_INFO7 : texts.TEXT_CAMP_EX_INFO5;
    this.list_array.lab_title.text = changesJob ? texts.TEXT_CAMP_EX_INFO8 : texts.TEXT_CAMP_EX_INFO2;
    // Costs wait for the bag; otherwise items would be drawn as if none were owned.
    const costs = this.items.get() ? stepCosts(line) : [];
    // Currencies with a counter of their own go through as they are; other costs get the number
    // held in the bag.
    this.list_array.show(
      costs.map((cost) => (currencyCounter(cost.type) ? cost : { ...cost, owned: this.held(cost) })),
    );
  }

  private advance({ type }: SoldierLine) {
    // A further step is held back while the bag is still due, as the costs on display may rest on
    // items already spent.
    if (this.isBagDue()) return;
    this.ask(
      CMD_SOLDIER_ADV,
      { type },
      {
        done: () => this.celebrate(),
        failed: showError,
        // The reply may name no item, and then a plain message is shown. A named item needs the
        // bag for its count, so without the bag nothing opens.
        noItems: ({ missing }) => {
          if (!missing) showTipLayer(texts.TEXT_CAMP_ADVUP_MSG3);
          else if (this.items.get()) showTipGoLayer({ type: missing.type, id: missing.id, num: this.held(missing) });
        },
        limit: says(texts.TEXT_CAMP_ADVUP_MSG4),
        locked: says(TEXT_GEM_MSG4),
      },
    );
  }

  private celebrate() {
    this.renewBag();
    this.stage.now.drill();
    // The squad does not stand still: it is at 280 for a plain step and at 140 when the next step
    // changes the job, so the flash is moved to it each time.
    this.ani_up.x = this.stage.now.x;
    this.ani_up.goOff();
    showTipLayer(TEXT_ROLE_JJCG);
  }
}
screen(UI_Name_CampEx, CampExLayer);
