/*
 * Opens windows with one fixed show type and layer, and maps numbered refusals to the toasts that
 * explain them.
 */
import { toast } from '@/ui/feedback';
import { createUIByName, type ScreenArguments, type ScreenName, UI_SHOW_TYPE, UI_ZORDER } from '@/ui/screens';
import { TEXT_ROLE_INFO2, TEXT_ROLE_INFO3, TEXT_ROLE_INFO4, TEXT_ROLE_INFO5 } from './texts';

/** Opens a window above the hub and whatever else is open. */
export const popUp = <Name extends ScreenName>(name: Name, ...args: ScreenArguments<Name>) =>
  createUIByName(name, UI_SHOW_TYPE.TYPE_POPUP, UI_ZORDER.ZORDER_SecondMenuUI, ...args);

export const SUPPORT_REFUSALS = { 2: toast(TEXT_ROLE_INFO2), 5: toast(TEXT_ROLE_INFO5) };
/**
 * Extends the support refusals, so a change to 2 or 5 there applies here too.
 */
export const LINE_UP_REFUSALS = { ...SUPPORT_REFUSALS, 3: toast(TEXT_ROLE_INFO3), 4: toast(TEXT_ROLE_INFO4) };
