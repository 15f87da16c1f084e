/*
 * Pops up the offer log screen for the given kind of log.
 */
import { popUp } from '@/ui/kit/navigation';
import { UI_Name_OfferLog } from '@/ui/screens';
import type { GAME_LOG_TYPE } from './messages';

export const openLog = (kind: GAME_LOG_TYPE) => popUp(UI_Name_OfferLog, kind);
