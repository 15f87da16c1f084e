/*
 * Plays the prologue as a chain of callbacks: first card, story, scripted fight, story, second
 * card, last story, then the change to the game. GuideFight is handed this layer, and endBattle
 * takes up the chain once the fight is over. JumpOver leaves the chain from wherever it stands and
 * goes to the last story. Scenery, fight and rift lie in one field under a camera box, while the
 * cards lie above it and the skip button hangs on the stage.
 */
import { guideFightScript } from '@/battle/builtInScripts';
import { TICK_MS } from '@/battle/constants';
import { FightLayer } from '@/battle/FightLayer';
import { GuideFight } from '@/battle/replay/GuideFight';
import { res } from '@/core/res';
import {
  Box,
  Button,
  clock,
  DESIGN_HEIGHT,
  DESIGN_WIDTH,
  Ease,
  Label,
  Picture,
  stage,
  stopTweens,
  Timeline,
  tween,
} from '@/engine';
import { GUIDE_SHOW_TYPE, showGameGuide } from '@/hud/guide/stories';
import { btnAddClick, scaleImg } from '@/ui/kit/buttons';
import {
  layerIsInStage,
  screen,
  setUICenter,
  UI_Name_GameBase,
  UI_Name_GameGuide,
  UI_Name_newGuide,
  View,
} from '@/ui/screens';
import { vzSoundManager } from '@/ui/sound';
import { Scenery } from '../Scenery';
import { Rift } from './Rift';
import { TEXT_GUIDE_INF10001, TEXT_GUIDE_INF10002 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GameGuideLayer: GameGuideLayer;
  }
}

const BLACK_PATH = 'tongyong/heidi.png';
const JUMP_PATH = 'word/tiaoguo.png';
const BACKDROP_SET = 'map_1001';
const STORY = { challenge: 1, afterFight: 2, arrival: GUIDE_SHOW_TYPE.TYPE_BEGIN };
const CARD_MS = 1000;
/**
 * The depth of the skip button's overlay, which must stay higher than that of the stories or they
 * would take its taps.
 */
const ABOVE_STORIES = 999_999;
/** Four generals would be lost on a field made for twelve, so the picture closes in on them. */
const CLOSE_UP = { x: 130, y: 560, scale: 1.32, ms: 600 };
/** Pixels, frame by frame. */
const JOLT = [0, 9, -7, 5, -3, 0];

/** What a new player sees first: three brothers against Lü Bu, and how he himself fell into their time. */
export class GameGuideLayer extends View {
  /**
   * The camera stands at the close-up point and the field is shifted back by the same amount, so
   * at scale 1 nothing is displaced, and zooming leaves that point where it is. At 1.32, something
   * at x 330 in the field appears at 130 + 200 * 1.32 = 394.
   */
  private readonly camera = this.add(new Box({ x: CLOSE_UP.x, y: CLOSE_UP.y }));
  private readonly field = this.camera.add(new Box({ x: -CLOSE_UP.x, y: -CLOSE_UP.y }));
  private readonly scenery = this.field.add(new Scenery());
  readonly bg1 = this.scenery.ground.left;
  readonly rift = this.field.add(new Rift());
  fightLayer: FightLayer<GuideFight> | null = this.field.add(new FightLayer(new GuideFight(this)));
  readonly frame = this.add(
    new Picture(BLACK_PATH, { x: 320, y: 568, width: 650, height: 1200, anchor: 0.5, depth: 1000 }),
  );
  readonly content = this.frame.add(
    new Label(TEXT_GUIDE_INF10001, {
      size: 24,
      color: '#ffffff',
      bold: true,
      align: 'center',
      leading: 15,
      x: 325,
      y: 600,
      anchor: 0.5,
    }),
  );
  readonly rules = [520, 680].map((y) =>
    this.frame.add(new Picture('tongyong/divider.png', { x: 325, y, width: 520, anchor: 0.5 })),
  );
  readonly crest = this.frame.add(new Picture('tongyong/ruyi.png', { x: 325, y: 520, anchor: [0.5, 1] }));
  /** On the stage itself, since a story takes every tap beneath it. */
  private readonly overlay = stage.add(new Box({ width: DESIGN_WIDTH, height: DESIGN_HEIGHT, depth: ABOVE_STORIES }));
  readonly jump = this.overlay.add(new Button(JUMP_PATH, { x: 320, y: DESIGN_HEIGHT - 250, width: 124 }));

  override init() {
    this.clip();
    setUICenter(this.overlay);
    // The overlay is a child of the stage, so it does not go away with this view by itself;
    // without this line the skip button would outlive the prologue.
    this.own(() => this.overlay.destroy());
    btnAddClick(this.jump, () => this.JumpOver());
    scaleImg(this.jump, 1.1, 0.9, 600);
    this.scenery.changeMapData(BACKDROP_SET);
    // Comes after changeMapData, so that this picture replaces the ground which the set brings
    // along.
    this.bg1.skin = `res/maps/${BACKDROP_SET}_6.png`;
    vzSoundManager.playBGM(res.Sound.sound_boss);
    this.liftCard(() => showGameGuide(STORY.challenge, () => this.playBattle()));
  }

  /**
   * The camera goes back to scale 1 because the rift lies in the same field, and its full-screen
   * pictures are sized for that scale.
   */
  endBattle() {
    this.clearField();
    this.moveCamera(1);
    this.rift.open();
    showGameGuide(STORY.afterFight, () => this.showSecondCard());
  }

  /** Straight to the last line of the last story. */
  JumpOver() {
    // A card that is still fading carries a callback that starts a story or another fade, which
    // would then run alongside the last story.
    stopTweens(this.frame);
    this.clearField();
    this.moveCamera(1);
    // Hiding the button also keeps the jump from being asked for twice.
    this.frame.visible = this.jump.visible = this.rift.visible = false;
    layerIsInStage(UI_Name_newGuide)?.CleanGuilde();
    showGameGuide(STORY.arrival, () => this.ChangeScene(), { isEnd: true });
  }

  /**
   * The card stays for one second and fades for another, so the next step begins about 2000 ms
   * after the call.
   */
  private liftCard(then: () => void) {
    tween(this.frame, { alpha: 0 }, CARD_MS, { delay: CARD_MS, done: then });
  }

  private playBattle() {
    // Comes before the jolts are scheduled, because moveCamera releases the camera, and the jolts
    // are timed on that same camera.
    this.moveCamera(CLOSE_UP.scale);
    this.fightLayer?.fight.startFight();
    // The keys of the script are tick numbers in the form of strings, converted here to
    // milliseconds from the start of the fight.
    for (const tick of Object.keys(guideFightScript.battle))
      clock.once(this.camera, Number(tick) * TICK_MS, () => this.jolt());
  }

  /** The ground shakes under each of their skills. */
  private jolt() {
    // Gives y 560, 569, 553, 565, 557, 560 on frames 0 to 5. It ends where it began, so repeated
    // jolts do not make the camera drift, and it leaves the scale to moveCamera.
    const y = Object.fromEntries(JOLT.map((offset, frame) => [frame, CLOSE_UP.y + offset]));
    new Timeline(this, 24).track(this.camera, { y }).play();
  }

  private showSecondCard() {
    // The card is still invisible from its first fade, so nobody sees the words change.
    this.content.text = TEXT_GUIDE_INF10002;
    tween(this.frame, { alpha: 1 }, CARD_MS, {
      done: () => {
        // Only under the fully opaque card are the rift removed and the music changed; the card
        // then lifts on an ordinary field.
        this.rift.visible = false;
        vzSoundManager.playBGM(res.Sound.sound_game);
        this.liftCard(() => showGameGuide(STORY.arrival, () => this.ChangeScene()));
      },
    });
  }

  private ChangeScene() {
    layerIsInStage(UI_Name_GameBase)?.switchToGame();
  }

  private moveCamera(scale: number) {
    this.camera.release();
    tween(this.camera, { scale }, CLOSE_UP.ms, { ease: Ease.sineInOut });
  }

  /**
   * Can run a second time, when the player jumps after the fight: the layer is null by then and
   * the call is skipped.
   */
  private clearField() {
    this.fightLayer?.destroy();
    this.fightLayer = null;
    this.scenery.updateMapSkin();
  }
}

screen(UI_Name_GameGuide, GameGuideLayer);
