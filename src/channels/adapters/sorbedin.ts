/*
 * Hands login, orders and role records to page.lumo. The role records are signed with the gameid
 * and uid in sdk.DataJson, so they need the login data to be there, and they are skipped when no
 * role key is set.
 */
import { hex_md5 } from '@/core/md5';
import { settings } from '@/core/settings';
import type { Adapter } from '../host';
import { byOrder } from '../paying';
import { type ChannelLoginData, page } from '../platforms';
import type { Role } from '../role';
import { sdk } from '../state';
import { logged } from './common';

const { sorbedinRoleKey } = settings.partners;

const sorbedinLogin = (): Promise<ChannelLoginData> =>
  new Promise((resolve, reject) =>
    page.lumo.login(({ message, data }) => {
      if (message === 'suc' && data) resolve(data);
      else if (message === 'cancel') resolve(sorbedinLogin());
      else reject(new Error(message));
    }),
  );

/**
 * All three events go through createRole and are told apart by act.
 */
const roleRecord = (act: number) => (role: Role) => {
  if (!sorbedinRoleKey) return;
  const { gameid, uid } = sdk.DataJson;
  const record = {
    roleid: role.playerId,
    rolelevel: role.level,
    rolename: role.name,
    serverid: role.serverId,
    servername: role.serverName,
    balance: role.diamonds,
    vip: role.vip,
    gameRolePower: role.power,
    sign: hex_md5(`${hex_md5(`gameid=${gameid}&uid=${uid}`)}|${sorbedinRoleKey}`),
    gameid,
    uid,
    act,
  };
  page.lumo.createRole(record, logged('role record taken'));
};

export const sorbedin: Adapter = {
  start: (ready) => page.lumo.init(ready),
  logIn: sorbedinLogin,
  pay: byOrder((order) => page.lumo.createOrder(JSON.parse(order), logged('payment ended'))),
  reports: { createRole: roleRecord(1), enterGame: roleRecord(2), levelUp: roleRecord(3) },
};
