/*
 * Runs a duel in linked waves. Before the last wave the leaders speak in turn on the fight's
 * timers; earlier waves only alert them.
 */
import { KRUV_WAVES, Prepare_Time, TALK_HOLDTIME } from '../constants';
import { FIGHT_TYPE, TALK_TYPE } from '../kinds';
import { DuelFight, type DuelHost } from './DuelFight';
import { randomDialogue } from './talk';

/** Three linked waves; before the last one the leaders have words. */
export class KruvFight extends DuelFight {
  protected override readonly faceOffMs = Prepare_Time;

  constructor(host: DuelHost) {
    super(host, FIGHT_TYPE.TYPE_KRUV);
  }

  protected override faceOff() {
    if (this.wave < KRUV_WAVES - 1) return this.alertLeaders();
    const { own, enemy } = this.leaders;
    const lines = randomDialogue();
    lines.forEach(({ text, isLeft }, turn) => {
      this.timers.after(turn * TALK_HOLDTIME, () => (isLeft ? own : enemy)?.showHeroTalk(TALK_TYPE.TYPE_INIT, text));
    });
    // Comes one hold after the last line starts: with two lines, they start at 0 and 1 holds and
    // this follows at 2.
    this.timers.after(lines.length * TALK_HOLDTIME, () => this.host.showHpUI());
  }
}
