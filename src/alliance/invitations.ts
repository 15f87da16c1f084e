/*
 * Registers, when imported, which request two kinds of chat link send: an application to the
 * inviting alliance, or a patrol event that takes its `time` from `parse`.
 */
import { CHAT_EXTRA_VALUE } from '@/core/records';
import { ask } from '@/session/line';
import { chatLinks } from '@/social/chat/links';
import { CMD_GANG_APPLY } from './messages';
import { CMD_GANG_PATROL_EVENT } from './patrol/messages';

chatLinks.set(CHAT_EXTRA_VALUE.VALUE_GANG_INVITE, ({ unionid = 0 }) => ask(CMD_GANG_APPLY, { id: unionid }));
chatLinks.set(CHAT_EXTRA_VALUE.VALUE_GANG_PATROL, ({ pid, parse = 0 }) =>
  ask(CMD_GANG_PATROL_EVENT, { pid, time: parse }),
);
