import type { FightScript, UnitRecord } from '@/core/fightScript';
import { heroRow } from '@/core/heroes/tables';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import type { UnitAction } from '@/core/unitActions';
import { bubbleKillSkin, bubbleSkin } from '../constants';
import { figureIdsOf, soldierRowOf } from '../unitRows';
import type { FightArt } from './FightArt';
import { TRACE_SKINS } from './flights';
import { NUMBER_SHEETS } from './lettering';
import { CUT_IN_BANNERS } from './setPieces';
import { BAR_SKINS, fieldPageOf, HIT_FLASH } from './units';

const { ani_zhiliao, ani_zengyi, ani_jianyi, ani_xuanyun, ani_hudun, ani_tanhao } = res.Ani.effect;
const ALWAYS_SHEETS = [ani_zhiliao, ani_zengyi, ani_jianyi, ani_xuanyun, ani_hudun, ani_tanhao];
const ALWAYS_SKINS = [
  Object.values(CUT_IN_BANNERS),
  Object.values(TRACE_SKINS),
  bubbleKillSkin,
  bubbleSkin,
  HIT_FLASH,
  Object.values(BAR_SKINS),
  Object.values(NUMBER_SHEETS),
].flat();

const LATER_ACTIONS: UnitAction[] = ['ani_attack', 'ani_skill', 'ani_dead'];

type Unit = Pick<UnitRecord, 'heroid' | 'pos' | 'soldierid'>;

const castOf = (units: readonly Unit[]) =>
  units.flatMap((record) =>
    figureIdsOf(record)
      .flatMap((id) => heroRow(id) ?? [])
      .map((row) => ({ record, row })),
  );

/** The animations of these units and their soldiers: all that a fight's first frame needs of them. */
export const figuresOf = (units: readonly Unit[]) =>
  castOf(units).flatMap(({ record, row }) =>
    [row, soldierRowOf(record, row)].flatMap((body) => (body ? fieldPageOf(body.animation, record.pos > 0) : [])),
  );

/** Standing comes on the page after the walk. */
const standingPageOf = (walk: string) => walk.replace(/1$/, '2');

/** The same units as they stand once they have walked in. */
export const standingFiguresOf = (units: readonly Unit[]) => figuresOf(units).map(standingPageOf);

/** A giant has no soldiers, and stands on his place from the start. */
export function giantFigure(animation: string) {
  const walk = fieldPageOf(animation, false);
  return [walk, standingPageOf(walk), res.Ani.effect.ani_bossquan];
}

export function fetchFigures(art: FightArt, script: FightScript) {
  for (const path of figuresOf(script.unit)) art.action(path);
}

/** Asks for all that a script will show after its first frame, so that nothing arrives after its moment. */
export function fetchAhead(art: FightArt, script: FightScript) {
  const figures = figuresOf(script.unit);
  for (const action of LATER_ACTIONS) for (const path of figures) art.action(path, action);
  for (const { row } of castOf(script.unit)) {
    if (row.skilleffect !== NONE) art.action(row.skilleffect);
    for (const skin of [row.skillname, row.bullet]) if (skin !== NONE) art.skin(skin);
  }
  for (const path of ALWAYS_SHEETS) art.action(path);
  for (const skin of ALWAYS_SKINS) art.skin(skin);
}
