/*
 * Lists the cities of one province, each with its state of conquest and its first conqueror. The
 * dialog works out from the current stage what has fallen and fills the list at once, then asks
 * the server for the conquerors and fills it again with the answer. Only the line of the city
 * under attack gets a working way into the fight. The space for the list depends on whether the
 * plate of the current stage is shown above it.
 */
import { Label, List, Picture } from '@/engine';
import { gameData } from '@/session';
import { showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { Dialog, screen, UI_Name_CityList } from '@/ui/screens';
import { openPVE } from '../controls';
import { hasFallen } from '../state';
import type { CityRow } from '../tables';
import { TEXT_CITY_LIST_LAB_5, TEXT_CITY_LIST_LAB_6 } from '../texts';
import { CMD_GET_HOLDER, type Conquerors } from './messages';
import { citiesOf } from './provinces';
import { StagePlate } from './StagePlate';
import { TEXT_CITY_LIST_LAB_1, TEXT_CITY_LIST_LAB_2, TEXT_CITY_LIST_LAB_3 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    CityListLayer: CityListLayer;
  }
}

const INNER = { x: 46, width: 552 };
/**
 * Vertical bounds of the list's frame. It ends at 954 and starts at 256, or at 340 when the stage
 * plate takes the room above, which makes it 698 or 614 high.
 */
const WELL = { top: 256, belowPlate: 340, bottom: 954, padding: 8 };

class CityLine extends Picture {
  readonly img_city = this.add(new Picture('tongyong/judian_cheng.png', { x: 62, y: 58, width: 100, anchor: 0.5 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.heading, size: 25, x: 122, y: 10, height: 36 }));
  readonly lab_state = this.add(new Label('', { ...LOOK.value, y: 11, height: 36 }));
  readonly lab_des = this.add(new Label('', { ...LOOK.note, x: 122, y: 48, width: 260, height: 26 }));
  readonly lab_1 = this.add(new Label(TEXT_CITY_LIST_LAB_5, { ...LOOK.note, x: 122, y: 76, height: 28 }));
  readonly lab_holder = this.add(new Label('', { ...LOOK.value, x: 226, y: 76, width: 156, height: 28 }));
  readonly btn_fight = this.add(new TextButton(TEXT_CITY_LIST_LAB_3, 'red', { x: 456, y: 60, width: 134, height: 54 }));
  readonly img_taken = this.add(new Picture('word/yigongzhan.png', { x: 456, y: 60, anchor: 0.5 }));
  readonly lab_btn = this.btn_fight.lab_text;

  constructor() {
    super('tongyong/card.png', { width: INNER.width - 2 * WELL.padding, height: 116 });
  }

  /**
   * Sets both outcomes of every choice, so that a line can be shown again with other data. A
   * missing or empty `holder` gives the faint placeholder, which is also what stands there until
   * the server has answered.
   */
  show(city: CityRow, holder: string | undefined, attackedCity: number) {
    const isCaptured = hasFallen(city.id);
    // The last city of the campaign stays the current one after its fall, so matching the id alone
    // would still mark it as under attack.
    const isAttacked = city.id === attackedCity && !isCaptured;
    this.skin = cardSkin(isAttacked);
    this.lab_name.text = city.name;
    this.lab_des.text = city.explain;
    // Must follow the setting of the name, whose width decides where the state begins.
    this.lab_state.x = this.lab_name.x + this.lab_name.width + 8;
    this.lab_state.text = TEXT_CITY_LIST_LAB_2[isCaptured ? 1 : 0];
    this.lab_state.color = isCaptured ? COLOR.gain : COLOR.loss;
    this.lab_holder.text = holder || TEXT_CITY_LIST_LAB_6;
    this.lab_holder.color = holder ? COLOR.text : COLOR.faint;
    this.img_taken.visible = isCaptured;
    this.btn_fight.visible = !isCaptured;
    // A city further ahead shows the button too, but without an action.
    this.btn_fight.offer(TEXT_CITY_LIST_LAB_3, 'red', isAttacked ? openPVE : undefined);
  }
}

/** The cities of one province, with their first conquerors. */
export class CityListLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 146, width: 612, height: 838, title: 'word/chengchixiangqing.png' }));
  readonly btn_close = this.board.btn_close;
  private readonly strip = this.add(new Picture('tongyong/hongdi.png', { ...INNER, y: 200, height: 48 }));
  readonly lab_StateName = this.strip.add(
    new Label('', { ...LOOK.menu, size: 28, color: COLOR.gold, x: 28, height: 46 }),
  );
  readonly lab_1 = this.strip.add(new Label(TEXT_CITY_LIST_LAB_1, { ...LOOK.light, x: 360, height: 46 }));
  readonly lab_num = this.strip.add(new Label('', { ...LOOK.plaque, x: 462, width: 72, height: 46 }));
  readonly img_cur = this.add(new StagePlate({ ...INNER, y: WELL.top }));
  private readonly well = this.add(new Picture('tongyong/well.png', INNER));
  readonly lst_city = this.well.add(
    new List(() => new CityLine(), {
      x: WELL.padding,
      y: WELL.padding,
      width: INNER.width - 2 * WELL.padding,
      gapY: 6,
    }),
  );

  /** Who was the first to take them. */
  protected override get details() {
    return this.lst_city.cells.map(({ lab_holder }) => lab_holder);
  }

  /** @param parUI the world map */
  override init(province: number, parUI?: { readonly curState?: CityRow }) {
    const stage = gameData.map.curMapData.get();
    const cities = citiesOf(province);
    // Without a current stage or any city there is nothing to show, and the code below relies on
    // both.
    if (!stage || !cities[0]) return this.destroy();
    // Also steers the first scroll: with 5 taken it goes to index 3, with 0 or 1 to index 0, and a
    // province wholly taken is not scrolled.
    const captured = cities.filter(({ id }) => hasFallen(id)).length;
    this.lab_StateName.text = cities[0].statename;
    this.lab_num.text = `${captured}/${cities.length}`;
    // Without a `parUI` the right side is undefined, so the plate stays hidden.
    this.img_cur.visible = province === parUI?.curState?.state;
    this.img_cur.show(stage);
    this.well.y = this.img_cur.visible ? WELL.belowPlate : WELL.top;
    // Each size rests on the one before: visibility gives `y`, `y` the height, and the height the
    // list's. With the plate that is 954 - 340 = 614, and 598 for the list.
    this.well.height = WELL.bottom - this.well.y;
    this.lst_city.height = this.well.height - 2 * WELL.padding;

    const showCities = (holders: Conquerors) =>
      this.lst_city.fill(cities, (line, city) => line.show(city, holders[city.id], stage.city));
    // No conquerors are known yet, but names, states and buttons need not wait for them.
    showCities({});
    // The city under attack is in sight, with the last conquests above it.
    if (captured < cities.length) this.lst_city.scrollToIndex(Math.max(0, captured - 2));
    // On failure the lines already drawn stay as they are.
    this.ask(CMD_GET_HOLDER, { province }, { done: ({ holders }) => showCities(holders), failed: showError });
  }
}

screen(UI_Name_CityList, CityListLayer);
