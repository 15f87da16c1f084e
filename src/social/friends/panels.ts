/** The two windows that open within the friends screen. */
import { TEXT_FRIEND_ALLADD } from '@/core/texts';
import { Label, Picture, TextInput } from '@/engine';
import { showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { CheckBox } from '@/ui/kit/CheckBox';
import { LOOK } from '@/ui/kit/looks';
import { WellList } from '@/ui/kit/WellList';
import { View } from '@/ui/screens';
import { TEXT_MAIL_DELETE } from '../mail/texts';
import { applyToFriends, deleteFriends } from './actions';
import { CMD_FRIEND_APPLY, CMD_FRIEND_RANDOM, type FriendRecord, PRESENCE } from './messages';
import { StrangerRow, TickRow } from './rows';
import * as texts from './texts';

/**
 * The list ends at 248 + 640 = 888 and the board at 130 + 868 = 998, so the foot line at 934 lies
 * between the two.
 */
const LIST = { x: 40, y: 248, width: 560, height: 640 };
const FOOT_Y = 934;

/** Hands on the codes of these players, or says that there are none. */
export function withCodes(players: readonly FriendRecord[], none: string, act: (codes: string[]) => void) {
  // An empty choice ends here with a tip, so `act` can count on at least one code.
  if (players.length === 0) showTipLayer(none);
  else act(players.map(({ code }) => code));
}

/**
 * Starts hidden and is closed by hiding: fields, lists and ticks outlive a close, so the `open` of
 * a subclass has to reset what should not carry over.
 */
class SubPanel extends View {
  readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 130, width: 608, height: 868, title: 'word/haoyouzi.png' }));

  constructor() {
    super({ visible: false });
    btnAddClick(this.board.btn_close, () => (this.visible = false));
  }
}

/**
 * Offers strangers to befriend, by typed code or from a random list. `players` holds what the list
 * shows; the add-all button reads it at the moment of the tap, and an answered application
 * shortens it.
 */
export class FindPanel extends SubPanel {
  readonly lab_find = this.add(new Label(texts.TEXT_FRIEND_FIND, { ...LOOK.heading, x: 50, y: 180, height: 56 }));
  readonly img_field = this.add(new Picture('tongyong/card.png', { x: 130, y: 180, width: 336, height: 56 }));
  readonly tei_friendid = this.add(
    new TextInput({
      ...LOOK.row,
      x: 146,
      y: 180,
      width: 304,
      height: 56,
      maxLength: 24,
      prompt: texts.TEXT_FRIEND_FINDINFO,
    }),
  );
  readonly btn_apply = this.add(
    new TextButton(texts.TEXT_FRIEND_SHENQING, 'green', { x: 536, y: 208, width: 120, height: 56 }),
  );
  readonly list_friend = this.add(new WellList((width) => new StrangerRow(width), LIST));
  readonly btn_flush = this.add(new TextButton(texts.TEXT_FRIEND_FLUSH, 'blue', { x: 190, y: FOOT_Y, width: 200 }));
  readonly btn_alladd = this.add(new TextButton(TEXT_FRIEND_ALLADD, 'gold', { x: 450, y: FOOT_Y, width: 200 }));
  private players: readonly FriendRecord[] = [];

  constructor() {
    super();
    this.tei_friendid.onEnter = () => applyToFriends([this.tei_friendid.text]);
    // The handler is passed as a value, so `onEnter` must be set on the line before. The button
    // and the enter key then do the same.
    btnAddClick(this.btn_apply, this.tei_friendid.onEnter, 'once');
    btnAddClick(this.btn_flush, () => this.askForOthers());
    btnAddClick(this.btn_alladd, () => withCodes(this.players, texts.TEXT_FRIEND_NOAPPLYADD, applyToFriends), 'once');
    this.listen(CMD_FRIEND_APPLY, {
      // Listens to the command and not to one request, so it does not matter which control has
      // applied. With A, B and C listed and B applied for, A and C remain.
      done: ({ applied }) => this.show(this.players.filter(({ code }) => !applied.includes(code))),
    });
  }

  open() {
    this.tei_friendid.text = '';
    this.visible = true;
    // Until the answer comes, and also if it fails, the list keeps the players of the last time.
    this.askForOthers();
  }

  private askForOthers() {
    this.ask(CMD_FRIEND_RANDOM, {}, { done: ({ players }) => this.show(players), failed: showError });
  }

  private show(players: readonly FriendRecord[]) {
    this.players = players;
    this.list_friend.fill(players, (row, player) => {
      btnAddClick(row.show({ ...player, sid: undefined }).btn_add, () => applyToFriends([player.code]), 'once');
    });
  }
}

export class DeletePanel extends SubPanel {
  readonly img_tipbg = this.add(new Picture('tongyong/plate.png', { x: 40, y: 182, width: 560, height: 54 }));
  readonly lab_tip = this.img_tipbg.add(
    new Label(texts.TEXT_FRIEND_DELETETIP, { ...LOOK.light, width: 560, height: 54, align: 'center' }),
  );
  readonly list_friend = this.add(new WellList((width) => new TickRow(width), LIST));
  readonly chk_allselect = this.add(new CheckBox('', { x: 180, y: FOOT_Y, scale: 1.25 }));
  readonly lab_all = this.chk_allselect.addBeside(
    new Label(texts.TEXT_FRIEND_ALLSELECT, { ...LOOK.heading, x: 100, y: FOOT_Y, anchor: [0, 0.5] }),
  );
  readonly btn_delete = this.add(new TextButton(TEXT_MAIL_DELETE, 'red', { x: 450, y: FOOT_Y, width: 200 }));
  /**
   * The rows and the select-all box write to these same entry objects, so the delete button can
   * read the choice here without looking at the rows.
   */
  private friendDelList: { friend: FriendRecord; select: boolean }[] = [];

  constructor() {
    super();
    this.chk_allselect.onChange = (select) => {
      for (const entry of this.friendDelList) entry.select = select;
      this.list_friend.list.redraw();
    };
    btnAddClick(
      this.btn_delete,
      () => {
        const chosen = this.friendDelList.flatMap(({ friend, select }) => (select ? friend : []));
        withCodes(chosen, texts.TEXT_FRIEND_NOSELECT, deleteFriends);
      },
      'once',
    );
  }

  /** The longest absent first, and ticked if that is more than a week. Once it is open, the player's ticks stay. */
  open(friends: readonly FriendRecord[]) {
    // Called again while visible, it carries the ticks over by code, because the entries are built
    // anew. On a closed panel the map is empty and the defaults apply.
    const ticks = new Map(this.visible ? this.friendDelList.map(({ friend, select }) => [friend.code, select]) : []);
    if (!this.visible) this.chk_allselect.selected = false;
    this.visible = true;
    // `??` and not `||`: a tick taken away is stored as false and must not fall back to the
    // default. So a friend absent for over a week whom the player has unticked stays unticked,
    // while one who is new to the list gets the default. The sort works on the mapped copy, which
    // leaves the caller's array in its order.
    this.friendDelList = friends
      .map((friend) => ({ friend, select: ticks.get(friend.code) ?? friend.timeinfo.type === PRESENCE.overAWeek }))
      .sort((a, b) => b.friend.timeinfo.type - a.friend.timeinfo.type);
    this.list_friend.fill(this.friendDelList, (row, entry) => {
      row.show(entry.friend).chk_select.selected = entry.select;
      row.chk_select.onChange = (select) => (entry.select = select);
    });
  }
}
