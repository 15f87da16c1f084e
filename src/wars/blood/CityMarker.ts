/*
 * Draws one city of the map from its table row and redraws its changing parts whenever `show` gets
 * a record. The constructor sets what stays: picture, name and, for the rebel camp, a label in
 * place of the flag. `show` then picks one of three looks, which are unknown, free with a life
 * bar, or held with the occupier's plate. It also remembers whether the city was free, so that a
 * conquest can be animated once.
 */
import { Box, Ease, FrameAnimation, Label, Picture, tweenFrom } from '@/engine';
import { gameData } from '@/session';
import { AllianceFlag } from '@/ui/kit/AllianceFlag';
import { Bar } from '@/ui/kit/Bar';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { CLASH } from './art';
import type { CityRecord } from './messages';
import { REBEL_CAMP } from './rules';
import { isHeld } from './state';
import type { BloodCityRow } from './tables';
import { TEXT_XMZ_MAP_REBEL } from './texts';

const SIZE = { width: 120, height: 104 };
const MIDDLE = SIZE.width / 2;
const PLATE = { width: 124, height: 28 };
const BANNER = { width: 28, height: 92 };

/** A city on the map, with its life or its occupier; x and y are its foot. */
export class CityMarker extends Box {
  readonly img_city = this.add(new Picture('', SIZE));
  private readonly img_name = this.add(new Picture('', { x: -4, y: 2, ...BANNER }));
  readonly lab_cityname = this.img_name.add(
    new Label('', {
      ...LOOK.light,
      size: 17,
      x: 4,
      y: 2,
      width: 20,
      height: 82,
      wrap: true,
      leading: 1,
      align: 'center',
    }),
  );
  readonly img_flag = this.add(new AllianceFlag({ x: 102, y: 28, scale: 0.66, visible: false }));
  /**
   * Shares its place with the name plate below. `show` makes at most one of the two visible.
   */
  readonly pro_city = this.add(new Bar('red', { x: MIDDLE - 52, y: 100, width: 104, height: 22 }));
  readonly img_gangname = this.add(new Picture('', { x: MIDDLE - PLATE.width / 2, y: 97, ...PLATE }));
  readonly lab_gangname = this.img_gangname.add(
    new Label('', { ...LOOK.amount, size: 17, x: 8, width: PLATE.width - 16, height: PLATE.height, align: 'center' }),
  );
  readonly ani_fight = this.add(new FrameAnimation('', { x: MIDDLE, y: 30, scale: 0.6, play: false }));
  /**
   * Whether the last `show` found the city free. It starts false, so a city already held on the
   * first call gets its flag without animation.
   */
  private wasFree = false;

  constructor(
    readonly city: BloodCityRow,
    [x, y]: [number, number],
  ) {
    super({ name: `btn_${city.id}`, x, y, ...SIZE, anchor: [0.5, 1] });
    this.img_city.skin = city.cityskin;
    this.img_name.skin = `xuezhan/name_${city.level}.png`;
    this.lab_cityname.text = city.name;
    // Other cities are done here; only the rebel camp gets the gold label, as its alliance flag
    // stays hidden.
    if (city.level !== REBEL_CAMP) return;
    const letter = { ...LOOK.amount, name: 'lab_flagname', color: COLOR.gold, x: 101, y: 40, anchor: 0.5 };
    this.add(new Label(TEXT_XMZ_MAP_REBEL, letter));
  }

  /** Without a record only the picture and the name remain. */
  show(record: CityRecord | undefined) {
    const held = isHeld(record);
    // Not simply the opposite of `held`: without a record both are false, and bar and plate are
    // hidden alike.
    const isFree = record !== undefined && !held;
    this.pro_city.visible = isFree;
    this.img_gangname.visible = held;
    this.img_flag.visible = held && this.city.level !== REBEL_CAMP;
    this.ani_fight.visible = isFree && record.isfight === 1;
    // The clash is loaded only while it is seen; an empty source lets go of it in the many cities
    // without a fight.
    this.ani_fight.source = this.ani_fight.visible ? CLASH : '';
    if (this.ani_fight.visible) this.ani_fight.play(undefined, { loop: true });
    else this.ani_fight.stop();
    if (isFree) this.pro_city.show(record.rate, 100, `${record.rate}%`);
    else if (record) this.showOccupier(record);
    // Must stay last, because `showOccupier` still needs the state before this call. A call
    // without a record also resets it.
    this.wasFree = isFree;
  }

  private showOccupier({ unionid, unionname = '', unionflag = 0, unionsimplename = '' }: CityRecord) {
    // The plate tells the player's own alliance from the others. The id is read at this moment, so
    // a change of alliance shows with the next `show`.
    this.img_gangname.skin = `xuezhan/${unionid === gameData.game.gangId.get() ? 'own' : 'foe'}.png`;
    this.lab_gangname.text = unionname;
    this.img_flag.show({ flag: unionflag, simplename: unionsimplename });
    // The flag drops in from double size only when the city has just passed from free to held, not
    // at each refresh.
    if (this.wasFree) tweenFrom(this.img_flag, { scale: 2, alpha: 0 }, 400, { ease: Ease.backOut });
  }
}
