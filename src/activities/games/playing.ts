/** What the screens of all games need. */
import { getTimeNow, SECOND, serverDay } from '@/core/clock';
import type { CommandDefinition, ReplyHandlers, RequestOf } from '@/core/net';
import { TIME_OUT_MS } from '@/core/net/askers';
import { ActStatus, type Reward } from '@/core/session';
import { TEXT_ZHXY_SHOP_GET_ERROR_1 } from '@/core/texts';
import { clock } from '@/engine';
import { showError, toast } from '@/ui/feedback';
import { REFUSAL } from '@/ui/kit/refusals';
import { showRewardLayer } from '@/ui/rewards';
import { dialogLayer, type View } from '@/ui/screens';

/** The two answers that every claim and exchange has. */
export const GAINED = { 1: ({ rewards }: { rewards: Reward[] }) => showRewardLayer(rewards), 2: showError };

export const notBegun = toast(TEXT_ZHXY_SHOP_GET_ERROR_1);

/** Closes the game with its frame and its popups, and says why. */
export const leaving = (refusal: () => void) => () => {
  dialogLayer.closeAll();
  refusal();
};

/** Asks for a game's state now and on each new day, and leaves when the activity ends. */
export function followActivity(view: View, type: number, askState: () => void) {
  view.watch(ActStatus, (isOpen, wasOpen) => {
    if (wasOpen[type] && !isOpen[type]) leaving(REFUSAL.closed)();
  });
  let day = serverDay(getTimeNow());
  clock.loop(view, SECOND, () => {
    const today = serverDay(getTimeNow());
    if (today > day) askState();
    day = today;
  });
  askState();
}

/**
 * For requests that cost something. Any reply takes the spinner away, so that alone would let a second tap pay again
 * while the first is still under way.
 */
export class Till {
  private isWaiting = false;

  constructor(private readonly view: View) {}

  ask<C extends CommandDefinition>(command: C, body: RequestOf<C>, handlers: NoInfer<ReplyHandlers<C>>) {
    if (this.isWaiting) return;
    this.isWaiting = true;
    clock.once(this.view, TIME_OUT_MS, this.open);
    const byCode = handlers as Record<number, ((reply: unknown) => void) | undefined>;
    const other = (reply: { code: number }) => {
      this.open();
      byCode[reply.code]?.(reply);
    };
    this.view.ask(command, body, { other } as ReplyHandlers<C>);
  }

  private readonly open = () => {
    this.isWaiting = false;
  };
}
