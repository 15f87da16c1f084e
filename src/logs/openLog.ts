import { createUIByName, UI_Name_OfferLog, UI_SHOW_TYPE, UI_ZORDER } from '@/ui/screens';
import type { GAME_LOG_TYPE } from './messages';

export const openLog = (kind: GAME_LOG_TYPE) =>
  createUIByName(UI_Name_OfferLog, UI_SHOW_TYPE.TYPE_SHOW, UI_ZORDER.ZORDER_ThirdMenuUI, kind);
