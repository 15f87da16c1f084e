/*
 * Shows a hero's skills with their levels, prices and locks, and raises one of them or all
 * together for silver. A change of the hero redraws the stage, the buff panel and the lines; a
 * change of silver redraws the lines alone. A line's index runs through the whole page: it selects
 * the entry from skillsOf, is sent as the request's argument and picks the line that flashes
 * afterwards. Raising all sends NONE instead of an index.
 */
import { format } from '@/core/format';
import type { SkillRow } from '@/core/heroes/tables';
import { NONE, range } from '@/core/numbers';
import { silver } from '@/core/rewards';
import { TEXT_LEVEL, TEXT_ROLE_LEVELUP } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, Label, Picture } from '@/engine';
import { gameData, TipRedPoints } from '@/session';
import { roleLayerIndex } from '@/session/lineUp';
import { getIsRedEx } from '@/session/redPoints';
import { type HeroSubject, lineUpHero } from '@/session/subject';
import { LOCK_PATH } from '@/ui/displayConstants';
import { says, showTipLayer } from '@/ui/feedback';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PriceButton } from '@/ui/kit/PriceButton';
import { addRedDot } from '@/ui/kit/redDot';
import { screen, UI_Name_BagSkill, UI_Name_RoleSkill, View } from '@/ui/screens';
import { TEXT_ROLE_SKILLUNLOCK } from '@/ui/texts';
import { LIGHT, SCENE } from '../art';
import { Flash } from '../blocks/Flash';
import { HeroStage, PAGE } from '../blocks/HeroStage';
import { LVUP_SKILL, OPERATION } from '../messages';
import { NOT_RAISED } from '../refusals';
import { buffOf, CountSkillInfo, type Skill, skillsOf } from '../skills';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    RoleSkillLayer: RoleSkillLayer;
    BagSkillLayer: BagSkillLayer;
  }
}

/**
 * Indexed by skillclass. Class 0, or one beyond the list, yields no usable name, and
 * SkillLine.show then leaves name and description empty.
 */
const CLASS_NAMES = ['', texts.TEXT_ROLE_ZHUDONG, texts.TEXT_ROLE_BEIDONG];
/** The anger skill has most to say. */
const ROW = { anger: 100, passive: 65, gap: 2 };

/**
 * Falls back to the lock for a missing row as well as for a row whose icon is not a string.
 */
const iconOf = (row: SkillRow | null) => (typeof row?.icon === 'string' ? row.icon : LOCK_PATH);

/**
 * One row of the list, whose layout follows from the height it is given. The fields below read
 * middle and isTall while they are created, so these two must stay first.
 */
class SkillLine extends Box {
  private readonly middle = this.height / 2;
  /**
   * True for the anger row with 100 and false for the passive rows with 65. It decides the
   * background, the icon's size, the button's height and whether the description wraps.
   */
  private readonly isTall = this.height > ROW.passive;
  readonly img_bg = this.add(
    new Picture(`tongyong/${this.isTall ? 'card_lit' : 'card'}.png`, { width: this.width, height: this.height }),
  );
  readonly img_icon = this.add(new Picture('', { x: 44, y: this.middle, width: this.isTall ? 68 : 50, anchor: 0.5 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.value, x: 86, y: 6, width: 220, height: 26 }));
  readonly lab_level = this.add(new Label('', { ...LOOK.value, color: COLOR.cinnabar, y: 6, height: 26 }));
  readonly lab_info = this.add(
    new Label('', { ...LOOK.note, size: this.isTall ? 16 : 17, x: 86, y: 34, width: 304, wrap: this.isTall }),
  );
  readonly btn_lvup = this.add(
    new PriceButton(TEXT_ROLE_LEVELUP, 'green', {
      x: 472,
      y: this.middle - 1,
      width: 150,
      height: this.isTall ? 56 : 48,
    }),
  );
  readonly lab_unlock = this.add(
    new Label('', { ...LOOK.value, color: COLOR.loss, x: 468, y: this.middle, anchor: 0.5 }),
  );
  readonly ani_lv = this.add(new Flash(LIGHT.skill, { x: 44, y: this.middle - 6, scale: 0.75 }));

  show({ row, level, unlock, isLocked, cost }: Skill) {
    const kind = CLASS_NAMES[row?.skillclass ?? 0];
    this.img_icon.skin = iconOf(row);
    this.img_icon.grey = isLocked;
    // A row without a known class counts as nameless, so its description is left out too; the
    // level is still written.
    this.lab_name.text = row && kind ? `${row.name}（${kind}）` : '';
    this.lab_info.text = row && kind ? CountSkillInfo(row, level) : '';
    this.lab_level.text = level + TEXT_LEVEL;
    // Measured after the name is set, because the level follows directly behind it. With an empty
    // name it starts at the name's own x, 86.
    this.lab_level.x = this.lab_name.x + this.lab_name.textWidth;
    // Button and unlock text exclude each other: a locked skill shows what opens it, an open one
    // its price.
    this.btn_lvup.visible = !isLocked;
    this.btn_lvup.showPrice(silver(cost));
    this.lab_unlock.text = isLocked ? format(TEXT_ROLE_SKILLUNLOCK, unlock) : '';
  }
}

class BuffPanel extends Box {
  readonly img_buffbg = this.add(new Picture('tongyong/plate.png', { width: this.width, height: this.height }));
  readonly lab_buff = this.add(
    new Label(texts.TEXT_ROLE_BUFF, { ...LOOK.lightNote, bold: true, x: 78, y: 16, width: 106 }),
  );
  readonly img_buffIcon = this.add(new Picture('', { x: 42, y: 44, width: 56, anchor: 0.5 }));
  readonly img_buffIcon1 = this.add(new Picture('tongyong/+quanti.png', { x: 42, y: 72, width: 54, anchor: 0.5 }));
  readonly lab_buffName = this.add(new Label('', { ...LOOK.light, color: COLOR.gold, x: 78, y: 42, width: 106 }));
  readonly lab_buffInfo = this.add(
    new Label('', { size: 17, color: COLOR.cream, x: 16, y: 94, width: this.width - 28, wrap: true }),
  );

  /**
   * Knows three cases: no buff hides the panel, a locked one shows the lock without name or text,
   * and an open one shows its row.
   */
  show(buff?: Skill) {
    const row = buff?.isLocked ? null : (buff?.row ?? null);
    this.visible = buff !== undefined;
    this.img_buffIcon.skin = iconOf(row);
    // The picture laid over the icon goes with a real icon, so it is hidden whenever iconOf has
    // fallen back to the lock.
    this.img_buffIcon1.visible = iconOf(row) !== LOCK_PATH;
    this.lab_buffName.text = row?.name ?? '';
    // The description is worked out for level 1, whatever level the entry carries.
    this.lab_buffInfo.text = row ? CountSkillInfo(row, 1) : '';
  }
}

class SkillPage extends View {
  readonly stage = this.add(new HeroStage({ scene: SCENE.retreat, height: 196, floor: 174 }));
  readonly buff = this.stage.add(new BuffPanel({ x: 352, y: 18, width: 192, height: 160 }));
  readonly list_skill = this.add(new Box({ x: PAGE.x, y: 477 }));
  /**
   * Five lines with fixed places: the anger row at 0 is 100 high, so the others start at 102, 169,
   * 236 and 303, in steps of 65 plus the gap of 2. Lines are reused on drawing, not created anew.
   */
  private readonly lines = range(0, 4).map((index) => {
    const y = index === 0 ? 0 : ROW.anger + ROW.gap + (index - 1) * (ROW.passive + ROW.gap);
    const height = index === 0 ? ROW.anger : ROW.passive;
    return this.list_skill.add(new SkillLine({ name: String(index), y, width: PAGE.width, height }));
  });
  readonly btn_Yijian = this.add(
    new TextButton(texts.TEXT_ROLE_YJSJ, 'gold', { x: 320, y: PAGE.buttonsY, width: 224, height: 60 }),
  );

  private hero!: HeroSubject;

  protected bindTo(hero: HeroSubject) {
    this.hero = hero;
    // The index is bound to the button once and later sent to the server, so the order of the
    // lines must match the order of the hero's skills.
    for (const [index, line] of this.lines.entries()) btnAddClick(line.btn_lvup, () => this.skillLvUp(index), 'again');
    btnAddClick(this.btn_Yijian, () => this.AllSkillLvUp(), 'once');
    this.watch(hero, (record) => {
      this.stage.show(record);
      this.buff.show(buffOf(record));
      // Reads the panel's visibility and so has to come after buff.show: the hero moves left to
      // 268 to make room for the panel, or stands at 320 without it.
      this.stage.standsAt = this.buff.visible ? 268 : 320;
    });
    // Silver is watched too, so the price buttons are drawn again when the player's purse changes.
    this.watchAll([hero, gameData.game.silverNum], () => this.drawSkills());
  }

  private drawSkills() {
    const skills = skillsOf(this.hero.get());
    for (const [index, line] of this.lines.entries()) {
      const skill = skills[index];
      // A hero with fewer skills than lines leaves the rest hidden; skills beyond the fifth have
      // no line.
      line.visible = skill !== undefined;
      if (skill) line.show(skill);
    }
  }

  AllSkillLvUp() {
    this.skillLvUp(NONE);
  }

  private skillLvUp(index: number) {
    // The levels from before the request are kept for celebrate. This relies on an update bringing
    // a new array: one changed in place would show no difference.
    const { uniqueid, skillLv = [] } = this.hero.get();
    this.ask(
      LVUP_SKILL,
      { uniqueid, operation: OPERATION.level, argument: index },
      { ...NOT_RAISED, done: () => this.celebrate(skillLv), limit: says(texts.TEXT_ROLE_LVUP_INFO5_2) },
    );
  }

  private celebrate(levelsBefore: readonly number[]) {
    for (const [index, level] of this.hero.get().skillLv?.entries() ?? []) {
      // A skill without an earlier level counts as level 1. From [3, 1] to [4, 1, 1] just the
      // first line flashes, since the new third skill is not above 1. An index without a line is
      // passed over.
      if (level > (levelsBefore[index] ?? 1)) this.lines[index]?.ani_lv.goOff();
    }
    showTipLayer(texts.TEXT_ROLE_JNTS);
    if (this.hero.isInLineUp) this.stage.figure.perform('ani_skill');
    else this.stage.showAtk();
  }
}

/**
 * Adds to the shared page a red dot on the button that raises all skills. The dot follows both the
 * red-point data and the index of the hero shown, so it is right after a switch of heroes as well.
 */
export class RoleSkillLayer extends SkillPage {
  override init() {
    this.bindTo(lineUpHero());
    const dot = addRedDot(this.btn_Yijian);
    this.watchAll([TipRedPoints, roleLayerIndex], () => {
      dot.visible = getIsRedEx(TIP_TYPE.TYPE_HERO_SKILLUP, roleLayerIndex.get());
    });
  }
}
screen(UI_Name_RoleSkill, RoleSkillLayer);

export class BagSkillLayer extends SkillPage {
  override init(hero: HeroSubject) {
    this.bindTo(hero);
  }
}
screen(UI_Name_BagSkill, BagSkillLayer);
