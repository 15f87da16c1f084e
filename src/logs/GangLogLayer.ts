/*
 * Shows one of several logs in the shared log view, chosen by the kind that the screen is opened
 * with. `KINDS` gives the title and the command; `init` sets the title and hands `showPages` a
 * function that asks the server for one page and passes the lines on.
 */
import { showError } from '@/ui/feedback';
import { anyOf } from '@/ui/kit/refusals';
import { TEXT_ZSFB_RANK_LAB_2 } from '@/ui/kit/texts';
import { screen, UI_Name_GangLog } from '@/ui/screens';
import { LogView } from './LogView';
import * as logs from './messages';

declare module '@/ui/screens' {
  interface Screens {
    GangLogLayer: GangLogLayer;
  }
}

const { CMD_TYPE } = logs;
const LINES_IN_PAGE = 20;
const BATTLEFIELD = 'word/bt_luanshizhanchang.png';

/**
 * Every kind needs an entry, since `init` takes it apart without a check. A kind whose `command`
 * is undefined has a title but nothing to ask the server for.
 */
const KINDS = {
  [CMD_TYPE.TYPE_GANG_RECORD]: { title: 'word/rizhi.png', command: logs.CMD_GANG_RECORD },
  [CMD_TYPE.TYPE_ACT_ZHXY_LOG]: { title: 'word/xingyunbang.png', command: logs.CMD_ACT_ZHXY_LOG },
  [CMD_TYPE.TYPE_LSZC_LOG]: { title: BATTLEFIELD, command: undefined },
  [CMD_TYPE.TYPE_LSZC_BOSS_LOG]: { title: BATTLEFIELD, command: logs.CMD_LSZC_BOSS_LOG },
  [CMD_TYPE.TYPE_LSZC_RES_LOG]: { title: BATTLEFIELD, command: logs.CMD_LSZC_FIGHT_LOG },
  [CMD_TYPE.TYPE_NEW_GANGBATTLE_LRECORD]: { title: 'word/kuafuzhan.png', command: logs.CMD_NEW_GANG_BATTLE_LOG },
};

export class GangLogLayer extends LogView {
  override init(kind: logs.CMD_TYPE = CMD_TYPE.TYPE_GANG_RECORD) {
    const { title, command } = KINDS[kind];
    // The total for this kind is passed on as 0, whatever the answer says.
    const hasOnePage = kind === CMD_TYPE.TYPE_LSZC_RES_LOG;
    this.board.title = title;
    this.showPages(
      TEXT_ZSFB_RANK_LAB_2,
      ({ start, end, arrived, failed }) => {
        // Without a command the page is answered at once with no lines, so the view can show its
        // empty notice instead of waiting.
        if (!command) return arrived({ entries: [] });
        this.ask(
          command,
          { start, end },
          {
            done: ({ total, lines }) => arrived({ entries: lines, total: hasOnePage ? 0 : total }),
            other: anyOf({ failed: showError, closed: showError }, failed),
          },
        );
      },
      LINES_IN_PAGE,
    );
  }
}

screen(UI_Name_GangLog, GangLogLayer);
