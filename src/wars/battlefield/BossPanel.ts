/*
 * Shows five bosses, each in a slot of its own, and sends the player into a fight with the one he
 * taps. `sendCmd` asks for their state, and a slot's countdown can ask again through `askSoon`.
 * Drawing and fighting both read `bossField`: a watch hands each slot its record on a change, and
 * `fightBoss` looks the record up afresh at the tap. A fight is requested only once the boss is
 * alive and the player's own pause is over.
 */
import { expectFight } from '@/battle/host/expectFight';
import { FIGHT_TYPE } from '@/battle/kinds';
import { foesOf } from '@/battle/unitRows';
import { getTimeNow, SECOND } from '@/core/clock';
import { format } from '@/core/format';
import { heroRow } from '@/core/heroes/tables';
import { type FightOf, fought } from '@/core/net';
import { TEXT_TFLB_FIGHT_ERROR_1, TEXT_TFLB_FIGHT_ERROR_2 } from '@/core/texts';
import { CMD_TYPE } from '@/logs/messages';
import { askHolding } from '@/ui/askHolding';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp } from '@/ui/kit/navigation';
import { SideButton } from '@/ui/kit/SideButton';
import { UI_Name_Bwly_Fight, UI_Name_GangLog, UI_Name_LSZC_Rank } from '@/ui/screens';
import { DEMON_FIELD, GROUND, TITLE } from './art';
import { BossSlot } from './BossSlot';
import { FieldPanel } from './FieldPanel';
import { CMD_LSZC_BOSS_FIGHT, CMD_LSZC_BOSS_INFO } from './messages';
import { phaseOf } from './records';
import { bossField } from './state';
import { bossRow, RARE_BOSS } from './tables';
import * as texts from './texts';

/**
 * Undefined as long as `bossField` is empty, and also for a boss that the state doesn't list; both
 * callers cope with that.
 */
const recordOf = (boss: number) => bossField.get()?.bosses.find(({ id }) => id === boss);

export class BossPanel extends FieldPanel {
  /**
   * The two on the left are mirrored, so that they look towards the rare boss in the middle.
   */
  readonly img_boss0 = this.add(new BossSlot(101, { x: 98, y: 232, facesRight: true }));
  readonly img_boss1 = this.add(new BossSlot(102, { x: 474, y: 232 }));
  readonly img_big = this.add(new BossSlot(RARE_BOSS, { x: 286, y: 446 }));
  readonly img_boss2 = this.add(new BossSlot(103, { x: 98, y: 668, facesRight: true }));
  readonly img_boss3 = this.add(new BossSlot(104, { x: 474, y: 668 }));
  readonly btn_kill = this.add(
    new SideButton(texts.TEXT_LSZC_BOSS_LAB_6, 'tongyong/mowangtoutu.png', 'violet', { x: 286, y: 722 }),
  );

  override init() {
    const slots = [this.img_boss0, this.img_boss1, this.img_boss2, this.img_boss3, this.img_big];
    this.img_bg.skin = DEMON_FIELD;
    for (const { bossId, panel_boss, btn_damage, lab_time } of slots) {
      btnAddClick(panel_boss, () => this.fightBoss(bossId), 'once');
      btnAddClick(btn_damage, () => popUp(UI_Name_LSZC_Rank, bossId, bossField.get()?.week ?? 0));
      lab_time.askAgain = this.askSoon;
    }
    btnAddClick(this.btn_kill, () => popUp(UI_Name_GangLog, CMD_TYPE.TYPE_LSZC_BOSS_LOG));
    // What an earlier opening left is dropped here. Until new state is set, `recordOf` finds
    // nothing and a tap on a boss has no effect.
    bossField.set(undefined);
    this.watch(bossField, () => {
      for (const slot of slots) slot.show(recordOf(slot.bossId));
    });
  }

  sendCmd() {
    this.ask(CMD_LSZC_BOSS_INFO, { unused: -1 }, { failed: showError });
  }

  private fightBoss(id: number) {
    const row = bossRow(id);
    const record = recordOf(id);
    const now = getTimeNow();
    const hero = row && heroRow(row.main);
    // A tap on a boss that is absent, hidden, still waiting or already gone is ignored without a
    // word.
    if (!hero || !record || phaseOf(record, now) !== 'alive') return;
    // Whole seconds left of the pause between two fights. With a `jiangetime` of 60 and the last
    // fight 45.9 seconds ago, 45 are counted as past and 15 remain. Cutting the fraction off the
    // elapsed time rounds the rest up, so the pause never ends early. A boss not fought yet counts
    // from 0, which leaves the rest far below zero.
    const rest = row.jiangetime - Math.trunc((now - (bossField.get()?.fightTime[id] ?? 0)) / SECOND);
    if (rest > 0) return showTipLayer(format(texts.TEXT_LSZC_BOSS_LAB_5, rest));

    const show = ({ script, blow }: FightOf<typeof CMD_LSZC_BOSS_FIGHT>) => {
      const setting = { fight: FIGHT_TYPE.TYPE_LSZC, title: TITLE, background: GROUND.demons, right: hero };
      popUp(UI_Name_Bwly_Fight, { ...setting, script, totalDamage: blow.hurt, percent: blow.rate });
    };
    // Two different refusals share this one message.
    const cooling = says(TEXT_TFLB_FIGHT_ERROR_1);
    const refusals = {
      failed: showError,
      closed: this.notOpen,
      outdated: says(TEXT_TFLB_FIGHT_ERROR_2),
      cooling,
      alsoCooling: cooling,
    };
    expectFight(this, foesOf(row), GROUND.demons);
    // The answers made by `fought` are spread last, so they would win over a refusal of the same
    // name.
    askHolding(this, CMD_LSZC_BOSS_FIGHT, { id }, { ...refusals, ...fought(show) });
  }
}
