/*
 * Tries out features of PixiJS that the page goes without, and expects each use to throw an error
 * that names what is missing.
 */
import { Container, FillGradient, Mesh, ParticleContainer, Sprite, Text } from 'pixi.js';
import { beforeAll, expect, test } from 'vitest';
import { stage } from '.';

// The table below is built before this runs, so its rows reach for the renderer only inside their
// functions.
beforeAll(() => stage.start());

// A text is measured only when its width is read, so creating one would not be enough.
test.each<[string, () => unknown]>([
  ['masks by the alpha of a picture', () => new Container().setMask({ mask: new Sprite() })],
  ['pictures of the stage', () => stage.renderer.extract.pixels(stage)],
  ['pictures of the stage', () => stage.renderer.generateTexture(stage)],
  ['uniform buffers', () => stage.renderer.ubo],
  ['gradients or patterns', () => new FillGradient()],
  ['meshes', () => Reflect.construct(Mesh, [])],
  ['particles', () => new ParticleContainer()],
  ['texts that wrap by themselves', () => new Text({ text: '1', style: { wordWrap: true } }).width],
  ['texts without their margins', () => new Text({ text: '1', style: { trim: true } }).width],
  ['tags in texts', () => new Text({ text: '<b>1</b>', style: { tagStyles: { b: {} } } }).width],
])('whoever needs %s, which the page is built without, is told so', (missing, use) => {
  // A string given to `toThrow` need only be part of the message.
  expect(use).toThrow(`PixiJS has no ${missing} here`);
});
