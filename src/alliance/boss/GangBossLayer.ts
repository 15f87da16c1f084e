/*
 * Shows the alliance's boss ladder as a list of cards and sends the player's challenges and
 * claims. The layer hands itself to each BossCard as its actions, so a click comes back here with
 * the row. Replies are not written to the list directly: state.ts stores them in bossStanding and
 * fightNum, and the two watches set in init redraw the cards and the footer. init forgets the old
 * values before it watches and asks, so that a stale standing is not drawn.
 */
import { expectGiant } from '@/battle/host/expectFight';
import { FIGHT_TYPE } from '@/battle/kinds';
import { damagePercent } from '@/battle/results/damagePercent';
import { lianmengbosstiaozhancishu } from '@/core/formulas/limits';
import { heroRow } from '@/core/heroes/tables';
import { type FightOf, fought, silent } from '@/core/net';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { TEXT_GANG_BOSS_FIGHT_ERROR_1, TEXT_GANG_BOSS_REWARD_ERROR_1 } from '@/core/texts';
import { Button, Label, Picture } from '@/engine';
import { askHolding } from '@/ui/askHolding';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp, showRules } from '@/ui/kit/navigation';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { WellList } from '@/ui/kit/WellList';
import { showFloatRewardLayer } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_GangBoss, UI_Name_PDPL_Fight } from '@/ui/screens';
import { TALL } from '../art';
import { BossCard, LAIRS } from './BossCard';
import { CMD_GANG_BOSS_FIGHT, CMD_GANG_BOSS_INFO, CMD_GANG_BOSS_REWRAD } from './messages';
import { bossStanding, fightNum } from './state';
import { type GangBossRow, gangBossRow } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GangBossLayer: GangBossLayer;
  }
}

const TITLE = 'word/lianmengboss2.png';
const SCROLL_MS = 300;

export class GangBossLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...TALL, title: TITLE }));
  readonly lst_items = this.add(
    new WellList(() => new BossCard(this), { x: 36, y: 194, width: 568, height: 704, gapY: 8 }),
  );
  private readonly footer = this.add(new Picture('tongyong/lacquer.png', { x: 40, y: 904, width: 560, height: 86 }));
  readonly lab_times = this.footer.add(new Label('', { ...LOOK.light, size: 25, x: 26, y: 29, anchor: [0, 0.5] }));
  readonly lab_note = this.footer.add(new Label('', { ...LOOK.lightNote, x: 26, y: 60, anchor: [0, 0.5] }));
  readonly img_help = this.footer.add(new Button('tongyong/help.png', { x: 458, y: 43 }));
  readonly lab_1 = this.img_help.addBeside(
    new Label(texts.TEXT_GANG_BOSS_LAB_1, { ...LOOK.light, x: 492, y: 43, anchor: [0, 0.5] }),
  );

  override init() {
    btnAddClick(this.img_help, () => showRules(this));
    // What an earlier visit knew may be of another day, or another alliance.
    this.forget(bossStanding, fightNum);
    this.watch(bossStanding, (standing, old) => {
      this.updateList();
      // A claim that leaves the boss level as it was redraws the cards without moving the list.
      // The cards are filled first, so that there are rows to scroll to.
      if (standing?.boss !== old?.boss) this.scrollToNext();
    });
    this.watch(fightNum, (used) => this.showTimes(used));
    this.keepAskingFor(CMD_GANG_BOSS_INFO, {}, { failed: silent });
  }

  protected override get details() {
    return [this.lab_times, this.lab_note];
  }

  private showTimes(used: number | undefined) {
    const most = lianmengbosstiaozhancishu();
    // With 3 allowed, one used gives 2/3, and four used give 0/3 rather than a negative number.
    // Until the count is known the caption stands alone.
    const left = used === undefined ? '' : `${Math.max(0, most - used)}/${most}`;
    this.lab_times.text = texts.TEXT_GANG_BOSS_LAB_2 + left;
    this.lab_note.text = used === 0 ? texts.TEXT_GANG_BOSS_FIGHT_FIRST : texts.TEXT_GANG_BOSS_RESET;
    this.lab_note.color = used === 0 ? COLOR.gold : COLOR.muted;
  }

  private updateList() {
    const standing = bossStanding.get();
    if (!standing) return;
    this.lst_items.fill(tableRows(res.Json.JSON_unionboss), (card, row) => card.show(row, standing));
    // A level without a row looks up hero 0; if that finds nothing, no giant is expected.
    const boss = heroRow(gangBossRow(standing.boss)?.front ?? 0);
    if (boss) expectGiant(this, boss.animation);
  }

  /** To the first reward that waits, or else to the boss at bay. */
  private scrollToNext() {
    const { boss = 1, claimed = [] } = bossStanding.get() ?? {};
    const rows = tableRows(res.Json.JSON_unionboss);
    // With boss 4 and claimed [1, 2], level 3 is the first match, at index 2; once 3 is claimed
    // too, it is level 4. If all are fallen and claimed the result is -1 and the last row is used.
    // This relies on the table being in level order.
    const index = rows.findIndex(({ level }) => level >= boss || !claimed.includes(level));
    this.lst_items.list.scrollToIndex(index < 0 ? rows.length - 1 : index, SCROLL_MS);
  }

  challenge(row: GangBossRow) {
    type Fight = FightOf<typeof CMD_GANG_BOSS_FIGHT>;
    const show = ({ script, rewards, npcs, totalDamage }: Fight) =>
      popUp(UI_Name_PDPL_Fight, {
        fight: FIGHT_TYPE.TYPE_GANGBOSS,
        title: TITLE,
        script,
        right: row,
        rewards,
        totalDamage,
        percent: damagePercent(totalDamage, row),
        npcs,
      });
    const refusals = {
      failed: closing(this, showError),
      noAttempts: says(TEXT_GANG_BOSS_FIGHT_ERROR_1),
      outdated: says(texts.TEXT_GANG_BOSS_FIGHT_ERROR_2),
      levelTooLow: closing(this, REFUSAL.levelTooLow),
    };
    // The handlers go by the outcome names of CMD_GANG_BOSS_FIGHT: fought supplies those for a
    // fight that took place, refusals the others.
    askHolding(this, CMD_GANG_BOSS_FIGHT, { level: row.level }, { ...fought(show), ...refusals });
  }

  claim({ level }: GangBossRow) {
    // The failed outcome brings no reason, so the used count decides: at 0 the player is told the
    // same text as in the footer note. The count is read when asking, not when the answer comes.
    const failed = fightNum.get() === 0 ? says(texts.TEXT_GANG_BOSS_FIGHT_FIRST) : showError;
    const refusals = { failed, claimed: says(TEXT_GANG_BOSS_REWARD_ERROR_1) };
    this.ask(CMD_GANG_BOSS_REWRAD, { level }, { done: ({ rewards }) => showFloatRewardLayer(rewards), ...refusals });
  }
}

screen(UI_Name_GangBoss, GangBossLayer);
// Being a function, it reads the boss table when called, not when the module loads. It takes the
// animations of the first four rows, as many as there are lair pictures.
firstArt(UI_Name_GangBoss, () => [
  ...LAIRS,
  ...tableRows(res.Json.JSON_unionboss)
    .slice(0, LAIRS.length)
    .map(({ animation }) => animation),
]);
