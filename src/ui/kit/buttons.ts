import { res } from '@/core/res';
import { type Box, Button, type ButtonOptions, isHeard, type Stake, stopTweens, tween } from '@/engine';
import { Btn_hong, Btn_lv } from '../displayConstants';
import { vzSoundManager } from '../sound';

const PRESS_SCALE = 1.2;

const pressable = new WeakSet<Box>();

/**
 * Makes any node a button: it clicks and grows about its anchor under the finger. Binding again replaces the handler,
 * so reused cells need no unbinding.
 */
export function btnAddClick(button: Box, handler: () => void, stake?: Stake) {
  button.onTap(handler, stake);
  if (pressable.has(button)) return;
  pressable.add(button);
  button.cursor = 'pointer';
  const restore = () => {
    if (button.restingScale) button.scale.copyFrom(button.restingScale);
    button.restingScale = undefined;
  };
  button.on('pointerdown', (event) => {
    if (innermostButton(event.target) !== button || !isHeard(button)) return;
    button.restingScale ??= { x: button.scaleX, y: button.scaleY };
    const { x, y } = button.restingScale;
    button.scale.set(x * PRESS_SCALE, y * PRESS_SCALE);
    vzSoundManager.playEffect(res.Sound.sound_btn);
  });
  button.on('pointerup', restore).on('pointerupoutside', restore).on('pointerleave', restore);
}

function innermostButton(node: Box['parent']) {
  while (node && !pressable.has(node as Box)) node = node.parent;
  return node;
}

/** The pulse of something that waits to be claimed. It runs until `stopTweens(node)`. */
export function scaleImg(node: Box, big = 1.1, small = 0.9, ms = 250) {
  stopTweens(node);
  node.scale.set(big);
  const shrink = () => tween(node, { scale: small }, ms, { done: grow });
  const grow = () => tween(node, { scale: big }, ms, { done: shrink });
  shrink();
}

/** Gold is the main action, one to a view; red leads elsewhere; green collects; blue is secondary; grey unavailable. */
const TONES = {
  gold: { skin: 'tongyong/button_gold.png', outlineColor: '#6b3209' },
  red: { skin: Btn_hong, outlineColor: '#560b08' },
  green: { skin: Btn_lv, outlineColor: '#083b2a' },
  blue: { skin: 'tongyong/button_blue.png', outlineColor: '#0b2c50' },
  grey: { skin: 'tongyong/button_grey.png', outlineColor: '#3b3530' },
};

export type Tone = keyof typeof TONES;

/** The game's button with words on it; x and y are its centre. */
export class TextButton extends Button {
  constructor(text: string, tone: Tone, options: ButtonOptions = {}) {
    const { width = 164, height = 64 } = options;
    const size = Math.max(22, Math.round(height * 0.46));
    const look = { font: 'serif', size, color: '#fffaf0', outline: size / 11, ...options.look } as const;
    super(TONES[tone].skin, { ...options, width, height, text, look });
    this.tone = tone;
  }

  set tone(tone: Tone) {
    this.skin = TONES[tone].skin;
    this.lab_text.restyle({ outlineColor: TONES[tone].outlineColor });
  }

  /** For a button that is not always of use, such as a row's: without an action it is grey and takes no taps. */
  offer(text: string, tone: Tone, action?: () => void, stake?: Stake) {
    this.text = text;
    this.tone = action ? tone : 'grey';
    this.scale.set(1);
    if (!action) return void this.onTap(undefined);
    btnAddClick(this, action, stake);
  }
}
