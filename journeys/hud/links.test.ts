import { expect, test } from 'vitest';
import { DEED } from '@/core/deeds';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { BUTTONS, namesIn } from '@/hud/rules/buttons';
import type { Entry, Errand } from '@/hud/rules/entry';
import { FOLDER_ICONS } from '@/hud/rules/folderIcons';
import { MENU } from '@/hud/rules/menu';
import { TASK_TYPE, tasksOfType, taskText } from '@/hud/tasks/goals';
import { WORKPLACES } from '@/hud/tasks/workplaces';
import * as screens from '@/ui/screens/names';
import type { Player } from '../harness';
import { asDemo } from '../harness/tourist';

/** Whatever promises to lead the player somewhere. */
interface Link {
  name: string;
  to: string;
  args?: readonly number[];
  /** Answers false when the main screen does not show it. */
  follow(game: Player): Promise<unknown>;
}

const SETTLING_MS = 350;
/** So long the advice after a defeat takes to pop in. */
const DEFEAT_MS = 1500;
const TABS = ['btn_hero', 'btn_bag', 'btn_call', 'btn_mix', 'btn_city', 'btn_gang'];
/** Where an errand leads `demo`. */
const ERRANDS: Partial<Record<Errand, string>> = {
  recharge: screens.UI_Name_FirstChong,
  share: screens.UI_Name_Share,
  defence: screens.UI_Name_Bwly_Ready,
  battlefield: screens.UI_Name_LSZC_Ready,
  alliance: screens.UI_Name_GangMain,
};
/** The controls of the main screen that no table holds. */
const FIXED = {
  'TopMenuUI/img_head': screens.UI_Name_Setting,
  'TopMenuUI/img_silver': screens.UI_Name_ActionBg,
  'TopMenuUI/img_charge': screens.UI_Name_FirstChong,
  'TopMenuUI/btn_charge2': screens.UI_Name_FirstChong,
  btn_function: screens.UI_Name_Function,
  btn_chat: screens.UI_Name_Chat,
  img_sweep: screens.UI_Name_Sweep,
  btn_world: screens.UI_Name_WorldMap,
  btn_pve: screens.UI_Name_CityMap,
};
/** They belong to other channels, or stand in a drawer because the grid is full. */
const NOT_SHOWN = [
  ...['btn_zzlb', 'btn_xsqg', 'btn_dcjl', 'btn_lcjl', 'btn_lucky', 'btn_drlc', 'btn_jq', 'btn_hp', 'btn_shortcut'],
  ...['btn_qq51', 'btn_xinyue', 'btn_focus', 'btn_verify', 'btn_qqlive', 'btn_xz', 'icon113', 'icon114'],
];

/** The harness's own tap waits for controls to stand still; with so many of them, the game's time is hurried instead. */
async function press(game: Player, path: string) {
  await game.waitFor(path);
  await game.pass(SETTLING_MS);
  await game.until('the answers', async () => !(await game.isShown('waitingLayer')));
  // Taps go by the places of the last frame.
  await game.frames(1);
  const { x, y, width, height } = await game.waitFor(path);
  await game.page.mouse.click(x + width / 2, y + height / 2);
}

async function pressInRow(game: Player, list: string, row: number, button: string) {
  await game.bringInSight(list, `${row}/${button}`);
  await press(game, `${list}/${row}/${button}`);
}

const pressIfShown = async (game: Player, path: string) => (await game.isShown(path)) === true && press(game, path);

const targetOf = ({ opens }: Pick<Entry, 'opens'>) =>
  typeof opens === 'string' ? { to: ERRANDS[opens] ?? opens } : { to: opens.screen, args: opens.args };

/** Who has never recharged is led to the first offer. */
const screenOf = (name?: string | number) =>
  String(name === screens.UI_Name_ChongZhi ? screens.UI_Name_FirstChong : name);

const withoutNone = (...args: (number | undefined)[]) => args.filter((argument) => argument !== -1) as number[];

/** From a screen that lists links: its rows, in the order of the table. */
function fromList<Row>(
  rows: readonly Row[],
  describe: (row: Row) => Omit<Link, 'follow'>,
  list: string,
  args?: object,
) {
  const [screen = ''] = list.split('/');
  return rows.map((row, index) => ({
    ...describe(row),
    async follow(game: Player) {
      await game.open(screen, ...(args ? [args] : []));
      await pressInRow(game, list, index, 'btn_go');
    },
  }));
}

const mainScreen = (): Link[] => [
  ...Object.entries(FIXED).map(([name, to]) => ({ name, to, follow: (game: Player) => press(game, name) })),
  ...Object.values(MENU).map((entry, tab) => ({
    name: `the tab ${TABS[tab]}`,
    ...targetOf(entry),
    follow: (game: Player) => press(game, `MainMenuUI/${TABS[tab]}`),
  })),
  ...namesIn(BUTTONS).map((name) => ({
    name,
    ...targetOf(BUTTONS[name]),
    follow: (game: Player) => pressIfShown(game, `CenterMenu/${name}`),
  })),
  ...tableRows(res.Json.JSON_Folder).flatMap(({ id, content, isopen }) =>
    content.flatMap((kind, place) => {
      const entry = isopen[place] === 1 && FOLDER_ICONS[kind];
      const follow = async (game: Player) => {
        if (!(await game.isShown(`folder${id}/img_panel`))) await press(game, `folder${id}/btn_open`);
        return pressIfShown(game, `folder${id}/icon${kind}`);
      };
      return entry ? [{ name: `icon${kind}`, ...targetOf(entry), follow }] : [];
    }),
  ),
];

/** One link to each screen and tab: rows of one kind that share them differ in nothing else. */
const distinct = (links: Link[]) => [...new Map(links.map((link) => [`${link.to} ${link.args}`, link])).values()];

function tasks(): Link[] {
  const daily = tasksOfType(TASK_TYPE.daily).filter(({ finish }) => finish !== DEED.dailyTask);
  const linked = tableRows(res.Json.JSON_Task).filter(({ linktype }) => linktype === 1);
  return [
    ...distinct(
      daily.map((task, index) => ({
        name: taskText(task),
        ...targetOf(WORKPLACES[task.finish] ?? { opens: 'share' }),
        async follow(game: Player) {
          await game.open('TaskLayer');
          await pressInRow(game, 'TaskLayer/lst_task/list', index, 'btn_get');
        },
      })),
    ),
    // The main task's bar and the promotion's conditions lead on in the same way as a bounty.
    ...distinct(
      linked.map((task) => ({
        name: taskText(task),
        to: screenOf(task.linkref[0]),
        args: task.linkref.slice(1).filter(Boolean) as number[],
        async follow(game: Player) {
          await game.open('OfferInfoLayer', { id: 1, taskid: task.id, isstart: true, value: 0 });
          await press(game, 'OfferInfoLayer/btn_go');
        },
      })),
    ),
  ];
}

function tips(): Link[] {
  const ways = tableRows(res.Json.JSON_GetJump).flatMap((row) => {
    const names = row.listname.filter((name) => name !== -1);
    const describe = (name: string) => {
      const slot = row.listname.indexOf(name);
      const to = row.linktype[slot] === -1 ? screens.UI_Name_Bwly_Ready : screenOf(row.linktype[slot]);
      return { name: `the way "${name}"`, to, args: withoutNone(row.Layernumb[slot], row.numb[slot]) };
    };
    return fromList(names, describe, 'TipGoLayer/list_way', { type: row.type, id: row.tid, num: 1 });
  });
  return [
    ...distinct(ways),
    ...distinct(
      fromList(
        tableRows(res.Json.JSON_Tip).filter(({ type }) => type === 1),
        ({ name, jump, index1, index2 }) => ({
          name: `the tip "${name}"`,
          to: screenOf(jump),
          args: withoutNone(index1, index2),
        }),
        'GameTipLayer/list_type1',
      ),
    ),
    ...tableRows(res.Json.JSON_promote).map(({ name, uiname }, index) => ({
      name: `the advice "${name}"`,
      to: screenOf(uiname),
      async follow(game: Player) {
        await game.open('FailLayer');
        await game.pass(DEFEAT_MS);
        await press(game, `FailLayer/lst_items/${index}/img_bg`);
      },
    })),
  ];
}

const activityTabs = (kind?: number) =>
  tableRows(res.Json.JSON_ActControl)
    .filter(({ isIn, isopen }) => isIn === kind && isopen === 1)
    .sort((one, other) => other.rank - one.rank);

/** What is lit on the tab that a screen's arguments ask for. */
const TABS_ASKED_FOR: Record<string, (...args: number[]) => string> = {
  [screens.UI_Name_Shop]: (page = 0) =>
    `list_tab/${(tableRows(res.Json.JSON_Shop).find((row) => row.page === page + 1)?.sort ?? 0) - 1}`,
  [screens.UI_Name_Summon]: (tab) => `tab_select/${tab}`,
  [screens.UI_Name_ActionBg]: (kind, type) =>
    `list_select/${activityTabs(kind).findIndex((row) => row.type === type)}/img_select`,
};

async function isOnItsTab(game: Player, screen: string, args: readonly number[] = []) {
  const path = args.length > 0 && TABS_ASKED_FOR[screen]?.(...args);
  if (!path) return true;
  const tab = await game.waitFor(`${screen}/${path}`);
  return tab.selected ?? true;
}

test('every button, task, tip and way to obtain something leads to its screen and tab', () =>
  asDemo(async (game) => {
    const events = ['TYPE_TFLB_OPEN', 'TYPE_BWZQ_OPEN', 'TYPE_BWLY_OPENING', 'TYPE_SMHL {"num":1}'];
    await game.prepare('activity all', 'unlocks none', ...events.map((event) => `red ${event}`));
    const notShown: string[] = [];
    const lost: string[] = [];
    for (const { name, to, args, follow } of [...mainScreen(), ...tasks(), ...tips()]) {
      if ((await follow(game)) === false) notShown.push(name);
      else {
        // A refusal is told in a toast or on a board.
        const screen = await game.waitForScreen(to, 'TipLayer', 'PromptBoardLayer');
        if (screen !== to || !(await isOnItsTab(game, screen, args))) lost.push(name);
      }
      while ((await game.closeDialogs()) > 0 || (await game.isOpen('TipLayer'))) await game.pass(SETTLING_MS);
    }
    // Its dot only wants it to be seen once.
    expect(await game.isShown('btn_world/img_red')).toBe(false);
    expect({ notShown, lost }).toEqual({ notShown: NOT_SHOWN, lost: [] });
  }));
