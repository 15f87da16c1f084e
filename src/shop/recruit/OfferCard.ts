/*
 * Draws one visiting hero with his country, name and time left, and below him either the buttons
 * to try for him or the office that is needed first. `show` looks up the table rows behind the
 * visit, fills the picture and then decides between the two lower parts. The card sends nothing
 * itself: a tap calls `attempt` with 1 or 10, and the owner does the asking. It is drawn again for
 * each change, so all but the running figure is simply set anew.
 */
import { ITEM_TYPE } from '@/core/enums';
import { format } from '@/core/format';
import { heroRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import { amountOf } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { time2Str2 } from '@/core/timeFormat';
import { Box, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { COUNTYR_SKIN, COUNTYR_SKIN2, LOCK_PATH } from '@/ui/displayConstants';
import { Countdown } from '@/ui/kit/Countdown';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { StackedButton } from '@/ui/kit/StackedButton';
import { qualityFrame } from '@/ui/rewards';
import type { OfferRow } from '../tables';
import { multiplesOf, percentOf } from './offers';
import { fame, offerOf, type Visit } from './state';
import * as texts from './texts';

const SCENE = { x: 6, y: 6, width: 255, height: 196 };
/**
 * The width given to one attempt. Label and button are a little narrower, which leaves a gap when
 * two stand side by side.
 */
const COLUMN = 126;

/** One way to try: its chance above its button. */
class Attempt extends Box {
  readonly lab_rate = this.add(
    new Label('', { ...LOOK.value, size: 18, width: COLUMN - 4, align: 'center', anchor: 0.5 }),
  );
  readonly btn_rate = this.add(new StackedButton('gold', { y: 46, width: COLUMN - 6, height: 64, look: { size: 22 } }));

  /**
   * `cooldown` is in whole seconds, and 0 means that trying is allowed. Above 0 the chance gives
   * way to a notice, and the button turns grey, shows the seconds and gets no handler.
   */
  show(row: OfferRow, multiple: number, cooldown: number, attempt: () => void) {
    const { lab_rate, btn_rate } = this;
    lab_rate.text = cooldown ? texts.TEXT_ZL_INFO9 : format(texts.TEXT_ZL_INFO7, percentOf(row, multiple));
    lab_rate.color = cooldown ? COLOR.faint : COLOR.gain;
    if (cooldown) btn_rate.offer(String(cooldown), 'grey');
    else if (multiple === 1) btn_rate.offer(texts.TEXT_ZL_INFO5, 'green', attempt);
    else btn_rate.offer(texts.TEXT_ZL_INFO6, 'gold', attempt);
    // Shown during a cooldown as well. At a cost of 20 the tenfold attempt is priced at 200, set
    // against the fame the player has now.
    btn_rate.showPrice(amountOf(ITEM_TYPE.TYPE_名望, multiple * row.cost), fame.get().points);
  }
}

export class OfferCard extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly pal_hero = this.add(new Picture('', SCENE));
  readonly img_hero = this.pal_hero.add(new HeroFigure({ x: 154, y: 160, scale: 0.9 }));
  readonly img_flag = this.pal_hero.add(new Picture('', { x: 12, y: 8, width: 62, height: 146 }));
  readonly img_country = this.img_flag.add(new Picture('', { x: 31, y: 28, width: 32, height: 32, anchor: 0.5 }));
  readonly lab_name = this.img_flag.add(
    new Label('', { ...LOOK.menu, size: 22, leading: -2, x: 31, y: 86, anchor: 0.5 }),
  );
  readonly lab_time = this.pal_hero.add(
    new Countdown({
      ...LOOK.light,
      size: 17,
      x: 10,
      y: 165,
      width: SCENE.width - 20,
      height: 26,
      align: 'center',
      words: (seconds) => format(texts.TEXT_ZL_INFO8, time2Str2(seconds)),
    }),
  );
  readonly img_circle = this.pal_hero.add(new Picture('', { width: SCENE.width, height: SCENE.height }));
  readonly pal_buy = this.add(new Box({ x: this.width / 2, y: 218 }));
  readonly rate1 = this.pal_buy.add(new Attempt());
  readonly rate10 = this.pal_buy.add(new Attempt({ x: COLUMN / 2 }));
  readonly img_condition = this.add(
    new Picture('tongyong/plate.png', { x: 12, y: 224, width: this.width - 24, height: 58 }),
  );
  readonly img_lock = this.img_condition.add(new Picture(LOCK_PATH, { x: 30, y: 29, height: 36, anchor: 0.5 }));
  readonly img_official = this.img_condition.add(new Picture('', { x: 116, y: 29, scale: 0.8, anchor: 0.5 }));
  readonly lab_lock = this.img_condition.add(
    new Label(texts.TEXT_ZL_INFO4, { ...LOOK.light, x: 206, y: 29, anchor: 0.5 }),
  );
  /**
   * The hero whose figure is up, or 0 before the first one. An empty card leaves it alone, so the
   * same hero coming back does not start over.
   */
  private heroid = 0;

  /** An offer that the tables do not know leaves the card empty. */
  show(visit: Visit, cooldown: number, attempt: (multiple: number) => void) {
    const row = offerOf(visit);
    const hero = row && heroRow(row.heroid);
    // A first setting for all three parts. For a known hero the last two are set again below,
    // where exactly one of them stays visible.
    this.pal_hero.visible = this.pal_buy.visible = this.img_condition.visible = Boolean(hero);
    if (!row || !hero) return;
    // Each second of a cooldown draws the card again, which must not make him start.
    if (hero.id !== this.heroid) this.img_hero.show(hero);
    this.heroid = hero.id;
    // Qualities under 4 share the scene of 4: a quality of 3 gives `zhaolan_4`, one of 5 gives
    // `zhaolan_5`.
    this.pal_hero.skin = `res/ui/zhaolan_${Math.max(4, hero.quality)}.png`;
    this.img_flag.skin = COUNTYR_SKIN2[hero.power] ?? '';
    this.img_country.skin = COUNTYR_SKIN[hero.power] ?? '';
    // Writes the name downwards, one character to a line. Spreading the string splits it by code
    // points, so a rare character made of two code units stays whole.
    this.lab_name.text = [...hero.name].join('\n');
    this.img_circle.skin = qualityFrame(hero);
    this.lab_time.until = visit.leavesAt;

    const office = getJsonDataById(res.Json.JSON_Offical, 'id', row.condition);
    // Offices rank by id: if 5 is required, a player with 4 is locked out and one with 5 or more
    // may try. No office counts as 0, and a condition that matches no office row keeps the offer
    // locked.
    this.pal_buy.visible = office !== null && (gameData.game.officialData.get()?.id ?? 0) >= office.id;
    this.img_condition.visible = !this.pal_buy.visible;
    this.img_official.skin = office?.material ?? '';
    this.rate10.visible = multiplesOf(row).includes(10);
    // Two attempts stand at -63 and 63 around the middle of `pal_buy`; a single one moves to 0. It
    // is set both ways because a card can be reused for another offer.
    this.rate1.x = this.rate10.visible ? -COLUMN / 2 : 0;
    this.rate1.show(row, 1, cooldown, () => attempt(1));
    this.rate10.show(row, 10, cooldown, () => attempt(10));
  }
}
