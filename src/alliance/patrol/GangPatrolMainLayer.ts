/*
 * Runs the main screen of the patrol, where the player rolls for finds and opens the encounters
 * waiting in the slots. Regions, slots and attempts are drawn from the shared patrol state, which
 * is forgotten on opening and then asked for anew. The answer to a roll merely decides which popup
 * opens, while purchase answers arrive through a listener set up in init.
 */
import { lianmengxunchacishushangxian } from '@/core/formulas/limits';
import { range } from '@/core/numbers';
import type { Reward } from '@/core/rewards';
import { TEXT_GANG_PATROL_BUY_ERROR_1 } from '@/core/texts';
import { gameData } from '@/session';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp } from '@/ui/kit/navigation';
import { COMMON_REFUSALS, showFloatRewardLayer } from '@/ui/rewards';
import {
  firstArt,
  layerIsInStage,
  screen,
  UI_Name_GangPatrol1,
  UI_Name_GangPatrol2,
  UI_Name_GangPatrol3,
  UI_Name_GangPatrolMain,
} from '@/ui/screens';
import { ENCOUNTER, landOf, SCOUT } from './art';
import {
  CMD_GANG_PATROL_BUY,
  CMD_GANG_PATROL_INFO,
  CMD_GANG_PATROL_RND,
  PATROL_TASK_TYPE,
  type PatrolEvent,
  type PatrolRecord,
} from './messages';
import { PatrolView, SLOTS } from './PatrolView';
import { RECOVERY, regionAtLevel, regionRow } from './rules';
import { patrol } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GangPatrolMainLayer: GangPatrolMainLayer;
  }
}

/**
 * A fight opens one popup and both kinds of purchase open the other; an event of another type
 * opens nothing.
 */
function openEvent(event: PatrolEvent) {
  const { TYPE_购买打折奖励, TYPE_购买随机奖励, TYPE_战斗获得奖励 } = PATROL_TASK_TYPE;
  if (event.type === TYPE_战斗获得奖励) popUp(UI_Name_GangPatrol3, event);
  if (event.type === TYPE_购买打折奖励 || event.type === TYPE_购买随机奖励) popUp(UI_Name_GangPatrol2, event);
}

const closeOffer = () => layerIsInStage(UI_Name_GangPatrol2)?.close();

export class GangPatrolMainLayer extends PatrolView {
  private askAgain?: () => void;

  override init() {
    this.prefetch(Object.values(ENCOUNTER));
    this.ani_scout.play('ani_stand', { loop: true });
    btnAddClick(this.btn_find, () => this.roll(), 'again');
    // This class does not send the purchase itself; it takes the answer, shows the rewards and
    // closes the offer.
    this.listen(CMD_GANG_PATROL_BUY, {
      done({ rewards }) {
        showFloatRewardLayer(rewards);
        closeOffer();
      },
      ...COMMON_REFUSALS,
      // Stands after the spread, so it wins over a common refusal of the same name. The offer is
      // closed because it no longer holds.
      outdated: () => {
        showTipLayer(TEXT_GANG_PATROL_BUY_ERROR_1);
        closeOffer();
      },
    });
    // What an earlier visit knew has run out meanwhile.
    this.forget(patrol);
    // While nothing is known the regions stay as they are, but showRecord still runs and empties
    // the slots.
    this.watch(patrol, (known) => {
      if (known) this.showRegions(regionRow(known.region), regionRow(known.region + 1));
      this.showRecord(known?.record);
    });
    this.askAgain = this.keepAskingFor(CMD_GANG_PATROL_INFO, {}, { failed: showError });
    this.lab_huifu.askAgain = this.askAgain;
  }

  private showRecord(record: PatrolRecord | undefined) {
    const { count = 0, starttime = 0, array } = record ?? {};
    // Slots beyond the end of the array get undefined. The arrow function looks askAgain up when
    // it is called, since a record may be shown before init has assigned it.
    this.lst_task.fill(range(0, SLOTS - 1), (slot, index) =>
      slot.show(array?.[index], openEvent, () => this.askAgain?.()),
    );
    this.img_red.visible = count > 0;
    // Without a record the text stays blank instead of claiming 0 attempts. The countdown ends
    // RECOVERY after starttime, and a starttime of 0 means there is none.
    this.lab_times.text = record ? `${count}/${lianmengxunchacishushangxian()}` : '';
    this.lab_huifu.until = starttime > 0 ? starttime + RECOVERY : undefined;
  }

  private roll() {
    const refusals = { failed: showError, noAttempts: says(texts.TEXT_GANG_PATROL_XC_ERROR_1) };
    this.ask(CMD_GANG_PATROL_RND, {}, { done: ({ rewards, record }) => this.showFind(rewards, record), ...refusals });
  }

  /**
   * Rewards take precedence and open the region's popup, provided the region is known. Without
   * rewards the last entry of the array is taken as the new encounter and opened.
   */
  private showFind(rewards: Reward[], { array }: PatrolRecord) {
    const region = regionRow(patrol.get()?.region ?? 0);
    const newest = array?.at(-1);
    if (rewards.length > 0 && region) popUp(UI_Name_GangPatrol1, region, rewards);
    else if (rewards.length === 0 && newest) openEvent(newest);
  }
}

screen(UI_Name_GangPatrolMain, GangPatrolMainLayer);
// Picks the region by the alliance's level, without consulting the patrol state. In the last
// region there is no next one, so its own landscape stands in.
firstArt(UI_Name_GangPatrolMain, () => {
  const region = regionAtLevel(gameData.game.gangInfo.get()?.level ?? 0);
  return region ? [SCOUT, landOf(region), landOf(regionRow(region.id + 1) ?? region)] : [];
});
