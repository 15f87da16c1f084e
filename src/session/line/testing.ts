import type { Values } from '@/core/net/fields';
import { decodeRequestFrame, decodeServerMessage, encodeRequestFrame, encodeServerMessage } from '@/core/net/frames';
import {
  type AnswerOf,
  type CommandDefinition,
  type Message,
  type PushDefinition,
  type PushOf,
  type RequestOf,
  readRequest,
  replyFrom,
  writeServerBody,
} from '@/core/net/messages';
import { type OutgoingRequest, parseMsg, sendRequestsThrough } from './dispatch';

/** Plays the server in a test of screens or state. Everything still goes through the real bytes. */
export function fakeServer() {
  const open: OutgoingRequest[] = [];
  sendRequestsThrough((request) => open.push(request));
  const headerOf = (id: number) => ({ id, count: 1, time: 0, key: 0 });

  function valuesOf(request: OutgoingRequest, command: CommandDefinition) {
    if (request.id !== command.id) return undefined;
    return readRequest(decodeRequestFrame(encodeRequestFrame(headerOf(request.id), request.writeBody)).body, command);
  }

  function deliver(message: Message, values: Values, request?: OutgoingRequest) {
    const bytes = encodeServerMessage(headerOf(message.id), (to) => writeServerBody(to, message, values));
    parseMsg(message.id, decodeServerMessage(bytes).body, request?.asker);
  }

  return {
    /** Whether taps wait for an answer. */
    isAwaited: () => open.some(({ spinner }) => spinner),
    /** The unanswered requests of a command, oldest first. */
    requests<C extends CommandDefinition>(command: C) {
      return open.flatMap((request) => valuesOf(request, command) ?? []) as RequestOf<C>[];
    },
    /** Answers the oldest open request of the command, or nobody when there is none. */
    reply<C extends CommandDefinition>(command: C, answer: NoInfer<AnswerOf<C>>) {
      const index = open.findIndex((request) => valuesOf(request, command));
      deliver(command, replyFrom(answer as Values | string), index < 0 ? undefined : open.splice(index, 1)[0]);
    },
    push<P extends PushDefinition>(push: P, body: PushOf<P>) {
      deliver(push, body as Values);
    },
  };
}
