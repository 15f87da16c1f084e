/** The larger blocks of the kit, put together as screens put them, with the longest content that they have to hold. */
import { getTimeNow } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { amountOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { caption, type GalleryPages } from '@/gallery/page';
import { generals, HUGE, LONG_NAME, longest, treasures } from '@/gallery/samples';
import { says } from '../feedback';
import { View } from '../screens';
import { AttemptsRow } from './AttemptsRow';
import { Board } from './Board';
import { ChampionCard, OpponentCard } from './ChampionCard';
import { ChangeLines } from './ChangeLines';
import { CheckBox } from './CheckBox';
import { CostRow, RefundRow } from './CostRow';
import { DetailPanel, type Details } from './DetailPanel';
import { ExchangeList, Purse } from './ExchangeList';
import { equipFace, equipLines, type Face, heroFace, heroLines, wornBy } from './faces';
import { LimitCard } from './LimitCard';
import { OwnedCell } from './OwnedCell';
import { Picker, TickPicker } from './Picker';
import { RankingTabs } from './RankingTabs';
import { RankRewardList } from './RankRewardList';
import { PAGE_AREA, TabFrame } from './TabFrame';

const { x, width } = PAGE_AREA;
/**
 * The board is added first and the blocks then go on the page, not into the board, so they lie
 * above it and their coordinates are the page's.
 */
const addBoard = (page: View, title: string) => page.add(new Board({ x: 16, y: 160, width: 608, height: 950, title }));
const action = (text: string, tone?: 'blue' | 'green') => ({ name: text, text, tone, run: says(text) });
/**
 * Takes steps of seven from the end of the list: 0 is the last general, 1 the eighth from the end.
 * Where the list is too short the id is 0.
 */
const general = (index: number) => generals().at(-1 - index * 7)?.id ?? 0;
/**
 * The item with the longest description, in a four-digit amount, to see whether a panel can hold
 * it.
 */
const wordiest = () => ({
  type: ITEM_TYPE.TYPE_ITEM,
  id: longest(tableRows(res.Json.JSON_Item), (row) => row.describe).id,
  num: 9999,
});

/**
 * Fifty rounds of a hero, a piece of equipment and an item make 150 entries, with the three kinds
 * taking turns.
 */
function belongings(): (Details & { face: Face })[] {
  const pieces = tableRows(res.Json.JSON_EquipData);
  return Array.from({ length: 50 }, (_, index) => {
    // The first five rounds are far grown, with `adv` falling from 10 to 6 and `awaken` from 5 to
    // 1; the others are as good as new.
    const grown = index < 5 ? { lv: 150, adv: 10 - index, awaken: 5 - index } : { lv: 1, adv: 0, awaken: 0 };
    // The first two heroes get the places 0 and -99 and the rest -1, for which `heroFace` has
    // different tags.
    const hero = { heroid: general(index), pos: [0, -99][index] ?? -1, ...grown };
    const equiphero = index < 2 ? general(index) : -1;
    const equip = { equipid: pieces.at(-1 - index * 3)?.id ?? 0, equiphero, ...grown };
    const actions = [action('强化'), action('精炼', 'green'), action('突破', 'blue')];
    return [
      { face: heroFace(hero), lines: heroLines(hero), actions: [action('培养')] },
      { face: equipFace(equip), lines: equipLines(equip), note: index < 2 ? wornBy(LONG_NAME) : '', actions },
      { face: { ...(treasures()[index % 4] ?? wordiest()), red: index === 1 }, actions: [action('使用')] },
    ];
  }).flat();
}

function picker(page: View) {
  addBoard(page, 'Picker');
  const all = belongings();
  const grid = page.add(
    new Picker<(typeof all)[0]>({ name: 'grid', x, y: 210, width, height: 410, face: ({ face }) => face }),
  );
  const panel = page.add(new DetailPanel({ x, y: 630 }));
  // Set before the pages are asked for: they arrive at once, and the panel has to hear of the
  // first selection.
  grid.onSelect = (entry) => panel.show(entry?.face, entry);
  // Answers on the spot with the part asked for. The total of 150 tells the grid that there is
  // more to fetch as it is scrolled.
  grid.showPages(({ start, end, arrived }) => arrived({ entries: all.slice(start, end), total: all.length }));
  page.add(new DetailPanel({ x, y: 856 })).show(wordiest(), { actions: [action('批量使用', 'blue'), action('使用')] });
}

function ticks(page: View) {
  addBoard(page, 'TickPicker');
  const all = belongings();
  const grid = page.add(new TickPicker<Face>({ x, y: 210, width, height: 250, columns: 6, face: (face) => face }));
  // The treasures are there twice and without a `key`, so equal entries have to be ticked apart.
  grid.show([...treasures(), ...treasures()]);
  const box = page.add(new CheckBox('一键选择10个灵符升级材料', { x: x + 10, y: 490 }));
  let added = grid.tickMore(3);
  // The box starts out in step with the three ticks above. `onChange` is not set yet, so this
  // cannot tick ten more.
  box.selected = true;
  box.onChange = (isOn) => {
    // Only what the box has added goes; ticks made by hand in the meantime stay.
    if (isOn) added = grid.tickMore(10);
    else grid.untick(added);
  };
  // Left empty, to show the notice of a grid that has nothing in it.
  page.add(new Picker({ x, y: 526, width, height: 110, face: wordiest })).show([]);
  caption(page, 'OwnedCell: named, vacant, locked', 650, x + 10);
  const cell = (index: number) => page.add(new OwnedCell({ x: 62 + index * 108, y: 684, caption: 'tagged' }));
  // Entries 0 and 1 are the first round's hero and equipment, 7 a piece of the third round that
  // nobody wears. `7 % 5` puts it at place 2, next to the two vacant cells.
  for (const index of [0, 1, 7]) cell(index % 5).show(all[index]?.face);
  cell(3).showVacant();
  cell(4).showVacant(true, '58级解锁');
  page.add(new DetailPanel({ x, y: 840 })).show(all[0]?.face, all[0]);
}

function growth(page: View) {
  // Returns a function, since a tab builds its page when it is chosen. `falls` turns the changes
  // into losses and puts a refund where the notice of the highest level would stand.
  const step = (falls: boolean) => () => {
    const view = new View();
    const heads = ['当前属性', '升级加成'] as const;
    // One line each for a plain gain, a very large number, a value that stays the same, and one
    // with no `after` at all.
    view.add(new ChangeLines({ x, y: PAGE_AREA.y, lines: 4, heads, falls })).show([
      { name: '等级', now: 149, after: 150 },
      { name: '生命', now: HUGE, after: HUGE + 1e9 },
      { name: '初始怒气', now: '12.5%', after: '12.5%' },
      { name: '进阶', now: '卓越+10' },
    ]);
    view.add(new ChangeLines({ x, y: 416, lines: 2, falls: true })).show([{ name: '攻击', now: 38420, after: 35100 }]);
    const [silver, item, hero] = treasures();
    // The costs need three treasures, and the row is left out if there are fewer. The silver falls
    // 10,000 short of its 20,000,000.
    if (silver && item && hero) {
      view.add(new CostRow({ x, y: 530, title: '觉醒消耗' })).show([
        { ...hero, owned: 3, choose: says('choose') },
        { ...item, owned: 99_998 },
        { ...silver, num: 20_000_000, owned: 19_990_000 },
      ]);
    }
    if (falls) view.add(new RefundRow({ x, y: 684 })).show(treasures());
    else view.add(new LimitCard('恭喜主公,该武将已进阶至顶级!', { y: 684, height: 236, visible: true }));
    return view;
  };
  const frame = page.add(new TabFrame({ title: 'TabFrame', help: true }));
  frame.imgbg.visible = false;
  frame.host([
    { label: '升级', page: step(false) },
    { label: '退化', page: step(true), red: () => true },
    { label: '觉醒', page: step(false), unlock: FUNCTION_OPEN.TYPE_觉醒 },
  ]);
}

function exchange(page: View) {
  addBoard(page, 'Exchange');
  const all = treasures();
  const diamonds = amountOf(ITEM_TYPE.TYPE_DIAMOND, 2_399_970);
  page.add(new Purse({ x: x + 20, y: 230 })).show(diamonds);
  // Of 20 exchanges the first offer has used none, the second 10 and the third all. `slice(index %
  // 2)` leaves offers at odd places with the item as their only cost, while the others cost
  // diamonds too.
  page.add(new ExchangeList({ x, y: 260, width, height: 456 })).show(
    [wordiest(), ...all.slice(1)].map((goods, index) => ({
      goods,
      costs: [diamonds, { ...wordiest(), num: 70 }].slice(index % 2),
      limit: 20,
      used: 10 * index,
      limitText: index === 1 ? '可兑换次数:10/20' : undefined,
    })),
    says('exchange'),
  );
  // The first band is a single rank and has no `last`; the third has its ranks as text. Each band
  // starts one treasure later, so the rewards get fewer.
  const bands = [[1], [4, 10], ['5001', '9999']].map(([first = 0, last], index) => ({
    first,
    last,
    rewards: all.slice(index, 5),
  }));
  // The 7 falls into the second band, 4 to 10.
  page.add(new RankRewardList({ x, y: 726, width, height: 354 })).show(bands, 7);
}

function contest(page: View) {
  addBoard(page, 'Contest');
  page.add(new ChampionCard({ x, y: 210 }));
  for (const index of [0, 1, 2]) {
    const name = ['常山赵子龙七进', '曹孟德', '江东小霸王'][index] ?? '';
    // Power shrinks by a thousand from card to card, to show it at different lengths. The first
    // card goes without a note and the third without a fight.
    const opponent = { name, hero: general(3 * index), power: HUGE / 1000 ** index, note: index ? '' : '积分:123456' };
    page.add(new OpponentCard({ x: x + index * 190, y: 470 })).show(opponent, index < 2 ? says('fight') : undefined);
  }
  const label = '今天可挑战次数：';
  // The fullest row, with label, buying and a next time, above the same place where a narrow one
  // has only its number.
  const attempts = page.add(new AttemptsRow({ x, y: 856, label, buy: says('buy') }));
  attempts.show({ left: 10, most: 10, nextAt: getTimeNow() + 7_200_000 });
  page.add(new AttemptsRow({ x: 390, y: 856, width: 210 })).show({ left: 0 });
}

function rankingTabs(page: View) {
  addBoard(page, 'word/paihangbangzi.png');
  const entries = generals()
    .slice(0, 30)
    .map(({ id, name }, index) => ({ rank: index + 2, name, head: { type: 1, src: id }, vip: 9, value: '1234.5亿' }));
  const hero = general(0);
  const head = { type: 1, src: hero };
  const champion = {
    name: '常山赵子龙七进',
    hero,
    head,
    vip: 20,
    power: HUGE,
    note: '99区 赵云+10',
    title: '勇武霸主',
  };
  // One tab has a champion and a full list, the other neither, with an own rank of 0. Both answer
  // at once.
  const tabs = new RankingTabs(
    [
      { label: '勇武对决', fetch: (arrived) => arrived({ entries, champion, own: { rank: 3, value: '积分:9999' } }) },
      { label: '神威夺魁', fetch: (arrived) => arrived({ entries: [], own: { rank: 0 } }) },
    ],
    { x, y: 206, width, height: 874, champion: true },
  );
  // A ranking is fetched only when its tab is chosen, so without this the block would stay empty.
  page.add(tabs).tab_rank.select(0);
}

export const pages: GalleryPages = { picker, ticks, growth, exchange, contest, rankingTabs };
