import { CHANNEL_iOS_QB, CHANNEL_VZ, isChannel } from '@/core/channels';
import { GameConfig } from '@/core/config';
import { formatRich } from '@/core/format';
import { random } from '@/core/numbers';
import { pageFlags } from '@/core/pageFlags';
import { res } from '@/core/res';
import { Box, clearRes, clock, download, FIRST_FONT_PATHS, Label, Picture, ProgressBar, plate, stage } from '@/engine';
import { changeBasePath, uncoverStage } from '@/startup';
import { showStagePrompt } from '@/ui/feedback';
import { COLOR } from '@/ui/kit/looks';
import { STAGE_DEPTH } from '@/ui/screens';
import { vzSoundManager } from '@/ui/sound';
import { preload, prepareGame } from './preload';
import { TEXT_LOADING_FAILED, TEXT_LOADING_RETRY, TEXT_LOADING_TEXT, TEXT_VERSION_OUTDATED } from './texts';
import { newerVersion } from './versionCheck';

const BAR = { width: 500, height: 18 };
const TRACK = 'res/progress_track.png';
const BACKGROUND = isChannel(CHANNEL_iOS_QB) ? 'res/ios/bg.png' : res.PNG.PNG_LoadingBg;
const BUSY_STEP_MS = 10;

const [FONT = ''] = FIRST_FONT_PATHS;
export const LOADING_PICTURES = [BACKGROUND, TRACK, res.PNG.PNG_Loading, res.PNG.PNG_Loading2];
/** To be loaded before it is built, or it would begin black, and with the system's letters. */
export const LOADING_LOOKS = [FONT, ...LOADING_PICTURES];

const NOTCH = 8;
const GILT = '#e0a848';
const LACQUER = '#8c1c1c';

/** Colours by their distance from the control's edge, for its picture: rectangles with notched corners. */
function underlay(control: Box, width: number, height: number, rims: Record<number, string>) {
  const lay = (color: string, x: number, y: number) =>
    plate(color, { x, y, width: width - 2 * x, height: height - 2 * y });
  const plates = Object.entries(rims).flatMap(([rim, color]) => [
    lay(color, Number(rim), Number(rim) + NOTCH),
    lay(color, Number(rim) + NOTCH, Number(rim)),
  ]);
  const under = new Box();
  under.addChild(...plates);
  return control.addChildAt(under, 0);
}

function tell(name: string, html: string, okText?: string) {
  return new Promise<void>((onOk) => {
    const { board, btn_ok } = showStagePrompt(name, STAGE_DEPTH.restart, html, { buttons: 1, okText, onOk });
    // Their pictures may be among what has failed to load.
    const plaque = underlay(board, 188, 66, { 0: COLOR.ink, 2: GILT, 5: LACQUER });
    plaque.position.set((board.width - 188) / 2, -31);
    const frame = { 4: COLOR.ink, 6: GILT, 9: LACQUER, 20: GILT, 22: COLOR.cream, 34: '#dcc79c', 36: '#fffaea' };
    underlay(board, board.width, board.height, frame);
    underlay(btn_ok, btn_ok.width, btn_ok.height, { 0: COLOR.ink, 2: COLOR.gold, 5: '#c9861f' });
  });
}

/** Loads what the login needs, behind two bars: the true progress, and one that only shows life. The rest follows. */
export class LoadingLayer extends Box {
  readonly backdrop = this.add(plate('#000000', { width: this.width, height: this.height }));
  readonly spr = this.add(new Picture(BACKGROUND, { width: this.width, height: this.height }));
  /** Its origin is the middle of the lower edge. */
  protected readonly progress = this.add(new Box({ x: this.width / 2, y: this.height }));
  readonly progressBar = this.progress.add(new ProgressBar(TRACK, res.PNG.PNG_Loading, { ...BAR, x: -250, y: -180 }));
  readonly progressBar2 = this.progress.add(new ProgressBar(TRACK, res.PNG.PNG_Loading2, { ...BAR, x: -250, y: -130 }));
  readonly text2 = this.progress.add(
    new Label(TEXT_LOADING_TEXT, { size: 20, bold: true, color: '#ffcc22', outline: 1, y: -220, anchor: [0.5, 0] }),
  );
  readonly text = this.progress.add(
    new Label('', {
      size: 16,
      bold: true,
      color: '#8d6d01',
      outline: 2.5,
      outlineColor: COLOR.cream,
      y: -171,
      anchor: 0.5,
    }),
  );

  constructor({ width, height }: { width: number; height: number } = stage) {
    super({ name: 'LoadingLayer', width, height });
  }

  async play() {
    this.begin();
    // From now on they are kept by being shown.
    for (const path of LOADING_PICTURES) clearRes(path);
    changeBasePath();
    uncoverStage();
    while (!(await preload((share) => this.showProgress(share)))) {
      this.showProgress(0);
      // The prompt's own dimming is a picture too.
      this.tint = '#555555';
      await tell('loadingFailed', TEXT_LOADING_FAILED, TEXT_LOADING_RETRY);
      this.tint = '#ffffff';
      // They may have failed too, and come first again.
      await download(LOADING_PICTURES);
    }
    clock.clearAll(this);
    this.progress.visible = false;
    vzSoundManager.init();
    // Should it fail now, the start button tries again.
    void prepareGame();
    if (!pageFlags.donotMatch && !isChannel(CHANNEL_VZ)) await this.checkVersion();
  }

  protected begin() {
    stage.centre(this);
    this.progress.visible = !pageFlags.aaaaaaa && !pageFlags.hideDuihuanma;
    clock.loop(this, BUSY_STEP_MS, this.keepBusy);
  }

  private keepBusy() {
    const value = this.progressBar2.value + random(5, 20) / 100;
    this.progressBar2.value = value >= 1 ? 0 : value;
  }

  protected showProgress(share: number) {
    this.progressBar.value = share;
    this.text.text = `${Math.ceil(100 * share)}%`;
  }

  private async checkVersion() {
    const newest = await newerVersion();
    if (newest) await tell('outdated', formatRich(TEXT_VERSION_OUTDATED, newest, GameConfig.gameVersion));
  }
}
