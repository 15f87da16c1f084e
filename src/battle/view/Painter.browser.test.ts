/*
 * Draws through a real renderer and reads the pixels back, to check that Painter's quads keep
 * their own texture, place and alpha. Each texture is a single pixel whose red value identifies
 * it, so one row of pixels tells which picture landed where.
 */
import { BufferImageSource, Container, Sprite, Texture } from 'pixi.js';
import { expect, test } from 'vitest';
import { stage } from '@/engine';
import { pixelsOf } from '@/ui/testing';
import { FightArt } from './FightArt';
import { Painter } from './Painter';

/**
 * Anchored at its corner, a quad of size 1 at x covers exactly pixel x; the default centre would
 * straddle two.
 */
const CORNER = { x: 0, y: 0 };
const dot = (red: number) =>
  new Texture({ source: new BufferImageSource({ resource: Uint8Array.of(red, 0, 0, 255), width: 1, height: 1 }) });

/** The red and the alpha of each pixel in the first row. */
function firstRow(painter: Painter, width: number) {
  const target = new Container({ children: [painter] });
  const pixels = pixelsOf(target, { width, height: 1 });
  target.destroy({ children: true });
  // A pixel takes four bytes, red first and alpha last.
  return Array.from({ length: width }, (_, x) => [pixels[4 * x], pixels[4 * x + 3]]);
}

test.each([
  ['more textures than the card has units', 70, 200],
  ['more quads than the buffer holds', 3, 1500],
])('every quad shows its own picture with %s', async (_, textureCount, quads) => {
  // The stage must be started first, because Painter's constructor takes stage.renderer.
  await stage.start();
  // With 70 textures the highest red is 3 * 69 = 207, which still fits a byte.
  const dots = Array.from({ length: textureCount }, (_, index) => dot(3 * index));
  const painter: Painter = new Painter(new FightArt(), () => {
    for (let x = 0; x < quads; x++) painter.paint(dots[x % textureCount] as Texture, x, 0, 1, 1, 1, CORNER);
  });
  expect(firstRow(painter, quads)).toEqual(Array.from({ length: quads }, (_, x) => [3 * (x % textureCount), 255]));
});

test('a frame begins with the picture that ended the last one, whatever was drawn between', async () => {
  await stage.start();
  const own = dot(30);
  const row = () => {
    const painter: Painter = new Painter(new FightArt(), () => painter.paint(own, 0, 0, 1, 1, 1, CORNER));
    return firstRow(painter, 1);
  };
  row();
  const others = Array.from({ length: 70 }, () => new Sprite(dot(60)));
  // These 70 other textures are drawn between the two frames, and the second frame must still show
  // red 30.
  pixelsOf(new Container({ children: others }), { width: 1, height: 1 });
  expect(row()).toEqual([[30, 255]]);
});

test('strokes move, grow and fade with the painter', async () => {
  await stage.start();
  const painter: Painter = new Painter(new FightArt(), () => painter.paint(dot(0), 1, 0, 1, 1, 0.5, CORNER));
  painter.updateTransform({ x: 1, scaleX: 2 }).alpha = 0.5;
  // The stroke at x 1 with width 1 lands at 1 + 2 * 1 = 3 and is 2 wide, so it fills pixels 3 and
  // 4. Its alpha is 0.5 * 0.5 * 255 = 63.75, cut to 63.
  expect(firstRow(painter, 6).map(([, alpha]) => alpha)).toEqual([0, 0, 0, 63, 63, 0]);
});
