/*
 * Runs start-up, then in development the shortcut, whose watchers have to stand before the first
 * screen shows.
 */
import { fetchAhead, showFirstScreen } from './login/firstScreen';
import { startUp } from './startup/startUp';

async function start() {
  await startUp(fetchAhead);
  if (import.meta.env.MODE === 'development') await import('./login/shortcut');
  await showFirstScreen();
}

void start();
