import { FightScreen } from '@/battle/host/FightScreen';
import type { Party } from '@/battle/host/party';
import { FIGHT_TYPE } from '@/battle/kinds';
import type { FightScript } from '@/battle/script';
import { listen } from '@/core/net';
import { res } from '@/core/res';
import type { Reward } from '@/core/session';
import { getJsonDataById } from '@/core/tables';
import {
  createUIByName,
  type Dialog,
  layerIsInStage,
  screen,
  UI_Name_GGZJ,
  UI_Name_GGZJ_Fight,
  UI_SHOW_TYPE,
  UI_ZORDER,
} from '@/ui/screens';
import { TOWER_FIGHT } from './messages';
import { towerRecord } from './state';

declare module '@/ui/screens' {
  interface Screens {
    GgzjFightLayer: GgzjFightLayer;
  }
}

const WON = 1;

/** The fight for one floor of the tower. */
export class GgzjFightLayer extends FightScreen {
  override init(result: number, script: FightScript, guard: Party, rewards?: readonly Reward[]) {
    const won = result === WON;
    const onLeave = () => {
      const tower: (Dialog & { updateUI?(won: boolean): void }) | null = layerIsInStage(UI_Name_GGZJ);
      tower?.updateUI?.(won);
    };
    this.play({
      fight: FIGHT_TYPE.TYPE_GGZJ,
      title: 'word/guoguanzhanjiang.png',
      script,
      right: guard,
      won,
      rewards,
      onLeave,
    });
  }
}

screen(UI_Name_GGZJ_Fight, GgzjFightLayer);

function showFight({ code, script, rewards }: { code: number; script: FightScript; rewards?: Reward[] }) {
  // A victory has already moved the record on.
  const level = towerRecord.get().today_rec + (code === WON ? 0 : 1);
  const floor = getJsonDataById(res.Json.JSON_ggzj, 'level', level);
  if (!floor) return;
  createUIByName(
    UI_Name_GGZJ_Fight,
    UI_SHOW_TYPE.TYPE_SHOW,
    UI_ZORDER.ZORDER_SecondMenuUI,
    code,
    script,
    floor,
    rewards,
  );
}

listen(TOWER_FIGHT, { 1: showFight, 2: showFight, 3: showFight });
