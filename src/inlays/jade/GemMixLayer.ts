/*
 * Lets the player turn jade of one kind into the next level, on top of the layout it inherits. Tab
 * and list choice meet in `selectGem`, which redraws through `showCounts`, the one place where the
 * counts reach the screen. Counts come first from `CMD_GEM_NUM` and later with the answer to a
 * combine, where `melt` holds them back until the animation is over.
 */
import { jadeFace } from '@/bag/panels';
import { canCombine, type JadeCounts, jadeOfKind, nextJade, STONES_PER_COMBINING } from '@/core/bag/jade';
import { format } from '@/core/format';
import { silent } from '@/core/net';
import type { Reward } from '@/core/rewards';
import { TEXT_GEM_MSG4 } from '@/core/texts';
import { says } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR } from '@/ui/kit/looks';
import { holdRewardLayer } from '@/ui/rewards';
import { screen, UI_Name_GemMix } from '@/ui/screens';
import { GemMixView } from './GemMixView';
import { CMD_GEM_MIX, CMD_GEM_NUM, GEM_MIX_MODE } from './messages';
import { TEXT_GEM_INFO13, TEXT_GEM_MSG2, TEXT_GEM_MSG3, TEXT_GEM_TAB } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GemMixLayer: GemMixLayer;
  }
}

/** Four stones become one of the next level. A cell shows what comes out, and stands for what goes in. */
export class GemMixLayer extends GemMixView {
  /**
   * Holdings by jade id. It stays empty until the first answer, so the page first draws as if
   * nothing were held.
   */
  private counts: JadeCounts = {};
  /**
   * A position in `recipes`, not a jade id, so it means something only together with the selected
   * tab.
   */
  private gemIndex = 0;

  protected override get details() {
    return [this.lab_mixnum, ...this.inputs];
  }

  override init() {
    btnAddClick(this.btn_mix, () => this.combine(GEM_MIX_MODE.once), 'again');
    btnAddClick(this.btn_allmix, () => this.combine(GEM_MIX_MODE.all), 'once');
    this.tab_gem.onSelect = () => this.selectGem(0);
    this.tab_gem.select(0);
    this.ask(CMD_GEM_NUM, {}, { done: ({ counts }) => this.showCounts(counts), failed: silent });
  }

  /**
   * Tabs count from 0 and kinds from 1, so tab 2 reads kind 3. A jade without a next level is
   * dropped, which is why indexes here can differ from those of `jadeOfKind`.
   */
  private get recipes() {
    return jadeOfKind(this.tab_gem.selectedIndex + 1).flatMap((input) => {
      const product = nextJade(input);
      return product ? { input, product } : [];
    });
  }

  private selectGem(index: number) {
    this.gemIndex = index;
    this.showCounts(this.counts);
  }

  private showCounts(counts: JadeCounts) {
    this.counts = counts;
    // Looks at the kinds of the other tabs too, so a dot can point to a tab that is not open.
    this.tab_gem.showRedPoints(
      TEXT_GEM_TAB.map((_, tab) => jadeOfKind(tab + 1).some((row) => canCombine(row, counts))),
    );
    this.list_gem.fill(this.recipes, (cell, { input, product }, index) => {
      cell.show(product, index === this.gemIndex);
      cell.img_red.visible = canCombine(input, counts);
      cell.onTap(() => this.selectGem(index));
    });
    const recipe = this.recipes[this.gemIndex];
    // Without a recipe at this index the list is still refreshed, but the scene keeps what it last
    // showed.
    if (!recipe) return;
    const held = counts[recipe.input.id] ?? 0;
    this.img_mix5.show(jadeFace(recipe.product.id));
    // With 2 held, cells 0 and 1 show the stone and the rest are emptied; with 9 held, each cell
    // is filled and the surplus shows only in the label.
    for (const [index, cell] of this.inputs.entries()) cell.show(index < held ? jadeFace(recipe.input.id) : undefined);
    this.lab_info2.text = format(TEXT_GEM_INFO13, recipe.input.lv) + TEXT_GEM_TAB[this.tab_gem.selectedIndex];
    this.lab_mixnum.text = `${held}/${STONES_PER_COMBINING}`;
    this.lab_mixnum.color = held >= STONES_PER_COMBINING ? COLOR.jade : COLOR.alarm;
  }

  private combine(mode: number) {
    // The request names the input, although the list cell shows the product. With no recipe chosen
    // nothing is sent.
    const jewelid = this.recipes[this.gemIndex]?.input.id;
    if (jewelid === undefined) return;
    this.ask(
      CMD_GEM_MIX,
      { jewelid, mode },
      {
        done: ({ rewards, counts }) => this.melt(rewards, counts),
        failed: silent,
        noItems: says(TEXT_GEM_MSG2),
        limit: says(TEXT_GEM_MSG3),
        locked: says(TEXT_GEM_MSG4),
      },
    );
  }

  /**
   * The answer already holds the new counts, but drawing them now would change the input cells in
   * mid-flight. The rewards are held first, and `letGo` comes last, after the shield is down and
   * the counts are drawn.
   */
  private melt(rewards: Reward[], counts: JadeCounts) {
    const letGo = holdRewardLayer(this, rewards);
    this.shield.visible = true;
    this.ani1.play({
      done: () => {
        this.shield.visible = false;
        this.showCounts(counts);
        letGo();
      },
    });
  }
}
screen(UI_Name_GemMix, GemMixLayer);
