/*
 * Puts the slots of the line-up above a set of tabbed pages and keeps one slot selected for all of
 * them. The selection lives in the shared `roleLayerIndex`, so a tap merely sets it and the
 * watches redraw the slots and dots. Changes of the line-up arrive through `role`, which moves the
 * selection away from an emptied slot and announces the fetters gained. The answers to formation
 * requests add what the line-up alone does not tell: that the player changed it here.
 */
import { ARMOURY, FORGE_ART } from '@/bag/art';
import { askIdleScript } from '@/campaign/state';
import { BAGLAYER_TYPE } from '@/core/bag/entries';
import { ITEM_TYPE } from '@/core/enums';
import { format } from '@/core/format';
import { LINE_UP_SIZE } from '@/core/heroes/records';
import { lineUpUnlock } from '@/core/heroes/slots';
import { NONE, range } from '@/core/numbers';
import { TEXT_ROLE_ALL, TEXT_ROLE_EVOLUTION, TEXT_ROLE_LEVELUP, TEXT_ROLE_SKILL } from '@/core/texts';
import { Box } from '@/engine';
import { GROWTH_ART } from '@/growth/art';
import { skillIcons } from '@/growth/skills';
import { gameData, TipRedPoints } from '@/session';
import { IN_BACKGROUND } from '@/session/line';
import { role, roleLayerIndex } from '@/session/lineUp';
import { showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp } from '@/ui/kit/navigation';
import { OwnedCell } from '@/ui/kit/OwnedCell';
import { pageNamed, TabFrame } from '@/ui/kit/TabFrame';
import { showFloatRewardLayer } from '@/ui/rewards';
import {
  firstArt,
  screen,
  UI_Name_Role,
  UI_Name_RoleAll,
  UI_Name_RoleEx,
  UI_Name_RoleLv,
  UI_Name_RoleSelect,
  UI_Name_RoleSkill,
} from '@/ui/screens';
import { fetterGains } from '../fetters';
import type { ROLELAYER_TYPE } from '../kinds';
import { FORMATION_CHANGE, FORMATION_GET, FORMATION_UP, NO_TARGET } from '../messages';
import { LINE_UP_REFUSALS } from '../refusals';
import { fielded } from '../state';
import { TEXT_ROLE_DJJS } from '../texts';
import { dotsOf } from './dots';

declare module '@/ui/screens' {
  interface Screens {
    RoleLayer: RoleLayer;
  }
}

const selectedDots = () => dotsOf(roleLayerIndex.get());

/** In the order of `ROLELAYER_TYPE`. Every page follows the selected slot by itself. */
const TABS = [
  { label: TEXT_ROLE_ALL, page: () => pageNamed(UI_Name_RoleAll), red: () => selectedDots().overview },
  { label: TEXT_ROLE_LEVELUP, page: () => pageNamed(UI_Name_RoleLv), red: () => selectedDots().level },
  { label: TEXT_ROLE_EVOLUTION, page: () => pageNamed(UI_Name_RoleEx), red: () => false },
  { label: TEXT_ROLE_SKILL, page: () => pageNamed(UI_Name_RoleSkill), red: () => selectedDots().skill },
];

/** The guide points at the second and the third. */
const SLOTS = { x: 120, y: 231, pitch: 80, size: 72 };
/**
 * Pictures for screens that can be opened straight from the hub, fetched ahead while the player
 * looks at the first page.
 */
const ONE_TAP_AWAY = ['res/ui/buzhentu.png', 'res/ui/zhuzhantu.png', 'res/ui/bingzhongtu.png', ARMOURY, ...FORGE_ART];

/**
 * A slot that does not exist counts as empty. `selectLastOfRun` relies on this when it looks
 * beyond the last slot, or gets -1 from its search.
 */
const isFilled = (slot: number) => (role.get()[slot]?.packid ?? NONE) >= 0;
const isLocked = (slot: number) => gameData.game.playerLv.get() < lineUpUnlock(slot);

/** The hub of the line-up: six slots above, and four pages about the hero in the selected one. */
export class RoleLayer extends TabFrame {
  readonly list_rolelist = this.add(new Box({ x: SLOTS.x, y: SLOTS.y }));
  private readonly slots = range(0, LINE_UP_SIZE - 1).map((slot) =>
    this.list_rolelist.add(new OwnedCell({ name: String(slot), x: slot * SLOTS.pitch, size: SLOTS.size, anchor: 0.5 })),
  );
  private isChangeFormation = false;

  constructor() {
    super({ title: 'word/wujiang.png' });
  }

  get tab_role() {
    return this.tab_page;
  }

  get currentShow() {
    return this.pages.page;
  }

  /** Links may name a tab, yet it always opens on the overview. */
  override init(_tab?: unknown) {
    // The selection is settled before the pages are created, so that they find a filled slot on
    // their first drawing, if there is one.
    this.selectFirst();
    this.host(TABS);
    for (const [slot, cell] of this.slots.entries()) btnAddClick(cell, () => this.selectRole(slot));
    this.watchAll([role, roleLayerIndex, TipRedPoints, gameData.game.playerLv], () => this.drawSlots());
    // The watches are set up before the line-up is asked for, so that the answer already passes
    // through them.
    this.followLineUp();
    // The login has told it, and every change since.
    this.ask(FORMATION_GET, NO_TARGET, LINE_UP_REFUSALS, IN_BACKGROUND);
    const heroes = fielded();
    const icons = heroes.flatMap(({ hero }) => skillIcons(hero));
    this.prefetch([...heroes.map(({ url }) => url), ...GROWTH_ART, ...icons, ...ONE_TAP_AWAY]);
  }

  onSelect(tab: ROLELAYER_TYPE) {
    this.tab_page?.select(tab);
  }

  /** An empty slot is filled, not selected. */
  selectRole(slot: number) {
    // The order matters: a hero already in a slot can be selected whatever level the slot asks
    // for, and only an empty slot is tested for its lock.
    if (isFilled(slot)) roleLayerIndex.set(slot);
    else if (isLocked(slot)) showTipLayer(format(TEXT_ROLE_DJJS, lineUpUnlock(slot)));
    else popUp(UI_Name_RoleSelect, BAGLAYER_TYPE.TYPE_HERO, NONE);
  }

  override onClosed() {
    // Several changes during one visit lead to a single request, and a visit without a change to
    // none.
    if (this.isChangeFormation) askIdleScript();
  }

  private followLineUp() {
    let hasGrown = false;
    this.watch(role, (slots, before) => {
      // True if a slot that was empty before is filled now. Each change of the line-up sets it
      // anew, so a replacement that follows an addition gives false.
      hasGrown = before.some(({ packid }, slot) => packid < 0 && isFilled(slot));
      // The hero in the selected slot may have gone, and the pages would be left with nobody to
      // show.
      if (!isFilled(roleLayerIndex.get())) this.selectFirst();
      showFloatRewardLayer(fetterGains(slots, before));
    });
    this.listen(FORMATION_CHANGE, { done: () => (this.isChangeFormation = true) });
    // This relies on the line-up being updated before `done` runs, because `hasGrown` is set by
    // the watch above.
    this.listen(FORMATION_UP, {
      done: () => {
        this.isChangeFormation = true;
        // The server says which slot a newcomer takes. A replacement leaves the selection where it is.
        if (hasGrown) this.selectLastOfRun();
      },
    });
  }

  private selectFirst() {
    const first = role.get().findIndex(({ packid }) => packid >= 0);
    // Without any hero the search gives -1, which is raised to slot 0.
    roleLayerIndex.set(Math.max(0, first));
  }

  private selectLastOfRun() {
    // Finds the first slot whose right neighbour is empty. With slots 0 to 2 filled that is 2, and
    // with all six filled it is 5, since slot 6 does not exist. If slots 0 and 1 are both empty it
    // finds 0, which fails the next test, and the selection stays as it was.
    const last = this.slots.findIndex((_, slot) => !isFilled(slot + 1));
    if (isFilled(last)) roleLayerIndex.set(last);
  }

  private drawSlots() {
    for (const [slot, cell] of this.slots.entries()) {
      const hero = isFilled(slot) && role.get()[slot];
      if (hero) cell.show({ type: ITEM_TYPE.TYPE_HERO, id: hero.roleId, num: 1 });
      else cell.showVacant(isLocked(slot));
      // Filled and empty slots have separate dots, because a hero can be improved while an empty
      // slot can only be filled.
      cell.img_red.visible = dotsOf(slot)[hero ? 'filledSlot' : 'emptySlot'];
      const isSelected = slot === roleLayerIndex.get();
      cell.selected = isSelected;
      // Its brackets reach beyond the gap to its neighbours.
      cell.depth = isSelected ? 1 : 0;
    }
    // The dots are passed by position, so `TABS` must keep the order of the tabs.
    this.tab_page?.showRedPoints(TABS.map(({ red }) => red()));
  }
}

screen(UI_Name_Role, RoleLayer);
// The list is a function, so the line-up is read when the art is wanted and not when the module
// loads. One hero is enough, as the hub opens on the first.
firstArt(UI_Name_Role, () => [
  'res/atlas/zhenrong.atlas',
  'res/ui/yuemen.png',
  ...fielded()
    .slice(0, 1)
    .map(({ url }) => url),
]);
