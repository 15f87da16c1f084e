/** The words in which the main screen's tables say when a button shows and when its dot is lit. */
import { GIFT_CLAIMED, type SDK_GIFT_TYPE } from '@/channels/tables';
import * as channels from '@/core/channels';
import type { TIP_TYPE } from '@/core/tipTypes';
import { type FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import type { FirstVisits, Situation } from './situation';

export type Condition = (situation: Situation) => boolean;

export const always: Condition = () => true;

export function all(...conditions: Condition[]): Condition {
  return (situation) => conditions.every((holds) => holds(situation));
}

export function any(...conditions: Condition[]): Condition {
  return (situation) => conditions.some((holds) => holds(situation));
}

export function not(condition: Condition): Condition {
  return (situation) => !condition(situation);
}

/** One of these red points is on. */
export function red(...ids: TIP_TYPE[]): Condition {
  return ({ redPoints }) => ids.some((id) => Boolean(redPoints[id]?.display));
}

/** One of these red points names a slot or an entry. */
export function listed(...ids: TIP_TYPE[]): Condition {
  return ({ redPoints }) => ids.some((id) => Boolean(redPoints[id]?.on?.length));
}

export function running(activity: number): Condition {
  return ({ activities }) => activities[activity] === true;
}

export function markedClosed(activity: number): Condition {
  return ({ activities }) => activities[activity] === false;
}

export function unlocked(modular: FUNCTION_OPEN): Condition {
  return ({ level }) => isOpenAtLevel(modular, level);
}

export function onChannel(...names: string[]): Condition {
  return ({ channel }) => names.includes(channel);
}

/** On the QQ H5 platform, opened in this way. */
export function launchedWith<Key extends keyof channels.LaunchData>(
  key: Key,
  value: channels.LaunchData[Key],
): Condition {
  return ({ channel, launch }) => channel === channels.CHANNEL_WANBA && launch[key] === value;
}

export function switchedOn(name: keyof Situation['switches']): Condition {
  return ({ switches }) => switches[name];
}

export function unvisited(name: keyof FirstVisits): Condition {
  return ({ firstVisits }) => firstVisits[name];
}

export function giftIs(kind: SDK_GIFT_TYPE, state: number): Condition {
  return ({ gifts }) => (gifts[kind] ?? GIFT_CLAIMED) === state;
}

export const giftUnclaimed = (kind: SDK_GIFT_TYPE) => not(giftIs(kind, GIFT_CLAIMED));

/** Where the join-group and review gifts stand in the activities' folder as well as on the main screen. */
export const FOLDER_GIFT_CHANNELS = [
  channels.CHANNEL_TAPTAP,
  channels.CHANNEL_RONGHE,
  channels.CHANNEL_iOS,
  channels.CHANNEL_iOS_vz,
  channels.CHANNEL_VELMORAN,
  channels.CHANNEL_TAMO4,
  channels.CHANNEL_MARBELON,
  channels.CHANNEL_HAIWAI,
];
export const COMMUNITY_GIFT_CHANNELS = [...FOLDER_GIFT_CHANNELS, channels.CHANNEL_iOS_QB, channels.CHANNEL_DORUN];
