import { ACTIONLAYER_TYPE } from '@/core/activityKinds';
import type { FUNCTION_OPEN } from '@/core/unlocks';
import type { Enamel, IconFace } from '@/ui/kit/iconFace';
import { type ScreenName, UI_Name_ActionBg } from '@/ui/screens/names';
import type { Condition } from './conditions';

export interface Link {
  screen: ScreenName;
  args?: readonly number[];
  /** What is open stays open beneath it. */
  above?: boolean;
}

/** What takes more than opening one screen. */
export type Errand = 'recharge' | 'share' | 'follow' | 'qqActivity' | 'defence' | 'battlefield' | 'alliance';

/** A button of the main screen, as data. */
export interface Entry extends IconFace {
  word: string;
  /** Always, unless given. */
  shown?: Condition;
  /** Never, unless given. */
  red?: Condition;
  /** Until then it is grey, and a tap tells the level. */
  unlock?: FUNCTION_OPEN;
  /** A tap while this activity is closed only says so. */
  activity?: number;
  opens: Link | Errand;
}

/** Takes the names without ".png"; an icon without a folder lies in "tongyong/". */
export const face = (icon: string, word: string, enamel?: Enamel) => ({
  icon: `${icon.includes('/') ? '' : 'tongyong/'}${icon}.png`,
  word: `word/${word}.png`,
  enamel,
});

export const link = (screen: ScreenName, ...args: number[]): Link => ({ screen, args });

export const activityPage = (type: number) => link(UI_Name_ActionBg, ACTIONLAYER_TYPE.TYPE_ACTION, type);
export const welfarePage = (type: number) => link(UI_Name_ActionBg, ACTIONLAYER_TYPE.TYPE_WELFARE, type);
