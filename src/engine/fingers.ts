import type { Container, FederatedPointerEvent } from 'pixi.js';

interface Follower {
  move(event: FederatedPointerEvent): void;
  /** The event is missing when the finger has left the node, or the phone has taken the touch away. */
  end(lift?: FederatedPointerEvent): void;
}

/** Has a node follow the finger that has pressed it, and no other. Returns the way to let go of it earlier. */
export function followFinger(node: Container, { pointerId }: FederatedPointerEvent, { move, end }: Follower) {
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
