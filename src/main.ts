import { Application } from 'pixi.js';

const app = new Application();
app.init({ width: 640, height: 1136, background: '#232628' }).then(() => document.body.append(app.canvas));
