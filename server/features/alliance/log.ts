import { CMD_GANG_RECORD, type LogLine } from '@/logs/messages';
import { type InTurn, logPage, logText, serve } from '../../core';
import { type Alliance, ownAlliance } from './alliances';

const LINES_KEPT = 100;

/** The newest first. Each alliance's is a document of its own. */
const linesOf = ({ turn }: InTurn, { id }: Alliance) => turn.draft.slice(`alliance-${id}`, 'log', (): LogLine[] => []);

/**
 * Somebody, what he did, and to what: `chronicle(turn, alliance, name, '击败了', '华雄')`. An alliance of rivals alone has
 * no reader, and keeps no log.
 */
export function chronicle({ turn }: InTurn, alliance: Alliance, name: string, act: string, thing = '') {
  // Opening the members' roles also brings those who are online their news in this very turn.
  const readers = alliance.members.filter((id) => turn.role(id));
  if (readers.length === 0) return;
  const lines = linesOf(turn, alliance);
  lines.unshift({ time: turn.now, text: logText(name, act, thing) });
  lines.splice(LINES_KEPT);
}

serve(CMD_GANG_RECORD, (player, page) => {
  const alliance = ownAlliance(player);
  return alliance ? logPage(linesOf(player, alliance), page) : 'closed';
});
