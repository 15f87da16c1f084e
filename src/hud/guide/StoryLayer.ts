import { NONE } from '@/core/numbers';
import { portraitOf, type ScenarioRow, speakersOf, storyLines } from '@/core/stories';
import {
  Box,
  clock,
  Ease,
  FrameAnimation,
  keepPlace,
  Label,
  Picture,
  RichText,
  stopTweens,
  Timeline,
  tweenFrom,
} from '@/engine';
import { gameData } from '@/session';
import { Board, backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Dialog, isGuideRunning, screen, UI_Name_newGuide } from '@/ui/screens';
import { TEXT_GUIDE_INFO3 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    newGuideLayer: StoryLayer;
  }
}

const LINE_MS = 10_000;
const ONE_TAP_TOO_MANY_MS = 1300;
const DIMMED = 0.9;
const SPIN_DEGREES_PER_MS = 0.36;
const LEFT = 1;
/** In all later stories the player himself stands on the left. */
const LAST_PROLOGUE_KIND = 600;

/** A name on its plaque, on the upper edge of the panel. */
class NamePlate extends Box {
  private readonly plaque = this.add(new Picture('tongyong/hongdi.png', { width: 210, height: 48 }));
  readonly lab_text = this.add(
    new Label('', { ...LOOK.plaque, x: 16, width: this.plaque.width - 32, height: 46, align: 'center' }),
  );
}

/** A story, told by two speakers in turn. Open it with `showGameGuide`. */
export class StoryLayer extends Dialog {
  override readonly imgbg = this.add(backdrop(DIMMED));
  readonly ani_role1 = this.add(new FrameAnimation('', { x: 151, y: 827, scale: [-1.9, 1.9], play: 'ani_stand' }));
  readonly ani_role2 = this.add(new FrameAnimation('', { x: 486, y: 823, scale: 2, play: 'ani_stand' }));
  readonly img_waiting = this.add(new Picture('tongyong/waiting.png', { y: 640, anchor: 0.5, visible: false }));
  readonly img_panel = this.add(new Board({ x: 20, y: 772, width: 600, height: 250 }));
  readonly lab_name1 = this.add(new NamePlate({ x: 92, y: 760 }));
  readonly lab_name2 = this.add(new NamePlate({ x: 338, y: 760 }));
  readonly lab_content2 = this.add(new RichText('', { ...LOOK.prompt, x: 64, y: 836, width: 512, leading: 10 }));
  readonly lab_continue = this.add(
    new Label(TEXT_GUIDE_INFO3, { ...LOOK.value, color: COLOR.faint, x: 562, y: 970, anchor: [1, 0.5] }),
  );

  /** The stories that were asked for meanwhile. They are dropped if this one is torn down. */
  readonly waiting: (() => void)[] = [];
  private showType = 0;
  private contentList: ScenarioRow[] = [];
  private curIndex = 0;
  private callBack?: () => void;

  override init(kind: number, callBack?: () => void, isEnd = false, isToldOnce = false) {
    this.showType = kind;
    this.callBack = callBack;
    this.contentList = storyLines(kind);
    this.curIndex = isEnd ? this.contentList.length - 1 : 0;
    // A tap anywhere goes on, so the panel lets it through.
    this.img_panel.takesInput = this.img_panel.btn_close.visible = false;
    // The second half of the double tap that has opened it passes no line over.
    this.imgbg.onTap(() => this.isNew || this.readOn(), 'nothing');
    if (isToldOnce) this.stayUntilRead();
    new Timeline(this, 24).track(this.lab_continue, { alpha: { 0: 1, 18: 0.45, 36: 1 } }).play({ loop: true });
    this.prefetch(speakersOf(kind));
    this.showContent();
  }

  private readOn() {
    this.nextContent();
    // The guide's finger comes next, often on this very place.
    if (this.closing && !isGuideRunning()) keepPlace(ONE_TAP_TOO_MANY_MS);
  }

  nextContent() {
    this.curIndex++;
    this.showContent();
  }

  /** Ends the story without calling back. */
  CleanGuilde() {
    this.callBack = undefined;
    this.CleanData();
  }

  CleanData() {
    if (this.closing || this.destroyed) return;
    this.beginClosing();
    try {
      this.callBack?.();
    } finally {
      // The callback may have left the scene, and the waiting stories with it.
      const waiting = this.destroyed ? [] : this.waiting;
      this.destroy();
      for (const tell of waiting) tell();
    }
  }

  override close() {
    this.CleanData();
  }

  private showContent() {
    const line = this.contentList[this.curIndex];
    if (!line) return this.CleanData();
    const isLeft = line.place === LEFT;
    const isPlayer = isLeft && this.showType > LAST_PROLOGUE_KIND;
    this.lab_content2.html = line.conversation;
    this.lab_name1.visible = isLeft;
    this.lab_name2.visible = !isLeft;
    (isLeft ? this.lab_name1 : this.lab_name2).lab_text.text = isPlayer ? gameData.player.playerName.get() : line.name;

    const portrait = portraitOf(line);
    showSpeaker(this.ani_role1, isLeft ? portrait : -1, 151, -40);
    showSpeaker(this.ani_role2, isLeft ? -1 : portrait, 486, 40);
    this.imgbg.alpha = line.hide === 0 ? 0 : DIMMED;
    clock.once(this, LINE_MS, this.nextContent);
    this.img_waiting.visible = false;
    clock.everyFrame(this, this.awaitSpeaker);
    this.awaitSpeaker(0);
  }

  /** On a slow line a spinner holds the speaker's place, and his line gets its whole time once he is there. */
  private awaitSpeaker(elapsed: number) {
    const late = [this.ani_role1, this.ani_role2].find((figure) => figure.visible && figure.lacksArt);
    if (late) {
      this.img_waiting.x = late.x;
      this.img_waiting.angle -= elapsed * SPIN_DEGREES_PER_MS;
    } else {
      clock.clear(this, this.awaitSpeaker);
      if (this.img_waiting.visible) clock.once(this, LINE_MS, this.nextContent);
    }
    this.img_waiting.visible = late !== undefined;
  }
}

/** A new speaker steps in from his side; one who goes on speaking stays where he is. */
function showSpeaker(figure: FrameAnimation, portrait: string | -1, x: number, from: number) {
  const wasThere = figure.visible && figure.source === portrait;
  figure.visible = portrait !== NONE;
  if (portrait === NONE || wasThere) return;
  figure.source = portrait;
  stopTweens(figure);
  figure.x = x;
  tweenFrom(figure, { x: x + from }, 200, { ease: Ease.quadOut });
}

screen(UI_Name_newGuide, StoryLayer);
