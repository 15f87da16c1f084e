import type { ChatRecord } from '@/core/records';

/** By a line's `actionvalue`: what its button does. The feature that the line invites to says so. */
export const chatLinks = new Map<ChatRecord['actionvalue'], (line: ChatRecord) => void>();
