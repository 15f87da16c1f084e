/*
 * Shows who won a replay, with the winner's head, name and line, and is registered under two
 * screen names. The parts are built as fields, the winner's texts still empty; init then fills
 * them from a Verdict, keeps the host in parUI and starts the animations. After that the host
 * serves two purposes: the statistics button reads its fight script, and closeDialog closes it
 * along with the popup.
 */
import { res } from '@/core/res';
import { TEXT_GANG_BATTLE_RESULT_LAB_1 } from '@/core/texts';
import { Ease, FrameAnimation, Label, Picture, tweenFrom } from '@/engine';
import { backdrop } from '@/ui/kit/Board';
import type { AnyAvatar } from '@/ui/kit/badges';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { closeHint, turningLight } from '@/ui/kit/popupParts';
import { Dialog, firstArt, screen, UI_Name_GangBattleResult, UI_Name_TXDYLookResult } from '@/ui/screens';
import type { FailHost } from './FailLayer';
import { statisticsButton } from './resultButtons';

declare module '@/ui/screens' {
  interface Screens {
    GangBattleResultLayer: WinnerLayer;
    TXDYLookResultLayer: WinnerLayer;
  }
}

const VICTORY = 'res/ani/effect_ui/win.ani';

export interface Verdict {
  /** The screen of the replay, which closes with the popup. */
  host: FailHost;
  winner: { head?: AnyAvatar; name: string; vip?: number };
  /** For whom he fought: his server, or his side and alliance. */
  line: string;
  /** The line is green for a defender, otherwise red. */
  defended?: boolean;
}

const LINE_COLOR = { attacker: COLOR.alarm, defender: COLOR.jade };
/**
 * The turning light and the head share this centre, so moving it keeps them together.
 */
const HEAD = { x: 320, y: 560 };
const WORDS = { x: 320, anchor: 0.5, align: 'center' } as const;

/** The end of a replay between two other players: who won. */
class WinnerLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly img_ground = this.add(
    new Picture(res.PNG.PNG_Win, { x: 320, y: 610, width: 640, height: 560, anchor: 0.5 }),
  );
  readonly ani_light = this.add(turningLight({ ...HEAD, scale: 0.6, additive: true }));
  readonly ani_win = this.add(new FrameAnimation(VICTORY, { x: 320, y: 280, play: false }));
  readonly img_band = this.add(new Picture('tongyong/shenglidiban1.png', { x: 320, y: 446, width: 320, anchor: 0.5 }));
  readonly lab_1 = this.add(
    new Label(TEXT_GANG_BATTLE_RESULT_LAB_1, { ...LOOK.menu, ...WORDS, size: 28, color: COLOR.gold, y: 441 }),
  );
  readonly head = this.add(new PlayerHead({ ...HEAD, size: 140 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.menu, ...WORDS, size: 32, y: 668, width: 420, height: 44 }));
  readonly img_line = this.add(
    new Picture('tongyong/plate.png', { x: 320, y: 726, width: 400, height: 52, anchor: 0.5 }),
  );
  readonly lab_2 = this.add(new Label('', { ...LOOK.row, ...WORDS, size: 25, y: 726, width: 370, height: 52 }));
  readonly lab_tip = this.add(closeHint(860));
  /**
   * The arrow reads parUI when the button is tapped, because the host is still unknown when this
   * field is built. Without a host or a script the tap opens nothing.
   */
  readonly btn_tj = this.add(statisticsButton({ x: 556, y: 856 }, () => this.parUI?.fightScript));
  private parUI?: FailHost;

  override init({ host, winner, line, defended }: Verdict) {
    this.parUI = host;
    this.closeOnTap();
    this.head.show(winner.head, winner.vip);
    this.lab_name.text = winner.name;
    this.lab_2.text = line;
    // A verdict without `defended` gets the attacker's colour, the same as false.
    this.lab_2.color = defended ? LINE_COLOR.defender : LINE_COLOR.attacker;
    this.ani_win.play();
    // The head grows from nothing: 200 of delay and 400 of growth, so it settles at 600.
    tweenFrom(this.head, { scale: 0 }, 400, { ease: Ease.backOut, delay: 200 });
  }

  override closeDialog() {
    // Both links are optional: before init there is no host, and a host need not have a
    // closeDialog. The popup itself closes in either case.
    this.parUI?.closeDialog?.();
    this.close();
  }
}

for (const name of [UI_Name_GangBattleResult, UI_Name_TXDYLookResult] as const) {
  screen(name, WinnerLayer);
  firstArt(name, () => [VICTORY, res.PNG.PNG_Win]);
}
