/** From the player's situation to the buttons that he sees. Nothing here draws or remembers. */
import { CHANNEL_QQ, CHANNEL_WANBA } from '@/core/channels';
import { gameLog } from '@/core/log';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { isOpenAtLevel } from '@/core/unlocks';
import type { FolderRow } from '../tables';
import { nextUnlock } from '../unlocks/order';
import {
  BUTTONS,
  type ButtonName,
  btnShowList,
  COLUMN_BUTTONS,
  EVENT_BUTTONS,
  namesIn,
  PLATFORM_BUTTONS,
} from './buttons';
import { onChannel, red } from './conditions';
import type { Entry } from './entry';
import { FOLDER_ICONS } from './folderIcons';
import { BTN_TYPE, MENU, siegeCalls } from './menu';
import type { Situation } from './situation';

export interface IconState {
  red: boolean;
  locked: boolean;
}

/** x and y are the button's centre. */
export interface PlacedButton extends IconState {
  name: ButtonName;
  x: number;
  y: number;
}

export interface FolderState {
  groupId: number;
  red: boolean;
  icons: (IconState & { kind: number })[];
}

export interface MainScreen {
  grid: PlacedButton[];
  column: PlacedButton[];
  events: PlacedButton[];
  /** The stage rush has a corner of its own. */
  corner: PlacedButton[];
  folders: FolderState[];
  /** The preview of the next unlock. */
  preview: { shown: boolean; red: boolean };
  /** The dots of the bottom menu, by `BTN_TYPE`. */
  menu: boolean[];
  allianceFlashes: boolean;
}

const GRID_LIMIT = 6;
const hasNoGridLimit = onChannel(CHANNEL_QQ, CHANNEL_WANBA);

const gridPlace = (n: number) => ({ x: 185 + 105 * (n % 3), y: 147 + 120 * Math.floor(n / 3) });
/** Four down the edge; all others in a second column. */
const columnPlace = (n: number) => (n < 4 ? { x: 575, y: 285 + 100 * n } : { x: 485, y: 285 + 100 * (n - 4) });
/** Events that meet stand side by side above the armies; below one another only if a long grid has taken that ground. */
const eventsAcross = (n: number) => ({ x: 120 + 85 * n, y: 387 });
const eventsDown = (n: number) => ({ x: 110, y: 387 + 138 * n });
const cornerPlace = () => ({ x: 575, y: 147 });

function gridOrder(): ButtonName[] {
  const activities = tableRows(res.Json.JSON_ActControl)
    .filter(({ externalrank }) => externalrank > 0)
    .sort((a, b) => b.externalrank - a.externalrank)
    .flatMap(({ type }) => {
      if (!btnShowList[type]) gameLog(`no btn type = ${type}`);
      return btnShowList[type] ?? [];
    });
  return [...activities, ...namesIn(PLATFORM_BUTTONS)];
}

export function evaluate(situation: Situation): MainScreen {
  const isShown = (entry?: Entry) => entry?.shown?.(situation) ?? true;
  const stateOf = (entry?: Entry): IconState => ({
    red: entry?.red?.(situation) ?? false,
    locked: entry?.unlock !== undefined && !isOpenAtLevel(entry.unlock, situation.level),
  });

  const flow = (names: ButtonName[], place: (n: number) => { x: number; y: number }) =>
    names.filter((name) => isShown(BUTTONS[name])).map((name, n) => ({ name, ...place(n), ...stateOf(BUTTONS[name]) }));

  function folder({ id, content, isopen }: FolderRow): FolderState {
    const icons = content
      .filter((kind, index) => kind !== 0 && isopen[index] === 1 && isShown(FOLDER_ICONS[kind]))
      .map((kind) => ({ kind, ...stateOf(FOLDER_ICONS[kind]) }));
    return { groupId: id, icons, red: icons.some((icon) => icon.red) };
  }

  const unlockRewardWaits = red(TIP_TYPE.TYPE_FUNCTION)(situation);
  const grid = flow(gridOrder(), gridPlace).slice(0, hasNoGridLimit(situation) ? undefined : GRID_LIMIT);
  return {
    grid,
    column: flow(namesIn(COLUMN_BUTTONS), columnPlace),
    events: flow(namesIn(EVENT_BUTTONS), grid.length > GRID_LIMIT ? eventsDown : eventsAcross),
    corner: flow(['btn_goal'], cornerPlace),
    folders: tableRows(res.Json.JSON_Folder).map(folder),
    preview: { shown: unlockRewardWaits || nextUnlock(situation.level) !== undefined, red: unlockRewardWaits },
    menu: Object.values(BTN_TYPE).map((type) => stateOf(MENU[type]).red),
    allianceFlashes: siegeCalls(situation),
  };
}
