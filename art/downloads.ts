import { guideFightScript } from '@/battle/builtInScripts';
import { WarriorIds } from '@/battle/constants';
import { foeTwinOf } from '@/battle/unitRows';
import { isBossStage, stageIdAt } from '@/campaign/stages';
import { heroRow } from '@/core/heroes/tables';
import { range } from '@/core/numbers';
import { FIRST_ATLAS, FIRST_DIALOGS_ATLAS, res } from '@/core/res';
import { stageRow } from '@/core/stages';
import { PICTURE_INDEX_PATH } from '@/engine/pictureIndex';
import { FIRST_FONT_PATHS, FONT_PATHS } from '@/engine/text/look';
import { SCENE } from '@/growth/art';
import { SHOP_ART } from '@/shop/art';
import { hubArt } from '@/trials/hub/art';
import { installTables } from '../data';
import { general, heroAnimation, heroId } from '../data/roster';
import { makeArt } from './index';
import { outputPaths } from './pipeline/make';

// What a player's browser fetches, as paths of outputs. `npm run soak downloads` holds a real browser against it.

export const MEGABYTES_ALLOWED = { login: 0.9, loadingScreen: 8, firstTenMinutes: 24 };

const { PNG_LOGO, PNG_LoadingBg, PNG_Loading, PNG_Loading2, PNG_Win, PNG_Lose, PNG_WJJY } = res.PNG;
const SHOWN = [
  PNG_LOGO,
  PNG_LoadingBg,
  PNG_Loading,
  PNG_Loading2,
  'res/progress_track.png',
  'res/bg.jpg',
  'res/tabicon.png',
];
const PRELOADED = [PNG_Win, PNG_Lose, PNG_WJJY, 'res/ui/putongzhaomutu.png'];

const matching = (pattern: RegExp) => outputPaths().filter((path) => pattern.test(path));

/** What is fetched before the login takes a tap. Code and tables come on top, with less than half a megabyte. */
function loginArt(): string[] {
  return [PICTURE_INDEX_PATH, ...SHOWN, ...FIRST_FONT_PATHS, FIRST_ATLAS, res.Atlas.atlas_login];
}

/** What must exist before the game can start; all else is made when it is first asked for. */
export function loadingScreenArt(): string[] {
  const paths = [
    ...loginArt(),
    ...FONT_PATHS,
    FIRST_DIALOGS_ATLAS,
    ...Object.values(res.Atlas),
    ...PRELOADED,
    ...matching(/^res\/ui\/tile_(fret|weave|clouds)/),
  ];
  return [...new Set(paths)];
}

/** After the prologue and the guide, who wastes no time takes three cities in ten minutes and is fighting for the fourth. */
const EARLY_STAGES = 17;
/** The fourth place opens later. */
const GUIDED_LINE_UP = ['weiyan', 'machao', 'lingtong'];
/** Those of the prologue, the guide and the popups who do not fight. */
const SPEAKERS = ['nan', 'daqiao', 'sunshangxiang', 'diaochan', 'liubei', 'zhangliao'];
/** Music, digits, the lights and pictures of the main screen and its popups, and the world map. */
const EARLY_INTERFACE = [
  /\.mp3$/,
  /(xumu|jiangshan|zhucheng)\.atlas$/,
  /zhenrong\.atlas$|^res\/ui\/(yuemen|tujiantu|tuijiantu|buzhentu|zhuzhantu|bingzhongtu)/,
  /^res\/\w*(shuzi1?|_UI|wordmap_ss)\.png$/,
  /^res\/ui\/bag_/,
  /activities\.atlas$|^res\/ui\/activities\/(online|paid_|card|rare|carnival|fair|competition|levelRush|niche|road)|xingxing\.ani$/,
  /^res\/ui\/(tile_|rays|qizhi|gongdajudian|gongchengbg|chenglou|dijiangbg|worldmap_|UI_zhanhoutu|gaimingzitu|zhucheng_bg|xumu_)/,
  /^res\/ani\/effect\/(?!juexing|shengjie)/,
  /^res\/ani\/effect_ui\/(win|lose|erbei|huodengguang|fire|zhengzhan|baoxiang|shengji|gongxihuode|xiaoshouzhiyin|zaoyutanhao|xumu_shandian|\w+zhuanguang)\./,
  /^res\/maps\/(map_guankayan|wanbg2)/,
  /shejiao|youjiantu|dengluviptu|channels\/(share|sparkle)/,
];

/** The guide's draws of generals and equipment, and its salary. */
const GUIDE_ART = [
  /effect_ui\/(chouwujiang|chouzhuangbei|wujiangguang|qianbidonghua)\.ani$/,
  /huode\.atlas$|^res\/ui\/(dianjiangtai|dusk|jinku|zhaohuan_\w+)\.png$/,
];

const pagesOf = (animation: string, from: number, to: number) => range(from, to).map((page) => `${animation}.${page}`);

/** The figures of some units, their soldiers and their skills. A fight leaves out the large first page. */
function armyArt(ids: readonly number[], side: 'own' | 'foe'): string[] {
  const rows = ids.filter((id) => id > 0).flatMap((id) => heroRow(id) ?? []);
  const soldiers = rows.flatMap(({ arms }) => (arms > 0 && heroRow(arms)) || []);
  const figures = [...rows, ...soldiers].map(({ animation }) => (side === 'foe' ? foeTwinOf(animation) : animation));
  return [
    ...figures.flatMap((path) => pagesOf(path, 1, 3)),
    ...rows.flatMap(({ skilleffect }) => (skilleffect === -1 ? [] : skilleffect)),
  ];
}

/** All that a new player has fetched after ten minutes, the loading screen included. */
export function firstTenMinutesArt(): string[] {
  installTables();
  const stages = range(1, EARLY_STAGES).flatMap((number) => stageRow(stageIdAt(number)) ?? []);
  const starters = GUIDED_LINE_UP.map((key) => heroId(general(key)));
  const prologue = guideFightScript.unit.map(({ heroid }) => heroid);
  const enemies = stages.flatMap(({ front, after }) => [...front, ...after]);
  const defenders = stages.filter(({ id }) => isBossStage(id)).flatMap(({ main }) => heroRow(main) ?? []);
  const paths = [
    ...loadingScreenArt(),
    ...[...EARLY_INTERFACE, ...GUIDE_ART].flatMap(matching),
    ...SHOP_ART,
    ...Object.values(SCENE),
    ...hubArt(),
    ...[...SPEAKERS, ...GUIDED_LINE_UP].flatMap((key) => pagesOf(heroAnimation(key), 0, 1)),
    ...prologue.flatMap((id) => heroRow(id)?.bust ?? []).filter((bust) => bust !== -1),
    ...armyArt([...starters, ...prologue], 'own'),
    ...armyArt([...enemies, ...WarriorIds], 'foe'),
    ...defenders.map(({ skillicon }) => skillicon),
    ...stages.flatMap(({ map }) => matching(new RegExp(`^res/maps/${map}_`))),
  ];
  return [...new Set(paths)];
}

/**
 * Prints the downloads beside their budgets, and fails when one is too large. The sheets' JSON is counted unpacked,
 * which is more than code and tables take on the wire.
 */
export async function checkBudgets(): Promise<void> {
  const budgets = [
    ['The login', loginArt(), MEGABYTES_ALLOWED.login],
    ['The loading screen', loadingScreenArt(), MEGABYTES_ALLOWED.loadingScreen],
    ['The first ten minutes', firstTenMinutesArt(), MEGABYTES_ALLOWED.firstTenMinutes],
  ] as const;
  for (const [title, paths, allowed] of budgets) {
    const megabytes = [...(await makeArt(paths)).values()].reduce((sum, bytes) => sum + bytes, 0) / 1e6;
    const figures = `${title}: ${paths.length} files, ${megabytes.toFixed(2)} MB of ${allowed}`;
    if (megabytes > allowed) throw new Error(`${figures}. See "Budgets" in docs/art.md.`);
    console.log(figures);
  }
}
