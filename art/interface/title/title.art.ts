/*
 * Declares the pictures of the login page, the app icons and the pictures for sharing. A `boxed`
 * entry's function gets the width and height of its box, while a `centred` one draws around 0,0.
 * The same cover and logo serve many entries, alone or combined, so a change to either shows in
 * all of them. The drawing stays inside functions, which keeps the list cheap to load.
 */
import { band, points } from '../../base/geometry';
import { caption, word } from '../../base/lettering';
import { halo } from '../../base/light';
import { embossed, inked, paint } from '../../base/materials';
import { rect, roundRect } from '../../base/outlines';
import { COLOR } from '../../base/palette';
import { at, clip, path, rad } from '../../base/svg';
import { STAGE } from '../../scenery/strip';
import { plate } from '../blocks/grounds';
import { sparkle } from '../blocks/ornaments';
import { mirror } from '../blocks/rounds';
import { boxed, centred } from '../declare';
import { scroll } from '../motifs/papers';
import { character, DEEP_RED } from '../motifs/parts';
import { lantern } from '../motifs/pastimes';
import { exchangeArrows } from '../motifs/riches';
import { face } from '../persons';
import { cover } from './cover';
import { flame } from './flames';
import { LOGO, logo } from './logo';

const SCREEN = [STAGE.w, STAGE.h] as const;
const LOGO_BOX = [LOGO.w, LOGO.h] as const;
const FULL = { bleed: 0, density: 1.5 };
/** The login's atlas has one density, so that it needs only one page. */
const IN_LOGIN_ATLAS = { density: 1.5 };

/**
 * At 1.2 the logo's box is 576 by 348, so with its centre at y 195 its upper edge lies at 21.
 */
const coverWithLogo = () => cover() + at(STAGE.w / 2, 195, logo(), 1.2);

/**
 * The icon is composed in 128 units whatever its size, then scaled as a whole: 32 gives a scale of
 * 0.25, which turns the corner radius of 24 into 6. Only the width is taken, so the box has to be
 * square.
 */
function appIcon(size: number): string {
  const ground = path(rect(0, 0, 128, 128), rad(['#F59A48', '#B9261A', '#4E100E'], [0.5, 0.4, 0.75]));
  const picture =
    ground +
    flame(30, 124, 0.9, -12) +
    flame(100, 124, 1, 12) +
    face('zhaoyun', 60, 60, 0.78) +
    word(64, 110, '烽火阵图', 28);
  return at(0, 0, clip(roundRect(0, 0, 128, 128, 24), picture), size / 128);
}

function sharePicture(w: number, h: number): string {
  // The cover fills the width w, and its shift of 296 stage units shrinks with it, so the picture
  // begins at the same height of the scene for any w. The logo keeps its scale of 0.4 instead: at
  // h 400 its centre lies at 60 and its box, 116 high, begins at 2.
  return at(0, -296 * (w / STAGE.w), cover(), w / STAGE.w) + at(w / 2, h * 0.15, logo(), 0.4);
}

/** For inside a chat app, whose own menu lies above the page's upper right corner. */
function menuHint(w: number, h: number): string {
  // The arrow's points are fixed for a box 380 wide, whereas the plate and the captions' centres
  // follow w. Another size needs new points.
  const shaft = band(points('230,112 292,100 334,64 346,34'), [5, 8, 10, 11], 'cut');
  const arrow = inked(shaft, 'gold') + inked('M318 44L352 4 372 52Z', 'gold');
  const lines =
    caption(w / 2, 140, '点击右上角的菜单', 30) + caption(w / 2, 182, '分享给好友', 30, { fill: COLOR.gold });
  return at(0, 104, plate(w, h - 104)) + arrow + lines;
}

/**
 * The motif comes as a function and is called only while drawing, so that declaring a button costs
 * nothing.
 */
function sideButton(name: string, motif: () => string) {
  return centred(
    `login_chunjie/${name}`,
    [64, 64],
    () => mirror(32, embossed(0, 0, 40, motif()), { enamel: 'dark', rim: 0.09 }),
    { ...IN_LOGIN_ATLAS, bleed: 14 },
  );
}

export default [
  boxed('login_chunjie/youxibg', SCREEN, cover, FULL),
  centred('login_chunjie/logo', LOGO_BOX, logo, IN_LOGIN_ATLAS),
  centred(
    'login_chunjie/lg_xuanfuzi',
    [96, 30],
    () => caption(0, 0, '点击选服', 22, { font: 'serif', fill: '#FFD87A' }),
    IN_LOGIN_ATLAS,
  ),
  centred(
    'login_chunjie/lantern',
    [96, 96],
    () => halo(0, 0, 56, '#FFB04A', 0.7) + embossed(0, 0, 90, lantern()),
    IN_LOGIN_ATLAS,
  ),
  centred('login_chunjie/spark', [24, 24], () => sparkle(0, 0, 12), IN_LOGIN_ATLAS),
  centred(
    'login_chunjie/petal',
    [18, 18],
    () => path('M-8 7C-9 -4 0 -9 8 -8L5 -4 9 -2C6 6 -1 9 -8 7Z', paint('peach')),
    IN_LOGIN_ATLAS,
  ),
  sideButton('notice', () => scroll(character('告', 0, 27, DEEP_RED))),
  sideButton('switch', () => exchangeArrows() + character('换', 0, 22)),

  boxed('res/youxibg2', SCREEN, coverWithLogo, { bleed: 0, density: 1.125 }),
  boxed('res/ios/bg', SCREEN, cover, FULL),
  ...['logo', 'logotamo4', 'logo/logo_marbelon', 'ios/logo1', 'ios/logo2'].map((name) =>
    centred(`res/${name}`, LOGO_BOX, logo),
  ),
  boxed('res/icon', [128, 128], appIcon, { bleed: 0 }),
  // For a browser's tab, which every visitor fetches.
  boxed('res/tabicon', [32, 32], appIcon, { bleed: 0 }),
  boxed('res/wx/wxshare', [380, 214], menuHint, { bleed: 4 }),
  boxed('res1/share', [500, 400], sharePicture, { bleed: 0, density: 1 }),
];
