// The yardstick for start and size: the least that PixiJS's own guide lets a page do.
import { Application } from 'pixi.js';

const app = new Application();
void app.init({ width: 640, height: 1136, preference: 'webgl' }).then(() => {
  document.body.append(app.canvas);
  app.render();
  performance.mark('interactive');
});
