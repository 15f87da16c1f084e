/*
 * Plays the fights of two contests by handing each bout to the shared play method with its own
 * fight type and title picture. The plunder fight also keeps its card records on the screen
 * itself, because the win popup receives that screen as its host and needs them there.
 */
import { type Bout, FightScreen } from '@/battle/host/FightScreen';
import { FIGHT_TYPE } from '@/battle/kinds';
import { popUp } from '@/ui/kit/navigation';
import { screen, UI_Name_Fail, UI_Name_LfqdFight, UI_Name_LfqdWin, UI_Name_QxzlFight } from '@/ui/screens';
import type { CardRecord } from './messages';

declare module '@/ui/screens' {
  interface Screens {
    LfqdFightLayer: LfqdFightLayer;
    QxzlFightLayer: QxzlFightLayer;
  }
}

/** A win leads to the three cards. */
export class LfqdFightLayer extends FightScreen {
  cardJson: readonly CardRecord[] = [];

  override init(bout: Bout & { cardJson: readonly CardRecord[] | null }) {
    // Null becomes an empty list, so the filter below cannot fail.
    this.cardJson = bout.cardJson ?? [];
    const alsoWon = this.cardJson.filter(({ getted }) => getted);
    const showResult = () => popUp(bout.won ? UI_Name_LfqdWin : UI_Name_Fail, this);
    this.play({ ...bout, alsoWon, fight: FIGHT_TYPE.TYPE_LFQD, title: 'word/lingfuqiangduo1.png', showResult });
  }
}

export class QxzlFightLayer extends FightScreen {
  override init(bout: Bout) {
    this.play({ ...bout, fight: FIGHT_TYPE.TYPE_QXZL, title: 'word/qunxiongzhulu1.png' });
  }
}

screen(UI_Name_LfqdFight, LfqdFightLayer);
screen(UI_Name_QxzlFight, QxzlFightLayer);
