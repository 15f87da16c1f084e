/*
 * Puts together the middle of the main screen and passes each change of mainScreen on to the
 * drawers, the unlock preview and the art fetched ahead. While a battle plays, img_hide vanishes
 * with all it holds; the enemy panel and the skip button lie outside it and follow enemyHp.
 * Drawers report back through makeRoomFor, which leaves one of them open, moves the icons aside
 * and renews the list of art. The drawers are made once, in construction, and found by groupId
 * later.
 */
import { ARENA_INFO } from '@/arena/messages';
import { arena } from '@/arena/state';
import { skipStageFight } from '@/campaign/controls';
import { askStageRush } from '@/campaign/rush/state';
import { enemyHp } from '@/campaign/state';
import { silent } from '@/core/net';
import { Box, Picture, tween } from '@/engine';
import { gameData } from '@/session';
import { btnAddClick, scaleImg } from '@/ui/kit/buttons';
import { type CenterUI, screen, UI_Name_CenterMenu, View } from '@/ui/screens';
import { isGuideComplete } from '../guide/state';
import { mainScreen } from '../mainScreen';
import { followPlatform } from '../platform';
import { IconType } from '../rules/folderIcons';
import { Announcer } from '../unlocks/Announcer';
import { UnlockPreview } from '../unlocks/UnlockPreview';
import { ArtAhead } from './ArtAhead';
import { ChatStrip } from './ChatStrip';
import { EnemyPanel } from './EnemyPanel';
import { FolderLayer } from './Folder';
import { IncomePanel } from './IncomePanel';
import { MainTaskBar } from './MainTaskBar';
import { SceneButtons } from './SceneButtons';
import { StageButtons } from './StageButtons';

/**
 * Ties the name to the class for the type checker; the call of screen at the end does so at run
 * time.
 */
declare module '@/ui/screens' {
  interface Screens {
    [UI_Name_CenterMenu]: CenterMenuUI;
  }
}

const FLY_MS = 300;

/** Everything between the head bar and the bottom menu. Each part follows the session by itself. */
export class CenterMenuUI extends View implements CenterUI {
  readonly img_shade = this.add(new Picture('tongyong/shade.png', { y: 830, width: 640, height: 200 }));
  readonly img_sweep2 = this.add(new IncomePanel());
  /** What makes way for a stage fight. */
  readonly img_hide = this.add(new Box());
  readonly icons = this.img_hide.add(new SceneButtons());
  readonly btn_function = this.img_hide.add(new UnlockPreview());
  readonly img_task = this.img_hide.add(new MainTaskBar());
  readonly btn_chat = this.img_hide.add(new ChatStrip());
  readonly stageButtons = this.img_hide.add(new StageButtons());
  /**
   * The tabs stand 110 apart, at 185, 295, 405 and so on. A layer is made for each group known at
   * this moment; a group that came later would have none, and the watch below would pass over it.
   */
  readonly folders = mainScreen
    .get()
    .folders.map(({ groupId }, index) =>
      this.img_hide.add(new FolderLayer(groupId, 185 + 110 * index, () => this.makeRoomFor(groupId))),
    );
  readonly img_ui = this.add(new EnemyPanel());
  readonly btn_skip = this.add(new Box({ x: 570, y: 872, width: 120, height: 84, anchor: 0.5 }));
  /**
   * Takes btn_function, so that field has to be initialised earlier.
   */
  private readonly announcer = this.add(new Announcer(this.btn_function));
  private readonly artAhead = new ArtAhead();

  constructor() {
    super({ name: UI_Name_CenterMenu });
    // The battle beneath changes in every frame, and must not make all this be batched anew.
    this.enableRenderGroup();
    this.addSkipButton();
    this.watch(gameData.map.battlePlay, (isFighting) => (this.img_hide.visible = !isFighting));
    this.watch(mainScreen, (shown) => {
      for (const folder of shown.folders) this.getFolderByGroupId(folder.groupId)?.show(folder);
      this.btn_function.show(shown.preview);
      this.fetchAhead();
    });
    // The art ahead keeps loans and a pending clock call, which have to be ended along with this
    // view.
    this.own(() => this.artAhead.stop());

    followPlatform(this);
    askStageRush();
  }

  getFolderByGroupId(group: number) {
    return this.folders.find(({ groupId }) => groupId === group) ?? null;
  }

  closeAllFolders(keptGroup = 0) {
    for (const folder of this.folders) if (folder.groupId !== keptGroup) folder.closeUI();
  }

  get openFolder() {
    return this.folders.find(({ isOpen }) => isOpen);
  }

  private makeRoomFor(group: number) {
    // Closing another drawer calls back into this method for that drawer's group. It is shut by
    // then, so this condition fails and the nesting ends there.
    if (this.getFolderByGroupId(group)?.isOpen) this.closeAllFolders(group);
    // When the last drawer has shut, openFolder is undefined, and the icons learn that nothing
    // covers them any more.
    this.icons.makeWayFor(this.openFolder?.drawer);
    this.fetchAhead();
    this.askAhead(() => this.lookIntoArena());
  }

  private fetchAhead() {
    this.artAhead.follow(mainScreen.get(), this.openFolder?.groupId);
  }

  /** Only the server knows whose figures stand on the ladder. */
  private lookIntoArena() {
    const drawer = mainScreen.get().folders.find(({ groupId }) => groupId === this.openFolder?.groupId);
    const leadsThere = drawer?.icons.some(({ kind, locked }) => kind === IconType.ICON_竞技场 && !locked);
    // Asked while the arena state is still empty, so later openings cause no second request once
    // it is filled. A failure goes to silent, because the player has asked for nothing himself. On
    // success fetchAhead runs again, since the paths are worked out anew on each call.
    if (leadsThere && !arena.get()) this.ask(ARENA_INFO, {}, { done: () => this.fetchAhead(), other: silent });
  }

  /** Shows the player where the video app's welfare is found from now on. */
  ShowFly() {
    // A separate picture flies from the middle to the button's place and is destroyed on arrival;
    // the button itself does not move.
    const { x, y } = this.icons.buttons.btn_qqlive;
    const icon = this.add(
      new Picture('tongyong/aiwanfuli.png', { x: this.width / 2, y: this.height / 2, anchor: 0.5 }),
    );
    tween(icon, { x, y }, FLY_MS, { done: () => icon.destroy() });
  }

  CheckFunctionShow() {
    this.announcer.check();
  }

  private addSkipButton() {
    // Only the picture pulses: the press scales the button.
    const face = this.btn_skip.add(new Picture('word/tiaoguo.png', { x: 60, y: 42, width: 116, anchor: 0.5 }));
    scaleImg(face);
    btnAddClick(this.btn_skip, skipStageFight);
    // An undefined hp means that there is no stage fight to skip. Until the guide is complete the
    // button stays hidden during a fight too.
    this.watch(enemyHp, (hp) => (this.btn_skip.visible = hp !== undefined && isGuideComplete.get()));
  }
}

screen(UI_Name_CenterMenu, CenterMenuUI);
