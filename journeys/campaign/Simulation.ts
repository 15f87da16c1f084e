import { Timers } from '@/battle/replay/Timers';
import { Campaign, type CampaignScene } from '@/campaign/Campaign';
import type { StageFight } from '@/campaign/state';
import { type Reward, rewardsOf } from '@/core/rewards';
import type { StageRow } from '@/core/stages';
import { initGameData, loadGameData } from '@/session';
import { type OutgoingRequest, parseMsg, type Receiver, sendRequestsThrough } from '@/session/line/dispatch';
import { type TestClient, testServer } from '../../server/testing';

/** How long an unhurried player spends on each. */
const SPENT_MS = { story: 6000, bossCard: 2700, capture: 12_000 };
const LONGEST_WAIT_MS = 120_000;

export type Happening = 'story' | 'loot' | 'stageFight' | 'bossCard' | 'victory' | 'capture' | 'defeat';

/**
 * The game's own loop, fight, session and messages against the whole server, without pictures or sockets. Time is the
 * battle's own clock, and the server's follows it.
 */
export class Simulation implements CampaignScene {
  readonly log: { what: Happening; at: number; stageId?: number; rewards?: Reward[] }[] = [];
  /** Milliseconds since the first entry. */
  now = 0;
  /** How long a request takes to be answered. */
  latency = 50;
  /** How often each answer arrives. */
  copies = 1;
  client!: TestClient;
  campaign!: Campaign;
  private readonly server;
  private readonly account;
  private timers = new Timers(this);
  private openStories = 0;
  private serverNow = 0;

  constructor({ account = 'newcomer', seed = 1, commands = [] as string[] } = {}) {
    this.server = testServer({ seed });
    this.account = account;
    const client = this.server.enter(account);
    for (const line of commands) client.command(line);
    client.leave();
    initGameData();
    this.enter();
  }

  get fight() {
    return this.campaign.fight;
  }

  count(what: Happening) {
    return this.log.filter((entry) => entry.what === what).length;
  }

  run(ms: number) {
    const end = this.now + ms;
    while (this.now < end) this.step();
  }

  until(isDone: () => unknown) {
    const end = this.now + LONGEST_WAIT_MS;
    while (!isDone()) {
      if (this.now > end) throw new Error(`The campaign has stalled in the phase "${this.campaign.phase}"`);
      this.step();
    }
  }

  /** What was on its way is lost, and the main scene is built anew from a new login record. */
  cutLine() {
    this.client.leave();
    this.enter();
  }

  /** No frames are drawn and the battle stands still; the server goes on, and its answers still arrive. */
  hideTab(ms: number) {
    this.now += ms;
    this.timers.runDue();
    this.fight.advance(ms);
  }

  step() {
    this.now += 10;
    this.fight.step();
    this.timers.runDue();
  }

  isStoryOpen = () => this.openStories > 0;

  tellStory(_plotid: number, then: () => void) {
    this.note('story');
    this.openStories++;
    this.timers.after(SPENT_MS.story, () => {
      this.openStories--;
      then();
    });
  }

  afterRespite = (goOn: () => void) => goOn();
  whenFree = (_kind: string, goOn: () => void) => goOn();
  showLoot = (_rewards: Reward[]) => this.note('loot');
  showStageFight = (stage: StageRow) => this.note('stageFight', stage);
  changeBossMapFuc() {}
  showVictory = (stage: StageRow) => this.note('victory', stage);
  showDefeat = ({ lastMapData }: StageFight) => this.note('defeat', lastMapData);

  showBossCard(stage: StageRow, start: () => void) {
    this.note('bossCard', stage);
    this.timers.after(SPENT_MS.bossCard, start);
  }

  showCapture(stage: StageRow, marchOn: () => void) {
    this.note('capture', stage);
    this.timers.after(SPENT_MS.capture, () => {
      this.fight.clearLayer();
      marchOn();
    });
  }

  /** Hands the client what the server has sent since, as after a console command. */
  receive(reply?: { count: number; asker?: Receiver }) {
    for (const { header, body } of this.client.received.splice(0)) {
      const asker = header.count === reply?.count ? reply.asker : undefined;
      for (let copy = 0; copy < this.copies; copy++) parseMsg(header.id, body, copy ? undefined : asker);
    }
  }

  private note(what: Happening, stage?: StageRow) {
    this.log.push({ what, at: this.now, stageId: stage?.id, rewards: rewardsOf(stage) });
  }

  private enter() {
    Campaign.running?.stop();
    this.timers = new Timers(this);
    this.openStories = 0;
    sendRequestsThrough((request) => this.timers.after(this.latency, () => this.serve(request)));
    this.client = this.server.enter(this.account);
    loadGameData(this.client.record);
    this.campaign = new Campaign(this);
    this.receive();
  }

  private serve({ id, writeBody, asker }: OutgoingRequest) {
    const seconds = Math.floor((this.now - this.serverNow) / 1000);
    this.serverNow += 1000 * seconds;
    if (seconds > 0) this.server.command(`clock +${seconds}s`);
    this.receive({ count: this.client.sendWritten(id, writeBody), asker });
  }
}
