import type { ScenarioRow } from '@/hud/tables';
import { CHANNEL_BKZ, isChannel } from './channels';
import { res } from './res';
import { tableRows } from './tables';

export const storyLines = (kind: number) => tableRows(res.Json.JSON_Scenario).filter(({ type }) => type === kind);

export const portraitOf = (line: ScenarioRow) => (isChannel(CHANNEL_BKZ) ? line.ozkpicture : line.picture);

/** The figures that a story shows. */
export const speakersOf = (kind: number) =>
  storyLines(kind)
    .map(portraitOf)
    .filter((portrait) => portrait !== -1);
