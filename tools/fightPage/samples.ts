/*
 * Makes a fight of each kind for the page to play, mostly from a single source of random numbers.
 * The roll draws the sides, the server's simulator fights them out into a script, and a replay
 * class takes that script together with a host that stands in for the game's screens. Every draw
 * moves the same roll on, so a change in the order of the calls changes what a seed gives. Two
 * kinds need no script: one only shows units, and the prologue uses no roll either.
 */
import { KRUV_WAVES } from '@/battle/constants';
import { FIGHT_TYPE } from '@/battle/kinds';
import { CampaignFight, type FoughtStage } from '@/battle/replay/CampaignFight';
import type { DuelFight, DuelHost } from '@/battle/replay/DuelFight';
import type { Fight } from '@/battle/replay/Fight';
import { GgzjFight } from '@/battle/replay/GgzjFight';
import { GuideFight } from '@/battle/replay/GuideFight';
import { KruvFight } from '@/battle/replay/KruvFight';
import { PdplFight } from '@/battle/replay/PdplFight';
import type { FightScript } from '@/core/fightScript';
import { heroRow } from '@/core/heroes/tables';
import { sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { bossFight, type Combatant, duel, idleScript, type Roll, stageFight } from '../../server/fight';
import { randomSide } from '../../server/fight/randomSides';

export interface Sample {
  fight: Fight;
  /** The backdrop set of a campaign fight. */
  map?: string;
}

const LEVEL = 30;
const side = (roll: Roll) => randomSide(roll, 6, LEVEL, 5);

/** A host that shows nothing and keeps nobody waiting. */
function startingAtOnce(make: (host: DuelHost) => DuelFight, script: FightScript) {
  // Names the fight before it exists, which works as long as the host is not called from within
  // the constructor. Both screens would normally delay the fight, so each starts it at once.
  const start = () => fight.startFight();
  const fight = make({ showHpUI: start, showHpUI2: start, showResult() {} });
  fight.setScript(script);
  return fight;
}

export const duelOf = (script: FightScript) => startingAtOnce((host) => new GgzjFight(host), script);

/**
 * Without a type each row matches itself, so all stages are open to choice and the fight only
 * idles. With one, a stage fight of that type follows the idling.
 */
function campaign(roll: Roll, stageType?: FoughtStage['type']): Sample {
  const stages = tableRows(res.Json.JSON_Map).filter(({ type }) => type === (stageType ?? type));
  // Draws from the first 60 rows at most: with 60 or more, a roll of 0.5 takes index 30. An empty
  // list gives undefined, which the next line catches.
  const stage = stages[Math.floor(roll() * Math.min(60, stages.length))];
  if (!stage) throw new Error('The stage table is empty');
  const own = side(roll);
  const power = sumOf(own, ({ p }) => p);
  const fight = new CampaignFight({
    lacksScript() {},
    waveWon() {},
    changeBossMapFuc() {},
    showBossCard: (start) => start(),
    stageFightStarted() {},
    stageFightEnded: () => 'resume',
  });
  fight.startIdle(idleScript(own, stage, roll));
  if (stageType) {
    // The opponent gets between half and all of the own side's summed power: 1000 and a roll of
    // 0.5 make 750. Only a copy is changed, so the table's row stays as it was.
    const { script, won } = stageFight(own, { ...stage, dps: power * (0.5 + roll() / 2) }, roll);
    fight.startStage(script, stage, won);
  }
  return { fight, map: stage.map };
}

function bossEvent(roll: Roll): Sample {
  const general = side(roll)[0] as Combatant;
  // The boss is one hero of a drawn side with twenty times the hit points: 500 become 10,000.
  const { script } = bossFight(side(roll), { ...general, hp: general.hp * 20 }, roll);
  const allies = side(roll).map(({ heroid }) => ({ heroid, name: heroRow(heroid)?.name ?? '' }));
  return { fight: startingAtOnce((host) => new PdplFight(host, FIGHT_TYPE.TYPE_PDPL, allies), script) };
}

/** Linked waves: each meets what the last has left of the own side. */
function waves(roll: Roll): Sample {
  const enemy = () => randomSide(roll, 4, LEVEL, 5);
  // Always the duel now on show. showResult reads from it who won and who survived, then puts the
  // next duel in its place before handing over the script.
  let result = duel(side(roll), enemy(), roll);
  const start = () => fight.startFight();
  function showResult() {
    // Waves count from 0, so the last is KRUV_WAVES - 1. A defeat ends the series early, as no
    // survivors could go on.
    if (!result.won || fight.wave === KRUV_WAVES - 1) return;
    result = duel(result.own.survivors, enemy(), roll);
    fight.goNextStage(result.script);
  }
  const fight = new KruvFight({ showHpUI: start, showHpUI2: start, showResult });
  fight.setScript(result.script);
  return { fight };
}

function lineUps(roll: Roll): Sample {
  const fight = new GgzjFight({ showHpUI() {}, showHpUI2() {}, showResult() {} });
  // The sign of a position tells the sides apart: a hero drawn for 3 stands at -3 among the
  // opponents.
  fight.showUnits([...side(roll), ...side(roll).map(({ heroid, pos }) => ({ heroid, pos: -pos }))]);
  return { fight };
}

function prologue(): Sample {
  const fight = new GuideFight({ endBattle() {} });
  fight.startFight();
  return { fight, map: 'map_1001' };
}

/** A fresh fight of each kind, straight from the server's simulator. */
export const SAMPLES = {
  duel: (roll: Roll): Sample => ({ fight: duelOf(duel(side(roll), side(roll), roll).script) }),
  idle: (roll: Roll) => campaign(roll),
  stage: (roll: Roll) => campaign(roll, 1),
  boss: (roll: Roll) => campaign(roll, 2),
  bossEvent,
  waves,
  lineUps,
  prologue,
};
/**
 * The page fills its list of kinds from the same object, so a chosen value is one of these keys.
 */
export type SampleKind = keyof typeof SAMPLES;
