/*
 * Lists the soldier lines as tiles, each opening the pages for its line, and asks for the records
 * in the background. The tiles are filled from soldierInfo and campExp, and filled again when
 * either changes, also while a page lies open above. The dialog notes whether a line was advanced
 * or taken back during its life and, if so, asks for the idle script anew on closing.
 */
import { askIdleScript } from '@/campaign/state';
import { ITEM_TYPE } from '@/core/enums';
import type { SoldierLine } from '@/core/heroes/records';
import { heroRow } from '@/core/heroes/tables';
import { TEXT_GANG_SKILL_INFO5, TEXT_ZZLB_MSG4 } from '@/core/texts';
import { Box, Label, List, Picture } from '@/engine';
import { LIGHT } from '@/growth/art';
import { gameData } from '@/session';
import { askBy, IN_BACKGROUND } from '@/session/line';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { describeReward, getCircleSkinByData } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_Camp, UI_Name_CampBase } from '@/ui/screens';
import { DRILL_GROUNDS, drillGroundOf } from './art';
import { Squad } from './blocks';
import { CMD_SOLDIER_ADV, CMD_SOLDIER_INFO, CMD_SOLDIER_MINUS_ADV } from './messages';
import { levelExperience, soldierName } from './rules';
import { TEXT_CAMP_INFO11 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    CampLayer: CampLayer;
  }
}

const { soldierInfo, campExp } = gameData.game;
const TILE = { width: 274, height: 236 };
const PICTURE_HEIGHT = 184;
/**
 * The ground picture starts at 4 and is 184 high, so it ends at 188, where the captions begin;
 * they end at 230, inside the tile's 236.
 */
const CAPTION = { y: PICTURE_HEIGHT + 4, height: 42 };

/**
 * True when the experience pool covers the whole of the present level: with a need of 500, a pool
 * of 500 is enough. A line without a training row has a need of 0, which any pool would meet, so
 * it is ruled out first.
 */
function countRed({ type, lv }: SoldierLine) {
  const need = levelExperience(type, lv);
  return need > 0 && campExp.get() >= need;
}

class Tile extends Box {
  /**
   * Anchored at its centre, so it sits at half the tile's size, 137 and 118, to cover the tile
   * exactly.
   */
  readonly btn_frame = this.add(new Box({ ...TILE, x: TILE.width / 2, y: TILE.height / 2, anchor: 0.5 }));
  readonly img_bg = this.btn_frame.add(new Picture('tongyong/xiaodi2.png', TILE));
  readonly img_ground = this.btn_frame.add(
    new Picture('', { x: 4, y: 4, width: TILE.width - 8, height: PICTURE_HEIGHT }),
  );
  readonly img_circle = this.btn_frame.add(new Picture('', TILE));
  readonly squad = this.btn_frame.add(new Squad({ x: TILE.width / 2, y: 166, scale: 0.86 }));
  readonly lab_name = this.btn_frame.add(new Label('', { ...LOOK.menu, ...CAPTION, x: 18, width: 166 }));
  readonly lab_lv = this.btn_frame.add(
    new Label('', { ...LOOK.light, ...CAPTION, color: COLOR.gold, x: 186, width: 70, align: 'right' }),
  );
  readonly img_red = addRedDot(this.btn_frame, { x: TILE.width - 14, y: 14 });

  show(line: SoldierLine) {
    const row = heroRow(line.id);
    // A line whose id has no hero row leaves its place blank, and the rest is skipped because it
    // needs the row.
    this.btn_frame.visible = row !== undefined;
    if (!row) return;
    // The line caught here may grow old while the pages are open; they use its type to find the
    // present record.
    btnAddClick(this.btn_frame, () => popUp(UI_Name_CampBase, line, 0));
    this.img_ground.skin = drillGroundOf(line.type);
    getCircleSkinByData(this.img_circle, row);
    this.squad.show(line.id);
    this.lab_name.text = soldierName(line);
    // Only the colour is wanted from the description, so the number is 0.
    this.lab_name.color = describeReward({ type: ITEM_TYPE.TYPE_HERO, id: line.id, num: 0 })?.color ?? COLOR.cream;
    this.lab_lv.text = line.lv + TEXT_GANG_SKILL_INFO5;
    this.img_red.visible = countRed(line);
  }
}

/** The six soldier lines. */
export class CampLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'word/bingying.png' }));
  /**
   * Two columns of 274 with a gap of 12 fill the width of 560, and three rows of 236 with two gaps
   * fill the height of 732.
   */
  readonly list_array = this.add(
    new List(() => new Tile(TILE), { x: 40, y: 196, width: 560, height: 732, columns: 2, gapX: 12, gapY: 12 }),
  );
  readonly lab_info = this.add(new Label(TEXT_CAMP_INFO11, { ...LOOK.note, size: 21, x: 320, y: 954, anchor: 0.5 }));
  /** The soldiers on the field are no longer those of the barracks. */
  private change = false;

  override init() {
    // Set on success only, so refused requests do not cause a new idle script. Training levels
    // does not set it either.
    const changed = () => {
      this.change = true;
    };
    this.listen(CMD_SOLDIER_ADV, { done: changed });
    this.listen(CMD_SOLDIER_MINUS_ADV, { done: changed });
    // The pool is watched as well because the red dots depend on it.
    this.watchAll([soldierInfo, campExp], () =>
      this.list_array.fill(soldierInfo.get(), (tile, line) => tile.show(line)),
    );
    // Only refusals are handled here; the lines of a good answer are stored by state.ts, and the
    // watch above draws them.
    const refusals = { failed: showError, locked: says(TEXT_ZZLB_MSG4) };
    // The login has told it, and every change since.
    askBy(IN_BACKGROUND, () => this.keepAskingFor(CMD_SOLDIER_INFO, {}, refusals));
    // These lights are played on the pages opened from here, so they are fetched before they are
    // needed.
    this.prefetch([LIGHT.levelUp, LIGHT.advance, LIGHT.bar]);
  }

  override onClosed() {
    if (this.change) askIdleScript();
  }
}
screen(UI_Name_Camp, CampLayer);
// The list is a function, so it reads the jobs the lines have at the time it is called.
firstArt(UI_Name_Camp, () => [
  ...DRILL_GROUNDS,
  ...soldierInfo.get().flatMap(({ id }) => heroRow(id)?.animation ?? []),
]);
