/** The popups that greet a player, one after the other. Each calls `showAutoLayer` from its `onClosed`. */
import { ACTIONLIST_TYPE } from '@/activities/kinds';
import { GetInfoByUIType, GIFT_CLAIMED, SDK_GIFT_TYPE } from '@/channels/gifts';
import { host } from '@/channels/host';
import { CHANNEL_QQ, CHANNEL_WANBA, CHANNEL_XIAOMI_KYY, isChannel } from '@/core/channels';
import { getTimeNow, isToday } from '@/core/clock';
import { getIsActOpen } from '@/core/redPoints';
import { gameData, isNewPlayer } from '@/core/session';
import { state } from '@/core/state';
import { storage } from '@/engine';
import { openGameChongZhi } from './rewards';
import * as screens from './screens';

const SIGN_IN_SHOWN_KEY = 'actqrqd';

function offersDesktopShortcut() {
  if (GetInfoByUIType(SDK_GIFT_TYPE.TYPE_发送桌面) === GIFT_CLAIMED) return false;
  if (!isChannel(CHANNEL_WANBA)) return isChannel(CHANNEL_QQ, CHANNEL_XIAOMI_KYY);
  const { app, platform, channel } = host.launchData();
  const isBarred = (app === 'QQLive' && platform === 2) || channel === 'xinYueClub';
  return !isBarred && host.canIShow('favoritesToDesktop');
}

const offersSignIn = () =>
  getIsActOpen(ACTIONLIST_TYPE.TYPE_七日签到) && !isToday(Number(storage.get(SIGN_IN_SHOWN_KEY) ?? 0));

const STEPS = [
  { name: screens.UI_Name_OFFLINE, isDue: () => Boolean(gameData.offlineReward.get()?.reward?.length) },
  { name: screens.UI_Name_ShortCut, isDue: offersDesktopShortcut },
  { name: screens.UI_Name_FirstChong, isDue: () => !openGameChongZhi(false) },
  { name: screens.UI_Name_DayDiscount, isDue: () => getIsActOpen(ACTIONLIST_TYPE.TYPE_今日特惠) },
  { name: screens.UI_Name_ChongZhiTip, isDue: () => getIsActOpen(ACTIONLIST_TYPE.TYPE_充值三倍) },
  { name: screens.UI_Name_ActQRQD, isDue: offersSignIn },
] as const;

type Step = (typeof STEPS)[number]['name'];

/** Set it to a step to start the chain there. Like all state it is reset when the session ends. */
export const nowNextLayer = state<Step | typeof screens.UI_Name_NULL>(() => screens.UI_Name_NULL);

/** Moves past the next popup that is due and can be shown, and names it. */
export function takeNextAutoLayer(canShow: (name: Step) => boolean): Step | undefined {
  const from = STEPS.findIndex(({ name }) => name === nowNextLayer.get());
  if (from < 0 || isNewPlayer.get()) return undefined;
  const index = STEPS.findIndex(({ name, isDue }, at) => at >= from && canShow(name) && isDue());
  const due = STEPS[index]?.name;
  nowNextLayer.set((due && STEPS[index + 1]?.name) ?? screens.UI_Name_NULL);
  if (due === screens.UI_Name_ActQRQD) storage.set(SIGN_IN_SHOWN_KEY, String(getTimeNow()));
  return due;
}

export function showAutoLayer() {
  // The plain board of a screen without a class would not pass the turn on.
  const name = takeNextAutoLayer(screens.hasScreenClass);
  if (!name) return;
  const { TYPE_POPUP, TYPE_POPUP_TRUE } = screens.UI_SHOW_TYPE;
  const showType = name === screens.UI_Name_ActQRQD ? TYPE_POPUP_TRUE : TYPE_POPUP;
  screens.createUIByName(name, showType, screens.UI_ZORDER.ZORDER_SecondMenuUI);
}
