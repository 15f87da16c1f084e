/** These requests also come from lines of the chat, so their answers belong to no screen. */
import * as texts from '@/core/texts';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { ask, IN_BACKGROUND, listen } from '@/session/line';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { checkFunctionIsOpen, popUp } from '@/ui/kit/navigation';
import { UI_Name_GangPatrol3 } from '@/ui/screens';
import { enterHall } from './membership';
import { CMD_GANG_APPLY, CMD_GANG_INFO } from './messages';
import { CMD_GANG_PATROL_EVENT } from './patrol/messages';
import { TEXT_GANG_PATROL_LAPSED } from './patrol/texts';
import { TEXT_GANG_SELECT_ERROR_1 } from './texts';
import './state';

// Attached once on import and not tied to a screen, so it works wherever the request was sent
// from.
listen(CMD_GANG_APPLY, {
  // An id of 0 means that the application was only handed in; any other id means he is a member
  // already and goes straight to the hall.
  done: ({ gang }) => (gang.id ? enterHall() : showTipLayer(texts.TEXT_GANG_SELECT_SUC)),
  failed: showError,
  cooling: says(TEXT_GANG_SELECT_ERROR_1),
  levelTooLow: says(texts.TEXT_GANG_SELECT_ERROR_2),
  full: says(texts.TEXT_GANG_SELECT_ERROR_3),
  applied: says(texts.TEXT_GANG_SELECT_ERROR_4),
  // The server knows of a membership that the player was not acting on, so the alliance's data is
  // asked for again, without handlers of its own.
  inAlliance() {
    showTipLayer(texts.TEXT_GANG_SELECT_ERROR_5);
    ask(CMD_GANG_INFO, {}, {}, IN_BACKGROUND);
  },
  locked: () => checkFunctionIsOpen(FUNCTION_OPEN.TYPE_联盟, true),
});

listen(CMD_GANG_PATROL_EVENT, {
  // The count of assist rewards comes beside the event, but the popup's init takes a single event,
  // so the two are merged here.
  done: ({ helpfight, event }) => popUp(UI_Name_GangPatrol3, { ...event, helpfight }),
  failed: showError,
  outdated: says(texts.TEXT_GANG_PATROL_BUY_ERROR_1),
  lapsed: says(TEXT_GANG_PATROL_LAPSED),
});
