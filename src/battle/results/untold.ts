/** How fights have ended that the player could not watch: told as soon as he is free, by the cards that he would have seen. */
import { type FightScript, withoutBlows } from '@/core/fightScript';
import type { Reward } from '@/core/rewards';
import { Label, Picture } from '@/engine';
import { isInPlay } from '@/session';
import { untoldState, WEEK } from '@/session/untold';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { UI_Name_Win } from '@/ui/screens';
import { whenSeen } from '@/ui/seen';
import { openInTurn } from '@/ui/turns';
import { FIGHT_TYPE } from '../kinds';
import { DuelFight } from '../replay/DuelFight';
import { TEXT_LATE_REPORT } from '../texts';
import { type Achievement, showAchieved } from './KruvResultLayer';
import { AS_DEFEAT } from './WinLayer';

export interface Ending {
  /** The fight's word picture. Without one the card says that it comes late. */
  title?: string;
  script: FightScript;
  won: boolean;
  rewards: readonly Reward[];
  achieved?: Achievement;
}

const untold = untoldState<readonly Ending[]>('fights', () => [], WEEK);

/** Call it as soon as the outcome is known. Returns the way to forget it, once the player has seen the end. */
export function noteEnding(ending: Ending) {
  const noted = { ...ending, script: withoutBlows(ending.script) };
  untold.update((earlier) => [...earlier, noted]);
  return () => {
    if (isInPlay.get()) untold.update((all) => all.filter((other) => other !== noted));
  };
}

function fightAtItsEnd(script: FightScript) {
  const fight = new DuelFight({ showHpUI() {}, showHpUI2() {}, showResult() {} }, FIGHT_TYPE.TYPE_GGZJ);
  fight.setScript(script);
  fight.goEnd();
  return fight;
}

export const tellFightsInTurn = () => openInTurn('missedFight', tellOfFight);

/** One after the other. While a fight plays there is no turn, so none of them is under way. */
function tellOfFight() {
  const [ending] = untold.get();
  if (!ending) return;
  const { title, script, won, rewards, achieved } = ending;
  const host = { fight: fightAtItsEnd(script), rewardJson: rewards, closeDialog() {} };
  const card = achieved ? showAchieved(achieved, rewards) : popUp(UI_Name_Win, host, won ? undefined : AS_DEFEAT);
  const middle = { x: 320, y: 120, anchor: 0.5 };
  if (title) card?.add(new Picture(title, { ...middle, height: 52 }));
  else card?.add(new Label(TEXT_LATE_REPORT, { ...LOOK.menu, ...middle, color: COLOR.gold }));
  whenSeen(card, () => untold.update((all) => all.filter((other) => other !== ending)));
  card?.own(() => card.closing && tellFightsInTurn());
}
