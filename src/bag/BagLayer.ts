/*
 * The bag screen: tabs of items, heroes, equipment and runes, a picker for the chosen tab and a
 * detail panel with the actions its selection allows. Choosing a tab opens a paged listing on the
 * shelf, and selecting an entry fills the panel. Most actions lead to other screens; only using an
 * item talks to the server here. Its reply then updates the listing in place, so `pages` must
 * always be the listing on show.
 */
import { BAGLAYER_TYPE, type EquipEntry, type HeroEntry, ITEM, type ItemEntry } from '@/core/bag/entries';
import { CMD_BAG_ITEM_USE } from '@/core/bag/messages';
import { RUNE_TAB_TYPE } from '@/core/bag/runes';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { TEXT_BAG_JINGLIAN, TEXT_BAG_PEIYANG, TEXT_BAG_QIANGHUA, TEXT_RUNE_INFO2 } from '@/core/texts';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { CMD_AWAKEN_DOWN } from '@/growth/messages';
import { gameData, TipRedPoints } from '@/session';
import { role } from '@/session/lineUp';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { bagPages } from '@/ui/kit/bagListings';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { type DetailAction, DetailPanel } from '@/ui/kit/DetailPanel';
import { checkFunctionIsOpen, goTo, popUp } from '@/ui/kit/navigation';
import { Picker } from '@/ui/kit/Picker';
import type { PagedList } from '@/ui/kit/pagedList';
import { TabBar } from '@/ui/kit/TabBar';
import { showRewardLayer } from '@/ui/rewards';
import {
  Dialog,
  firstArt,
  screen,
  UI_Name_Bag,
  UI_Name_BagBatch,
  UI_Name_BagHero,
  UI_Name_BagRefine,
  UI_Name_BagStreng,
  UI_Name_EquipBreach,
  UI_Name_Role,
  UI_Name_RuneCulture,
  UI_Name_Summon,
} from '@/ui/screens';
import { EMPTY_CHEST, FORGE_ART, RUNE_ALTAR, STOREHOUSE } from './art';
import { detailsOf, faceOf, type ShownEntry } from './panels';
import { Scene } from './Scene';
import { Shelf } from './Shelf';
import { breachRow } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    BagLayer: BagLayer;
  }
}

/**
 * Gems have no tab here, so openListing can narrow the tab bar's index to this type.
 */
type Tab = Exclude<BAGLAYER_TYPE, typeof BAGLAYER_TYPE.TYPE_GEM>;

/** The main task that has the player use an item. */
const ITEM_TASK = 50004;
/**
 * Extra arguments for the rune listing, which mean that no rune is filtered out.
 */
const ALL_RUNES = [-1, -1];
const SUMMON_TAB: Record<number, 0 | 1> = { [ITEM.heroTicket]: 0, [ITEM.equipTicket]: 1 };
const TOKEN_USED: Record<number, string> = {
  [ITEM.levyToken]: texts.TEXT_BAG_INFO1,
  [ITEM.rebellionToken]: texts.TEXT_BAG_INFO3,
};

/**
 * Items are stacks known by their kind, so `dataid` is enough; the others exist singly and need
 * their `uniqueid`.
 */
const keyOf = (entry: ShownEntry) => ('dataid' in entry ? entry.dataid : entry.uniqueid);

/**
 * Yields the id of the item to use while that task is current and unfinished, otherwise undefined.
 * The id is the second element of the task row's `finishref`.
 */
function itemOfMainTask() {
  const task = gameData.game.mainTaskInfo.get();
  if (task?.mainid !== ITEM_TASK || task.finish) return undefined;
  return getJsonDataById(res.Json.JSON_Task, 'id', ITEM_TASK)?.finishref[1];
}

function cultivate(hero: HeroEntry) {
  // A missing position counts as -1, not in the line-up. Such a hero has no slot on the role
  // screen, so a dialog opens for it instead.
  if ((hero.pos ?? -1) < 0) return void popUp(UI_Name_BagHero, hero);
  const hub = goTo(UI_Name_Role);
  const slot = role.get().findIndex(({ packid }) => packid === hero.uniqueid);
  // findIndex gives -1 when no slot holds this hero, and the role screen then keeps its own
  // selection.
  if (slot >= 0) hub?.selectRole(slot);
}

function pieceActions(piece: EquipEntry): DetailAction[] {
  const breach = breachRow(piece);
  const breakThrough = () => {
    // Passing true also tells the player why the function is still closed. Asking again on the
    // press counts a function unlocked since the button was drawn.
    if (!checkFunctionIsOpen(FUNCTION_OPEN.TYPE_突破, true) || !breach) return;
    popUp(UI_Name_EquipBreach, piece);
  };
  // Asked without a prompt, because this runs whenever the details are drawn.
  const tone = checkFunctionIsOpen(FUNCTION_OPEN.TYPE_突破) ? 'red' : 'grey';
  const actions: DetailAction[] = [
    { name: 'btn_qianghua', text: TEXT_BAG_QIANGHUA, run: () => popUp(UI_Name_BagStreng, piece) },
    { name: 'btn_jinglian', text: TEXT_BAG_JINGLIAN, tone: 'blue', run: () => popUp(UI_Name_BagRefine, piece) },
    { name: 'btn_breach', text: texts.TEXT_BAG_BREACH, tone, run: breakThrough },
  ];
  // Drops the breach button when the row's `carrylv` is 0 or less. It is cut off by position, so
  // that button must stay last in the list.
  return breach && breach.carrylv <= 0 ? actions.slice(0, -1) : actions;
}

/** Items, heroes, equipment and runes, and the way to all that can be done with them. */
export class BagLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'word/bt_beibao.png' }));
  readonly btn_close = this.board.btn_close;
  readonly banner = this.add(new Scene(STOREHOUSE, { y: 186, height: 104 }));
  readonly btn_batch = this.add(
    new TextButton(texts.TEXT_BAG_BATCH, 'blue', { x: 512, y: 238, width: 148, height: 56 }),
  );
  readonly list_bag = this.add(
    new Picker<ShownEntry>({ x: 40, y: 296, width: 560, height: 400, face: faceOf, key: keyOf, named: true }),
  );
  readonly lay_detail = this.add(new DetailPanel({ x: 40, y: 702 }));
  readonly tab_bag = this.add(
    new TabBar(texts.TEXT_BAG_TAB, { x: 320, y: 984, width: 524, height: 56, anchor: [0.5, 1] }),
  );
  private readonly shelf = new Shelf(this, this.list_bag, this.lay_detail);
  /**
   * The listing of the current tab, unset until the first one opens.
   */
  private pages?: PagedList<ShownEntry>;

  override init() {
    const { tab_bag, list_bag } = this;
    const runesAreOpen = (prompt: boolean) => checkFunctionIsOpen(FUNCTION_OPEN.TYPE_灵符, prompt);
    btnAddClick(this.btn_batch, () => goTo(UI_Name_BagBatch));
    list_bag.onSelect = (entry) => this.showSelection(entry);
    // A closed rune tab refuses the choice and prompts, and the current listing stays.
    tab_bag.mayChoose = (tab) => tab !== BAGLAYER_TYPE.TYPE_RUNE || runesAreOpen(true);
    tab_bag.onSelect = () => this.openListing();
    // Comes after the handlers are set, since choosing the first tab is what opens the first
    // listing.
    tab_bag.select(BAGLAYER_TYPE.TYPE_ITEM);
    // The copy that it returns belongs somewhere among the others.
    this.listen(CMD_AWAKEN_DOWN, { done: () => this.pages?.reload() });
    this.watch(TipRedPoints, () => list_bag.list.redraw());
    // A new level can unlock functions: the rune tab loses its grey, and the details are drawn
    // again so that the breach button gets its current tone.
    this.watch(gameData.game.playerLv, () => {
      const runeTab = tab_bag.tabs[BAGLAYER_TYPE.TYPE_RUNE];
      if (runeTab) runeTab.grey = !runesAreOpen(false);
      this.showSelection(list_bag.selected);
    });
    this.prefetch(FORGE_ART);
    this.expect(UI_Name_BagBatch, UI_Name_BagHero);
  }

  private openListing() {
    const tab = this.tab_bag.selectedIndex as Tab;
    // Only runes take the two extra arguments; for other tabs the empty array spreads to nothing.
    const fetch = bagPages(this, tab, ...(tab === BAGLAYER_TYPE.TYPE_RUNE ? ALL_RUNES : []));
    if (tab === BAGLAYER_TYPE.TYPE_RUNE) this.prefetch([RUNE_ALTAR.low]);
    // Replaces the previous tab's listing, so later reloads and removals reach the one on show.
    // The callback then picks out the main task's item.
    this.pages = this.shelf.list(fetch, () => this.selectWanted());
  }

  /**
   * Without such a task `wanted` is undefined and matches no entry, as does an item that is not in
   * the list.
   */
  private selectWanted() {
    const wanted = itemOfMainTask();
    this.list_bag.select((entry) => 'dataid' in entry && entry.dataid === wanted);
  }

  private showSelection(entry: ShownEntry | undefined) {
    if (!entry) return this.lay_detail.show(undefined);
    const face = faceOf(entry);
    // The tag is copied before its text changes, so whatever else holds the same tag object keeps
    // its wording.
    if ('runeid' in entry && face.tag) face.tag = { ...face.tag, text: TEXT_RUNE_INFO2 };
    this.lay_detail.show(face, { ...detailsOf(entry), actions: this.actionsFor(entry) });
  }

  /**
   * The kind of an entry is told by which id field it has. Items are tested first, and an entry
   * with none of these fields gets no buttons.
   */
  private actionsFor(entry: ShownEntry): DetailAction[] {
    if ('dataid' in entry) return this.itemActions(entry);
    if ('equipid' in entry) return pieceActions(entry);
    if ('heroid' in entry) return [{ name: 'btn_hero_culture', text: TEXT_BAG_PEIYANG, run: () => cultivate(entry) }];
    if (!('runeid' in entry)) return [];
    const run = () => popUp(UI_Name_RuneCulture, RUNE_TAB_TYPE.TYPE_LV, entry);
    return [{ name: 'btn_rune_culture', text: TEXT_BAG_PEIYANG, run }];
  }

  private itemActions({ dataid, num }: ItemEntry): DetailAction[] {
    const summonTab = SUMMON_TAB[dataid];
    // Compared with undefined because the hero ticket's tab is 0, which a plain truth test would
    // miss.
    if (summonTab !== undefined) {
      const run = () => goTo(UI_Name_Summon, summonTab);
      return [{ name: 'btn_go', text: texts.TEXT_ROLE_QIANWANG, tone: 'red', run }];
    }
    // Only items whose table row has `open` set can be used from the bag; the rest show details
    // without buttons.
    if (!getJsonDataById(res.Json.JSON_Item, 'id', dataid)?.open) return [];
    return [
      {
        name: 'btn_alluse',
        text: texts.TEXT_BAG_ALLUSE,
        tone: 'blue',
        // Uses the whole stack, as counted when these buttons were made.
        run: () => this.use(dataid, num),
        stake: 'once',
      },
      { name: 'btn_use', text: texts.TEXT_BAG_USE, run: () => this.use(dataid, 1), stake: 'again' },
    ];
  }

  private use(dataid: number, num: number) {
    this.ask(
      CMD_BAG_ITEM_USE,
      { id: dataid, num },
      {
        done: ({ id, left, rewards }) => {
          // The general notice is left out when rewards are shown anyway or the reply names no
          // remaining item. A levy or rebellion token has its own text, which appears in either
          // case.
          const isSilent = rewards.length > 0 || left.dataid === undefined;
          const notice = TOKEN_USED[id] ?? (isSilent ? undefined : texts.TEXT_BAG_INFO2);
          showRewardLayer(rewards);
          if (notice) showTipLayer(notice);
          this.used(id, left.num);
        },
        failed: showError,
        unusable: says(texts.TEXT_BAG_USE_TIP3),
        noItems: says(texts.TEXT_BAG_USE_TIP4),
      },
    );
  }

  /**
   * Brings the list in line with the server's count. Using 2 of 5 leaves 3, and the entry is
   * replaced by a copy with that number. A missing count is taken as 0, so the entry is removed.
   */
  private used(id: number, left = 0) {
    const isIt = (entry: ShownEntry) => 'dataid' in entry && entry.dataid === id;
    // What came out of it may belong in this list. First of all, or an emptied one would say that there is nothing.
    this.pages?.reload();
    if (left > 0) this.pages?.replace((entry) => (isIt(entry) ? { ...entry, num: left } : entry));
    else {
      this.pages?.remove(isIt);
      // The selected entry has just gone, so the first one takes its place and the panel does not
      // keep describing a used-up item.
      this.list_bag.select((_, at) => at === 0);
    }
    // Last, so that the main task's item wins over the first entry if it is still in the list.
    this.selectWanted();
  }
}
screen(UI_Name_Bag, BagLayer);
firstArt(UI_Name_Bag, () => [STOREHOUSE, EMPTY_CHEST]);
