/** These requests also come from lines of the chat, so their answers belong to no screen. */
import * as texts from '@/core/texts';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { listen } from '@/session/line';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { checkFunctionIsOpen, goTo, openOnTop } from '@/ui/kit/navigation';
import { UI_Name_GangMain, UI_Name_GangPatrol3 } from '@/ui/screens';
import { CMD_GANG_APPLY } from './messages';
import { CMD_GANG_PATROL_EVENT } from './patrol/messages';
import './state';

listen(CMD_GANG_APPLY, {
  done({ gang }) {
    if (!gang.id) return showTipLayer(texts.TEXT_GANG_SELECT_SUC);
    goTo(UI_Name_GangMain);
    showTipLayer(texts.TEXT_GANG_SELECT_SUC2 + (gang.name ?? ''));
  },
  failed: showError,
  cooling: says(texts.TEXT_GANG_SELECT_ERROR_1),
  levelTooLow: says(texts.TEXT_GANG_SELECT_ERROR_2),
  full: says(texts.TEXT_GANG_SELECT_ERROR_3),
  applied: says(texts.TEXT_GANG_SELECT_ERROR_4),
  inAlliance: says(texts.TEXT_GANG_SELECT_ERROR_5),
  locked: () => checkFunctionIsOpen(FUNCTION_OPEN.TYPE_联盟, true),
});

listen(CMD_GANG_PATROL_EVENT, {
  done: ({ helpfight, event }) => openOnTop(UI_Name_GangPatrol3, { ...event, helpfight }),
  failed: showError,
  outdated: says(texts.TEXT_GANG_PATROL_BUY_ERROR_1),
});
