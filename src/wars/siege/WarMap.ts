/*
 * Draws a war's map and keeps it in step with the server's record of the cities. The constructor
 * lays down the painting, then the land, the swords and the cities, in that order, so that each
 * covers what came before. `show` then passes every city its entry, works out which may be
 * attacked and moves the swords to the player's front. `seekFront` relies on what the last `show`
 * left behind, so it belongs after it.
 */
import {
  Box,
  Button,
  DESIGN_HEIGHT,
  DESIGN_WIDTH,
  Ease,
  FrameAnimation,
  Label,
  Panel,
  Picture,
  Timeline,
} from '@/engine';
import { AllianceFlag } from '@/ui/kit/AllianceFlag';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import type { CityEntry, CityRecord } from './messages';
import type { Mode } from './modes';
import { declarableCities, entryOf, holderOf } from './rules';
import { landSkin, SITES } from './sites';
import type { WarCityRow } from './tables';
import { TEXT_GANG_BATTLE_INFO_LAB_7 } from './texts';

export const MAP = { y: 130, height: 873 };
export const CLOUDS = 'res/ani/effect_ui/lm_yun.ani';
export const SHADE = 'res/zhaozi.png';
const SWORDS = 'res/ani/effect_ui/zhengzhan.ani';
const POLE = 'res/ui/gongcheng_qigan.png';
/**
 * The swords hang this far above the foot of the walls, which is where a city's y lies.
 */
const SWORDS_ABOVE = 130;
const SCROLL_MS = 300;
const NODE_SCALE = 0.8;
const NAME_COLOR = { own: '#0cea53', other: COLOR.yellow };
/** By flag. */
const LAND_TINTS = [0xe8482c, 0x2f80e0, 0x10a058];
/**
 * Takes the place of the flag's tint, so that own land stands out whatever flag the alliance
 * flies.
 */
const OWN_LAND_TINT = 0xff9a00;

/**
 * The atlas follows from the name of the sites: 'home' gives res/atlas/gongcheng_home.atlas. A
 * file drawn by the map in future belongs in this list too.
 */
export const mapArt = ({ map }: Mode) => [
  map.painting,
  `res/atlas/gongcheng_${map.sites}.atlas`,
  SHADE,
  CLOUDS,
  SWORDS,
  POLE,
];

/** A city with all that is said about it; x and y are the foot of its walls. */
class CityNode extends Box {
  readonly btn_city: Button;
  readonly img_gang: Box;
  readonly img_flag: AllianceFlag;
  readonly lab_gang: Label;
  readonly img_declare: Picture;
  readonly lab_declare: Label;
  readonly img_xz: Picture;

  /**
   * The land is handed in and not added here: it lies in a layer beneath all the cities, though
   * this node shows, hides and tints it.
   */
  constructor(
    readonly row: WarCityRow,
    readonly land: Picture,
    { bannerWidth, declareWidth }: Mode['map'],
    [x, y]: number[],
  ) {
    super({ name: `img_${row.id}`, x, y, scale: NODE_SCALE });
    // Higher cities are drawn wider and taller.
    const reach = 50 + 14 * row.level;
    // At level 2 the scale is 1.15 + 0.1 = 1.25 and `reach` is 78, so name and flagpole move
    // outwards with the walls.
    this.btn_city = this.add(new Button(row.cityskin, { y: 8, anchor: [0.5, 1], scale: 1.15 + 0.05 * row.level }));
    // A tap on any of it is one on the city.
    const signs = this.btn_city.addBeside(new Box());
    const plate = { x: -reach - 4, y: -62, anchor: 0.5 };
    signs.add(new Picture('word/hero_skill.png', { ...plate, width: 128, height: 36, angle: 90 }));
    const upright = { ...plate, name: 'lab_name', width: 30, wrap: true, align: 'center' } as const;
    signs.add(new Label(row.name, { ...LOOK.light, ...upright, leading: 3 }));

    // Depth 1 here and 2 for the marker keep the marker in front of flag and banner.
    this.img_gang = signs.add(new Box({ depth: 1 }));
    this.img_gang.add(new Picture(POLE, { x: reach, y: 6, anchor: [0.5, 1] }));
    this.img_flag = this.img_gang.add(new AllianceFlag({ x: reach, y: -118, anchor: [0.5, 0], scale: 0.84 }));
    const banner = { y: 20, width: bannerWidth, height: 36, anchor: 0.5 };
    this.img_gang.add(new Picture('tongyong/hd_xiushi1.png', banner));
    this.lab_gang = this.img_gang.add(
      new Label('', { ...LOOK.scene, size: 22, ...banner, y: 19, width: bannerWidth - 24, align: 'center' }),
    );
    this.img_declare = signs.add(new Picture('tongyong/heidi2.png', { width: declareWidth, height: 32, anchor: 0.5 }));
    this.lab_declare = this.img_declare.add(
      new Label('', { ...LOOK.scene, color: COLOR.alarm, x: 4, width: declareWidth - 8, height: 32, align: 'center' }),
    );

    // The marker rises with the height of the city: -108 at level 1, -132 at level 3.
    const above = -96 - 12 * row.level;
    this.img_xz = signs.add(new Picture('word/lm_kexuanzhan.png', { y: above, anchor: 0.5, scale: 1.2, depth: 2 }));
    // Ends on the value it began with, so the loop has no jump: with a half of 24, the keys lie at
    // 0, 24 and 48.
    const swing = (from: number, to: number, half: number) =>
      ({ 0: from, [half]: [to, Ease.sineInOut], [2 * half]: [from, Ease.sineInOut] }) as const;
    new Timeline(this, 24)
      .track(this.img_xz, { y: swing(above, above - 8, 24) })
      .track(this.img_flag, { angle: swing(-3, 3, 24) })
      .play({ loop: true });
  }

  /**
   * Sets everything that can change on each call, for the same node is shown again with every new
   * record. Without an entry the city has no holder, no bid and no land.
   */
  show(entry: CityEntry | undefined, isDeclarable: boolean, choose?: () => void) {
    const holder = holderOf(entry);
    this.img_xz.visible = isDeclarable;
    this.img_gang.visible = this.land.visible = holder !== undefined;
    if (holder) {
      this.img_flag.show(holder);
      this.lab_gang.text = holder.name;
      this.lab_gang.color = entry?.ismehold ? NAME_COLOR.own : NAME_COLOR.other;
      // A flag that has no tint of its own falls back to white.
      this.land.tint = entry?.ismehold ? OWN_LAND_TINT : (LAND_TINTS[holder.flag] ?? 0xffffff);
    }
    this.img_declare.visible = Boolean(entry?.warring);
    // The banner reaches from 2 to 38; at 54, with a height of 32, the bid begins just below it.
    // Without a banner it moves up to 24.
    this.img_declare.y = holder ? 54 : 24;
    this.lab_declare.text = entry?.warring ? TEXT_GANG_BATTLE_INFO_LAB_7 + entry.warring : '';
    // Taking the handler away matters as much as setting it: one from an earlier call would go on
    // choosing with an outdated entry.
    if (choose) btnAddClick(this.btn_city, choose);
    else this.btn_city.onTap(undefined);
  }
}

/** A war's painted map with its thirteen cities, in a window that scrolls sideways. */
export class WarMap extends Panel {
  readonly img_map: Picture;
  readonly nodes: CityNode[];
  readonly ani_fight: FrameAnimation;

  constructor({ map, rows }: Mode) {
    super({ width: DESIGN_WIDTH, height: DESIGN_HEIGHT, direction: 'horizontal' });
    this.img_map = this.put(new Picture(map.painting, { y: MAP.y }));
    // Pairs parted by spaces, as in "120,300 80,450", become [[120, 300], [80, 450]]. They belong
    // to the table's rows by position, so both must keep the same order.
    const sites = SITES[map.sites].split(' ').map((site) => site.split(',').map(Number));
    // One box for all the land, added first: otherwise the land of a later city would cover the
    // walls of an earlier one.
    const ground = this.img_map.add(new Box());
    // Behind the cities: the city that is fought for may also be marked.
    this.ani_fight = this.img_map.add(new FrameAnimation(SWORDS, { scale: 0.8 }));
    this.nodes = rows().map((row, index) => {
      const land = ground.add(new Picture(landSkin(map.sites, index)));
      return this.img_map.add(new CityNode(row, land, map, sites[index] ?? []));
    });
  }

  /** With `choose`, war is being declared: the cities take taps, and those within reach are marked. */
  show(record: CityRecord | undefined, choose?: (row: WarCityRow, entry: CityEntry) => void) {
    const isOwn = (row: WarCityRow) => Boolean(holderOf(entryOf(record, row)) && entryOf(record, row)?.ismehold);
    // The level comes from the first own row in the table. Someone who holds nothing counts as
    // level 0 and may go for the cities of level 1.
    const declarable = declarableCities(
      this.nodes.map(({ row }) => row),
      isOwn,
    );
    for (const node of this.nodes) {
      const entry = entryOf(record, node.row);
      // Needs the entry as well as `choose`, so before the record has come no city takes a tap or
      // bears a marker.
      const open = entry && choose && (() => choose(node.row, entry));
      node.show(entry, open !== undefined && declarable.includes(node.row), open);
    }
    // Should several cities be marked as the player's front, the last in the table gets the
    // swords.
    const front = this.nodes.findLast(({ row }) => entryOf(record, row)?.ismewarring);
    this.ani_fight.visible = front !== undefined;
    if (!front) return;
    this.ani_fight.position.set(front.x, front.y - SWORDS_ABOVE);
  }

  /** Leads to where the player's alliance fights, if it does. */
  seekFront() {
    if (this.ani_fight.visible) this.centreOn(this.ani_fight, SCROLL_MS);
  }

  /**
   * Expects x on the painting, which starts at the window's left edge. Half a window is taken off
   * to bring it to the middle: with a width of 640, x 900 scrolls to 580.
   */
  centreOn({ x }: { x: number }, ms = 0) {
    this.scrollTo({ x: x - DESIGN_WIDTH / 2 }, ms);
  }
}
