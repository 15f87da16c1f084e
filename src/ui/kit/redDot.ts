import { type Box, Picture, type Placement } from '@/engine';

/** Gives a control its red dot, unlit, at its upper right corner unless placed. */
export const addRedDot = (control: Box, place: Placement = {}) =>
  control.add(
    new Picture('tongyong/hongdian.png', {
      name: 'img_red',
      x: control.width - 8,
      y: 8,
      anchor: 0.5,
      depth: 3,
      visible: false,
      ...place,
    }),
  );

/** Lights or puts out the dot of a control; one without a dot stays as it is. */
export function showRedPoint(control: Box, shown: boolean) {
  const dot = control.find('img_hongdian') ?? control.find('img_red');
  if (dot) dot.visible = shown;
}
