import { FightLayer } from '@/battle/FightLayer';
import { GuideFight } from '@/battle/replay/GuideFight';
import { Scenery } from '@/campaign/Scenery';
import { res } from '@/core/res';
import { speakersOf } from '@/core/stories';
import { Box, Button, borrow, DESIGN_HEIGHT, DESIGN_WIDTH, Ease, stage, stopTweens, Timeline, tween } from '@/engine';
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
import { Duel } from './Duel';
import { Rift } from './Rift';
import { TitleCard } from './TitleCard';
import { TEXT_GUIDE_INF10001, TEXT_GUIDE_INF10002 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GameGuideLayer: Prologue;
  }
}

const JUMP_PATH = 'word/tiaoguo.png';
const BACKDROP_SET = 'map_1001';
const PAINTING = { pass: 'res/ui/xumu_hulaoguan.webp', passage: 'res/ui/xumu_shikong.webp' };
const STORY = { challenge: 1, afterFight: 2, arrival: GUIDE_SHOW_TYPE.TYPE_BEGIN };
const CARD_MS = 1000;
const DEPTH = { card: 1000, aboveStories: 999_999 };
/** Beneath the stories' panel: on it, the button would hide their words and catch the taps meant for the next line. */
const JUMP_Y = 1082;
/** Four generals would be lost on a field made for twelve, so the picture closes in on them. */
const CLOSE_UP = { x: 130, y: 560, scale: 1.32, ms: 600 };
/** Pixels, frame by frame. */
const JOLT = [0, 9, -7, 5, -3, 0];

/** What a new player sees first: three brothers against Lü Bu, and how he himself fell into their time. */
export class Prologue extends View {
  private readonly camera = this.add(new Box({ x: CLOSE_UP.x, y: CLOSE_UP.y }));
  private readonly field = this.camera.add(new Box({ x: -CLOSE_UP.x, y: -CLOSE_UP.y }));
  private readonly scenery = this.field.add(new Scenery());
  readonly bg1 = this.scenery.ground.left;
  fightLayer: FightLayer<GuideFight> | null = this.field.add(new FightLayer(new GuideFight(this)));
  private readonly duel = this.add(new Duel());
  private readonly rift = this.add(new Rift(this.scenery));
  readonly frame = this.add(new TitleCard(DEPTH.card));
  readonly content = this.frame.content;
  /** On the stage itself, since a story takes every tap beneath it. */
  private readonly overlay = stage.add(
    new Box({ width: DESIGN_WIDTH, height: DESIGN_HEIGHT, depth: DEPTH.aboveStories }),
  );
  readonly jump = this.overlay.add(new Button(JUMP_PATH, { x: 320, y: JUMP_Y, width: 136 }));

  override init() {
    this.clip();
    setUICenter(this.overlay);
    this.own(() => this.overlay.destroy());
    for (const path of [PAINTING.passage, ...Object.values(STORY).flatMap(speakersOf)])
      this.own(borrow(path, () => {}));
    btnAddClick(this.jump, () => this.JumpOver());
    scaleImg(this.jump, 1.1, 0.9, 600);
    this.scenery.changeMapData(BACKDROP_SET);
    this.bg1.skin = `res/maps/${BACKDROP_SET}_6.png`;
    vzSoundManager.playBGM(res.Sound.sound_boss);
    this.frame.show(TEXT_GUIDE_INF10001, PAINTING.pass);
  }

  override onOpened() {
    this.frame.drift();
    this.liftCard(() => {
      this.duel.announce();
      showGameGuide(STORY.challenge, () => this.playBattle());
    });
  }

  endBattle() {
    this.clearField();
    this.rift.open();
    showGameGuide(STORY.afterFight, () => this.showSecondCard());
  }

  /** Of all that is left, only the very last line is told. */
  JumpOver() {
    this.shutDown();
    layerIsInStage(UI_Name_newGuide)?.CleanGuilde();
    showGameGuide(STORY.arrival, () => this.changeScene(), { isEnd: true });
  }

  /** Leaves the empty field, and no step that is still to come. */
  shutDown() {
    stopTweens(this.frame);
    this.clearField();
    this.rift.close();
    this.frame.visible = this.jump.visible = false;
  }

  private liftCard(then: () => void) {
    tween(this.frame, { alpha: 0 }, CARD_MS, { delay: CARD_MS, done: then });
  }

  private playBattle() {
    tween(this.camera, { scale: CLOSE_UP.scale }, CLOSE_UP.ms, { ease: Ease.sineInOut });
    this.fightLayer?.fight.startFight();
    const y = Object.fromEntries(JOLT.map((offset, frame) => [frame, CLOSE_UP.y + offset]));
    const jolt = new Timeline(this.duel, 24).track(this.camera, { y });
    this.duel.start(() => jolt.play());
  }

  private showSecondCard() {
    this.frame.show(TEXT_GUIDE_INF10002, PAINTING.passage);
    this.frame.drift();
    tween(this.frame, { alpha: 1 }, CARD_MS, {
      done: () => {
        this.rift.close();
        vzSoundManager.playBGM(res.Sound.sound_game);
        this.liftCard(() => showGameGuide(STORY.arrival, () => this.changeScene()));
      },
    });
  }

  private changeScene() {
    layerIsInStage(UI_Name_GameBase)?.switchToGame();
  }

  private clearField() {
    this.fightLayer?.destroy();
    this.fightLayer = null;
    this.duel.destroy();
    this.scenery.updateMapSkin();
    stopTweens(this.camera);
    this.camera.scale.set(1);
    this.camera.y = CLOSE_UP.y;
  }
}

screen(UI_Name_GameGuide, Prologue);
