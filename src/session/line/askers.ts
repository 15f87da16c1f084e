import type { BufferReader } from '@/core/net/buffer';
import type { Received } from '@/core/net/frames';
import { SUCCESS } from '@/core/net/messages';
import { isOrder, type Receiver } from './dispatch';

/** After this long a request counts as lost, and the spinner gives up. */
export const TIME_OUT_MS = 10000;

export interface OpenRequest {
  id: number;
  count: number;
  askedAt: number;
  asker: Receiver;
  blocksUntil: number;
  /** It was given a reply that may have been meant for an earlier request. */
  hasHeard?: boolean;
}

const isOverdue = ({ askedAt }: OpenRequest) => performance.now() - askedAt >= TIME_OUT_MS;
const isDue = (request: OpenRequest) => !request.hasHeard && !isOverdue(request);
const isAwaited = (request: OpenRequest) => isDue(request) && request.asker.handlers !== undefined;

function selectorOf({ asker: { definition } }: OpenRequest) {
  return definition.kind === 'command' ? definition.selector : undefined;
}

function readHead(body: BufferReader) {
  body.rewind();
  const code = body.readInt();
  return { code, selector: body.left > 0 ? body.readInt() : undefined };
}

/** The player has asked for something to be done, and has not been told whether it was. */
const isUntoldOrder = ({ hasHeard, asker }: OpenRequest) => !hasHeard && isOrder(asker);

/** The requests of one socket that are still unanswered. A server need not repeat counts, and may lose a reply. */
export class Askers {
  private open: OpenRequest[] = [];
  /** Until a reply shows otherwise: a server that numbers its own messages hits a count now and then by chance. */
  private repeatsCounts = true;
  /** When the last of the answered requests was made. */
  private reachedAt = 0;

  get due() {
    return this.open.filter(isDue);
  }

  /** A line may be dead long before it breaks. But where later requests have been answered, the answer was not lost by it. */
  get leavesDoubt() {
    return this.open.some((request) => isUntoldOrder(request) && this.reachedAt - request.askedAt < TIME_OUT_MS);
  }

  /** Their receivers. */
  get waiting() {
    return this.open.map(({ asker }) => asker);
  }

  add(request: OpenRequest) {
    this.open.push(request);
  }

  /** Whom this message answers. */
  take({ header, body }: Received): Receiver | undefined {
    const sameCommand = this.open.filter(({ id }) => id === header.id);
    if (sameCommand.length === 0) return undefined;
    const { code, selector } = readHead(body);
    const samePart = sameCommand.filter((request) => [undefined, selector].includes(selectorOf(request)));
    // A refusal need not say which part it refuses.
    const possible = code === SUCCESS ? samePart : sameCommand;
    if (possible.length === 0) return undefined;

    const counted = possible.find(({ count }) => count === header.count);
    this.repeatsCounts &&= counted !== undefined;
    if (!counted || !this.repeatsCounts) return this.takeByOrder(samePart.length > 0 ? samePart : possible);
    this.answered(counted);
    return counted.asker;
  }

  private takeByOrder(line: OpenRequest[]) {
    const chosen = line.find(isAwaited) ?? line.findLast((request) => request.asker.handlers) ?? line[0];
    if (!chosen) return undefined;
    const passedOver = line.slice(0, line.indexOf(chosen));
    // A screen that has only just closed may be the one that was meant: then the true reply is still to come.
    const doubted = passedOver.filter(isDue);
    // So it may be for an order that was given up.
    const lost = passedOver.filter((request) => !isDue(request) && !isUntoldOrder(request));
    this.answered(doubted[0] ?? chosen, lost);
    chosen.hasHeard = true;
    return chosen.asker;
  }

  private answered(answered: OpenRequest, lost: OpenRequest[] = []) {
    this.reachedAt = Math.max(this.reachedAt, answered.askedAt);
    this.open = this.open.filter((request) => request !== answered && !lost.includes(request));
  }
}
