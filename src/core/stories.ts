import { CHANNEL_BKZ, isChannel } from './channels';
import { NONE } from './numbers';
import { res } from './res';
import { tableRows } from './tables';

declare module '@/core/tables' {
  interface Tables {
    scenario: ScenarioRow;
  }
}

/** One line of the dialogue `type`. */
export interface ScenarioRow {
  id: number;
  type: number;
  /** 1 left, 2 right. */
  place: number;
  name: string;
  /** The speaker's animation, and the one used on `CHANNEL_BKZ`. */
  picture: string | -1;
  ozkpicture: string | -1;
  /** Not 0: the screen behind is dimmed. */
  hide: number;
  mainid: number;
  /** Rich text. */
  conversation: string;
}

export const storyLines = (kind: number) => tableRows(res.Json.JSON_Scenario).filter(({ type }) => type === kind);

export const portraitOf = (line: ScenarioRow) => (isChannel(CHANNEL_BKZ) ? line.ozkpicture : line.picture);

/** The figures that a story shows. */
export const speakersOf = (kind: number) =>
  storyLines(kind)
    .map(portraitOf)
    .filter((portrait) => portrait !== NONE);
