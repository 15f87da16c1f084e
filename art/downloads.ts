import { guideFightScript } from '@/battle/builtInScripts';
import { ArcherIds, WarriorIds } from '@/battle/constants';
import { foeTwinOf, heroRow } from '@/battle/unitRows';
import { stageIdAt, stageRow } from '@/campaign/stages';
import { res } from '@/core/res';
import { PICTURE_INDEX_PATH } from '@/engine/pictureIndex';
import { installTables } from '../data';
import { general, heroAnimation, heroId } from '../data/roster';
import { range } from '../data/writer';
import { serverSettings } from '../server/settings';
import { outputPaths } from './pipeline/make';

// What a player's browser fetches, as paths of outputs.

const { PNG_LOGO, PNG_LoadingBg, PNG_Loading, PNG_Loading2, PNG_Win, PNG_Lose, PNG_WJJY } = res.PNG;
const SHOWN = [PNG_LOGO, PNG_LoadingBg, PNG_Loading, PNG_Loading2, 'res/progress_track.png', 'res/bg.jpg'];
const PRELOADED = [PNG_Win, PNG_Lose, PNG_WJJY, 'res/ui/putongzhaomutu.png'];

const matching = (pattern: RegExp) => outputPaths().filter((path) => pattern.test(path));

/** What must exist before the game can start; all else is made when it is first asked for. */
export function loadingScreenArt(): string[] {
  return [PICTURE_INDEX_PATH, ...matching(/\.woff2$/), ...Object.values(res.Atlas), ...SHOWN, ...PRELOADED];
}

/** A newcomer who wastes no time takes four cities in ten minutes, and stands before the fifth. */
const EARLY_STAGES = 21;
/** Those of the prologue and the guide who do not fight. */
const SPEAKERS = ['nan', 'daqiao'];
/** Music, digits, the lights and pictures of the main screen and its popups, and the world map. */
const EARLY_INTERFACE = [
  /\.mp3$/,
  /(xumu|jiangshan)\.atlas$/,
  /^res\/\w*(shuzi1?|_UI|wordmap_ss)\.png$/,
  /^res\/ui\/(tile_|rays|qizhi|gongdajudian|gongchengbg|dijiangbg|worldmap_|UI_zhanhoutu|gaimingzitu|xumu_)/,
  /^res\/ani\/effect\/(?!juexing|shengjie)/,
  /^res\/ani\/effect_ui\/(win|fire|baoxiang|shengji|gongxihuode|xiaoshouzhiyin|zaoyutanhao|xumu_shandian|\w+zhuanguang)\./,
];

/** The figures of some units, their soldiers and their skills. */
function armyArt(ids: readonly number[], side: 'own' | 'foe'): string[] {
  const rows = ids.filter((id) => id > 0).flatMap((id) => heroRow(id) ?? []);
  const soldiers = rows.flatMap(({ arms }) => (arms > 0 && heroRow(arms)) || []);
  const figures = [...rows, ...soldiers].map(({ animation }) => (side === 'foe' ? foeTwinOf(animation) : animation));
  return [...figures, ...rows.flatMap(({ skilleffect }) => (skilleffect === -1 ? [] : skilleffect))];
}

/** All that a new player has fetched after ten minutes, the loading screen included. */
export function firstTenMinutesArt(): string[] {
  installTables();
  const stages = range(1, EARLY_STAGES).flatMap((number) => stageRow(stageIdAt(number)) ?? []);
  const starters = serverSettings.startingGenerals.map((key) => heroId(general(key)));
  const prologue = guideFightScript.unit.map(({ heroid }) => heroid);
  const enemies = stages.flatMap(({ front, after }) => [...front, ...after]);
  const paths = [
    ...loadingScreenArt(),
    ...EARLY_INTERFACE.flatMap(matching),
    ...SPEAKERS.map((key) => heroAnimation(key)),
    ...prologue.flatMap((id) => heroRow(id)?.bust ?? []).filter((bust) => bust !== -1),
    ...armyArt([...starters, ...prologue], 'own'),
    ...armyArt([...enemies, ...WarriorIds, ...ArcherIds], 'foe'),
    ...stages.flatMap(({ map }) => matching(new RegExp(`^res/maps/${map}_`))),
  ];
  return [...new Set(paths)];
}
