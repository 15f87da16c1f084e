/*
 * Shows the servers in a dialog and hands the chosen one to the login screen. The tabs on the left
 * switch between two panels in the same place: the recommended server with those the player has
 * entered, or the plain list of one group. init reads the server lists once, so a change that
 * arrives later does not show until the dialog is opened again. Every cell that has a server calls
 * the same chooseServer, which closes the dialog and passes the server on.
 */
import { Box, Button, Label, List, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Dialog, screen, UI_Name_SERVER } from '@/ui/screens';
import type { ServerRecord } from './messages';
import { showServer } from './serverState';
import { RECOMMENDED_TAB, type ServerTab, serverLists, serverTabs, serverWithId } from './servers';
import {
  TEXT_LOGIN_START_NOSERVER,
  TEXT_SELECT_SERVER_1,
  TEXT_SELECT_SERVER_3,
  TEXT_SELECT_SERVER_NONE,
} from './texts';

/**
 * Shared by both panels, of which showList makes just one visible.
 */
const PANEL = { x: 220, y: 262, width: 360, height: 640 };

class TabCell extends Box {
  readonly btn_server = this.add(
    new Button('tongyong/hongdi4.png', {
      x: 74,
      y: 34,
      width: 148,
      height: 68,
      selectedSkin: 'tongyong/hongdi4_selected.png',
      look: LOOK.value,
      selectedLook: { color: COLOR.cream },
    }),
  );
  readonly lab_btn = this.btn_server.lab_text;

  constructor() {
    super({ width: 148, height: 68 });
  }
}

class ServerCell extends Box {
  readonly img_select = this.add(new Picture('tongyong/card.png', { width: 350, height: 82 }));
  readonly img_tag = this.add(new Picture('tongyong/tag.png', { x: 18, y: 24, width: 72, height: 34 }));
  readonly lab_state = this.add(new Label('', { ...LOOK.light, x: 18, y: 24, width: 72, height: 34, align: 'center' }));
  readonly lab_name = this.add(new Label('', { ...LOOK.heading, size: 26, x: 108, width: 226, height: 82 }));

  constructor(place: { x?: number; y?: number } = {}) {
    super({ ...place, width: 350, height: 82 });
  }

  /**
   * A list may hold an id that has no record, so a cell must also show none: it is paler, has '--'
   * for its state and chooses nothing when tapped. Tap and alpha are set in both cases, so a cell
   * can be filled again with another server.
   */
  show(server: ServerRecord | undefined, choose: (server: ServerRecord) => void) {
    this.img_select.onTap(server && (() => choose(server)));
    this.alpha = server ? 1 : 0.6;
    if (server) return showServer(this, server);
    this.lab_state.text = '--';
    this.lab_state.restyle({ color: COLOR.muted });
    this.lab_name.text = TEXT_LOGIN_START_NOSERVER;
  }
}

/**
 * What belongs to a heading begins 52 below its y: 6 leads to the cell at 58, and 152 to the list
 * at 204.
 */
function heading(panel: Box, text: string, y: number) {
  panel.add(new Picture('tongyong/divider.png', { x: 180, y: y + 40, width: 330, anchor: 0.5 }));
  return panel.add(new Label(text, { ...LOOK.heading, size: 24, x: 180, y: y + 17, anchor: 0.5 }));
}

declare module '@/ui/screens' {
  interface Screens {
    SelectServerLayer: SelectServerLayer;
  }
}

export class SelectServerLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 25, y: 193, width: 590, height: 750, title: 'word/xuanfuwuqi.png' }));
  readonly btn_close = this.board.btn_close;
  readonly lst_sel = this.add(new List(() => new TabCell(), { x: 58, y: 262, width: 148, height: 640, gapY: 8 }));
  readonly img_well = this.add(new Picture('tongyong/well.png', { x: 214, y: 256, width: 372, height: 652 }));

  readonly img_lake = this.img_well.add(
    new Picture('tongyong/still_lake.png', { x: 186, y: 630, anchor: [0.5, 1], alpha: 0.6 }),
  );
  readonly img_all = this.add(new Box(PANEL));
  readonly lst_server = this.img_all.add(
    new List(() => new ServerCell(), { x: 5, y: 7, width: 355, height: 625, gapY: 4 }),
  );

  readonly img_login = this.add(new Box(PANEL));
  readonly lab_2 = heading(this.img_login, TEXT_SELECT_SERVER_3, 6);
  readonly box_select = this.img_login.add(new ServerCell({ x: 5, y: 58 }));
  readonly lab_1 = heading(this.img_login, TEXT_SELECT_SERVER_1, 152);
  readonly lst_login = this.img_login.add(
    new List(() => new ServerCell(), { x: 5, y: 204, width: 355, height: 430, gapY: 4 }),
  );

  /**
   * Lies where the first entries of lst_login would be, and is shown only when there are none.
   */
  readonly lab_noData = this.img_login.add(
    new Label(TEXT_SELECT_SERVER_NONE, { ...LOOK.note, size: 22, x: 180, y: 260, anchor: 0.5 }),
  );

  /**
   * Replaced in init. It is a field because showList runs again on each change of tab and needs it
   * for the new cells.
   */
  private chooseServer = (_server: ServerRecord) => {};

  /**
   * The argument is the login screen, which LoginLayer passes on when it opens this dialog; only
   * its setServer is used.
   */
  override init(loginUI: { setServer(server: ServerRecord): void }) {
    const lists = serverLists.get();
    // Only the first of the recommended servers is shown; without a record for it the cell is
    // hidden.
    const recommended = serverWithId(lists, lists.betterServers[0]);
    this.chooseServer = (server) => {
      this.close();
      loginUI.setServer(server);
    };
    this.box_select.visible = recommended !== undefined;
    this.box_select.show(recommended, this.chooseServer);
    // These lists hold ids, not records, so each is looked up on its way into a cell.
    this.lst_login.fill(lists.loginServers, (cell, sid) => cell.show(serverWithId(lists, sid), this.chooseServer));
    this.lab_noData.visible = lists.loginServers.length === 0;
    this.showList(serverTabs(lists), RECOMMENDED_TAB);
  }

  private showList(tabs: ServerTab[], selected: number) {
    // A tap calls showList again with the same tabs, which redraws the whole column with the new
    // selection. The selected tab itself gets no tap.
    this.lst_sel.fill(tabs, ({ btn_server }, { group, label }) => {
      btn_server.text = label;
      btn_server.selected = group === selected;
      btn_server.onTap(group === selected ? undefined : () => this.showList(tabs, group));
    });
    this.img_login.visible = selected === RECOMMENDED_TAB;
    this.img_all.visible = selected !== RECOMMENDED_TAB;
    // A group that is not among the tabs gives an empty list.
    const servers = tabs.find(({ group }) => group === selected)?.servers ?? [];
    this.lst_server.fill(servers, (cell, server) => cell.show(server, this.chooseServer));
    // Otherwise a short group opened after a long one could begin at the old scroll position.
    this.lst_server.scrollToIndex(0);
  }
}

screen(UI_Name_SERVER, SelectServerLayer);
