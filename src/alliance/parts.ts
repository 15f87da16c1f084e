/** What the alliance's screens have in common. */

import { TEXT_GANG_NO_RIGHT } from '@/core/texts';
import { type Box, Picture, TextInput } from '@/engine';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { LOOK } from '@/ui/kit/looks';
import type { PageRequest } from '@/ui/kit/pagedList';
import { anyOf } from '@/ui/kit/refusals';
import type { Listing } from './messages';
import { isOfficer } from './state';
import { TEXT_GANG_MG_MSG3, TEXT_GANG_MG_MSG4, TEXT_GANG_MG_MSG5 } from './texts';

export const PAGE_SIZE = 20;

/** The office is looked at when the button is pressed. */
export const forOfficers = (action: () => unknown) => () => (isOfficer() ? action() : showTipLayer(TEXT_GANG_NO_RIGHT));

/** The refusals of a notice or a pledge. */
export const WORDING_REFUSED = {
  failed: showError,
  tooLong: says(TEXT_GANG_MG_MSG3),
  noRight: says(TEXT_GANG_MG_MSG4),
  illegalCharacters: says(TEXT_GANG_MG_MSG5),
};

/** Hands the answer to a page's request on to its list. */
export const takingPage = <Entry>({ arrived, failed }: PageRequest<Entry>) => ({
  done: ({ listing: { array, end, size } }: { listing: Listing<Entry> }) =>
    arrived({ entries: array ?? [], total: size, next: end }),
  other: anyOf({ failed: showError, noRight: showError }, failed),
});

type FieldOptions = ConstructorParameters<typeof TextInput>[0] & { x: number; y: number };

/** A field to type in, with its frame; x and y are its upper left corner. */
export function addField(parent: Box, { x, y, width, height, ...options }: FieldOptions) {
  const side = 18;
  const top = options.wrap ? 16 : 0;
  parent.add(new Picture('tongyong/card_framed.png', { x, y, width, height }));
  const inside = { x: x + side, y: y + top, width: width - 2 * side, height: height - 2 * top };
  return parent.add(new TextInput({ ...LOOK.row, ...options, ...inside }));
}
