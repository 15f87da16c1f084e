/** Every block of the kit, with the longest content that it has to hold. */

import { DAY, getTimeNow } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { amountOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { clock, Picture } from '@/engine';
import { caption, type GalleryPages } from '@/gallery/page';
import { generals, HUGE, LONG_NAME, longest, treasures } from '@/gallery/samples';
import { gameData, isInPlay } from '@/session';
import { state } from '@/session/state';
import { showFightValueLayer } from '../celebrations/FightValueLayer';
import { showLevelUp, showVipUp } from '../celebrations/LevelUpLayer';
import { ITEM_MAX } from '../displayConstants';
import { says } from '../feedback';
import {
  RewardCell,
  RewardLine,
  RewardStrip,
  showFloatRewardLayer,
  showItemInfoLayer,
  showRewardLayer,
  showTipGoLayer,
} from '../rewards';
import { dialogLayer, UI_Name_Des, UI_Name_LSZC, type View } from '../screens';
import { ActivityPanel } from './ActivityPanel';
import { Board } from './Board';
import { BuyAttemptsDialog } from './BuyAttemptsDialog';
import { btnAddClick, TextButton } from './buttons';
import { CheckBox } from './CheckBox';
import { ClaimButton } from './ClaimButton';
import { Countdown } from './Countdown';
import { GoalList } from './GoalList';
import { HeroFigure } from './HeroFigure';
import { HeroHeader } from './HeroHeader';
import { IconButton } from './IconButton';
import { LOOK } from './looks';
import { MilestoneChests } from './MilestoneChests';
import { popUp } from './navigation';
import { PlayerHead } from './PlayerHead';
import { PlayerRow } from './PlayerRow';
import { PriceButton } from './PriceButton';
import { PagedList } from './pagedList';
import { Place, type Ranked, Ranking } from './Ranking';
import { Stepper } from './Stepper';
import { TabBar } from './TabBar';

/**
 * Lays out the reward blocks from one list of samples, cut to different lengths, so that the same
 * contents can be compared in a strip that fits, one that overflows and one of small cells.
 */
function rewards(page: View) {
  const all = treasures();
  caption(page, 'RewardStrip: short, scrolling, small, on lacquer', 120);
  page.add(new RewardStrip({ x: 20, y: 146, width: 600, caption: 'tagged' })).show(all.slice(0, 3));
  page.add(new RewardStrip({ x: 20, y: 290, width: 600, caption: 'tagged' })).show(all.slice(3));
  page.add(new RewardStrip({ x: 20, y: 436, width: 600, size: 60, centred: false })).show(all.slice(0, 8));
  // Added before the strip so that it lies beneath it; the strip is inset by 10 at either side.
  page.add(new Picture('tongyong/plate.png', { x: 20, y: 524, width: 600, height: 160 }));
  page.add(new RewardStrip({ x: 30, y: 538, width: 580, caption: 'plain' })).show(all.slice(0, 5));
  caption(page, 'An empty RewardCell; RewardLine, short and too long', 706);
  // Without an argument the cell is shown empty, as a place that has nothing in it yet.
  page.add(new RewardCell({ x: 30, y: 740 })).show();
  page.add(new RewardLine({ x: 140, y: 760 })).show(all.slice(5, 7));
  // The same kind of line with a width set: it ends at 140 + 470 = 610, inside the strips' right
  // edge of 620.
  page.add(new RewardLine({ x: 140, y: 806, width: 470 })).show(all.slice(0, 5));
}

function blocks(page: View) {
  caption(page, 'TabBar, ClaimButton, CheckBox, Countdown', 120);
  const tabs = page.add(new TabBar(['每日任务', '成就任务', '技能', '跨服联盟排行榜'], { x: 24, y: 152, width: 592 }));
  tabs.select(0);
  // One flag for each tab in order; the fourth tab is given none.
  tabs.showRedPoints([true, false, true]);
  const claim = (x: number) => page.add(new ClaimButton({ x, y: 252 }));
  claim(92).show('claimable', says('claim'));
  // `notYet` comes twice because its look may depend on the third argument: here there is
  // somewhere to go, in the next one there is not.
  claim(244).show('notYet', says('claim'), says('go'));
  claim(396).show('notYet', says('claim'));
  claim(548).show('claimed', says('claim'));
  page.add(new CheckBox('自动战斗', { x: 30, y: 320 })).selected = true;
  page.add(new CheckBox('不再提示', { x: 200, y: 320 }));
  page.add(new Countdown({ ...LOOK.row, x: 400, y: 308 })).until = getTimeNow() + 365 * DAY;

  caption(page, 'Stepper, PriceButton', 370);
  // Five digits, to see that the count fits between the buttons.
  page.add(new Stepper({ x: 320, y: 426 })).count = 99_999;
  page.add(new PriceButton('购买', 'gold', { x: 150, y: 504 })).showPrice(5, 5);
  page
    .add(new PriceButton('一键强化', 'green', { x: 450, y: 504, width: 280 }))
    .showPrice({ type: 2, id: -1, num: 999_999_999 });

  caption(page, 'MilestoneChests', 560);
  // With 45 points shown below, the four goals cover the cases: 10 is reached and claimed, 30
  // reached but unclaimed, 60 and 100,000 still ahead. The last also tests a long number.
  const milestones = [10, 30, 60, 100_000].map((goal) => ({
    goal,
    isClaimed: goal === 10,
    claim: says('claim'),
    preview: says('preview'),
  }));
  page.add(new MilestoneChests({ x: 40, y: 586, width: 570 })).show(milestones, 45);

  caption(page, 'IconButton: lit with a ring, locked; PlayerHead; Place', 736);
  page.add(new Picture('tongyong/plate.png', { x: 24, y: 768, width: 230, height: 124 }));
  const face = { icon: 'tongyong/m_renwutu.png', word: 'word/richang.png' };
  page.add(new IconButton({ ...face, ring: true }, { x: 86, y: 818 })).show({ red: true, locked: false });
  page.add(new IconButton(face, { x: 190, y: 818 })).show({ red: false, locked: true });
  // The avatar comes as JSON text here and as unreadable text in the next head, two of the forms
  // that `readAvatar` has to take.
  page.add(new PlayerHead({ x: 320, y: 826, size: 96 })).show('{"type":1,"src":1522511}', 20);
  page.add(new PlayerHead({ x: 416, y: 826, size: 60 })).show('not a record');
  page.add(new Place({ x: 496, y: 826 })).show(1);
  page.add(new Place({ x: 576, y: 826 })).show('101', '1000');

  caption(page, 'PlayerRow with a button', 920);
  // `roomRight` keeps 130 free for the button, which is added to the row itself, so its x of 464
  // counts from the row's edge and not the page's.
  const row = page.add(new PlayerRow({ x: 50, y: 952, roomRight: 130 }));
  row.show({ name: LONG_NAME, head: '', vip: 12, note: '等级:150  战力:1234.5亿' });
  row.add(new ClaimButton({ x: 464, y: 48 })).show('claimable', says('claim'));
}

/**
 * Shows players, alliances and an empty ranking one below the other. Own rank 4 is among the
 * players listed, 10,000 lies outside the alliances listed, and -1 goes with no entries at all.
 */
function rankings(page: View) {
  // Names alternate between the longest and real ones. The VIP level falls by 3 a row, 20, 17, 14
  // and so on, and stays at 0 from the eighth row on, so rows with and without a level are both
  // seen.
  const players = generals()
    .slice(0, 50)
    .map(({ id, name }, index) => ({
      rank: index + 1,
      name: index % 2 ? name : LONG_NAME,
      head: { type: 1, src: id },
      vip: Math.max(0, 20 - 3 * index),
      note: `${index + 1}区 ${name}`,
      value: '1234.5亿',
    }));
  // `flag` is also the index: it gives ranks 999 and 1000, and two rewards to the first alliance
  // but one to the second.
  const alliances = ['魏', '天下'].map((simplename, flag) => ({
    rank: 999 + flag,
    name: LONG_NAME,
    alliance: { flag, simplename },
    note: '积分:123456789',
    rewards: treasures().slice(flag, 2),
  }));
  page.add(new Ranking({ x: 40, y: 116, width: 560, height: 520 })).show(players, { rank: 4, value: '战力:1234.5亿' });
  page
    .add(new Ranking({ x: 40, y: 650, width: 560, height: 284 }))
    .show(alliances, { rank: 10_000, label: '我的联盟:' });
  page.add(new Ranking({ x: 40, y: 948, width: 560, height: 170 })).show([], { rank: -1 });
}

/**
 * Imitates a server that answers after 300 ms, so that loading by scrolling can be tried. Reaching
 * the list's end calls `more`, `fetch` hands over the next slice, and `changed` redraws the
 * ranking with everything that has come.
 */
function pagedList(page: View) {
  // Left blank until `changed` first writes the count into it.
  const note = caption(page, '', 120);
  const ranking = page.add(new Ranking({ name: 'ranking', x: 40, y: 156, width: 560, height: 950, ownLine: false }));
  const all = Array.from({ length: 150 }, (_, index) => ({ rank: index + 1, name: LONG_NAME, value: '1234.5亿' }));
  const pages = new PagedList<Ranked>({
    pageSize: ITEM_MAX,
    fetch: ({ start, end, arrived }) => clock.once(page, 300, () => arrived({ entries: all.slice(start, end) })),
    changed(entries) {
      note.text = `PagedList: ${entries.length} of ${all.length} entries have come`;
      ranking.show(entries);
    },
  });
  ranking.lst_rank.onEnd = () => pages.more();
  // The first page has to be asked for here; later ones follow from `onEnd`.
  pages.more();
}

function heroes(page: View) {
  // Where no general has `god` 1, `divine` is undefined and the header below gets hero 0.
  const divine = generals().findLast(({ god }) => god === 1);
  const named = longest(generals(), ({ name }) => name);
  caption(page, 'HeroHeader: tap a hero', 120);
  page.add(new HeroHeader({ x: 140, y: 150 })).show({ heroid: divine?.id ?? 0, adv: 10, awaken: 3 }, HUGE);
  // The general with the longest name goes into the narrower header, where it is most likely to
  // run out of room.
  page.add(new HeroHeader({ x: 12, y: 560, width: 320, height: 340 })).show({ heroid: named.id, adv: 0 }, 900);
  page.add(new HeroFigure({ x: 490, y: 860, badge: true, playful: true, name: 'figure' })).show(1522521);
}

function activityPanel(page: View) {
  page.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'word/fulizi.png' }));
  const panel = page.add(new ActivityPanel({ painting: 'res/ui/activities/privilege.png' }));
  panel.banner('累计充值送豪礼', '活动期间累计充值达到指定金额，即可领取对应奖励，每档限领一次。');
  panel.lab_time.until = getTimeNow() + 30 * DAY;
  // Each goal differs in more than its state. The amounts grow as 50 times a power of ten: 50,
  // 5,000 and 50,000, with the long text in place of the second. The rewards grow from three to
  // six, if there are samples enough. Only the first two have progress; for the others the spread
  // of undefined adds nothing.
  const goals = (['claimable', 'notYet', 'notYet', 'claimed'] as const).map((state, index) => ({
    state,
    text: index === 1 ? '平叛剿匪累计伤害达到1000000000' : `累计充值${10 ** index * 50}元`,
    rewards: treasures().slice(index, 2 * index + 3),
    ...[
      { progress: 50, target: 50 },
      { progress: 3, target: 4, progressText: '322.5亿/430.0亿' },
    ][index],
  }));
  const list = panel.body.add(new GoalList({ width: panel.body.width, height: panel.body.height }));
  list.show(goals, says('claim'), says('go'));
}

/**
 * Kept outside `buyAttempts` so that purchases last from one opening of the dialog to the next.
 * The first costs 3 + 3 = 6; after buying two, `boughtToday` is 4 and the next costs 3 + 5 = 8.
 */
const attempts = state({ held: 3, boughtToday: 2, canBuy: 30 });

function buyAttempts() {
  const dialog = new BuyAttemptsDialog({ name: 'BuyAttemptsDialog' });
  // Takes the server's part: what is bought moves from `canBuy` to `held`, and the dialog redraws
  // from the state.
  const buy = (count: number) =>
    attempts.update((now) => ({
      held: now.held + count,
      boughtToday: now.boughtToday + count,
      canBuy: now.canBuy - count,
    }));
  dialog.offer({ state: attempts, attempts: (now) => now, priceOf: (nth) => 3 + nth, buy });
  dialogLayer.show(dialog);
}

function popups(page: View) {
  const all = treasures();
  // The item with the longest description in the table, for the tooltip's worst case.
  const wordy = {
    type: ITEM_TYPE.TYPE_ITEM,
    id: longest(tableRows(res.Json.JSON_Item), (row) => row.describe).id,
    num: 1,
  };
  const fetter = { showtype: 1, nameid: 1522511, fetterid: 100000 + (tableRows(res.Json.JSON_FetterData)[0]?.id ?? 0) };
  // These three lines write to the session that the whole gallery shares, and nothing here puts
  // the old values back.
  isInPlay.set(true);
  gameData.game.playerLv.set(150);
  gameData.game.playerVipLv.set(20);
  // Each key serves as a button's text and as its node name, so renaming one changes what `find`
  // has to be given.
  const shows = {
    reward: () => showRewardLayer(all.slice(0, 3)),
    rewards: () => showRewardLayer(all),
    float: () => showFloatRewardLayer([...all.slice(0, 2), { ...wordy, critnum: 10 }, fetter]),
    tooltip: () => showItemInfoLayer(wordy),
    obtain: () => showTipGoLayer(amountOf(ITEM_TYPE.TYPE_SILVER, HUGE)),
    levelUp: showLevelUp,
    vipUp: showVipUp,
    powerUp: () => showFightValueLayer(1_234_567_890, 123_456_789),
    // A negative change, for the look of a loss.
    powerDown: () => showFightValueLayer(10_000, -45),
    rules: () => popUp(UI_Name_Des, UI_Name_LSZC),
    attempts: buyAttempts,
  };
  // Three buttons to a row: the eleventh, index 10, stands at x = 120 + 200 = 320 and y = 820 + 3
  // * 76 = 1048.
  for (const [index, [name, show]] of Object.entries(shows).entries()) {
    const place = { name, x: 120 + 200 * (index % 3), y: 820 + 76 * Math.floor(index / 3), width: 180, height: 56 };
    btnAddClick(page.add(new TextButton(name, 'blue', place)), show);
  }
}

/**
 * The keys name the pages, and each function fills the empty page that it is handed.
 */
export const pages: GalleryPages = { rewards, blocks, rankings, pagedList, heroes, activityPanel, popups };
