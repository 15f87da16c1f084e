/*
 * Runs the screen on which heroes are fed to the ancient treasure, giving behaviour to the
 * controls that `YGZBView` lays out. Pages of heroes are asked for as the list needs them, ticks
 * set the prices, and a press on either price button sends the ticked ids. The treasure in an
 * answer reaches the panel through the `ancientTreasure` store, whose watcher redraws it; the
 * handlers here tidy the list and play the effects.
 */
import { Ease, stopTweens, tween } from '@/engine';
import { isReborn } from '@/growth/advance';
import { gameData } from '@/session';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { missingCost } from '@/ui/kit/CostRow';
import { starSkin } from '@/ui/kit/looks';
import { popUp, showRules } from '@/ui/kit/navigation';
import type { PagedList, PageRequest } from '@/ui/kit/pagedList';
import { showShortage } from '@/ui/kit/refusals';
import { Till } from '@/ui/kit/Till';
import { firstArt, screen, UI_Name_YGZB, UI_Name_ZhenBaoGe } from '@/ui/screens';
import { GROTTO, TREASURE_ATLAS } from './art';
import { CMD_PROPLUS_INFO, CMD_PROPLUS_UPDATE, FEED, type Offering, type Treasure } from './messages';
import { feedExperience, feedPrice, isComplete, starExperience, treasureBonus } from './rules';
import { ancientTreasure } from './state';
import { treasureRow } from './tables';
import { TEXT_ZB_INFO7, TEXT_ZB_MSG3, TEXT_ZB_MSG4 } from './texts';
import { TICKED_AT_ONCE, YGZBView } from './YGZBView';

declare module '@/ui/screens' {
  interface Screens {
    YGZBLayer: YGZBLayer;
  }
}

const STAR_PITCH = 40;
const PULSE = { ms: 200, ease: Ease.circOut };
/**
 * The refusals that both commands share; feeding adds its own `noItems`.
 */
const REFUSED = { failed: showError, levelTooLow: says(TEXT_ZB_MSG3) };

/** The ancient treasures, to which red generals are fed. */
export class YGZBLayer extends YGZBView {
  private readonly till = new Till(this);
  private pages!: PagedList<Offering>;
  /** Those whom the box has ticked, and takes back. */
  private autoZBList: readonly Offering[] = [];

  override init() {
    btnAddClick(this.board.btn_help, () => showRules(this));
    btnAddClick(this.btn_store, () => this.openPavilion());
    btnAddClick(this.btn_gold, () => this.feed(FEED.silver), 'again');
    btnAddClick(this.btn_cash, () => this.feed(FEED.diamonds), 'again');
    this.chk_select.onChange = (isTicked) => {
      // What was ticked is remembered, so that clearing the box spares the player's own ticks.
      // Reborn heroes are passed over here, though this filter does not bind ticks made by hand.
      if (isTicked) this.autoZBList = this.list_array.tickMore(TICKED_AT_ONCE, (hero) => !isReborn(hero));
      else this.list_array.untick(this.autoZBList);
    };
    this.list_array.onTick = () => this.drawPrices();
    this.watchAll([gameData.game.silverNum, gameData.game.diamondNum], () => this.drawPrices());
    // The store is empty until the first answer, and the panel stays hidden that long. The answers
    // to the page requests carry the treasure too, so it needs no request of its own.
    this.watch(ancientTreasure, (treasure) => treasure && this.draw(treasure));
    this.pages = this.list_array.showPages((page) => this.askPage(page));
    this.expect(UI_Name_ZhenBaoGe);
  }

  private askPage({ start, end, arrived }: PageRequest<Offering>) {
    // A page that is refused stays pending, so that scrolling does not ask for it over and over.
    this.ask(CMD_PROPLUS_INFO, { start, end }, { ...REFUSED, done: arrived });
  }

  private draw({ id, level, exp }: Treasure) {
    const row = treasureRow(id);
    if (!row) return;
    // A level above `lvmax` counts as full, for the stars as well as the bonuses.
    const lit = Math.min(level, row.lvmax);
    this.panel.visible = true;
    this.lab_name.text = row.name;
    this.dlg_show.img_icon.skin = row.res;
    this.current.show(treasureBonus(row, lit));
    this.next.show(treasureBonus(row, lit + 1));
    this.next.visible = lit < row.lvmax;
    for (const [index, star] of this.stars.entries()) {
      star.visible = index < row.lvmax;
      star.skin = starSkin(index < lit);
      // Centres the row of stars on the showpiece. With `lvmax` 5 and the showpiece at x 280, they
      // stand at 200, 240, 280, 320 and 360.
      star.x = this.dlg_show.x + (index - (row.lvmax - 1) / 2) * STAR_PITCH;
    }
    this.prg_exp.show(lit < row.lvmax ? exp : 0, starExperience(row, lit));
    // Full stars alone do not end the feeding: a full treasure that has a successor shows an empty
    // bar but keeps the list and the coloured buttons.
    this.img_max.visible = isComplete(row, lit);
    for (const control of [this.list_array, this.chk_select, this.lab_ino1, this.lab_addexp]) {
      control.visible = !this.img_max.visible;
    }
    this.btn_gold.tone = this.img_max.visible ? 'grey' : 'blue';
    this.btn_cash.tone = this.img_max.visible ? 'grey' : 'gold';
  }

  private drawPrices() {
    const { length } = this.list_array.ticked;
    this.lab_addexp.text = feedExperience(FEED.silver, length);
    this.btn_gold.showPrice(feedPrice(FEED.silver, length));
    this.btn_cash.showPrice(feedPrice(FEED.diamonds, length));
  }

  private feed(kind: number) {
    const ticked = new Set(this.list_array.ticked);
    // Ids follow the order of the list, not that of the ticks. Entries are matched by identity, so
    // the picker must hand back the same objects that the pages hold.
    const heroes = this.pages.entries.filter((entry) => ticked.has(entry)).map(({ uniqueid }) => uniqueid);
    const missing = missingCost([feedPrice(kind, heroes.length)]);
    // Must be read before asking: the answer also replaces the store, and `done` needs the old
    // treasure to tell whether a star was gained.
    const before = ancientTreasure.get();
    if (missing) return showShortage(missing);
    if (heroes.length === 0) return showTipLayer(TEXT_ZB_INFO7);
    this.till.ask(
      CMD_PROPLUS_UPDATE,
      { kind, heroes },
      {
        ...REFUSED,
        done: ({ treasure }) => {
          this.chk_select.selected = false;
          // Removes the heroes that were sent, whatever has been ticked since.
          this.pages.remove(({ uniqueid }) => heroes.includes(uniqueid));
          if (treasure.id !== before?.id || treasure.level !== before.level) this.pulseStar(treasure.level);
          this.ani_lv.goOff();
        },
        noItems: says(TEXT_ZB_MSG4),
      },
    );
  }

  private pulseStar(level: number) {
    // Level 1 is the star at index 0. A new treasure at level 0 finds no star and gets no pulse.
    const star = this.stars[level - 1];
    if (!star) return;
    const { ms, ease } = PULSE;
    // A pulse still running would pull at the same scale; the new one starts from wherever that
    // left it and still ends at 1.
    stopTweens(star);
    tween(star, { scale: 2 }, ms, { ease, done: () => tween(star, { scale: 1 }, ms, { ease }) });
  }

  private openPavilion() {
    const treasure = ancientTreasure.get();
    // The pavilion picks its treasures by this one's id, so it cannot open before that is known.
    if (!treasure) return;
    popUp(UI_Name_ZhenBaoGe, treasure);
  }
}
screen(UI_Name_YGZB, YGZBLayer);
firstArt(UI_Name_YGZB, () => [TREASURE_ATLAS, GROTTO]);
