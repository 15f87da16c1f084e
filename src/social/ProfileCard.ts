/*
 * Draws a player's card as a head with the server below it and five captioned lines beside them.
 * The captions are fixed when the card is built, and show fills in the values, so one card can be
 * shown again for another record.
 */
import * as texts from '@/core/texts';
import { Label, Picture, type Placement } from '@/engine';
import { getOfficalSkin } from '@/ui/kit/badges';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { serverTag } from './friends/card';
import type { CardRecord } from './friends/messages';

/**
 * In the order of the rows that lineAt places: name, level, rank, power and id. Moving one means
 * moving its value as well.
 */
const CAPTIONS = [
  texts.TEXT_SETTING_4,
  texts.TEXT_SETTING_6,
  texts.TEXT_SETTING_7,
  texts.TEXT_SETTING_8,
  texts.TEXT_SETTING_9,
];
/**
 * Rows are 44 apart, so the rank at index 2 lies at 36 + 88 = 124.
 */
const lineAt = (index: number) => ({ x: 312, y: 36 + index * 44, anchor: [0, 0.5] }) as const;

/** Who somebody is, on a painted ground: the player himself in the settings, or another on his card. */
export class ProfileCard extends Picture {
  readonly head = this.add(new PlayerHead({ x: 112, y: 114, size: 140 }));
  readonly lab_sid = this.add(new Label('', { ...LOOK.scene, x: 112, y: 218, anchor: 0.5 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.light, size: 26, color: COLOR.gold, ...lineAt(0), width: 230 }));
  readonly lab_level = this.add(new Label('', { ...LOOK.light, ...lineAt(1) }));
  readonly img_rank = this.add(new Picture('', { ...lineAt(2), height: 34 }));
  readonly lab_power = this.add(new Label('', { ...LOOK.light, ...lineAt(3), width: 230 }));
  readonly lab_id = this.add(new Label('', { ...LOOK.light, ...lineAt(4), width: 230 }));

  constructor(place: Placement) {
    super('res/ui/shejiao_mingpian.png', place);
    for (const [index, caption] of CAPTIONS.entries()) {
      // The x and anchor after the spread replace those of lineAt, so captions end at 300, 12
      // before the values.
      this.add(new Label(caption, { ...LOOK.lightNote, size: 21, ...lineAt(index), x: 300, anchor: [1, 0.5] }));
    }
  }

  show({ head, viplv, sid, name, level, offical = 0, fight, code }: CardRecord, levelUnit = '') {
    // A VIP level that is missing or not a number counts as 0.
    this.head.show(head, Number(viplv) || 0);
    this.lab_sid.text = serverTag(sid);
    this.lab_name.text = name;
    this.lab_level.text = level + levelUnit;
    this.img_rank.skin = getOfficalSkin(offical);
    this.lab_power.text = fight;
    this.lab_id.text = code;
  }
}
