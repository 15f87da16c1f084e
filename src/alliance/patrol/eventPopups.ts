/** What a patrol meets: a find, an offer, or a fight for three. */
import { format } from '@/core/format';
import { lianmengxunchazuduiyaoqingcishushangxian } from '@/core/formulas/limits';
import { random, range } from '@/core/numbers';
import type { Reward } from '@/core/rewards';
import { TEXT_GANG_PATROL_BUY_ERROR_1, TEXT_SHOP_BUY } from '@/core/texts';
import { Box, Ease, Label, List, Picture, tweenFrom } from '@/engine';
import { gameData } from '@/session';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop, leavesDialog } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { PriceButton } from '@/ui/kit/PriceButton';
import { turningLight } from '@/ui/kit/popupParts';
import { RewardCell, showFloatRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_GangPatrol1, UI_Name_GangPatrol2, UI_Name_GangPatrol3 } from '@/ui/screens';
import { ENCOUNTER } from './art';
import {
  CMD_GANG_PATROL_BUY,
  CMD_GANG_PATROL_ENTER,
  CMD_GANG_PATROL_INVITE,
  GROUP_SIZE,
  type GroupMember,
  type PatrolEvent,
} from './messages';
import type { RegionRow } from './rules';
import { patrol } from './state';
import * as texts from './texts';

/**
 * Adds the three popups to the shared Screens interface by declaration merging; the calls of
 * screen at the end register the classes at run time.
 */
declare module '@/ui/screens' {
  interface Screens {
    GangPatrol_1_Layer: GangPatrol_1_Layer;
    GangPatrol_2_Layer: GangPatrol_2_Layer;
    GangPatrol_3_Layer: GangPatrol_3_Layer;
  }
}

/**
 * The centre line of the board, which starts at 40 and is 560 wide.
 */
const MIDDLE = 320;
const BUTTON = { x: MIDDLE, y: 850 };

/** The scene, and the tale beneath it. */
abstract class EventPopup extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board: Board;
  readonly lab_tip: Label;

  /**
   * The title may be left out, as GangPatrol_1_Layer does, because it learns the region's name
   * only in init.
   */
  constructor(painting: string, tales: readonly string[], title?: string) {
    super();
    this.board = this.add(new Board({ x: 40, y: 250, width: 560, height: 670, painting, title }));
    // The draw starts at 1, so 1 is taken off to get an index. An empty list of tales gives a
    // blank label instead of failing.
    const tale = tales[random(1, tales.length) - 1] ?? '';
    this.lab_tip = this.add(new Label(tale, { ...LOOK.prompt, x: 86, y: 528, width: 468, wrap: true }));
  }
}

/**
 * Shows a find. The cell has room for the first reward only; the whole list is kept from init
 * until the popup closes and is floated then.
 */
export class GangPatrol_1_Layer extends EventPopup {
  readonly light = this.add(turningLight({ x: MIDDLE, y: 686, scale: 0.55 }));
  readonly prize = this.add(new RewardCell({ x: MIDDLE, y: 702, size: 108, caption: 'tagged', anchor: 0.5 }));
  readonly btn_ok = this.add(leavesDialog(new TextButton(texts.TEXT_GANG_PATROL_OK, 'gold', BUTTON)));
  private rewards: readonly Reward[] = [];

  constructor() {
    super(ENCOUNTER.fair, texts.TEXT_GANG_PATROL_1_LABS);
  }

  override init(region: Pick<RegionRow, 'name'>, rewards: readonly Reward[]) {
    this.rewards = rewards;
    this.board.title = region.name;
    this.prize.show(rewards[0]);
    tweenFrom(this.prize, { scale: 0.2 }, 450, { ease: Ease.backOut });
  }

  override onClosed() {
    showFloatRewardLayer(this.rewards);
  }
}

/**
 * The cell size is pitch less twice the padding, 125 - 40 = 85, and the gap is 40. So n cells in
 * one row with their outer padding take exactly 125 × n.
 */
const GOODS = { pitch: 125, columns: 4, padding: 20 };

/** The patrol's screen hears the answer, and closes this. */
export class GangPatrol_2_Layer extends EventPopup {
  readonly img_well = this.add(new Picture('tongyong/well.png', { x: 68, y: 614, width: 504, height: 176 }));
  readonly btn_buy = this.add(new PriceButton(TEXT_SHOP_BUY, 'gold', { ...BUTTON, width: 250 }));
  /**
   * Made in init and not here, because its width and place depend on the number of goods.
   */
  lst_item!: List<RewardCell>;

  constructor() {
    super(ENCOUNTER.pedlar, texts.TEXT_GANG_PATROL_2_LABS, texts.TEXT_GANG_PATROL_2_LAB_1);
  }

  override init({ time, cost, reward = [] }: PatrolEvent) {
    const { pitch, columns, padding } = GOODS;
    // Fewer goods than columns make a narrower list, so that it stays centred: two goods give a
    // width of 250 and x = 320 - 125 = 195. More than four go on to another row.
    const width = pitch * Math.min(columns, reward.length);
    const place = { x: MIDDLE - width / 2, y: 620, width, height: 164, columns, padding, gapX: 2 * padding, gapY: 4 };
    this.lst_item = this.add(new List(() => new RewardCell({ size: pitch - 2 * padding, caption: 'tagged' }), place));
    this.lst_item.fill(reward, (cell, goods) => cell.show(goods));
    // Watches the diamonds so that the price is drawn anew when the balance changes while the
    // popup is open.
    this.watch(gameData.game.diamondNum, () => this.btn_buy.showPrice(cost?.[0]?.num ?? 0));
    // Passes no handlers. A done answer also updates `patrol` in state.ts, and the watch below
    // closes the popup once the new record lacks this event.
    btnAddClick(this.btn_buy, () => this.ask(CMD_GANG_PATROL_BUY, { time }, {}));
    // His time runs out, and then he has gone.
    this.watch(patrol, (known) => {
      // Events are compared by time, since each answer brings new objects. While `patrol` is still
      // empty the popup stays open, but a record without an array counts as one that has lost the
      // event.
      if (known && !known.record.array?.some((event) => event.time === time)) this.close();
    });
  }
}

/**
 * One place in the group: the member's head, or a button to join at the same spot. show switches
 * between the two, so a seat can be filled again after every answer.
 */
class Seat extends Box {
  readonly head = this.add(new PlayerHead({ x: 78, y: 54, size: 100 }));
  readonly btn_join = this.add(new Picture('tongyong/mirror_dark.png', { x: 78, y: 54, anchor: 0.5 }));
  readonly img_icon = this.btn_join.add(
    new Picture('tongyong/tianjiawujiang.png', { x: 50, y: 50, width: 56, anchor: 0.5 }),
  );
  readonly lab_name = this.add(new Label('', { ...LOOK.value, y: 112, width: 156, height: 28, align: 'center' }));

  constructor(join: () => void) {
    super({ width: 156, height: 142 });
    btnAddClick(this.btn_join, join, 'once');
  }

  show(member: GroupMember | undefined) {
    this.head.visible = member !== undefined;
    this.btn_join.visible = !member;
    this.lab_name.text = member?.name ?? '';
    if (member) this.head.show(member.head, member.vip);
  }
}

/**
 * Shows a group fight to its owner, who can invite, and to others, who can take a free seat.
 * updateUI draws both forms and runs again after a successful join.
 */
export class GangPatrol_3_Layer extends EventPopup {
  readonly img_well = this.add(new Picture('tongyong/well.png', { x: 76, y: 604, width: 488, height: 164 }));
  /**
   * Three seats of 156 fill the width of 468. A seat does not say which one was tapped: each leads
   * to the same join.
   */
  readonly lst_player = this.add(
    new List(() => new Seat(() => this.join()), { x: 86, y: 616, width: 468, height: 144, direction: 'horizontal' }),
  );
  readonly lab_3 = this.add(
    new Label(texts.TEXT_GANG_PATROL_3_LAB_3, { ...LOOK.body, color: COLOR.cinnabar, x: MIDDLE, y: 790, anchor: 0.5 }),
  );
  readonly lab_2 = this.add(new Label(texts.TEXT_GANG_PATROL_3_LAB_2, { ...LOOK.row, x: MIDDLE, y: 824, anchor: 0.5 }));
  readonly img_xiezhu = this.add(
    new Picture('tongyong/hongdi.png', { x: MIDDLE, y: 866, width: 400, height: 42, anchor: 0.5 }),
  );
  readonly lab_4 = this.img_xiezhu.add(new Label('', { ...LOOK.light, x: 200, y: 21, anchor: 0.5 }));
  readonly btn_ok = this.add(new TextButton(texts.TEXT_GANG_PATROL_INVITE, 'gold', BUTTON));
  /**
   * The event as last drawn. invite and join read it when they are tapped, so updateUI must
   * replace it before anything else uses it.
   */
  private datas!: PatrolEvent;

  constructor() {
    super(ENCOUNTER.dog, texts.TEXT_GANG_PATROL_3_LABS, texts.TEXT_GANG_PATROL_3_LAB_1);
  }

  override init(event: PatrolEvent) {
    this.updateUI(event);
    btnAddClick(this.btn_ok, () => this.invite(), 'once');
  }

  private updateUI(event: PatrolEvent) {
    this.datas = event;
    const { group = [], helpfight } = event;
    // The owner stands first in the group. An event without a group belongs to nobody here, so the
    // viewer gets the helper's form without the invite button.
    const isMine = group[0]?.pid === gameData.player.playerId.get();
    this.btn_ok.visible = isMine;
    this.img_xiezhu.visible = this.lab_2.visible = !isMine;
    // An event without helpfight leaves the label's earlier text as it is.
    if (helpfight !== undefined) this.lab_4.text = format(texts.TEXT_GANG_PATROL_3_LAB_4, helpfight);
    // Fills every seat, not just the taken ones: with two members the third seat gets undefined
    // and shows its join button.
    this.lst_player.fill(range(0, GROUP_SIZE - 1), (seat, index) => seat.show(group[index]));
  }

  /**
   * The time is enough to name the event here, since only its owner sees the button; join must
   * send the owner's id as well.
   */
  private invite() {
    this.ask(
      CMD_GANG_PATROL_INVITE,
      { time: this.datas.time },
      {
        done: says(texts.TEXT_GANG_PATROL_INVITE_SUC_1),
        failed: showError,
        outdated: says(TEXT_GANG_PATROL_BUY_ERROR_1),
        limit: says(format(texts.TEXT_GANG_PATROL_INVITE_ERROR_1, lianmengxunchazuduiyaoqingcishushangxian())),
        lapsed: says(texts.TEXT_GANG_PATROL_LAPSED),
      },
    );
  }

  private join() {
    const { group, time } = this.datas;
    this.ask(
      CMD_GANG_PATROL_ENTER,
      { pid: group?.[0]?.pid ?? 0, time },
      {
        done: ({ event }) => {
          showTipLayer(texts.TEXT_GANG_PATROL_ENTER_SUC_1);
          this.updateUI(event);
          // Closes when the group is complete: the third member ends it, while after the second
          // the popup stays open with the new seat drawn.
          if ((event.group?.length ?? 0) >= GROUP_SIZE) this.close();
        },
        failed: showError,
        outdated: says(TEXT_GANG_PATROL_BUY_ERROR_1),
        joined: says(texts.TEXT_GANG_PATROL_BUY_ERROR_2),
        lapsed: says(texts.TEXT_GANG_PATROL_LAPSED),
      },
    );
  }
}

// Runs on import, so this module must be loaded before one of the three popups can be opened by
// name.
screen(UI_Name_GangPatrol1, GangPatrol_1_Layer);
screen(UI_Name_GangPatrol2, GangPatrol_2_Layer);
screen(UI_Name_GangPatrol3, GangPatrol_3_Layer);
