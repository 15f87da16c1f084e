/*
 * Passes login, payment and role reports to page.QuickSDK. Role reports and payments both carry
 * the uid and username from sdk.DataJson, read at the moment of the call, so they depend on the
 * login data being in place. An account switch begun by the kit is passed on to the page.
 */
import { settings } from '@/core/settings';
import type { Adapter } from '../host';
import { byOrder } from '../paying';
import { type ChannelLoginData, page } from '../platforms';
import type { Role } from '../role';
import { sdk } from '../state';
import { logged } from './common';

const { quickProductCode, quickProductKey } = settings.partners;

const user = () => ({ uid: sdk.DataJson.uid, username: sdk.DataJson.username });

const quickLogin = (): Promise<ChannelLoginData> =>
  new Promise((resolve, reject) =>
    page.QuickSDK.login(({ status, message, data }) => {
      if (status && data) {
        resolve(data);
        // This second init leaves out ready, so the start is not signalled again.
        page.QuickSDK.init(quickProductCode, quickProductKey, true);
      } else if (message === 'cancel') resolve(quickLogin());
      else reject(new Error(message));
    }),
  );

const roleInfo = (isCreateRole: boolean) => (role: Role) => {
  const info = {
    isCreateRole,
    roleCreateTime: '',
    ...user(),
    serverId: role.serverId,
    serverName: role.serverName,
    userRoleName: role.name,
    userRoleId: role.playerId,
    userRoleBalance: role.diamonds,
    vipLevel: role.vip,
    userRoleLevel: role.level,
    partyId: role.gangId,
    partyName: role.gangName ?? '',
    gameRoleGender: '',
    gameRolePower: role.power,
    partyRoleId: '',
    partyRoleName: '',
    professionId: '',
    profession: '',
    friendlist: '',
  };
  page.QuickSDK.uploadGameRoleInfo(JSON.stringify(info), logged('role info taken'));
};

export const quick: Adapter = {
  start(ready) {
    page.QuickSDK.init(quickProductCode, quickProductKey, true, ready);
    page.QuickSDK.setSwitchAccountNotification(() => {
      // The flag is set first so that the handler called next can already see it.
      page.switchAccount = true;
      page.gameSwicthAccount?.();
    });
  },
  logIn: quickLogin,
  logOut: () => page.QuickSDK.logout(),
  pay: byOrder((order) =>
    page.QuickSDK.pay(JSON.stringify({ ...JSON.parse(order), ...user() }), logged('payment ended')),
  ),
  reports: { createRole: roleInfo(true), enterGame: roleInfo(false), levelUp: roleInfo(false) },
};
