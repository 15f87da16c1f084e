import { CampaignFight, type CampaignHost } from '@/battle/replay/CampaignFight';
import { type FightScript, withoutBlows } from '@/core/fightScript';
import { gameLog } from '@/core/log';
import { PUSH_FIGHT_REWARD } from '@/core/messages';
import { type FightOf, fought } from '@/core/net';
import type { Reward } from '@/core/rewards';
import type { StageRow } from '@/core/stages';
import { gameData, setCurMapId } from '@/session';
import { customEvent, EventName } from '@/session/events';
import { ask, IN_BACKGROUND, listen } from '@/session/line';
import { TIME_OUT_MS } from '@/session/line/askers';
import { CMD_FIGHT_AUTOBATTLE, CMD_FIGHT_DATA, CMD_PVE_REWARD, CMD_REQUEST_AUTOBATTLE } from './messages';
import {
  askIdleScript,
  enemyHp,
  isRealmWon,
  lastStageFight,
  type StageFight,
  shownStage,
  untoldStageFight,
  waveProgress,
} from './state';

const { map } = gameData;
const NO_PLOT = -1;

/** All that is to be seen and heard of the campaign, apart from the fight itself. */
export interface CampaignScene {
  isStoryOpen(): boolean;
  tellStory(plotid: number, then: () => void): void;
  /** Auto battle asks for its next fight only then. A later call replaces one that still waits. */
  afterRespite(goOn: () => void): void;
  /** Not while a drawer is open, which a fight would take away, nor a story while anything has the player's attention. */
  whenFree(kind: 'story' | 'fight', goOn: () => void): void;
  showLoot(rewards: Reward[]): void;
  showStageFight(stage: StageRow): void;
  /** The boss ground has `ms` to slide in. */
  changeBossMapFuc(ms: number): void;
  showBossCard(stage: StageRow, start: () => void): void;
  showVictory(stage: StageRow): void;
  /** The field stands still until `marchOn` is called. */
  showCapture(stage: StageRow, marchOn: () => void): void;
  showDefeat(fight: StageFight): void;
}

type StageFightReply = FightOf<typeof CMD_FIGHT_DATA>;

interface StageFightOptions {
  sent?: () => void;
  refused?: () => void;
  byItself?: boolean;
}

/** The main loop: idle waves, the stage fight when it is due, and what follows it. It draws nothing. */
export class Campaign implements CampaignHost {
  /** There is one for as long as there is a main scene. */
  static running?: Campaign;

  readonly fight = new CampaignFight(this);
  private currentPhase: 'idle' | 'stageFight' | 'capture' | 'stopped' = 'idle';
  /** On the fight's clock: until then the answer to a request for the stage fight is awaited. */
  private awaitedUntil = 0;
  private readonly endings: (() => void)[];

  constructor(private readonly scene: CampaignScene) {
    const startStage = (reply: StageFightReply) => this.getFightData(reply);
    this.endings = [
      listen(CMD_FIGHT_DATA, fought(startStage)),
      listen(CMD_FIGHT_AUTOBATTLE, { done: ({ wavesWon }) => this.getAutoFightData(wavesWon) }),
      listen(CMD_REQUEST_AUTOBATTLE, { done: ({ script }) => this.updateIdleScript(script) }),
      listen(PUSH_FIGHT_REWARD, ({ rewards }) => this.phase === 'idle' && scene.showLoot(rewards)),
      customEvent.on(EventName.Event_HERO_HP_CHANGE, this, this.followEnemyHp),
    ];
    Campaign.running = this;
    shownStage.set(map.curMapData.get());
    this.fight.startIdle(map.autobattle.get());
  }

  get phase() {
    return this.currentPhase;
  }

  /** For good: nothing that was under way has any sequel. */
  stop() {
    this.currentPhase = 'stopped';
    for (const end of this.endings) end();
    this.fight.stopScript();
    this.fight.moveState(false);
    if (Campaign.running === this) Campaign.running = undefined;
  }

  /**
   * Tells the stage's story, if it has one, and asks for the fight. However many ask at the same time (a panel, auto
   * battle), one fight comes of it.
   * @param sent the story is over, whether or not there was still a fight to ask for
   * @param byItself auto battle asks, not the player
   */
  requestStageFight({ sent, refused, byItself }: StageFightOptions = {}) {
    const stage = map.curMapData.get();
    const send = () => {
      if (stage === map.curMapData.get() && this.mayAsk) this.sendFightCmd(refused, byItself);
      sent?.();
    };
    if (this.story !== undefined && this.mayAsk) this.scene.tellStory(this.story, send);
    else send();
  }

  private get mayAsk() {
    return this.phase === 'idle' && !isRealmWon() && this.fight.field.now >= this.awaitedUntil;
  }

  private sendFightCmd(refused?: () => void, byItself?: boolean) {
    this.awaitedUntil = this.fight.field.now + TIME_OUT_MS;
    const answered = () => {
      this.awaitedUntil = 0;
    };
    const other = () => {
      this.awaitedUntil = 0;
      gameLog('repeat fight cmd!!!');
      refused?.();
    };
    const answers = { ...fought(answered), other };
    ask(CMD_FIGHT_DATA, { unused: 0, stageId: map.curMap.get() }, answers, { byItself });
  }

  private getAutoFightData(wavesWon: number) {
    map.curStep.set(wavesWon);
    if (map.isAutoBattle.get() && waveProgress().isReached) this.scene.afterRespite(this.fightByItself);
  }

  private readonly fightByItself = () =>
    this.scene.whenFree(this.story === undefined ? 'fight' : 'story', this.askByItself);

  private readonly askByItself = () => {
    // A panel may have begun the story meanwhile, which must not be told twice.
    if (map.isAutoBattle.get() && waveProgress().isReached && !this.scene.isStoryOpen()) {
      this.requestStageFight({ byItself: true });
    }
  };

  private get story() {
    const plotid = map.curMapData.get()?.plotid;
    return plotid === NO_PLOT ? undefined : plotid;
  }

  private updateIdleScript(script: FightScript) {
    map.autobattle.set(script);
    this.fight.updateShitScript(script);
  }

  private getFightData({ outcome, stageId, isFirst, holderName, script }: StageFightReply) {
    const lastMapData = map.curMapData.get();
    const isRepeated = this.phase === 'stageFight' && stageId === map.curMap.get();
    if (!lastMapData || isRepeated) return;
    const won = outcome === 'won';
    this.currentPhase = 'stageFight';
    enemyHp.set(undefined);
    const fight = { lastMapData, won, isFirst, script };
    lastStageFight.set(fight);
    untoldStageFight.set({ ...fight, script: withoutBlows(script) });
    map.battlePlay.set(true);
    map.holderName.set(holderName);
    if (won) map.curStep.set(0);
    if (stageId !== lastMapData.id) setCurMapId(stageId);
    this.scene.showStageFight(lastMapData);
    this.fight.startStage(script, lastMapData, won);
  }

  /** For a player whom a broken line has taken from a stage fight: its end, as if he had watched it. */
  endUntoldFight() {
    const fight = untoldStageFight.get();
    if (!fight || this.phase !== 'idle') return;
    lastStageFight.set(fight);
    map.changeBigMap.set(fight.won && map.curMapData.get()?.city !== fight.lastMapData.city);
    this.stageFightEnded(fight.won);
  }

  private followEnemyHp() {
    const shown = enemyHp.get();
    if (!shown) return;
    const totals = this.fight.getRightHp();
    if (totals.cur !== shown.cur) enemyHp.set(totals);
  }

  private marchOn() {
    if (this.phase !== 'capture') return;
    this.currentPhase = 'idle';
    this.fight.startIdle();
  }

  // What the fight tells its host.

  lacksScript() {
    askIdleScript();
  }

  waveWon() {
    if (!this.scene.isStoryOpen()) ask(CMD_FIGHT_AUTOBATTLE, {}, {}, IN_BACKGROUND);
  }

  changeBossMapFuc(ms: number) {
    this.scene.changeBossMapFuc(ms);
  }

  showBossCard(start: () => void) {
    const fought = lastStageFight.get();
    if (fought) this.scene.showBossCard(fought.lastMapData, start);
  }

  stageFightStarted() {
    enemyHp.set(this.fight.getRightHp());
  }

  stageFightEnded(won: boolean) {
    const fought = lastStageFight.get();
    // No stage follows the last one.
    const isLast = won && fought?.lastMapData.id === map.curMap.get();
    const isCapture = won && (map.changeBigMap.get() || isLast);
    this.currentPhase = isCapture ? 'capture' : 'idle';
    map.changeBigMap.set(false);
    if (!won) gameLog('Fight fail');
    if (!won || isLast) map.isAutoBattle.set(0);
    // Only a stage fight tells who was the first, and no other follows.
    if (isLast) map.holderName.update((name) => name || gameData.player.playerName.get());
    enemyHp.set(undefined);
    shownStage.set(map.curMapData.get());
    map.battlePlay.set(false);
    if (!fought) return 'resume';

    if (isCapture) this.scene.showCapture(fought.lastMapData, () => this.marchOn());
    else if (won) this.scene.showVictory(fought.lastMapData);
    else this.scene.showDefeat(fought);
    if (won) ask(CMD_PVE_REWARD, {}, {}, IN_BACKGROUND);
    return isCapture ? 'wait' : 'resume';
  }
}
