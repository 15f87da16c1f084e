import { FIRST_STAGE, getDeltaByMapID } from '@/campaign/stages';
import { locals, type Player, rivalStage, rivalsAge, rivalWithId } from '../../server/core';
import { campaign } from '../../server/features/campaign/progress';
import { campaign as bloodWarriors } from '../../server/features/wars/blood/attacks';
import { bloodWar } from '../../server/features/wars/blood/calendar';
import type { TestClient } from '../../server/testing';
import type { Measure } from '../harness';

/** Whoever has this share of the player's figure is close behind him. */
const CLOSE = 0.85;

const stagesTo = (stageId: number) => getDeltaByMapID(FIRST_STAGE, stageId) + 1;

/** The player's figure and those of the rivals, for each ranking in which he is to have company. */
const boards = (player: Player) => {
  const people = locals(player);
  const [own] = people.filter(({ id }) => id === player.id);
  const rivals = people.filter(({ isRival }) => isRival);
  const age = rivalsAge(player);
  const marched = rivals.flatMap(({ id }) => rivalWithId(id) ?? []).map((rival) => stagesTo(rivalStage(rival, age)));
  return {
    power: { own: own?.power ?? 0, others: rivals.map(({ power }) => power) },
    campaign: { own: stagesTo(campaign(player).cleared || FIRST_STAGE), others: marched },
  };
};

/** Watches whom a player has ahead of him and behind him, and what the blood wars have given him. */
export class Rivalry {
  private readonly alone = { power: 0, campaign: 0 };
  /** By war: how many cities have paid him. */
  private readonly wars = new Map<number, number>();

  constructor(private readonly client: TestClient) {}

  /** After each visit. Tells his places. */
  look() {
    return this.client.peek((player) => {
      const { attacked, claimed } = bloodWarriors(player);
      if (attacked.length > 0) this.wars.set(bloodWar.at(player).round, claimed.length);
      return Object.entries(boards(player)).map(([name, { own, others }]) => {
        const ahead = others.filter((other) => other > own).length;
        const isChased = others.some((other) => other <= own && other >= CLOSE * own);
        if (ahead === 0 || !isChased) this.alone[name as keyof typeof this.alone]++;
        return `${ahead + 1} in ${name}`;
      });
    });
  }

  goals(): Awaited<ReturnType<Measure>> {
    const unpaid = [...this.wars.values()].filter((cities) => cities === 0).length;
    return {
      'week: visits without a stronger rival and one close behind': { value: this.alone.power, goal: 0 },
      'week: visits without a rival ahead and one close behind in the campaign': {
        value: this.alone.campaign,
        goal: 0,
      },
      "week: blood wars in which he fought and no city's reward was his": { value: unpaid, goal: 0 },
    };
  }
}
