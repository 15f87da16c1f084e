/*
 * Draws an alliance's flag with its short name on it. One index selects both the cloth and the
 * outline colour of the letters, so the two tables must stay in step.
 */
import { Label, Picture, type Placement } from '@/engine';
import { GANG_FLAG_SKINS, GANG_FLAG_STORKE_COLOR } from '../displayConstants';
import { LOOK } from './looks';

function setGangFlag(flag: Picture | undefined, words: Label | undefined, index: number, name: string) {
  // An index without an entry gives an empty skin, not an error.
  if (flag) flag.skin = GANG_FLAG_SKINS[index] ?? '';
  if (!words) return;
  words.text = name;
  words.restyle({ outlineColor: GANG_FLAG_STORKE_COLOR[index] });
}

/** An alliance's banner with its short name; x and y are its centre. */
export class AllianceFlag extends Picture {
  readonly lab_flagname = this.add(
    new Label('', { ...LOOK.menu, size: 30, x: 36, y: 37, width: 44, align: 'center', anchor: 0.5 }),
  );

  constructor(place: Placement = {}) {
    // `place` is spread last, so a caller can override size and anchor too.
    super('', { width: 72, height: 84, anchor: 0.5, ...place });
  }

  show({ flag, simplename }: { flag: number; simplename: string }) {
    setGangFlag(this, this.lab_flagname, flag, simplename);
  }
}
