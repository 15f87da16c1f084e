/*
 * Lays out the hub's screen and defines the card for a stage, leaving requests and changing
 * content to the subclass. A card decides from its dates whether the stage runs, aims a countdown
 * at the next of them, and shows itself anew when that moment comes. It then calls `onTurn`, which
 * gives the owner the chance to ask the server. Whatever concerns the overlord hangs under one
 * box, so a single switch shows or hides it.
 */
import { getTimeNow } from '@/core/clock';
import { yongwuchanggoumaicishushangxian } from '@/core/formulas/limits';
import { TEXT_BWDH_LAB_1, TEXT_BWDH_LAB_2 } from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { Box, FrameAnimation, Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { IconButton } from '@/ui/kit/IconButton';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { TEXT_ARENA_BUY_TIMES_LAB_1 } from '@/ui/kit/texts';
import { Dialog } from '@/ui/screens';
import { FLAME, PAINTING, STAGE_CARD } from '../art';
import { DOORS, WINDOW } from '../ContestFrame';
import { TEXT_BWDH_BTN_LAB_1, TEXT_BWDH_LAB_3, TEXT_BWDH_LAB_4, TEXT_BWDH_RUNNING } from './texts';

/**
 * The anchor is the middle, so the cards placed at 177 and 463 span 39 to 315 and 325 to 601, with
 * a gap of 10 between them.
 */
const CARD = { y: 876, width: 276, height: 224, anchor: 0.5 };

/**
 * The instants share the scale of `getTimeNow()`. `nextStart` matters only once `end` has passed.
 */
export interface StageDates {
  start: number;
  end: number;
  nextStart: number;
}

/** The way into a stage: its picture, whether it runs, for how long, and the attempts left. */
class StageCard extends Box {
  /** Called when the countdown has run out. */
  onTurn?: () => void;
  /**
   * The card's size can be read here because `super` has set it from CARD before the field
   * initialisers run.
   */
  readonly img_frame = this.add(new Picture('tongyong/xiaodi2.png', { width: this.width, height: this.height }));
  readonly img_picture = this.add(new Picture('', { x: 6, y: 6 }));
  readonly img_title = this.add(new Picture('', { x: this.width / 2, y: 148, height: 48, anchor: 0.5 }));
  readonly img_running = this.add(
    new Picture('tongyong/hongdi.png', { x: -4, y: -6, width: 88, height: 32, visible: false }),
  );
  readonly lab_running = this.img_running.add(
    new Label(TEXT_BWDH_RUNNING, { ...LOOK.amount, x: 44, y: 16, anchor: 0.5 }),
  );
  readonly lab_time = this.add(
    new Countdown({
      ...LOOK.light,
      size: 18,
      x: 10,
      width: this.width - 20,
      align: 'center',
      anchor: [0, 0.5],
      words: (left) => this.words(left),
    }),
  );
  readonly lab_times = this.add(
    new Label('', { ...LOOK.light, size: 18, color: COLOR.gold, x: this.width / 2, y: 206, anchor: 0.5 }),
  );

  constructor(x: number, picture: string, title: string) {
    super({ ...CARD, x });
    // The skins are set in the body, as a field initialiser can't reach the constructor's
    // parameters.
    this.img_picture.skin = picture;
    this.img_title.skin = title;
  }

  /** The attempts are given only while the server has this stage in force. */
  show(dates: StageDates, attempts: number | undefined) {
    const now = getTimeNow();
    // The start belongs to the stage and the end does not: from 100 to 200, it runs at 100 and no
    // longer at 200.
    const isRunning = dates.start <= now && now < dates.end;
    this.img_running.visible = isRunning;
    this.img_picture.tint = isRunning ? '#ffffff' : '#a09a9a';
    // The card first shows itself again with the same dates, so it moves on to the next one
    // without waiting for the server. Only then does the owner hear of the turn. The attempts stay
    // as they were until the owner calls `show` again.
    this.lab_time.onEnd = () => {
      this.show(dates, attempts);
      this.onTurn?.();
    };
    // Picks the first date still ahead. With start 100, end 200 and next start 800, the target is
    // 100 at time 50, 200 at time 150 and 800 at time 250.
    this.lab_time.until = [dates.start, dates.end].find((instant) => now < instant) ?? dates.nextStart;
    // The countdown moves up by 12 to make room for the attempts underneath.
    this.lab_time.y = attempts === undefined ? 195 : 183;
    this.lab_times.text =
      attempts === undefined ? '' : `${TEXT_ARENA_BUY_TIMES_LAB_1}${attempts}/${yongwuchanggoumaicishushangxian()}`;
  }

  /**
   * The badge doubles as the memory of whether the stage runs, so `show` has to settle it before
   * it sets the countdown that asks for these words.
   */
  private words(seconds: number): string {
    return (this.img_running.visible ? TEXT_BWDH_LAB_3 : TEXT_BWDH_LAB_4) + time2Str2(seconds);
  }
}

/**
 * The cup and the hero share this spot, as only one of them is seen at a time.
 */
const OVERLORD = { x: 320, y: 502 };
const LINE = { y: 734, anchor: [0, 0.5] } as const;

export class BwdhView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ ...WINDOW, title: 'word/bt_biwudahui.png', painting: PAINTING.hub, help: true }),
  );
  /**
   * The two flames stand 196 to either side of the middle at 320.
   */
  readonly flames = [124, 516].map((x) => this.add(new FrameAnimation(FLAME, { x, y: 515 })));
  readonly img_cup = this.add(new Picture('leitai/cup.png', { ...OVERLORD, y: OVERLORD.y + 6, anchor: [0.5, 1] }));

  /**
   * Starts hidden, so no empty plate or worship button shows before the first info has been drawn.
   */
  readonly img_heroBg = this.add(new Box({ visible: false }));
  readonly img_hero = this.img_heroBg.add(new HeroFigure({ ...OVERLORD, scale: 1.5, playful: true }));
  private readonly plate = this.img_heroBg.add(
    new Picture('tongyong/xiaodi2.png', { x: 190, y: 542, width: 260, height: 76 }),
  );
  readonly lab_heroName = this.plate.add(
    new Label('', { ...LOOK.menu, size: 28, color: COLOR.gold, x: 12, y: 6, width: 236, height: 36, align: 'center' }),
  );
  readonly lab_serverName = this.plate.add(new Label('', { ...LOOK.lightNote, x: 20, y: 56, anchor: [0, 0.5] }));
  readonly lab_mobaiCount = this.plate.add(new Label('', { ...LOOK.lightNote, x: 240, y: 56, anchor: [1, 0.5] }));
  readonly btn_mobai = this.img_heroBg.add(new TextButton(TEXT_BWDH_BTN_LAB_1, 'gold', { x: 320, y: 658, width: 200 }));
  /**
   * Sits on the worship button, so it is hidden along with the overlord's box even if the red
   * point is set.
   */
  readonly img_red = addRedDot(this.btn_mobai);

  readonly btn_bazhu = this.add(
    new IconButton({ icon: 'tongyong/m_kfzbtu.png', enamel: 'gold', word: 'word/bazhutu.png' }, { x: 80, y: 226 }),
  );
  readonly btn_reward = this.add(new IconButton({ ...DOORS.rewards, word: 'word/jianglitu.png' }, { x: 80, y: 328 }));
  readonly btn_shop = this.add(new IconButton({ ...DOORS.shop, word: 'word/shangdiantu.png' }, { x: 560, y: 226 }));
  readonly btn_fenqu = this.add(
    new IconButton({ icon: 'tongyong/m_fenqutu.png', enamel: 'blue', word: 'word/fenqutu.png' }, { x: 560, y: 328 }),
  );

  readonly lab_1 = this.add(new Label(TEXT_BWDH_LAB_1, { ...LOOK.menu, ...LINE, x: 90 }));
  readonly lab_jifen = this.add(new Label('', { ...LOOK.menu, ...LINE, size: 28, color: COLOR.gold, x: 200 }));
  readonly lab_2 = this.add(new Label(TEXT_BWDH_LAB_2, { ...LOOK.menu, ...LINE, x: 400 }));
  readonly lab_rank = this.add(new Label('', { ...LOOK.menu, ...LINE, size: 28, color: COLOR.gold, x: 462 }));
  readonly img_yongwu = this.add(new StageCard(177, STAGE_CARD.valour, 'word/yongwuduijue.png'));
  readonly img_shenwei = this.add(new StageCard(463, STAGE_CARD.might, 'word/shenweiduokui.png'));
}
