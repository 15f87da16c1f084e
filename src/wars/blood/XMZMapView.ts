/*
 * Builds the map screen: a map that scrolls sideways between a fixed header and footer. What is
 * added to img_map moves with the map, what is added to the dialog stays in place. The order of
 * the fields is also the order of the layers, from the glows through the arrows and the cities up
 * to the bars. The subclass gets each city's marker and glow as a pair in sites and fills in
 * everything that changes.
 */
import { format } from '@/core/format';
import { time2Str2 } from '@/core/timeFormat';
import { Box, Button, DESIGN_HEIGHT, DESIGN_WIDTH, Label, Panel, Picture } from '@/engine';
import { AllianceFlag } from '@/ui/kit/AllianceFlag';
import { backdrop, leavesDialog } from '@/ui/kit/Board';
import { Countdown } from '@/ui/kit/Countdown';
import { IconButton } from '@/ui/kit/IconButton';
import type { Enamel } from '@/ui/kit/iconFace';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { turningLight } from '@/ui/kit/popupParts';
import { Dialog } from '@/ui/screens';
import { MAP_PAINTING } from './art';
import { CityMarker } from './CityMarker';
import { MarchLines } from './MarchLines';
import { REBEL_CAMP } from './rules';
import { BLOOD_MAP, CITY_SITES } from './sites';
import { bloodCities } from './tables';
import * as texts from './texts';

const HEADER = 116;
const FOOTER = { y: 1030, middle: 1080 };
/**
 * One point for the mirror, the flag on it and the origin of the arrows, so they move together. It
 * is a place on the screen while the arrows lie on the scrolled map, and MarchLines is given the
 * panel along with it.
 */
const EMBLEM = { x: 320, y: 1036 };

function footButton(icon: string, enamel: Enamel, word: string, x: number) {
  const button = new IconButton({ icon, enamel }, { x, y: FOOTER.middle - 10 });
  // A child of the button, so it moves and hides with it; its position counts from the button and
  // not from the screen.
  button.add(new Label(word, { ...LOOK.menu, x: 38, y: 80, anchor: 0.5, depth: 2 }));
  return button;
}

export class XMZMapView extends Dialog {
  override readonly imgbg = this.add(backdrop(1));
  readonly panel_map = this.add(new Panel({ width: DESIGN_WIDTH, height: DESIGN_HEIGHT, direction: 'horizontal' }));
  readonly img_map = this.panel_map.put(new Picture(MAP_PAINTING, { width: BLOOD_MAP.w, height: BLOOD_MAP.h }));
  /**
   * One box for all glows, added first. The glows are made in the same pass as the markers, so
   * adding them straight to the map would lay a later city's glow over an earlier marker.
   */
  private readonly glows = this.img_map.add(new Box());
  /** Beneath the cities, whose names the arrows would hide. */
  readonly img_lines = this.img_map.add(new MarchLines(EMBLEM, this.panel_map));
  /**
   * A city without a site is left out: the empty array vanishes in flatMap, while the object stays
   * as one entry. The list can therefore be shorter than the table, and an index here is not a
   * table index; use marker.city instead.
   */
  readonly sites = bloodCities().flatMap((city) => {
    const site = CITY_SITES[city.id];
    if (!site) return [];
    // Lifts the light 54 above the city's point: a site at 300, 400 gets it at 300, 346.
    const light = { name: `ani_${city.id}`, x: site[0], y: site[1] - 54, scale: 0.5 };
    // Stays undefined for cities of other levels, so whoever shows or hides a glow has to check
    // for it.
    const glow = city.level === REBEL_CAMP ? this.glows.add(turningLight(light)) : undefined;
    return { marker: this.img_map.add(new CityMarker(city, site)), glow };
  });

  /**
   * The map panel fills the whole screen beneath the bars. They take input themselves, so that
   * touches on them do not go to the cities behind.
   */
  readonly img_header = this.add(new Picture('tongyong/bar_top.png', { width: 640, height: HEADER, takesInput: true }));
  readonly img_title = this.add(new Picture('xuezhan/title.png', { x: 320, y: 40, anchor: 0.5 }));
  readonly lab_lasttime = this.add(
    new Countdown({
      ...LOOK.light,
      color: COLOR.gold,
      x: 320,
      y: 88,
      anchor: 0.5,
      words: (seconds) => format(texts.TEXT_XMZ_MAP_LAB_2, time2Str2(seconds)),
    }),
  );
  readonly btn_help = this.add(new Button('tongyong/help.png', { x: 50, y: 54 }));
  readonly btn_close = this.add(leavesDialog(new Button('tongyong/fanhui.png', { x: 588, y: 54 })));

  readonly img_footer = this.add(
    new Picture('tongyong/bar_bottom.png', { y: FOOTER.y, width: 640, height: 1136 - FOOTER.y, takesInput: true }),
  );
  private readonly attempts = this.add(new Picture('tongyong/plate.png', { x: 18, y: 1050, width: 214, height: 72 }));
  readonly lab_1 = this.attempts.add(
    new Label(texts.TEXT_XMZ_MAP_LAB_1, { ...LOOK.light, size: 19, x: 82, y: 21, anchor: 0.5 }),
  );
  /**
   * Stands in until the first count arrives, and has the usual shape of that text.
   */
  readonly lab_times = this.attempts.add(new Label('10/10', { ...LOOK.light, size: 26, x: 82, y: 49, anchor: 0.5 }));
  readonly img_add = this.attempts.add(new Button('tongyong/plus.png', { x: 176, y: 36 }));
  readonly img_mygang = this.add(new Picture('tongyong/mirror_gold.png', { ...EMBLEM, width: 132, anchor: 0.5 }));
  readonly img_flag = this.add(new AllianceFlag({ ...EMBLEM, scale: 1.05 }));
  readonly lab_own = this.add(
    new Label(texts.TEXT_XMZ_MAP_OWN, { ...LOOK.name, size: 34, x: 320, y: 1106, anchor: 0.5 }),
  );
  readonly btn_reward = this.add(footButton('tongyong/beibao.png', 'red', texts.TEXT_XMZ_MAP_REWARD, 466));
  readonly btn_rank = this.add(footButton('tongyong/m_paihangbangtu.png', 'blue', texts.TEXT_XMZ_MAP_RANK, 572));

  protected override get details() {
    return [this.lab_times];
  }
}
