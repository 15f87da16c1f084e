/*
 * Draws one boss from his record, his table row and the clock. `show` works out the phase and from
 * it sets the picture, the life bar, the notice and the countdown together, so it can be called
 * again at any time. When the countdown ends it calls `show` with the same record, which carries
 * the boss into his next phase without waiting for an answer. The slot stays invisible until there
 * is both a record and a hero to draw.
 */
import { getTimeNow } from '@/core/clock';
import { heroRow } from '@/core/heroes/tables';
import { Box, FrameAnimation, Label, Picture, type Placement } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { DEMON_SEAL, HIDDEN_BOSS } from './art';
import type { BossRecord } from './messages';
import { phaseOf } from './records';
import { bossRow, RARE_BOSS } from './tables';
import * as texts from './texts';

const BODY = { width: 150, height: 170 };
const LIFE = { width: 176, height: 30 };
const NOTICE = { width: 176, height: 62 };

/** A boss on his seal, with his life and the way to his ranking. x and y are his feet. */
export class BossSlot extends Box {
  /**
   * Set in the constructor after the field initialisers have run, so those can't use it.
   */
  private readonly isRare: boolean;
  readonly img_seal: Picture;
  readonly panel_boss: Box;
  readonly ani_boss: FrameAnimation;
  readonly img_hero: Picture;
  readonly img_refresh = this.add(new Picture('tongyong/heidi1.png', { ...NOTICE, anchor: 0.5, depth: 1 }));
  readonly lab_1 = this.img_refresh.add(new Label('', { ...LOOK.scene, x: NOTICE.width / 2, y: 18, anchor: 0.5 }));
  readonly lab_time = this.add(new Countdown({ ...LOOK.scene, size: 22, color: COLOR.gold, anchor: 0.5, depth: 1 }));
  readonly pro_hp = this.add(new Bar('red', { x: -LIFE.width / 2, y: 20, ...LIFE, depth: 1 }));
  /**
   * Must stand before the two labels that spread it, since fields are initialised in order. Both
   * labels fill the same 148 wide box on the bar, the second aligned to its right edge.
   */
  private readonly onBar = { ...LOOK.scene, size: 18, x: 14, width: LIFE.width - 28, height: LIFE.height };
  readonly lab_name = this.pro_hp.add(new Label('', this.onBar));
  readonly lab_hp = this.pro_hp.add(new Label('', { ...this.onBar, align: 'right' }));
  readonly btn_damage = this.add(
    new TextButton(texts.TEXT_LSZC_DAMAGE_RANK, 'blue', { y: 82, width: 144, height: 56 }),
  );

  constructor(
    readonly bossId: number,
    { facesRight = false, ...place }: Placement & { facesRight?: boolean },
  ) {
    super({ ...place, visible: false });
    this.isRare = bossId === RARE_BOSS;
    const scale = this.isRare ? 1.15 : 1;
    // The middle of the lower edge of the body, (75, 170). The body is anchored at that same
    // point, so his feet meet the slot's x and y.
    const feet = { x: BODY.width / 2, y: BODY.height };
    this.img_seal = this.add(new Picture(DEMON_SEAL, { anchor: [0.5, 0.82], scale, depth: -1 }));
    this.panel_boss = this.add(new Box({ name: 'panel_boss', ...BODY, anchor: [0.5, 1], scale }));
    this.ani_boss = this.panel_boss.add(new FrameAnimation('', { ...feet, play: false }));
    this.img_hero = this.panel_boss.add(new Picture('', { ...feet, height: 176, anchor: [0.5, 0.96] }));
    // Only the animation is mirrored. Turning the whole slot would turn the name and the numbers
    // too.
    if (facesRight) this.ani_boss.scale.x = -1;
  }

  /** Draws by the clock, and again whenever his next time has come. */
  show(record: BossRecord | undefined) {
    // A boss without a table row asks for hero 0; if no hero is found, the slot is hidden below.
    const hero = heroRow(bossRow(this.bossId)?.main ?? 0);
    this.visible = Boolean(record && hero);
    this.lab_time.onEnd = () => this.show(record);
    if (!record || !hero) {
      // Otherwise the countdown would go on for a boss who is no longer shown.
      this.lab_time.until = undefined;
      return;
    }
    const phase = phaseOf(record, getTimeNow());
    const [isHidden, isWaiting, isAlive] = [phase === 'hidden', phase === 'waiting', phase === 'alive'];

    this.img_hero.skin = isHidden ? HIDDEN_BOSS : '';
    this.ani_boss.visible = !isHidden;
    this.ani_boss.source = hero.animation;
    // A living boss moves; in the other phases he is held on a single frame.
    if (isAlive) this.ani_boss.play('ani_stand', { loop: true });
    else this.ani_boss.showFrame('ani_stand');
    this.img_seal.visible = isAlive;
    // Grey while he waits and after he is gone. A hidden boss keeps the colours of his picture.
    this.panel_boss.grey = !isAlive && !isHidden;

    const isFresh = isHidden || isWaiting;
    // A boss who hasn't appeared yet has full life whatever his record says. Otherwise 250 of 1000
    // gives 0.25, shown as 25.00%, while the full bar is written 100% without decimals. Zero of
    // zero is NaN, which becomes 0.
    const life = isFresh ? 1 : record.hp / record.maxhp || 0;
    this.pro_hp.value = life;
    this.lab_name.text = isHidden ? texts.TEXT_LSZC_UNKNOWN : hero.name;
    this.lab_hp.text = isHidden ? texts.TEXT_LSZC_UNKNOWN : `${(100 * life).toFixed(isFresh ? 0 : 2)}%`;

    const caption = this.isRare ? texts.TEXT_LSZC_BOSS_LAB_2 : texts.TEXT_LSZC_BOSS_LAB_1;
    this.img_refresh.visible = isFresh;
    // The low strip holds one line: its caption at 18 is the middle of 36. The high one leaves
    // room for the countdown beneath the caption.
    this.img_refresh.y = isHidden ? -16 : -22;
    this.img_refresh.height = isHidden ? 36 : NOTICE.height;
    this.lab_1.text = isHidden ? texts.TEXT_LSZC_BOSS_LAB_4 : caption;
    // Only the rare boss's leaving is shown, above his head; the others' is counted unseen.
    this.lab_time.visible = isWaiting || (isAlive && this.isRare);
    this.lab_time.y = isWaiting ? -8 : -232;
    // Waiting counts to his coming, and each later phase to `endtime`, even after his death, so
    // that `onEnd` still redraws him then. A hidden boss has nothing to count to.
    this.lab_time.until = isHidden ? undefined : isWaiting ? record.opentime : record.endtime;
  }
}
