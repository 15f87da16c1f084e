/*
 * Turns an entry of the fight log into a player's row with a strip at its right for the outcome.
 * The kind of entry picks the strip's skin and its word picture, and the change of place, where
 * there is one, adds a line below. PlayerRow draws the opponent through show, which showEntry
 * calls first.
 */
import { type ArenaLogEntry, LOG_KIND } from '@/core/fightLog';
import { TEXT_SETTING_8 } from '@/core/texts';
import { Label, Picture } from '@/engine';
import { LOOK } from './looks';
import { PlayerRow } from './PlayerRow';
import { TEXT_ARENA_LOG_LAB_3, TEXT_ARENA_LOG_LAB_4, TEXT_ARENA_LOG_LAB_5 } from './texts';

/**
 * Partial, because a kind may have no picture here; the row then shows an empty skin.
 */
const OUTCOMES: Partial<Record<number, string>> = {
  [LOG_KIND.attackWon]: 'word/jingongshengli.png',
  [LOG_KIND.attackLost]: 'word/jingongshibai.png',
  [LOG_KIND.defenceWon]: 'word/fangshoushengli.png',
  [LOG_KIND.defenceLost]: 'word/fangshoushibai.png',
};
const STRIP = { width: 176, height: 80 };
const STRIP_SKIN = { won: 'tongyong/xiaoban11.png', lost: 'tongyong/hongdi.png' };

function changeText(change: number) {
  if (change === 0) return TEXT_ARENA_LOG_LAB_5;
  // The sign is told by the words in front, so -3 is written as the second text followed by 3.
  return (change > 0 ? TEXT_ARENA_LOG_LAB_3 : TEXT_ARENA_LOG_LAB_4) + Math.abs(change);
}

/** One attack or defence: against whom, how it ended, and what it did to the player's place. */
export class FightLogRow extends PlayerRow {
  readonly lab_lv = this.add(new Label('', { ...LOOK.amount, x: 52, y: 82, anchor: 0.5 }));
  readonly img_1 = this.add(new Picture('', { ...STRIP, x: this.width - STRIP.width - 10, y: 11 }));
  readonly img_type = this.img_1.add(new Picture('', { x: STRIP.width / 2, y: 28, height: 40, anchor: 0.5 }));
  readonly lab_change = this.img_1.add(new Label('', { ...LOOK.amount, x: STRIP.width / 2, y: 61, anchor: 0.5 }));

  constructor(width: number) {
    super({ width, height: 102, roomRight: STRIP.width });
  }

  showEntry({ type, name, head, lv, power, change }: Omit<ArenaLogEntry, 'change'> & { change?: number }) {
    const isWon = type === LOG_KIND.attackWon || type === LOG_KIND.defenceWon;
    this.show({ name, head, note: TEXT_SETTING_8 + power });
    this.lab_lv.text = lv;
    this.img_1.skin = isWon ? STRIP_SKIN.won : STRIP_SKIN.lost;
    this.img_type.skin = OUTCOMES[type] ?? '';
    // Without a change the word stands in the middle of the strip, at 40; otherwise it moves up to
    // 28 and leaves room for the line at 61.
    this.img_type.y = change === undefined ? STRIP.height / 2 : 28;
    this.lab_change.visible = change !== undefined;
    if (change === undefined) return;
    this.lab_change.text = changeText(change);
    this.lab_change.color = change > 0 ? '#92f9a7' : '#ffffff';
  }
}
