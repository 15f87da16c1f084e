/*
 * Fills the gallery's pages for the engine and the UI kit, so that a developer can see and try
 * their parts by hand. A function takes an empty page, places parts at fixed coordinates and
 * writes what it measures into captions. `pages` hands the functions to the gallery's main module,
 * which calls the one whose name is in the address. Timers, subscriptions and the timeline are
 * given the page as their owner, so a new one should be tied to it in the same way.
 */
import { BR, promptSpan, span } from '@/core/markup';
import {
  Box,
  Button,
  clock,
  Digits,
  Ease,
  FrameAnimation,
  Label,
  List,
  Panel,
  Picture,
  RichText,
  type ScaleMode,
  stage,
  TextInput,
  Timeline,
  tween,
} from '@/engine';
import { closeWaitingLayer, showPromptBoard, showTipLayer, showWaitingLayer } from '@/ui/feedback';
import { Bar } from '@/ui/kit/Bar';
import { Board } from '@/ui/kit/Board';
import { btnAddClick, scaleImg, TextButton, type Tone } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Dialog, dialogLayer, type View } from '@/ui/screens';
import { caption, type GalleryPages } from './page';

const TONES: Tone[] = ['gold', 'red', 'green', 'blue', 'grey'];
const SMALL = { width: 112, height: 48 };

/**
 * The text serves as the node's name too, so two actions on one page should not share a text. At a
 * width of 180, callers that step by 204 leave a gap of 24.
 */
function action(page: View, name: string, x: number, y: number, act: () => void) {
  btnAddClick(page.add(new TextButton(name, 'blue', { name, x, y, width: 180, height: 56 })), act);
}

function controls(page: View) {
  caption(page, 'Buttons: tones, too long, narrow, grey look, pulse, two states', 124);
  for (const [i, tone] of TONES.entries()) {
    // A step of 120 leaves 8 between buttons that are 112 wide.
    const button = page.add(new TextButton('领取', tone, { ...SMALL, x: 80 + 120 * i, y: 184 }));
    btnAddClick(button, () => showTipLayer(tone));
  }
  page.add(new TextButton('前往联盟商店兑换', 'red', { x: 106, y: 262 }));
  page.add(new TextButton('扫荡', 'green', { ...SMALL, width: 68, x: 240, y: 262 }));
  // `add` returns the button, so the look can be set in the same statement. Here `grey` is a state
  // laid over a green button, unlike the tone 'grey' in the row above.
  page.add(new TextButton('领', 'green', { ...SMALL, width: 56, x: 308, y: 262 })).grey = true;
  scaleImg(page.add(new TextButton('领取', 'green', { ...SMALL, x: 404, y: 262 })));
  const tabLook = { look: { ...LOOK.menu, color: COLOR.muted }, selectedLook: { color: COLOR.cream } };
  const tabPlace = { x: 545, y: 262, width: 150, text: '页签', selectedSkin: 'tongyong/tab_selected.png' };
  const tab = page.add(new Button('tongyong/tab.png', { ...tabPlace, ...tabLook }));
  // The handler flips the state itself, so each tap changes between the two skins and looks.
  btnAddClick(tab, () => {
    tab.selected = !tab.selected;
  });

  caption(page, 'Nine-slices, and labels aligned in them', 322);
  for (const [i, align] of (['left', 'center', 'right'] as const).entries()) {
    const size = { width: 188, height: 90 };
    const card = page.add(new Picture('tongyong/card.png', { ...size, x: 24 + 202 * i, y: 354 }));
    // Takes the same index as `align`, so the three cards show left with top, center with middle
    // and right with bottom. The label is 24 smaller than its card both ways and starts at 12,
    // which leaves an even margin of 12.
    const valign = (['top', 'middle', 'bottom'] as const)[i];
    card.add(new Label('关羽 Lv.60', { ...LOOK.row, x: 12, y: 12, width: 164, height: 66, align, valign }));
  }

  caption(page, 'Looks', 466);
  page.add(new Picture('tongyong/plate.png', { x: 326, y: 496, width: 290, height: 210 }));
  for (const [i, name] of (['heading', 'row', 'value', 'body', 'note'] as const).entries()) {
    page.add(new Label(`天下大势 ${name}`, { ...LOOK[name], x: 24, y: 506 + 40 * i }));
  }
  for (const [i, name] of (['name', 'menu', 'light', 'scene', 'lightNote'] as const).entries()) {
    // With this anchor `y` is the middle of the line, not its top, so looks of different sizes
    // keep an even distance of 39. The fixed width keeps them inside the plate.
    page.add(new Label(`天下大势 ${name}`, { ...LOOK[name], x: 342, y: 526 + 39 * i, anchor: [0, 0.5], width: 260 }));
  }

  caption(page, 'Digits and progress', 728);
  page.add(new Digits('res/huangshuzi.png', { x: 24, y: 756, value: 48623500 }));
  // A value may be text as well as a number, as long as the picture has the glyphs for it.
  page.add(new Digits('res/hongshuzi.png', { x: 240, y: 756, value: '暴击-3980' }));
  page.add(new Digits('res/num_UI.png', { x: 466, y: 766, width: 150, align: 'right', value: '3286.5万' }));
  for (const [i, done] of [0, 1, 30, 60].entries()) {
    // Out of 60, the four bars stand at nothing, a sliver, half and full. Only the full one is
    // green.
    page.add(new Bar(done < 60 ? 'gold' : 'green', { x: 24 + 151 * i, y: 818, width: 139 })).show(done, 60);
  }

  caption(page, 'Text input', 864);
  for (const [i, name] of ['tit_name', 'tit_password'].entries()) {
    page.add(new Picture('tongyong/well.png', { x: 24 + 302 * i, y: 894, width: 290, height: 52 }));
    const place = { x: 38 + 302 * i, y: 894, width: 262, height: 52 };
    // The second field is the password: `i > 0` hides what is typed there.
    page.add(new TextInput({ ...LOOK.row, ...place, name, prompt: i ? '请输入密码' : '请输入账号', password: i > 0 }));
  }

  caption(page, 'Round clip, additive light, frame animation', 968);
  page.add(new Picture('tongyong/cell_5.png', { x: 30, y: 1010 })).clip('circle');
  page.add(new Picture('tongyong/plate.png', { x: 150, y: 1004, width: 150, height: 96 }));
  // Centred on the plate before it (150 + 150 / 2 = 225 and 1004 + 96 / 2 = 1052), since additive
  // light needs something beneath it to brighten.
  page.add(new Picture('res/ui/rays.png', { x: 225, y: 1052, width: 130, anchor: 0.5, additive: true }));
  page.add(new FrameAnimation('res/ani/hero/guanyu.ani', { x: 420, y: 1106, scale: 0.7, play: 'ani_walk' }));
}

/**
 * Switches the stage between its scale modes and prints the measures that result, read afresh from
 * `stage` at each report.
 */
function scaleModes(page: View) {
  const state = page.add(new Label('', { ...LOOK.heading, name: 'lab_state', x: 24, y: 260, leading: 16 }));
  const report = () => {
    const { scaleMode, width, height, offsetX, offsetY, clientSize } = stage;
    const lines = [scaleMode, `stage ${width} x ${height}`, `offsets ${offsetX}, ${offsetY}`];
    state.text = [...lines, `page ${clientSize.width} x ${clientSize.height}`].join('\n');
  };
  for (const [i, mode] of (['fill', 'showAll', 'exactFit'] satisfies ScaleMode[]).entries()) {
    action(page, mode, 116 + 204 * i, 180, () => stage.setScaleMode(mode));
  }
  // The page owns the subscription, so that `report` does not go on writing to a label whose page
  // is gone. The call below fills in the first text without waiting for a resize.
  page.own(stage.onResize(report));
  report();
}

function richText(page: View) {
  const red = { color: '#c2281d', size: 28, bold: true };
  // Covers alignment by paragraph, sizes and colours mixed within a line, wrapping around numbers
  // and Latin words, and markup that has to come out as plain text.
  const sample = [
    span('居中的标题', { ...red, align: 'center' }) + BR,
    `一行之中可以有${span('大字', red)}与${span('小字', { color: '#2e9a62', size: 17 })}，换行时数字48623500和单词 VIP 不会断开，标点也不会落在行首。${BR}`,
    span('靠右', { color: '#2f79b5', size: 22, align: 'right' }) + BR,
    '<b>unknown tags</b> and &lt;escaped&gt; ones are text',
  ];
  const short = page.add(new RichText(sample.join(''), { ...LOOK.body, size: 22, x: 24, y: 130, width: 592 }));
  // The caption's place depends on the laid out height, so the text has to be added first. It
  // starts at 130, and 140 plus its height puts the caption 10 below its end.
  caption(page, `Height ${short.textHeight}. Below: 2,600 characters in a panel`, 140 + short.textHeight);
  const verse =
    '滚滚长江东逝水，浪花淘尽英雄。是非成败转头空，青山依旧在，几度夕阳红。白发渔樵江渚上，惯看秋月春风。一壶浊酒喜相逢，都付笑谈中。';
  // Forty numbered paragraphs; the double break leaves an empty line between them.
  const long = Array.from({ length: 40 }, (_, i) => span(`${i + 1}. `, { ...red, size: 22 }) + verse).join(BR + BR);
  page.add(new Picture('tongyong/well.png', { x: 24, y: 350, width: 592, height: 760 }));
  const panel = page.add(new Panel({ name: 'panel_text', x: 44, y: 362, width: 552, height: 736 }));
  // As wide as the panel itself, so the text can outgrow it only downwards.
  panel.put(new RichText(long, { ...LOOK.body, size: 22, y: 4, width: 552 }));
}

/**
 * A cell of the list page. The field initialisers run after `super`, so the box has its size
 * before its children are added. The card comes first because the others lie on it.
 */
class Row extends Box {
  readonly card = this.add(new Picture('tongyong/card.png', { width: 560, height: 89 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.row, x: 20, y: 16 }));
  readonly bar = this.add(new Bar('gold', { x: 20, y: 52, width: 240 }));
  readonly btn_get = this.add(new TextButton('领取', 'green', { ...SMALL, x: 484, y: 43 }));

  constructor() {
    super({ width: 560, height: 89 });
  }
}

function list(page: View) {
  const note = caption(page, '', 124);
  let made = 0;
  // The list calls this whenever it needs another cell, and the caption counts those calls. A
  // number far below 1,000 shows that cells are used again for other rows.
  const makeRow = () => {
    note.text = `1,000 rows from ${++made} cells`;
    return new Row();
  };
  page.add(new Picture('tongyong/well.png', { x: 24, y: 156, width: 592, height: 954 }));
  const rows = page.add(
    new List(makeRow, { name: 'lst_rows', x: 30, y: 160, width: 580, height: 946, gapY: 6, padding: 10 }),
  );
  rows.onEnd = () => showTipLayer('到底了');
  // The entries are all undefined; only the index matters. A cell may have shown another row
  // before, so whatever differs between rows has to be set here. The bar runs from 0 to 20 and
  // starts over: row 21 is full, row 22 empty.
  rows.fill(Array.from({ length: 1000 }), (row, _, index) => {
    row.lab_name.text = `通关第${index + 1}关`;
    row.bar.show(index % 21, 20);
    btnAddClick(row.btn_get, () => showTipLayer(`第${index + 1}行`));
  });
}

/**
 * Each level lies 40 further right and 150 lower than the one before. The boards are 300 high, so
 * half of the lower one stays in view. Level 2 ends at 120 + 460 = 580, still within the page.
 */
function stack(level: number, modal: boolean) {
  const dialog = new Dialog({ name: `dialog${level}` });
  const place = { x: 40 + 40 * level, y: 360 + 150 * level, width: 460, height: 300 };
  dialog.add(new Board({ ...place, name: 'board', title: modal ? '模态' : '非模态', help: level === 0 }));
  dialogLayer.show(dialog, { modal });
}

function dialogs(page: View) {
  const count = caption(page, '', 280);
  // Counted anew in every frame, because dialogs open and close without telling this page.
  clock.everyFrame(page, () => {
    count.text = `Children of the dialog layer, the mask included: ${dialogLayer.children.length}`;
  });
  // The index serves as the level: two modal dialogs, then one that is not modal on top of them.
  action(page, 'stack', 116, 160, () => [true, true, false].forEach((modal, level) => void stack(level, modal)));
  action(page, 'prompt', 320, 160, () => showPromptBoard(promptSpan('元宝不足，是否购买')));
  action(page, 'toast', 524, 160, () => showTipLayer('武将背包已满，请到邮件查收'));
  action(page, 'spinner', 116, 232, () => {
    showWaitingLayer(true);
    // Nothing else on this page ends the spinner, so a timer takes it away after three seconds.
    clock.once(page, 3000, closeWaitingLayer);
  });
}

function motion(page: View) {
  const counts = caption(page, '', 124);
  const begin = clock.now;
  let ticks = 0;
  // Shorter than a frame at 60 Hz. After 5,000 ms a count near 500 means that missed ticks are
  // made up for, while one near 300 means one tick a frame.
  clock.loop(page, 10, () => ticks++);
  clock.loop(page, 500, () => {
    counts.text = `${Math.round(clock.now - begin)} ms have passed; a 10 ms timer has run ${ticks} times`;
  });
  for (const [i, [name, ease]] of Object.entries(Ease).entries()) {
    caption(page, name, 176 + 48 * i);
    const star = page.add(new Picture('tongyong/star.png', { y: 186 + 48 * i, anchor: 0.5 }));
    // Puts the star back at the start and sends it off again when it arrives, so a round takes 500
    // ms of rest and 1,000 ms of motion. All stars share these times, which makes the easings
    // comparable.
    const run = () => {
      star.x = 180;
      tween(star, { x: 560 }, 1000, { ease, delay: 500, done: run });
    };
    run();
  }
  caption(page, 'A looping timeline at 24 frames a second', 640);
  const rays = page.add(new Picture('res/ui/rays.png', { x: 320, y: 880, width: 420, anchor: 0.5 }));
  const mirror = page.add(new Picture('tongyong/mirror_large.png', { x: 320, y: 880, anchor: 0.5 }));
  // 48 frames at 24 a second make a loop of two seconds. Alpha and scale end on the values they
  // began with, so they pass into the next round without a jump; the angle starts over from 0. A
  // key holds a bare value or a pair of value and easing.
  new Timeline(page, 24)
    .track(rays, { angle: { 0: 0, 48: 40 }, alpha: { 0: 0.4, 24: 1, 48: 0.4 } })
    .track(mirror, { scale: { 0: 0.8, 12: [1, Ease.backOut], 36: 1, 48: [0.8, Ease.backIn] } })
    .play({ loop: true });
}

/**
 * The property names are the page names in the address, and their order here is the order of the
 * pages.
 */
export const pages: GalleryPages = { controls, scaleModes, richText, list, dialogs, motion };
