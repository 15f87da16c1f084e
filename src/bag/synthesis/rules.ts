/** Five of one quality become one of the next. */

import type { Material } from '@/core/bag/entries';
import { QUALITY_MAX } from '@/core/enums';
import { heroRow } from '@/core/heroes/tables';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById, tableRows } from '@/core/tables';
import { pieceRow } from '../tables';

export const MATERIALS_PER_SYNTHESIS = 5;
export const MIXABLE_QUALITIES = range(1, QUALITY_MAX - 1);
export const MIXABLE_PAPERS = range(1, 3);

const { Json } = res;

export const qualityOf = (material: Material) =>
  ('heroid' in material ? heroRow(material.heroid) : pieceRow(material))?.quality;

/** What materials of a quality lead to. `type` is heroes or equipment, as in `MIX_TYPE`. */
export const poolFor = (type: number, quality: number) =>
  tableRows(Json.JSON_ComPosePool).find(
    (row) => Math.max(0, Math.floor(row.id / 100) - 1) === type && row.quality === quality + 1,
  );

export const paperQuality = (id: number) => getJsonDataById(Json.JSON_Item, 'id', id)?.quality ?? 0;

export const paperOf = (quality: number) =>
  tableRows(Json.JSON_PaperExp).find(({ id }) => paperQuality(id) === quality);
