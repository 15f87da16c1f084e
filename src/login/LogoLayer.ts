/*
 * Chooses one picture and one background colour for the channel and shows them at the start. The
 * promise of play resolves after the set time, or at once if the picture does not load, so whoever
 * waits for it is not held up.
 */
import { CHANNEL_MARBELON, CHANNEL_TAMO4, isChannel } from '@/core/channels';
import { res } from '@/core/res';
import { Box, clearRes, clock, loadOne, Picture, plate, stage } from '@/engine';
import { uncoverStage } from '@/startup';

const SHOWN_MS = 1000;
const COVERS_ANY_STAGE = { width: 10000, height: 10000 };

export const LOGO = isChannel(CHANNEL_MARBELON)
  ? { color: '#ffd648', path: res.PNG.PNG_LOGO_MARBELON }
  : { color: '#ffffff', path: isChannel(CHANNEL_TAMO4) ? res.PNG.PNG_LOGO_TAMO4 : res.PNG.PNG_LOGO };

/** The channel's logo. It plays for a second, and stays until it is taken away. */
export class LogoLayer extends Box {
  async play() {
    const { color, path } = LOGO;
    this.name = 'LogoLayer';
    this.add(plate(color, COVERS_ANY_STAGE));
    // The stage is uncovered only with the logo in place; otherwise that is left to LoadingLayer.
    if (await loadOne(path)) {
      this.add(new Picture(path, { name: 'logo', x: stage.width / 2, y: stage.height / 2 - 50, anchor: 0.5 }));
      uncoverStage();
      await new Promise<void>((resolve) => clock.once(this, SHOWN_MS, () => resolve()));
    } else {
      console.log('load log error');
    }
  }

  override destroy() {
    super.destroy();
    // Comes last, when the layer no longer shows the picture.
    clearRes(LOGO.path);
  }
}
