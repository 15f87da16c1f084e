import { host } from '@/channels/host';
import { CHANNEL_BKZ, isChannel } from '@/core/channels';
import { GameConfig } from '@/core/config';
import { Box, DESIGN_HEIGHT, DESIGN_WIDTH, Picture, resolveUrl, stage } from '@/engine';
import { STAGE_DEPTH, UI_ZORDER } from '@/ui/screens';
import { letterboxBands, scaleModeByShape, TILE } from './rules';

const LACQUER = 'res/bg.jpg';
const TURN_HINT_DEPTH = UI_ZORDER.ZORDER_PromptUI + 9_999_999;

/** One phone's shell reports this page height with too low a stage. */
const MISREPORTED = { clientHeight: 2256, trueStageHeight: 1337 };

/** The lacquer of the fill mode: behind the logo and the loading screen, later over the bands beside the game. */
let lacquer: Box | undefined;
let turnHint: { cover: Picture; wxdirection2: Picture } | undefined;

/** What the stage leaves free of the page gets the same lacquer, so that it looks like a frame. */
export function showBackdrop() {
  document.body.style.backgroundImage = `url("${resolveUrl(LACQUER)}")`;
  if (stage.scaleMode !== 'fill') return;
  lacquer = stage.add(new Box({ name: 'letterbox' }));
  lacquer.add(new Picture(LACQUER, { tiled: true, width: Math.max(5 * TILE, stage.width), height: 5 * TILE }));
}

function layLetterbox(tiles: Box) {
  const old = tiles.removeChildren();
  for (const band of letterboxBands(stage)) tiles.add(new Picture(LACQUER, { tiled: true, ...band }));
  for (const band of old) band.destroy();
  tiles.depth = STAGE_DEPTH.letterbox;
}

function createTurnHint() {
  const centre = { x: DESIGN_WIDTH / 2, y: DESIGN_HEIGHT / 2, anchor: 0.5 };
  const page = { width: DESIGN_WIDTH, height: DESIGN_HEIGHT, depth: TURN_HINT_DEPTH, takesInput: true };
  const cover = stage.add(new Picture('res/wx/wxdirection1.jpg', page));
  return { cover, wxdirection2: cover.add(new Picture('res/wx/wxdirection2.png', centre)) };
}

/** WeChat does not let a page lock its orientation, so the player is asked to turn the phone back. */
function updateTurnHint() {
  const { width, height } = stage.physicalSize;
  turnHint ??= createTurnHint();
  turnHint.cover.visible = stage.isSideways;
  // Undoes the stretching of the stage.
  turnHint.wxdirection2.scale.set((1.5 * (DESIGN_WIDTH / width)) / (DESIGN_HEIGHT / height), 1.5);
  stage.setScaleMode(stage.isSideways ? 'exactFit' : 'showAll');
}

/** Runs after every resize, and once when the root scene starts. */
export function MyResize() {
  if (host.launchData().app === 'WX') updateTurnHint();
  if (isChannel(CHANNEL_BKZ)) stage.setScaleMode(scaleModeByShape(stage.clientSize));

  const { width, height, clientSize, physicalSize } = stage;
  const isMisreported = GameConfig.isApp && height === DESIGN_HEIGHT && clientSize.height === MISREPORTED.clientHeight;
  stage.heightForOffset = isMisreported ? MISREPORTED.trueStageHeight : undefined;
  console.log('resize', { width, height, clientSize, physicalSize, offsetX: stage.offsetX, offsetY: stage.offsetY });
  if (isMisreported) console.log(`change height  offsetY = ${stage.offsetY}`);
  if (lacquer) layLetterbox(lacquer);
}
