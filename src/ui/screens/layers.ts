import * as names from './names';

export const UI_SHOW_TYPE = {
  /** Centred straight on the stage, without opening effect: above the beginner's guide. */
  TYPE_ADD_CHILD: 0,
  /** Modal, after closing all other dialogs. */
  TYPE_POPUP_TRUE: 1,
  /** Modal, above the open dialogs. */
  TYPE_POPUP: 2,
  /** Not modal, above the open dialogs. */
  TYPE_SHOW: 3,
  /** Not modal, after closing all other dialogs. */
  TYPE_SHOW_TRUE: 4,
  /** Not shown: the caller places it. For scenes and tab pages. */
  TYPE_NONE: 5,
} as const;
export type UI_SHOW_TYPE = (typeof UI_SHOW_TYPE)[keyof typeof UI_SHOW_TYPE];

export const UI_ZORDER = {
  ZORDER_BaseUI: 100,
  ZORDER_SecondMenuUI: 101,
  ZORDER_ChangeMap: 1001,
  ZORDER_MainMenu: 1005,
  ZORDER_TitleUI: 1050,
  ZORDER_PromptUI: 12000,
} as const;

/** The other fixed depths among the stage's children. */
export const STAGE_DEPTH = {
  /** Beneath the bottom menu, which stays usable under modal dialogs. */
  dialogs: 1000,
  raisedDialogs: 12000,
  queue: 1000000,
  marquee: 10000000,
  spinner: 10000000,
  buySpinner: 10000001,
  curtain: 19999999,
  letterbox: 20000000,
  restart: 100000000,
} as const;

/** Behind these dialogs the main scene stays in sight, controls and all. */
export const DoNotHideUI: readonly string[] = [
  names.UI_Name_Tip,
  names.UI_Name_Reward,
  names.UI_Name_Fail,
  names.UI_Name_FailPackage,
  names.UI_Name_newGuide,
  names.UI_Name_LevelUp,
  names.UI_Name_ResUpgrade,
  names.UI_Name_YBWL,
  names.UI_Name_FunctionShow,
  names.UI_Name_Share,
  names.UI_Name_Verify,
  names.UI_Name_DayDiscount,
  names.UI_Name_Mystery,
  names.UI_Name_ActOnline,
  names.UI_Name_FirstChong,
  names.UI_Name_FightWin,
  names.UI_Name_FightStatistics,
  names.UI_Name_PromptBoard,
  names.UI_Name_ShortCut,
  names.UI_Name_GiftGet,
  names.UI_Name_FightWin2,
  names.UI_Name_XSCJ,
  names.UI_Name_LSZC_Ready,
  names.UI_Name_QQLive,
];
