import { Label } from './controls/Label';
import { stage } from './stage';

const ABOVE_ALL = 2 ** 30;
const PERIOD_MS = 1000;

/** For test builds: frames a second and the main thread's time for one. */
export function showStatistics() {
  const panel = stage.add(new Label('', { size: 16, color: '#fff000', outline: 2, depth: ABOVE_ALL, x: 4, y: 4 }));
  let since = performance.now();
  let frames = 0;
  let total = 0;
  stage.onFrame((cost) => {
    frames++;
    total += cost;
    const elapsed = performance.now() - since;
    if (elapsed < PERIOD_MS) return;
    panel.text = `${Math.round((frames * 1000) / elapsed)} fps\n${(total / frames).toFixed(1)} ms`;
    since += elapsed;
    frames = total = 0;
  });
}
