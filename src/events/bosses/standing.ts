/** The two timed bosses are told of in different ways, and shown in the same. */
import { SECOND } from '@/core/clock';
import { documentIn } from '@/core/net';
import { BASIS } from '@/core/numbers';
import { type BrideRecord, BWZQ_STATE, type LvBuRecord, type SuitorRecord, type SuitorTimes } from './messages';
import type { BrideRow } from './tables';

/**
 * The numbers double as positions in TEXT_TFLB_LAB_4 and TEXT_TFLB_BTN_LAB_2, so a change here
 * needs the same change there.
 */
export const TFLB_UI_TYPE = { TYPE_未开启: 0, TYPE_已开启: 1, TYPE_待领取: 2 } as const;
export type TFLB_UI_TYPE = (typeof TFLB_UI_TYPE)[keyof typeof TFLB_UI_TYPE];

const { TYPE_未开启, TYPE_已开启, TYPE_待领取 } = TFLB_UI_TYPE;

export interface DamageShare {
  /** Below 1 for no place. */
  rank: number;
  damage: number;
  percent: number;
}

export interface BossStanding {
  uiType: TFLB_UI_TYPE;
  /**
   * The instant at which the phase named by uiType is over: the opening, the end or the chest's
   * disappearance.
   */
  endsAt: number;
  /** When the player may attack again; nothing if he may now. */
  readyAt?: number;
  hpPercent: number;
  isDead: boolean;
  isClaimed: boolean;
  ranks: (DamageShare & { name: string })[];
  own: DamageShare;
}

/**
 * Turns his relative seconds into instants, so `now` must be the time of the reply: a nextopen of
 * 600 ends ten minutes after it. His death leads to the chest phase only while isopen is set.
 */
export function lvBuStanding(event: LvBuRecord, now: number): BossStanding {
  const isDead = event.hpleft === 0;
  const whileOpen = isDead ? TYPE_待领取 : TYPE_已开启;
  return {
    uiType: event.isopen ? whileOpen : TYPE_未开启,
    endsAt: now + event.nextopen * SECOND,
    readyAt: event.mycd > 0 ? now + event.mycd * SECOND : undefined,
    hpPercent: event.hpleft / 100,
    isDead,
    isClaimed: event.getbox === 1,
    ranks: event.ranks.map((entry) => ({ ...entry, percent: entry.damageper / 100 })),
    own: { rank: event.myrank, damage: event.mydamage, percent: event.mydamageper / 100 },
  };
}

/**
 * isClaimed stays false for a bride. After the claim her standing falls back to the running phase
 * with isDead set, for which the view hides the button.
 */
export function brideStanding(event: BrideRecord, own: SuitorRecord, bride: BrideRow, now: number): BossStanding {
  const { state, curhp, killtime } = event;
  // A time missing from the text counts as 0, that is, never.
  const { rewardtime = 0, fighttime = 0 }: Partial<SuitorTimes> = documentIn(own.reward, {});
  const isDead = curhp <= 0;
  const isRunning = state === BWZQ_STATE.STATE_开始;
  const chestEnd = killtime + bride.awardtime * SECOND;
  // By the kill and not by the date: in some time zones midnight falls while the chest waits.
  const isUnclaimed = isDead && killtime > 0 && rewardtime < killtime;
  // The chest can outlast the fight into STATE_结束, but not its own waiting time, and not
  // STATE_下一天.
  const hasChest = (isRunning || state === BWZQ_STATE.STATE_结束) && isUnclaimed && now < chestEnd;
  const opening = state < BWZQ_STATE.STATE_开始 ? event.curopen : event.nextopen;
  const phase = isRunning ? { uiType: TYPE_已开启, endsAt: event.curend } : { uiType: TYPE_未开启, endsAt: opening };
  // Without any attack fighttime is 0, which puts this instant far in the past, and so no rest is
  // reported.
  const readyAt = fighttime + bride.again * SECOND;
  return {
    ...(hasChest ? { uiType: TYPE_待领取, endsAt: chestEnd } : phase),
    readyAt: readyAt > now ? readyAt : undefined,
    hpPercent: isDead ? 0 : Math.floor((BASIS * curhp) / event.maxhp) / 100,
    isDead,
    isClaimed: false,
    ranks: event.ranks.map((entry) => ({ ...entry, percent: entry.rate })),
    own: { rank: own.rank, damage: own.damage, percent: own.rate },
  };
}
