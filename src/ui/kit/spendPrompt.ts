import { escapeRich } from '@/core/format';
import { promptSpan, valueSpan } from '@/core/markup';
import { getDiamondNum } from '@/core/session';
import { showPromptBoard } from '../feedback';
import { showBuyDiamond } from '../rewards';

/** A prompt's wording with its values standing out in red: prompt`是否花费${price}元宝购买${name}？`. */
export function prompt(wording: TemplateStringsArray, ...values: (string | number)[]) {
  return wording
    .map((words, index) => promptSpan(words) + (index < values.length ? valueSpan(escapeRich(values[index])) : ''))
    .join('');
}

/** Asks before diamonds are spent; a player who then turns out to be short is offered more instead. */
export function confirmSpending(question: string, diamonds: number, spend: () => void) {
  showPromptBoard(question, { onOk: () => (getDiamondNum() < diamonds ? showBuyDiamond() : spend()) });
}
