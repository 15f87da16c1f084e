/*
 * Lets the player choose a stage of his current difficulty, look at both line-ups and fight it,
 * all on one field. The server's progress comes in through `dungeonProgress` and decides which
 * stages are listed and which one is selected first. A selection puts the units on the host and
 * fills the details below. The fight button sends the command, and its reply is stored in
 * `fightJson`, played by the host and then handed to a result dialog. Leaving the fight clears
 * that reply and brings the stages back.
 */
import { EnemyHpLayer } from '@/battle/host/EnemyHpLayer';
import { expectFight } from '@/battle/host/expectFight';
import { FightHost } from '@/battle/host/FightHost';
import { FIGHT_TYPE } from '@/battle/kinds';
import { LINE_UP_MS } from '@/battle/replay/DuelFight';
import { foesOf } from '@/battle/unitRows';
import type { FightScript } from '@/core/fightScript';
import { format } from '@/core/format';
import { fought } from '@/core/net';
import { clamp, NONE } from '@/core/numbers';
import { type Reward, rewardsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { clock } from '@/engine';
import { gameData, TipRedPoints } from '@/session';
import { role } from '@/session/lineUp';
import { getIsRed } from '@/session/redPoints';
import { askHolding } from '@/ui/askHolding';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR } from '@/ui/kit/looks';
import { backToHub, popUp } from '@/ui/kit/navigation';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { screen, UI_Name_Fail, UI_Name_Zsfb, UI_Name_ZsfbRank, UI_Name_ZsfbShop, UI_Name_ZsfbWin } from '@/ui/screens';
import { DUNGEON_GROUND } from '../hub/art';
import * as texts from '../texts';
import { CMD_ZSFB_FIGHT, DUNGEON_INFO, DUNGEON_SHOP } from './messages';
import { dungeonProgress, openingStage, starsOf } from './state';
import { type DungeonStageRow, FULL_STARS, stagesOf, starsNeededFor } from './tables';
import { ZsfbView } from './ZsfbView';

declare module '@/ui/screens' {
  interface Screens {
    ZsfbLayer: ZsfbLayer;
  }
}

/**
 * Differs from any real difficulty, as these count from 1, so the first progress to arrive takes
 * the long way through `updateList`.
 */
const DIF_NONE = -1;
const DIFS_COLORS = ['#54d73c', '#00cbff', '#c57cff', '#ee5f00'];
const OTHER_DIF_COLOR = '#b4aba9';
const SCROLL_MS = 100;
/** Tiles in sight before the selected one. */
const TILES_BEFORE = 2;

interface Fought {
  outcome: string;
  script: FightScript;
  display: readonly Reward[];
  star: number;
}

/**
 * Ids run on within a difficulty, so `id - 1` is the stage before: 203 opens once 202 has a star.
 * Level 1 has no stage before it (201 would look for 200) and is open from the start.
 */
const isOpen = ({ id, level }: DungeonStageRow) => level <= 1 || starsOf(id - 1) > 0;

/**
 * Slots without a hero (`NONE`) and heroes without a positive position are left out, so that only
 * units standing on the field are shown.
 */
const ownLineUp = () =>
  role
    .get()
    .map(({ hero }) => hero)
    .filter(({ uniqueid, pos }) => uniqueid !== NONE && pos > 0);

/** The battles of history: chosen, looked at and fought on one field. */
export class ZsfbLayer extends ZsfbView {
  readonly host = this.add(
    new FightHost({
      fight: FIGHT_TYPE.TYPE_ZSFB,
      background: DUNGEON_GROUND,
      header: new EnemyHpLayer(),
      seconds: 0,
      skipRiseMs: 0,
      // Reads the fields when it is called, not when the host is built, so title and rewards
      // belong to the fight at hand. The fallbacks cover a missing stage or reply.
      ending: ({ script }) => ({
        title: this.selectStage?.wordbullet ?? '',
        script,
        won: this.fightJson?.outcome === 'won',
        rewards: this.fightJson?.display ?? [],
      }),
      showResult: () => this.showResult(),
      leave: () => this.leaveFight(),
    }),
  );
  private curDif = DIF_NONE;
  private stages: DungeonStageRow[] = [];
  private selectStage?: DungeonStageRow;
  /**
   * False from a selection until `LINE_UP_MS` has passed; meanwhile `clickBg` ignores tiles and
   * arrows.
   */
  private isCanChangeBg = false;
  private fightJson?: Fought;

  override init() {
    this.coverBottomMenu();
    // Ranks above `stageView`, which has depth 1.
    this.header.depth = 2;
    btnAddClick(this.btn_left, () => this.turnList(-1));
    btnAddClick(this.btn_right, () => this.turnList(1));
    btnAddClick(this.btn_rank, () => popUp(UI_Name_ZsfbRank));
    btnAddClick(this.btn_shop, () => popUp(UI_Name_ZsfbShop));
    // Names are indexed from 0, difficulties from 1.
    for (const [index, name] of this.difficulties.entries()) name.onTap(() => this.clickDif(index + 1));
    this.watch(TipRedPoints, () => {
      this.img_red.visible = getIsRed(TIP_TYPE.TYPE_ZSFB_SHOP);
    });
    this.watch(dungeonProgress, (progress) => progress && this.updateList(progress.hard));
    this.watch(gameData.game.fightValue, () => this.draw());
    this.listen(DUNGEON_SHOP, { levelTooLow: () => this.close() });
    const refusals = { starsTooLow: says(texts.TEXT_ZSFB_ERROR_1), levelTooLow: closing(this, REFUSAL.levelTooLow) };
    this.keepAskingFor(DUNGEON_INFO, {}, refusals);
  }

  override closeDialog() {
    backToHub();
  }

  /**
   * Progress within the same difficulty keeps the player's selection and only redraws stars and
   * locks. A new difficulty replaces the stages and starts at its opening stage.
   */
  private updateList(hard: number) {
    if (hard === this.curDif) return this.draw();
    this.curDif = hard;
    this.stages = stagesOf(hard);
    for (const [index, name] of this.difficulties.entries()) {
      // With `hard` 2, index 1 takes the second colour and the other names stay grey. A difficulty
      // beyond the four colours would be grey as well.
      name.color = (index + 1 === hard && DIFS_COLORS[index]) || OTHER_DIF_COLOR;
    }
    // `openingStage` filters the table anew, while `indexOf` and `row === stage` compare by
    // identity, so this relies on `tableRows` handing out the same row objects each time. It has
    // to come before the scrolling, which reads the selection.
    this.select(openingStage(hard));
    this.scrollToSelection();
    if (!this.selectStage) showTipLayer(texts.TEXT_ZSFB_ERROR_2);
  }

  private select(stage: DungeonStageRow | undefined) {
    if (stage === this.selectStage) return;
    this.selectStage = stage;
    this.isCanChangeBg = false;
    clock.once(this, LINE_UP_MS, this.changeMove);
    this.showLineUps();
    this.draw();
    // Only stages one id away, since those are what the arrows reach next: 105 gives 104 and 106,
    // the first stage just the second.
    const neighbours = this.stages.filter(({ id }) => stage && Math.abs(id - stage.id) === 1);
    expectFight(this, neighbours.flatMap(foesOf), DUNGEON_GROUND);
  }

  private changeMove() {
    this.isCanChangeBg = true;
  }

  /**
   * Undoes the hiding done in `challenge`, so it serves both a new selection and the return from a
   * fight.
   */
  private showLineUps() {
    this.stageView.visible = this.header.btn_close.visible = true;
    this.host.showUnits([...ownLineUp(), ...(this.selectStage ? foesOf(this.selectStage) : [])]);
  }

  private draw() {
    const stage = this.selectStage;
    this.lst_stage.fill(this.stages, (tile, row) => {
      tile.show(row, { star: starsOf(row.id), isSelected: row === stage, isOpen: isOpen(row) });
      tile.onTap(() => this.clickBg(row));
    });
    this.img_detail.visible = stage !== undefined;
    this.img_title.skin = stage?.wordbullet ?? '';
    if (!stage) return;
    const power = gameData.game.fightValue.get();
    this.lab_level.text = format(texts.TEXT_ZSFB_LAB_DETAIL_3, stage.level);
    this.lab_myfight.text = power;
    // Equal power counts as enough: 5000 against 5000 is jade.
    this.lab_myfight.color = power >= stage.dps ? COLOR.jade : COLOR.alarm;
    this.lab_enemyfight.text = stage.dps;
    this.lst_reward.show(rewardsOf(stage));
    // A stage with full stars gets a button without an action, as the server refuses another fight
    // there with `limit`.
    if (starsOf(stage.id) >= FULL_STARS) this.btn_fight.offer(texts.TEXT_ZSFB_BTN_5, 'gold');
    else this.btn_fight.offer(texts.TEXT_ZSFB_BTN_4, 'gold', () => this.challenge(stage), 'once');
  }

  private get selectIndex() {
    return this.selectStage ? this.stages.indexOf(this.selectStage) : -1;
  }

  private scrollToSelection() {
    // Index 5 scrolls to 3, leaving two tiles before it; index 1 would give -1 and is held at 0.
    this.lst_stage.scrollToIndex(Math.max(0, this.selectIndex - TILES_BEFORE), SCROLL_MS);
  }

  /**
   * The common gate for tiles and arrows. The lock is tested first, so a tap during the line-up
   * passes without even a message.
   */
  private clickBg(stage: DungeonStageRow | undefined) {
    if (!this.isCanChangeBg || !stage) return;
    if (isOpen(stage)) this.select(stage);
    else showTipLayer(texts.TEXT_ZSFB_FIGHT_ERROR_2);
  }

  private turnList(step: number) {
    // At either end the clamp yields the selected stage itself, which `select` ignores: index 19
    // of 20 plus 1 stays 19. An empty list yields undefined, which `clickBg` drops.
    this.clickBg(this.stages[clamp(this.selectIndex + step, 0, this.stages.length - 1)]);
    this.scrollToSelection();
  }

  /**
   * A difficulty can't be chosen here; a tap just explains why. Difficulty 3, seen from 1, names 3
   * x 20 x 2 = 120 stars, and the current one says nothing.
   */
  private clickDif(difficulty: number) {
    if (difficulty < this.curDif) showTipLayer(texts.TEXT_ZSFB_LAB_CLICK_DIF_1);
    if (difficulty > this.curDif) showTipLayer(format(texts.TEXT_ZSFB_LAB_CLICK_DIF_2, starsNeededFor(difficulty)));
  }

  private challenge(stage: DungeonStageRow) {
    const show = (fought: Fought) => {
      // Stored before playing, because `ending` and `showResult` read the outcome, rewards and
      // stars from it.
      this.fightJson = fought;
      this.stageView.visible = this.header.btn_close.visible = false;
      this.host.play({ script: fought.script, right: { icon: stage.icon, name: stage.name } });
    };
    askHolding(
      this,
      CMD_ZSFB_FIGHT,
      { id: stage.id },
      {
        ...fought(show),
        failed: showError,
        locked: says(texts.TEXT_ZSFB_FIGHT_ERROR_1),
        notYet: says(texts.TEXT_ZSFB_FIGHT_ERROR_2),
        limit: says(texts.TEXT_ZSFB_FIGHT_ERROR_3),
        levelTooLow: closing(this, REFUSAL.levelTooLow),
      },
    );
  }

  private showResult() {
    const { fightJson, selectStage } = this;
    if (!fightJson || !selectStage) return;
    // Shared by defeat and victory, so that both dialogs return to the stages through
    // `leaveFight`.
    const way = { fightScript: fightJson.script, closeDialog: () => this.leaveFight() };
    if (fightJson.outcome !== 'won') return popUp(UI_Name_Fail, way);
    // The next stage counts as open only with a star on this one, so the victory must be in
    // `dungeonProgress` by the time this runs.
    const goNextStage = () => this.turnList(1);
    popUp(UI_Name_ZsfbWin, {
      ...way,
      fightJson,
      selectStage,
      goNextStage,
      // Bound to the stage that was fought, whatever is selected later.
      fightAgain: () => this.challenge(selectStage),
    });
  }

  /** With the field cleared, the progress that the fight brought is drawn. */
  private leaveFight() {
    this.fightJson = undefined;
    this.showLineUps();
  }
}

screen(UI_Name_Zsfb, ZsfbLayer);
