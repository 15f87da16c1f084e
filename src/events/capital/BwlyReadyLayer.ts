/*
 * Draws the capital while no battle is on, from the records that CapitalView passes to updateUI. A
 * record that says the battle is open is not drawn: it makes the screen leave. Any other refreshes
 * the guards, the countdown and the pictures of state and result.
 */
import { getTimeNow } from '@/core/clock';
import { Label, Picture } from '@/engine';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { firstArt, screen, UI_Name_Bwly_Ready } from '@/ui/screens';
import { PALACE } from './art';
import { GuardPost, GuardsView } from './CapitalView';
import type { Capital } from './state';
import { TEXT_BWLY_LAB_TIP } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    BwlyReadyLayer: BwlyReadyLayer;
  }
}

/** By gate. */
const POSTS = [
  { name: 'img_hero2', x: 466, y: 756, size: 1.1 },
  { name: 'img_hero1', x: 174, y: 756, size: 1.1 },
  { name: 'img_hero0', x: 320, y: 476, size: 1.3 },
];

/** The capital at peace: its guards, the last result and the time until the next phase. */
export class BwlyReadyLayer extends GuardsView {
  /**
   * The index is the gate, as in bossinfo, so the order of POSTS matters: its first entry,
   * img_hero2, is gate 0.
   */
  readonly posts = POSTS.map((place, gate) => this.add(new GuardPost(gate, place)));
  private readonly plate = this.add(new Picture('tongyong/xiaodi2.png', { x: 48, y: 858, width: 544, height: 124 }));
  readonly lab_tip = this.plate.add(
    new Label(TEXT_BWLY_LAB_TIP, {
      ...LOOK.lightNote,
      size: 19,
      x: 16,
      y: 14,
      width: 512,
      height: 30,
      align: 'center',
    }),
  );
  readonly img_state = this.plate.add(new Picture('word/shoujiangguiwei.png', { x: 272, y: 80, anchor: [1, 0.5] }));
  readonly lab_time = this.plate.add(
    new Countdown({ ...LOOK.scene, size: 32, color: COLOR.gold, x: 286, y: 80, anchor: [0, 0.5] }),
  );
  readonly img_result = this.plate.add(new Picture('', { x: 62, y: 86, width: 104, anchor: 0.5, angle: -20 }));

  constructor() {
    super(PALACE);
  }

  protected updateUI({ isopen, bossinfo, endsAt, state, opentime, iswin }: Capital, old: Capital | undefined) {
    // If the previous record's time had run out, the phase changed while the player watched, and
    // he is led to the next screen. Without an earlier record, or with time still left on it, the
    // screen merely closes.
    if (isopen) return old && old.endsAt <= getTimeNow() ? this.makeWay() : this.close();
    // A gate that is null or absent in the record shows as vacant.
    for (const [gate, post] of this.posts.entries()) post.show(bossinfo[gate]);
    this.lab_time.until = endsAt;
    // Both must hold: once opentime has passed, state 0 no longer counts as waiting.
    const isWaiting = state === 0 && getTimeNow() < opentime;
    this.img_state.skin = isWaiting || iswin !== 0 ? 'word/shoujiangguiwei.png' : 'word/kaishigongcheng.png';
    // While waiting, an earlier result stays hidden. Afterwards iswin 1 shows success and any
    // other value but 0 failure; for 0 the skin is set too, but remains unseen.
    this.img_result.visible = !isWaiting && iswin !== 0;
    this.img_result.skin = iswin === 1 ? 'word/chenggong.png' : 'word/shibai.png';
  }
}

screen(UI_Name_Bwly_Ready, BwlyReadyLayer);
firstArt(UI_Name_Bwly_Ready, () => [PALACE]);
