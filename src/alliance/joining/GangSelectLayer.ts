/*
 * Lets a player without an alliance look through the alliances, search them, apply to one or to
 * whichever will do, or go on to found one. `pages` holds the entries fetched so far; each change
 * to it redraws the list through `showGangs`, and reaching the end of the list asks for more. The
 * search word in `curKey` goes with each page request, so a search means setting it and starting
 * the pages again. Applying changes the entry in `pages`, not the row, and the redraw does the
 * rest.
 */
import { silent } from '@/core/net';
import { Label } from '@/engine';
import { gameData } from '@/session';
import { showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { PlayerRow } from '@/ui/kit/PlayerRow';
import { PagedList } from '@/ui/kit/pagedList';
import { WellList } from '@/ui/kit/WellList';
import { Dialog, screen, UI_Name_GangCreate, UI_Name_GangSelect } from '@/ui/screens';
import { HALL_ART, SCENE, TALL } from '../art';
import { ANY, CMD_GANG_APPLY, CMD_GANG_LIST, type ListedGang } from '../messages';
import { addField, PAGE_SIZE, takingPage } from '../parts';
import { gradeRow } from '../tables';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    GangSelectLayer: GangSelectLayer;
  }
}

class GangRow extends PlayerRow {
  readonly lab_level = this.add(new Label('', { ...LOOK.value, color: COLOR.cinnabar, x: 272, y: 12, height: 30 }));
  readonly lab_count = this.add(new Label('', { ...LOOK.note, x: 272, y: 44, height: 26 }));
  readonly lab_info = this.add(new Label('', { ...LOOK.body, size: 18, x: 104, y: 72, width: 286, height: 28 }));
  readonly btn_add = this.add(new TextButton('', 'green', { x: 466, y: 41, width: 120, height: 56 }));
  readonly lab_xianzhi = this.add(new Label('', { ...LOOK.note, size: 17, x: 466, y: 89, anchor: 0.5 }));

  /**
   * `apply` is called when the button is tapped; the row itself sends nothing.
   */
  showGang(gang: ListedGang, apply: () => void) {
    const { name, ownname, level, count, minlv, isapply } = gang;
    const isTooLow = gameData.game.playerLv.get() < minlv;
    // Without a table row for the level, the member count stands in for the seats, so 12 members
    // read as 12/12 and take the colour of a full alliance.
    const seats = gradeRow(level)?.numbermax ?? count;
    this.show({ name, alliance: gang, note: texts.TEXT_GANG_SELECT_LAB_9 + ownname });
    this.lab_name.y = 27;
    this.lab_note.y = 57;
    this.lab_level.text = texts.TEXT_GANG_SELECT_LAB_4 + level;
    this.lab_count.text = `${texts.TEXT_GANG_SELECT_LAB_5}${count}/${seats}`;
    this.lab_count.color = count >= seats ? COLOR.loss : COLOR.faint;
    this.lab_info.text = gang.applyad;
    // A minimum level of 0 means no condition, and the line stays empty.
    this.lab_xianzhi.text = minlv > 0 ? texts.TEXT_GANG_SELECT_LAB_6 + minlv : '';
    this.lab_xianzhi.color = isTooLow ? COLOR.loss : COLOR.faint;
    // The tone and the action are decided apart. Too low a level turns the button grey but keeps
    // its action; an application already made changes the words and takes the action away.
    this.btn_add.offer(
      texts.TEXT_GANG_SELECT_LAB_8[isapply ? 1 : 0],
      isTooLow ? 'grey' : 'green',
      isapply ? undefined : apply,
      'once',
    );
  }
}

export class GangSelectLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...TALL, title: 'word/lm_jiaru.png', painting: SCENE.oath }));
  readonly tit_search = addField(this, {
    x: 42,
    y: 376,
    width: 416,
    height: 56,
    prompt: texts.TEXT_GANG_SELECT_TIT_PROMPT,
    maxLength: 20,
  });
  readonly btn_search = this.add(
    new TextButton(texts.TEXT_GANG_SELECT_LAB_1, 'blue', { x: 532, y: 404, width: 132, height: 56 }),
  );
  readonly lst_gang = this.add(
    new WellList((width) => new GangRow({ width, height: 108, roomRight: 262 }), {
      x: 40,
      y: 440,
      width: 560,
      height: 470,
    }),
  );
  readonly btn_create = this.add(new TextButton(texts.TEXT_GANG_SELECT_LAB_2, 'red', { x: 190, y: 952, width: 210 }));
  readonly btn_join = this.add(new TextButton(texts.TEXT_GANG_SELECT_LAB_3, 'gold', { x: 450, y: 952, width: 210 }));
  /**
   * The word the listed entries were fetched with, not what is being typed. Later pages must use
   * the same word, or the list would mix the results of two searches.
   */
  private curKey = '';
  private readonly pages = new PagedList<ListedGang>({
    pageSize: PAGE_SIZE,
    // Reads `curKey` at the time of each request; `takingPage` hands the reply back to the page
    // that asked for it.
    fetch: (page) =>
      this.ask(CMD_GANG_LIST, { keyword: this.curKey, start: page.start, end: page.end }, takingPage(page)),
    changed: () => this.showGangs(),
  });

  override init() {
    btnAddClick(this.btn_search, () => this.search());
    this.tit_search.onEnter = () => this.search();
    // Sends `ANY` in place of an alliance's id, so the player applies without choosing one.
    btnAddClick(this.btn_join, () => this.ask(CMD_GANG_APPLY, { id: ANY }), 'once');
    btnAddClick(this.btn_create, () => popUp(UI_Name_GangCreate));
    this.lst_gang.list.onEnd = () => this.pages.more();
    // Fetches the first page; the later ones follow from `onEnd`.
    this.pages.more();
    // `SCENE.garden` is the painting of the dialog that `btn_create` opens.
    this.prefetch([SCENE.garden, ...HALL_ART]);
  }

  private showGangs() {
    // An empty list has two meanings, so its text is chosen anew each time: nothing matches the
    // search, or there is nothing to list at all.
    this.lst_gang.lab_none.text = this.curKey ? texts.TEXT_GANG_SELECT_LAB_TIP2 : texts.TEXT_GANG_SELECT_LAB_TIP;
    this.lst_gang.fill(this.pages.known, (row, gang) => row.showGang(gang, () => this.applyTo(gang)));
  }

  /**
   * The same word is not fetched twice. After a search for "abc", clearing the field and searching
   * brings back the full list, since '' differs from "abc"; doing so once more shows the hint to
   * type something. `curKey` is set before the restart because the fetch reads it.
   */
  private search() {
    const { text } = this.tit_search;
    if (text !== this.curKey) {
      this.curKey = text;
      this.pages.restart();
    } else if (!text) showTipLayer(texts.TEXT_GANG_SELECT_LAB_TIP3);
  }

  /** The player is told the outcome by `replies.ts`. */
  private applyTo({ id }: ListedGang) {
    // Finds the entry by id when the answer comes, as the list may have changed by then; if the
    // alliance is no longer listed, nothing is marked. The entry is replaced by a copy with
    // `isapply` set, and its row then offers no second application.
    const mark = () => this.pages.replace((gang) => (gang.id === id ? { ...gang, isapply: true } : gang));
    this.ask(CMD_GANG_APPLY, { id }, { done: mark, other: silent });
  }
}

screen(UI_Name_GangSelect, GangSelectLayer);
