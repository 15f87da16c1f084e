/** The weekly contest of the 64 strongest. */
import * as messages from '@/championships/messages';
import { ALL_SERVER, ALL_SERVER_PHASES, GROUPS, seatsOf } from '@/championships/rules';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { type Player, schedule, serve } from '../../core';
import { candidates, seated } from './entrants';
import { knockout } from './knockout';

const feature = FUNCTION_OPEN.TYPE_全服争霸;

const event = schedule('allServer', { everyDays: 'week', phases: ALL_SERVER_PHASES });

const { ifOpen, onPhase, mainInfo, matches, cheer, replay, roll } = knockout({
  title: '最强争霸',
  contest: ALL_SERVER,
  feature,
  event,
  // The order decides who meets whom, since the bracket pairs neighbours in this list: seats 0 and
  // 1, then 2 and 3. Its dice are seeded by the world, the number of stages and the round, so
  // drawing again from the same entrants gives the same order.
  draw: (at, dice) =>
    dice.shuffled(seated(at, candidates(at, feature, event.startOf(at, 'final32')), seatsOf(ALL_SERVER))),
});

/**
 * Built in one place so that the asked reply and the unasked one carry the same body.
 */
const hubInfo = (player: Player) => ({ info: mainInfo(player) });

serve(messages.CMD_QFZB_MAIN_INFO, ifOpen(hubInfo));
onPhase((player) => player.replyUnasked(messages.CMD_QFZB_MAIN_INFO, hubInfo(player)));
serve(
  messages.CMD_QFZB_TTS_INFO,
  ifOpen((player, { group }) => (group < 0 || group > GROUPS ? 'failed' : matches(player, group))),
);
serve(messages.CMD_QFZB_TTS_BET, ifOpen(cheer));
serve(messages.CMD_QFZB_TTS_LOOK, ifOpen(replay));
serve(messages.CMD_QFZB_LJBZ_INFO, ifOpen(roll));
