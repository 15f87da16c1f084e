/*
 * Plays an arena bout on the common fight screen; the bout is spread first, so the arena's own
 * fight type and title win.
 */
import { type Bout, FightScreen } from '@/battle/host/FightScreen';
import { FIGHT_TYPE } from '@/battle/kinds';
import { screen, UI_Name_Arena_Fight } from '@/ui/screens';

declare module '@/ui/screens' {
  interface Screens {
    ArenaFightLayer: ArenaFightLayer;
  }
}

export class ArenaFightLayer extends FightScreen {
  override init(bout: Bout) {
    this.play({ ...bout, fight: FIGHT_TYPE.TYPE_JJC, title: 'word/jingjichang2.png' });
  }
}

screen(UI_Name_Arena_Fight, ArenaFightLayer);
