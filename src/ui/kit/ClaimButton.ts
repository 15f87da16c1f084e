import type { ClaimState } from '@/core/rewards';
import type { ButtonOptions } from '@/engine';
import { TextButton } from './buttons';
import { TEXT_TASK_BTN1, TEXT_TASK_BTN2, TEXT_TASK_BTN3, TEXT_TASK_BTN4 } from './texts';

type Face = ClaimState | 'go';

export type ClaimWords = Partial<Record<Face, string>>;

const WORDS: Record<Face, string> = {
  claimable: TEXT_TASK_BTN1,
  go: TEXT_TASK_BTN2,
  notYet: TEXT_TASK_BTN3,
  claimed: TEXT_TASK_BTN4,
};

/** The button of a goal: it claims, leads to where the goal is reached, or only says how things stand. */
export class ClaimButton extends TextButton {
  private readonly words: Record<Face, string>;

  constructor({ words, ...options }: ButtonOptions & { words?: ClaimWords } = {}) {
    super('', 'grey', { width: 124, height: 46, ...options });
    this.words = { ...WORDS, ...words };
  }

  /** Without `go`, an unfinished goal's button is grey. */
  show(state: ClaimState, claim: () => void, go?: () => void) {
    const face = state === 'notYet' && go ? 'go' : state;
    const action = { claimable: claim, notYet: go, claimed: undefined }[state];
    // Claims are made one after the other, and the row that moves up must not lead away.
    if (face === 'go') this.offer(this.words.go, 'red', action, 'away');
    else this.offer(this.words[face], 'green', action, 'nothing');
  }
}
