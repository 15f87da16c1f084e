import type { Container, FederatedPointerEvent } from 'pixi.js';
import type { Box } from './Box';

/** What the fingers on the glass have pressed, from the stage down. The lifting of one that is missing here is no tap. */
const presses = new Map<number, readonly Container[]>();

/** Of a node that has moved under the fingers: none of them means what it lies on by now. */
export function unpress(node: Box) {
  for (const [finger, pressed] of presses) if (pressed.includes(node)) presses.delete(finger);
}

interface Follower {
  move(event: FederatedPointerEvent): void;
  /** The event is missing when the finger has left the node, or the phone has taken the touch away. */
  end(lift?: FederatedPointerEvent): void;
}

/** Has a node follow the finger that has pressed it, and no other. Returns the way to let go of it earlier. */
export function followFinger(node: Box, { pointerId }: FederatedPointerEvent, { move, end }: Follower) {
  const isIt = (event: FederatedPointerEvent) => event.pointerId === pointerId;
  const follow = (event: FederatedPointerEvent) => isIt(event) && move(event);
  const lift = (event: FederatedPointerEvent) => isIt(event) && finish(event);
  const leave = (event: FederatedPointerEvent) => isIt(event) && finish();
  const stop = () => node.off('globalpointermove', follow).off('pointerup', lift).off('pointerupoutside', leave);
  function finish(event?: FederatedPointerEvent) {
    stop();
    end(event);
  }
  node.on('globalpointermove', follow).on('pointerup', lift).on('pointerupoutside', leave);
  return stop;
}

export function watchFingers(stage: Box) {
  stage.on('pointerdowncapture', (press) => void presses.set(press.pointerId, press.composedPath()));
  stage.on('pointertapcapture', (tap) => presses.delete(tap.pointerId) || tap.stopPropagation());
  stage.on('pointerupoutside', ({ pointerId }) => void presses.delete(pointerId));
  // PixiJS does not hear when a call or a gesture of the system takes a touch away: for it, the finger lifts off the stage.
  addEventListener('pointercancel', ({ pointerId, pointerType, clientX, clientY }) =>
    dispatchEvent(new PointerEvent('pointerup', { pointerId, pointerType, clientX, clientY })),
  );
}
