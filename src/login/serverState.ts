import type { Label } from '@/engine';
import type { ServerRecord } from './messages';
import { SERVER_STATE_COLOR } from './servers';
import { TEXT_LOGIN_SERVER_STATE } from './texts';

/** Writes a server's state in its colour, and its name. */
export function showServer({ lab_state, lab_name }: Record<'lab_state' | 'lab_name', Label>, server: ServerRecord) {
  lab_state.text = TEXT_LOGIN_SERVER_STATE[server.state] ?? '';
  lab_state.restyle({ color: SERVER_STATE_COLOR[server.state] ?? '#ffffff' });
  lab_name.text = server.name;
}
