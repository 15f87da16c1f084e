/** Every event completes its rounds, and pays each of them once. */
import { CMD_ARENA_FIGHT } from '@/arena/messages';
import { CMD_SW_INFO } from '@/arena/tournament/messages';
import { CMD_QFZB_TTS_BET } from '@/championships/messages';
import type { CommandDefinition } from '@/core/net';
import { CMD_BWZQ_FIGHT, CMD_TFLB_FIGHT } from '@/events/bosses/messages';
import { CMD_BWLY_FIGHT } from '@/events/capital/messages';
import { CMD_PDPL_FIGHT } from '@/events/rebellion/messages';
import { CMD_LSZC_FIGHT_FIGHT } from '@/wars/battlefield/messages';
import { CMD_XMZ_FIGHT } from '@/wars/blood/messages';
import { CMD_NEW_GANG_BATTLE_FIGHT } from '@/wars/season/messages';
import type { Player, Schedule } from '../../server/core';
import { nextDue, schedules } from '../../server/core/calendar';
import type { Auditor } from './Auditor';

/** The mail's title; its event; and a deed after which a strong player must get it, where there is one, from a round on. */
const PAYOUTS: [title: string, event: string, earnedBy?: CommandDefinition, fromRound?: number][] = [
  ['竞技场排名奖励', 'arena', CMD_ARENA_FIGHT],
  ['勇武对决排名奖励', 'tournament'],
  ['神威夺魁排名奖励', 'tournament', CMD_SW_INFO],
  ['天下第一排名奖励', 'championship'],
  ['最强争霸排名奖励', 'allServer', CMD_QFZB_TTS_BET],
  ['比武招亲排名奖励', 'bride', CMD_BWZQ_FIGHT],
  ['比武招亲击杀奖励', 'bride'],
  ['比武招亲奖励', 'bride'],
  // Only the first ten are paid, and the best rivals are ahead of him until he has grown.
  ['平叛剿匪排名奖励', 'rebellion', CMD_PDPL_FIGHT, 8],
  ['平叛剿匪奖励', 'rebellion'],
  ['保卫洛阳奖励', 'capital'],
  ['洛阳攻城排名奖励', 'capital', CMD_BWLY_FIGHT],
  ['洛阳守城排名奖励', 'capital'],
  ['洛阳守将奖励', 'capital'],
  ['乱世战场资源', 'battlefield', CMD_LSZC_FIGHT_FIGHT],
  ['联盟血战排名奖励', 'bloodWar', CMD_XMZ_FIGHT],
  ['联盟血战联盟排名奖励', 'bloodWar'],
  ['联盟血战奖励', 'bloodWar'],
  ['跨服战排名奖励', 'seasonWeek', CMD_NEW_GANG_BATTLE_FIGHT],
  ['跨服战联盟排名奖励', 'seasonWeek'],
  ['跨服战奖励', 'seasonWeek'],
  ['消费排行排名奖励', 'activityDay'],
  ['每日任务奖励', 'activityDay'],
  ['攻城战破城奖励', 'siege'],
  ['攻城战参战奖励', 'siege'],
  ['攻城战占领奖励', 'tribute'],
  ['跨服攻城战破城奖励', 'crossSiege'],
  ['跨服攻城战参战奖励', 'crossSiege'],
  ['跨服攻城战占领奖励', 'tribute'],
];

/** Lü Bu comes twice a day, and both sittings pay under one title. */
const LV_BU = { places: '讨伐吕布排名奖励', chest: '讨伐吕布奖励', sittings: ['lvbuNoon', 'lvbuEvening'] };

/** @param strong one who is among the rewarded wherever he fights */
export function checkPayouts(strong: Player, auditor: Auditor) {
  const due = nextDue(strong.turn);
  if (due && due.time <= strong.now) auditor.report('unpaid', `${due.name} is overdue`);

  function check(
    title: string,
    name: string,
    earnedBy?: CommandDefinition,
    fromRound = 1,
    isMeant = (_time: number) => true,
  ) {
    const event = schedules.get(name) as Schedule;
    const roundAt = (time: number) => event.at(strong, time).round;
    const paid = new Set<string>();
    for (const mail of auditor.mail.values()) {
      if (mail.title !== title || !isMeant(mail.sentAt)) continue;
      const key = `to ${mail.to} in round ${roundAt(mail.sentAt)}`;
      if (paid.has(key)) auditor.report('twice', `${title} ${key}`);
      paid.add(key);
    }
    const deeds = (earnedBy && auditor.deeds.get(earnedBy)) ?? [];
    for (const { by, at } of deeds.filter((deed) => deed.by === strong.id && isMeant(deed.at))) {
      const key = `to ${by} in round ${roundAt(at)}`;
      const isOver = roundAt(at) < roundAt(strong.now);
      if (isOver && roundAt(at) >= fromRound && !paid.has(key)) auditor.report('unpaid', `no ${title} ${key}`);
    }
    return `${title} ${paid.size}`;
  }

  const counts = PAYOUTS.map((payout) => check(...payout));
  for (const name of LV_BU.sittings) {
    const event = schedules.get(name) as Schedule;
    const isPaidAfter = (phase: string) => (time: number) => event.at(strong, time - 1).phase === phase;
    counts.push(check(LV_BU.places, name, CMD_TFLB_FIGHT, 1, isPaidAfter('fight')));
    counts.push(check(LV_BU.chest, name, undefined, 1, isPaidAfter('over')));
  }
  console.log(`Paid: ${counts.join(', ')}`);
}
