/*
 * Lists the duels of a siege war by tab and replays a chosen one on the battle screen. Each tab
 * has its own paged list, which asks the server for a page when the tab is first selected or the
 * end is reached, and redraws the dialog when its entries change. A replay request names the duel
 * by tab and position; its answer opens the fight layer, which works out the winner and leads on
 * to the result popup. The mode chosen in init supplies the commands and the kind of fight.
 */
import { TALL } from '@/alliance/art';
import { GANG_UI_TYPE } from '@/alliance/warGates';
import { SIEGE_BATTLEFIELD } from '@/battle/constants';
import { expectFight } from '@/battle/host/expectFight';
import { FightScreen } from '@/battle/host/FightScreen';
import { partyOf } from '@/battle/host/party';
import { FIGHT_TYPE } from '@/battle/kinds';
import type { FightScript } from '@/core/fightScript';
import { format } from '@/core/format';
import { TEXT_LEVEL } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { PagedList, type PageRequest } from '@/ui/kit/pagedList';
import { TabBar } from '@/ui/kit/TabBar';
import { WellList } from '@/ui/kit/WellList';
import {
  Dialog,
  firstArtOf,
  screen,
  UI_Name_GangBattleFight,
  UI_Name_GangBattleLog,
  UI_Name_GangBattleResult,
  whenListed,
} from '@/ui/screens';
import { type DuelEntry, type Duellist, LOG_TYPE } from './messages';
import { MODES, type Mode } from './modes';
import { closingForOutsiders } from './parts';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GangBattleLogLayer: GangBattleLogLayer;
    GangBattleFightLayer: GangBattleFightLayer;
  }
}

const PAGE_SIZE = 20;
/**
 * The one result code that means victory for the attacker; the fight layer counts every other
 * value as a successful defence.
 */
const ATTACKER_WON = 1;

/** One side of a duel. The defender's, with `side` 1, mirrors the attacker's. */
class DuellistPanel extends Box {
  readonly img_bg = this.add(new Picture('res/ui/rays.png', { y: 50, width: 130, height: 130, anchor: 0.5 }));
  readonly head = this.add(new PlayerHead({ y: 48, size: 76 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.value, y: 110, width: 176, align: 'center', anchor: 0.5 }));
  /**
   * This label and the medallion depend on `side`, so the constructor creates them and not a field
   * initialiser.
   */
  readonly lab_lv: Label;
  readonly img_win: Picture;

  /**
   * `side` is -1 on the left and 1 on the right. With a middle of 280 the panels stand at 98 and
   * 462; the level then lies 66 towards the centre and the medallion 48 towards the outer edge.
   */
  constructor(middle: number, side: -1 | 1) {
    super({ x: middle + 182 * side });
    this.lab_lv = this.add(new Label('', { ...LOOK.note, x: -66 * side, y: 72, anchor: 0.5 }));
    this.img_win = this.add(new Picture('tongyong/medallion_red.png', { x: 48 * side, y: 32, width: 48, anchor: 0.5 }));
    this.img_win.add(
      new Label(texts.TEXT_GANG_BATTLE_LOG_LAB_5, { ...LOOK.name, size: 28, outline: 2, x: 24, y: 23, anchor: 0.5 }),
    );
  }

  show({ name, lv, head, vip }: Duellist, hasWon: boolean) {
    this.head.show(head, vip);
    this.lab_name.text = name;
    this.lab_name.color = hasWon ? COLOR.cinnabar : COLOR.faint;
    this.lab_lv.text = lv + TEXT_LEVEL;
    // Rays and medallion belong together: both mark the winner and are hidden for the loser, also
    // when a panel is shown again with another duel.
    this.img_bg.visible = this.img_win.visible = hasWon;
  }
}

class DuelRow extends Picture {
  /**
   * Must stay above the panels, label and button, since field initialisers run in order and these
   * read it. The width is already set by the constructor of Picture.
   */
  private readonly middle = this.width / 2;
  readonly img_1 = this.add(new DuellistPanel(this.middle, -1));
  readonly img_2 = this.add(new DuellistPanel(this.middle, 1));
  readonly lab_num = this.add(new Label('', { ...LOOK.heading, size: 26, x: this.middle, y: 34, anchor: 0.5 }));
  readonly btn_replay = this.add(
    new TextButton(texts.TEXT_GANG_BATTLE_LOG_LAB_4, 'red', { x: this.middle, y: 88, width: 146, height: 56 }),
  );

  constructor(width: number) {
    super('tongyong/card.png', { width, height: 134 });
  }

  show({ att, def, att_result }: DuelEntry, index: number, replay: () => void) {
    // The result is told from the attacker's side. Anything but 'WIN' counts for the defender, so
    // exactly one panel is marked as the winner.
    this.img_1.show(att, att_result === 'WIN');
    this.img_2.show(def, att_result !== 'WIN');
    // Positions count from 0 and the numbers shown from 1, so the first duel is number 1.
    this.lab_num.text = format(texts.TEXT_GANG_BATTLE_LOG_LAB_3, index + 1);
    btnAddClick(this.btn_replay, replay);
  }
}

export class GangBattleLogLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...TALL, title: 'word/lm_jilu.png' }));
  readonly tab_log = this.add(
    new TabBar(texts.TEXT_GANG_BATTLE_LOG_TAB_LABS, { x: 54, y: 192, width: 360, height: 56 }),
  );
  readonly img_title = this.add(new Picture('tongyong/lacquer.png', { x: 40, y: 248, width: 560, height: 88 }));
  /**
   * `addSide` puts its labels into `img_title`, so that field has to be initialised before these
   * two.
   */
  readonly lab_atk = this.addSide(texts.TEXT_GANG_BATTLE_LOG_LAB_1, 120);
  readonly lab_def = this.addSide(texts.TEXT_GANG_BATTLE_LOG_LAB_2, 440);
  readonly img_swords = this.img_title.add(
    new Picture('tongyong/zhengzhan.png', { x: 280, y: 44, width: 72, anchor: 0.5 }),
  );
  /**
   * The height of 0 is provisional; `updateUI` sets both top and height, depending on whether the
   * title strip is shown.
   */
  readonly lst_log = this.add(
    new WellList((width) => new DuelRow(width), {
      x: 40,
      width: 560,
      height: 0,
      empty: texts.TEXT_GANG_BATTLE_LOG_NODATA,
    }),
  );
  private mode: Mode = MODES[GANG_UI_TYPE.TYPE_BATTLE];
  /** By tab. */
  private logs: PagedList<DuelEntry>[] = [];

  private addSide(role: string, x: number) {
    this.img_title.add(new Label(role, { ...LOOK.lightNote, x, y: 26, anchor: 0.5 }));
    const name = { ...LOOK.menu, color: COLOR.gold, x, y: 56, width: 210, align: 'center', anchor: 0.5 } as const;
    return this.img_title.add(new Label('', name));
  }

  private get shown() {
    // Undefined until init has filled `logs`, which is why the callers use optional chaining.
    return this.logs[this.tab_log.selectedIndex];
  }

  override init(uiType: GANG_UI_TYPE = GANG_UI_TYPE.TYPE_BATTLE) {
    this.mode = MODES[uiType];
    const { list } = this.lst_log;
    // The place in this array is the tab's index, and `replayFight` sends that index as the type
    // while `fetch` sends the LOG_TYPE value. The values must therefore run from 0 in the order of
    // the tabs.
    this.logs = Object.values(LOG_TYPE).map(
      (type) =>
        new PagedList<DuelEntry>({
          pageSize: PAGE_SIZE,
          fetch: (page) => this.fetch(type, page),
          changed: () => this.updateUI(),
        }),
    );
    list.onEnd = () => this.shown?.more();
    this.tab_log.onSelect = () => {
      // Only a list without entries is asked for here, so returning to a filled tab costs no
      // request. A tab that was empty before is asked for again each time.
      if (this.shown?.entries.length === 0) this.shown.more();
      whenListed(this, () => {
        this.updateUI();
        // The rows of the new tab are filled in first; then the list goes back to the top, as the
        // scroll position belonged to the previous tab.
        list.scrollToIndex(0);
      });
    };
    this.updateUI();
    // Comes after `logs` and `onSelect` are in place, because selecting a tab is what fetches its
    // first page.
    this.tab_log.select(LOG_TYPE.attack);
    expectFight(this, [], SIEGE_BATTLEFIELD);
  }

  private fetch(type: number, { start, end, arrived, failed }: PageRequest<DuelEntry>) {
    // The list must learn that its request came to nothing before the error is shown; the answer
    // `other` only does the first and shows no message of its own.
    const broken = () => {
      failed();
      showError();
    };
    const refusals = { ...closingForOutsiders(this), failed: broken, alsoFailed: broken, other: failed };
    const take = ({ entries, total }: { entries: DuelEntry[]; total: number }) =>
      arrived({ entries, total, next: start + entries.length });
    this.ask(this.mode.commands.log, { type, start, end }, { done: take, ...refusals });
  }

  private updateUI() {
    const { shown, lst_log, img_title } = this;
    // The alliance names above the list are taken from the tab's first duel alone. Without a duel
    // the strip is hidden and the names are emptied.
    const first = shown?.entries[0];
    img_title.visible = first !== undefined;
    this.lab_atk.text = first?.att.unionname ?? '';
    this.lab_def.text = first?.def.unionname ?? '';
    // With the strip the list starts at 248 + 88 + 4 = 340 and is 648 high; without it the list
    // moves up to 248 and is 740 high. The bottom edge stays at 988 either way.
    lst_log.y = img_title.y + (first ? img_title.height + 4 : 0);
    lst_log.height = 988 - lst_log.y;
    lst_log.fill(shown?.known, (row, entry, index) => row.show(entry, index, () => this.replayFight(entry, index)));
  }

  private replayFight(entry: DuelEntry, index: number) {
    const { commands, fight } = this.mode;
    this.ask(
      commands.replay,
      { type: this.tab_log.selectedIndex, index },
      {
        done: ({ replay }) => popUp(UI_Name_GangBattleFight, replay.res, replay.scripts, entry, fight),
        failed: showError,
      },
    );
  }
}

export class GangBattleFightLayer extends FightScreen {
  override init(result: number, script: FightScript, { att, def }: DuelEntry, fight: FIGHT_TYPE) {
    // A result of 1 gives `defended` false, the attacker as winner and the first wording; any
    // other value gives the defender and the second.
    const defended = result !== ATTACKER_WON;
    const winner = defended ? def : att;
    const line = texts.TEXT_GANG_BATTLE_RESULT_LAB_2[defended ? 1 : 0] + winner.unionname;
    this.play({
      script,
      fight,
      left: partyOf(att, att.lv),
      right: partyOf(def, def.lv),
      background: SIEGE_BATTLEFIELD,
      title: fight === FIGHT_TYPE.TYPE_GANGBATTLE ? 'word/lianmengzhan2.png' : 'word/kuafuzhan2.png',
      popupArt: firstArtOf(UI_Name_GangBattleResult),
      // The result popup gets this layer as its host, along with the winner and the line worked
      // out above.
      showResult: () => popUp(UI_Name_GangBattleResult, { host: this, winner, line, defended }),
    });
  }
}

screen(UI_Name_GangBattleLog, GangBattleLogLayer);
screen(UI_Name_GangBattleFight, GangBattleFightLayer);
