/*
 * Takes the login straight from the page parameters in urlArray, passes payments to
 * page.payhtml_http and posts a signed role record when a role is created or enters the game.
 */
import { ajax } from '@/core/ajax';
import { hex_md5 } from '@/core/md5';
import { settings } from '@/core/settings';
import type { Adapter } from '../host';
import { byOrder } from '../paying';
import { page } from '../platforms';
import type { Role } from '../role';
import { SERVICE_PATH } from '../services';
import { sdk, urlArray } from '../state';
import { logged } from './common';

const { kwprRoleKey } = settings.partners;

function reportRole(role: Role) {
  if (!kwprRoleKey) return;
  const { game_id = '', uid = '', channel_id = '' } = urlArray;
  void ajax({
    url: settings.services.kwprRoles + SERVICE_PATH.kwprRoles,
    type: 'POST',
    data: {
      gid: game_id,
      uid,
      roleId: role.playerId,
      roleName: role.name,
      roleLevel: role.level,
      sid: role.serverId,
      sName: role.serverName,
      qid: channel_id,
      vip: role.vip,
      yuanbao: role.diamonds,
      sign: hex_md5(`game_id=${game_id}role_id=${role.playerId}sid=${role.serverId}uid=${uid}${kwprRoleKey}`),
      ip: role.ip,
    },
    success: logged('role report taken'),
    error: logged('role report not taken'),
  });
}

export const kwpr: Adapter = {
  logIn: async () => ({ ...urlArray }),
  pay: byOrder((order) => {
    const { cash, server_id, game_id, extra, currency, server_name } = JSON.parse(order);
    // The arrow keeps map's index from reaching parseInt as its radix; "12" becomes 12.
    const [server, game] = [server_id, game_id].map((id) => Number.parseInt(id, 10));
    page.payhtml_http(cash, sdk.DataJson.uid, server, game, extra, currency, server_name);
  }),
  reports: { createRole: reportRole, enterGame: reportRole },
};
