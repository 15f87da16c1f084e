/*
 * Plays one player who founds an alliance, and measures its growth. Each visit is an enter and
 * then a leave, which share the open client. Evening visits also record the member count, and
 * goals reads those records, so it belongs after the last visit.
 */
import { ANY, CMD_GANG_APPLY_DEAL, CMD_GANG_CREATE } from '@/alliance/messages';
import { diamonds } from '@/core/rewards';
import { grant, profile } from '../../server/core';
import { isFull, ownAlliance } from '../../server/features/alliance/alliances';
import type { TestClient, testServer } from '../../server/testing';
import type { Measure } from '../harness';

const NAMING = { name: '来者不拒', tag: '来', flag: 0 };
const FIRST_DAYS = 3;
const MEMBERS_BY_THEN = 10;
/** How long he is looked at. */
const STAYS = 10;

/** Founds an alliance on one day of the run, and accepts everybody whenever he looks in. */
export class Founder {
  private client?: TestClient;
  /** By evening. */
  private readonly members: number[] = [];
  private idle = 0;

  constructor(
    private readonly server: ReturnType<typeof testServer>,
    private readonly firstDay: number,
  ) {}

  enter(day: number) {
    // Each evening adds one entry, so the length counts evenings, not members.
    if (day < this.firstDay || this.members.length >= STAYS) return;
    this.client = this.server.enter('founder');
    if (this.client.peek(ownAlliance)) return;
    this.client.act((player) => {
      Object.assign(profile(player), { level: 40 + day, vipLevel: 6 });
      grant(player, [diamonds(1000)]);
    });
    this.client.succeed(CMD_GANG_CREATE, NAMING);
  }

  leave(isEvening: boolean) {
    // Without a client, enter turned this day down.
    if (!this.client) return;
    // Comes before the count, so that evening's newcomers are in it.
    this.client.ask(CMD_GANG_APPLY_DEAL, { pid: ANY, accepts: true });
    if (isEvening) this.closeDay(this.client);
    this.client.leave();
    this.client = undefined;
  }

  goals(): Awaited<ReturnType<Measure>> {
    console.log(
      `An alliance founded on day ${this.firstDay + 1} had ${this.members.join(', ')} members in its evenings`,
    );
    // With 7 members on the third evening he lacks 3; without a third evening, all 10.
    return {
      [`week: members that a founder lacks after ${FIRST_DAYS} days`]: {
        value: MEMBERS_BY_THEN - Math.min(MEMBERS_BY_THEN, this.members[FIRST_DAYS - 1] ?? 0),
        goal: 0,
      },
      'week: evenings on which his alliance has room and has not grown': { value: this.idle, goal: 0 },
    };
  }

  /**
   * Idle means no more members than the evening before, or than 1 on the first: 4 after 4 is idle,
   * 5 after 4 is not. A full alliance is never idle; none at all counts as 0 members with room.
   */
  private closeDay(client: TestClient) {
    client.peek((player) => {
      const alliance = ownAlliance(player);
      const members = alliance?.members.length ?? 0;
      const hasRoom = !alliance || !isFull(alliance);
      if (hasRoom && members <= (this.members.at(-1) ?? 1)) this.idle++;
      this.members.push(members);
    });
  }
}
