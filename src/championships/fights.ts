/*
 * Plays championship fights on the shared fight screen. A live challenge goes through with the
 * contest's own settings laid over it, while a recorded match is first turned from a `Replay` into
 * the script and the two parties that `play` takes, and brings its own result popup.
 */
import { type Bout, FightScreen } from '@/battle/host/FightScreen';
import { partyOf } from '@/battle/host/party';
import { FIGHT_TYPE } from '@/battle/kinds';
import { format } from '@/core/format';
import { popUp } from '@/ui/kit/navigation';
import { firstArtOf, screen, UI_Name_TXDYFight, UI_Name_TXDYLogFight, UI_Name_TXDYLookResult } from '@/ui/screens';
import { ARENA_FLOOR } from './art';
import type { Replay } from './messages';
import { TEXT_TXDY_LOOK_INFO1 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    TXDYFightLayer: TXDYFightLayer;
    TXDYLogFightLayer: TXDYLogFightLayer;
  }
}

const SETTING = { fight: FIGHT_TYPE.TYPE_TXDY, title: 'word/tianxiadiyi1.png', background: ARENA_FLOOR };

/** The player's own challenge in the group stage. */
export class TXDYFightLayer extends FightScreen {
  override init(bout: Bout) {
    // `SETTING` is spread last, so its kind of fight, title and background win over the same
    // fields of the bout.
    this.play({ ...bout, ...SETTING });
  }
}

/** A match of either knockout, watched afterwards. */
export class TXDYLogFightLayer extends FightScreen {
  override init({ p1, p2, script }: Replay) {
    // Every `res` other than 1 counts for `p2`, so a value of 2 names `p2` in the popup.
    const winner = script.res === 1 ? p1 : p2;
    const line = format(TEXT_TXDY_LOOK_INFO1, winner.sid, winner.name);
    this.play({
      ...SETTING,
      script: script.scripts,
      left: partyOf(p1, p1.level),
      right: partyOf(p2, p2.level),
      popupArt: firstArtOf(UI_Name_TXDYLookResult),
      showResult: () => popUp(UI_Name_TXDYLookResult, { host: this, winner, line }),
    });
  }
}

screen(UI_Name_TXDYFight, TXDYFightLayer);
screen(UI_Name_TXDYLogFight, TXDYLogFightLayer);
