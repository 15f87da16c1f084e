// The local server offers this as standIns.js; it runs before the game. `standIns` is there for the browser's console.
import { standInGlobals } from '.';
import { Director } from './director';

declare global {
  interface Window {
    standIns: Director;
  }
}

// A container lays an invisible button of its own over the whole screen.
const waitForTap = () => new Promise((resolve) => addEventListener('pointerup', resolve, { once: true }));

const standIns = new Director(new URL(location.href), waitForTap);
Object.assign(window, standInGlobals(standIns), { standIns });
history.replaceState(null, '', standIns.address);
