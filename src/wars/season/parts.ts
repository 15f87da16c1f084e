/** What the season's screen and its list of opponents show alike. */
import { TEXT_CHAT_SERVER, TEXT_QXZL_BTN_LAB } from '@/core/texts';
import type { TextButton } from '@/ui/kit/buttons';
import type { SeasonAlliance, SeasonOpponent, SeasonRecord } from './messages';

/** Of the three strongest opponents. */
export const BADGES = ['tongyong/tongshuai.png', 'tongyong/mengjiang.png', 'tongyong/jingrui.png'];

export const SIDE_COLOR = { own: '#9fd8ff', foe: '#ff9c88' };

export const withServer = (sid: number, name: string) => `${sid}${TEXT_CHAT_SERVER} ${name}`;

export const flagOf = ({ flag, sname }: SeasonAlliance) => ({ flag, simplename: sname });

/** A server may also send an empty record for the opponent of a round without one. */
export const foeOf = (record: SeasonRecord | undefined) => (record?.vsunion?.name ? record.vsunion : undefined);

export const challengesLeft = ({ player }: SeasonRecord) => `${player.rtimes}/${player.ttimes}`;

export const wasChallenged = ({ player }: SeasonRecord, { pcode }: SeasonOpponent) =>
  (player.history ?? []).some((code) => String(code) === String(pcode));

export function offerChallenge(button: TextButton, isDone: boolean, fight: () => void) {
  button.offer(TEXT_QXZL_BTN_LAB[isDone ? 1 : 0], 'red', isDone ? undefined : fight, 'once');
}
