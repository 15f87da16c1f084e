/**
 * For `npm run dev`, where every save begins anew: `?open=MailLayer` leads back to that screen. What it is opened with
 * follows its name, as in `?open=RankLayer,2`.
 */
import { pageAddress } from '@/core/pageFlags';
import { clock, stage } from '@/engine';
import { game } from '@/startup/testHooks';
import { layerIsInStage, UI_Name_Game } from '@/ui/screens';
import { enterServer } from './entry';
import { prepareGame } from './preload';
import { loadUserData, saveUserData } from './savedAccount';
import { defaultServer, serverLists } from './servers';

const [, name, args] = pageAddress?.searchParams.get('open')?.match(/^(\w+),?(.*)$/) ?? [];

async function takeShortcut() {
  // The last account logs in by itself. Before the first one, that is the one that has reached everything.
  if (!(await loadUserData()).passWord) await saveUserData({ userName: 'demo', passWord: 'demo' });
  const stopWaiting = serverLists.watch(async (lists) => {
    const server = defaultServer(lists);
    if (!server) return;
    stopWaiting();
    // Without a graphics card, drawing the login meanwhile would take most of the time.
    stage.isCovered = true;
    await prepareGame();
    stage.isCovered = false;
    enterServer(server.sid);
  });
  clock.everyFrame(takeShortcut, () => {
    if (!layerIsInStage(UI_Name_Game)) return;
    clock.clearAll(takeShortcut);
    void game.open(name ?? '', ...JSON.parse(`[${args}]`));
  });
}

if (name) await takeShortcut();
