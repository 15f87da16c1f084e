/** How a fight has ended that the player was cut off from: told after his return, by the card that he would have seen. */
import { type FightScript, withoutBlows } from '@/core/fightScript';
import type { Reward } from '@/core/rewards';
import { Picture } from '@/engine';
import { isInPlay } from '@/session';
import { untoldState } from '@/session/untold';
import { popUp } from '@/ui/kit/navigation';
import { UI_Name_Win } from '@/ui/screens';
import { FIGHT_TYPE } from '../kinds';
import { DuelFight } from '../replay/DuelFight';
import { type Achievement, showAchieved } from './KruvResultLayer';
import { AS_DEFEAT } from './WinLayer';

export interface Ending {
  /** The fight's word picture. */
  title: string;
  script: FightScript;
  won: boolean;
  rewards: readonly Reward[];
  achieved?: Achievement;
}

const untold = untoldState<Ending | undefined>('fight', () => undefined);

/** Call it as a fight begins. Returns the way to forget it, once the player has seen its end. */
export function noteEnding(ending: Ending) {
  const noted = { ...ending, script: withoutBlows(ending.script) };
  untold.set(noted);
  return () => {
    if (isInPlay.get() && untold.get() === noted) untold.set(undefined);
  };
}

function fightAtItsEnd(script: FightScript) {
  const fight = new DuelFight({ showHpUI() {}, showHpUI2() {}, showResult() {} }, FIGHT_TYPE.TYPE_GGZJ);
  fight.setScript(script);
  fight.goEnd();
  return fight;
}

export function tellOfFight() {
  const ending = untold.get();
  if (!ending) return;
  const { title, script, won, rewards, achieved } = ending;
  const host = { fight: fightAtItsEnd(script), rewardJson: rewards, closeDialog() {} };
  const card = achieved ? showAchieved(achieved, rewards) : popUp(UI_Name_Win, host, won ? undefined : AS_DEFEAT);
  card?.add(new Picture(title, { x: 320, y: 120, height: 52, anchor: 0.5 }));
  // Not when the next broken line takes it away.
  card?.own(() => card.closing && untold.set(undefined));
}
