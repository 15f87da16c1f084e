/*
 * Works through page.KpSdk, whose methods differ between hosts, so sharing and shortcuts ask
 * supports before they call. Login registers the share callbacks first and then reads the user
 * that the kit already holds. Role events share one record builder and differ only in their
 * datatype number.
 */
import { feedback } from '@/core/feedback';
import { TEXT_SHARE_MSG } from '@/core/texts';
import { reloadGame } from '@/session/line/connection';
import { claimShareGift, confirmShortcut } from '../gifts';
import type { Adapter } from '../host';
import { byOrder } from '../paying';
import { type KpAnswer, page, reloadPage } from '../platforms';
import type { Role } from '../role';
import { TEXT_PAY_DONE, TEXT_SHARE_BY_HAND, TEXT_SHARE_TITLE, TEXT_SHARE_UNSUPPORTED } from '../texts';

const SHARE_CARD = { title: TEXT_SHARE_TITLE, content: TEXT_SHARE_MSG, imgurl: 'res/icon.png' };

const supports = (method: string) => page.KpSdk.supports(method);
/**
 * The gift is claimed only for an explicit 'ok'; a missing result counts as no share.
 */
const SDKShareBack: KpAnswer = (result) => result?.success === 'ok' && claimShareGift();

/**
 * Called once with the number when the adapter is built, then with the role at each event. If the
 * kit is absent, the report is dropped without an error.
 */
const roleStatus = (datatype: number) => (role: Role) =>
  page.KpSdk?.reportRoleStatus({
    datatype,
    serverid: role.serverId,
    servername: role.serverName,
    roleid: role.playerId,
    rolename: role.name,
    rolelevel: role.level,
    moneynum: role.diamonds,
    partyname: role.gangName ?? '',
    rolecreatetime: '',
    rolelevelmtime: '',
    gender: '男',
    fightvalue: role.power,
    professionid: '',
    profession: '',
    vip: role.vip,
    partyid: role.gangId,
    partyroleid: role.office,
    partyrolename: role.officeName,
    friendlist: [],
  });

export const meva: Adapter = {
  // The page sets the ready flag when it has loaded the kit.
  start() {},

  async logIn() {
    if (supports('setWeiXinShareCallback')) page.KpSdk.setWeiXinShareCallback(SDKShareBack);
    if (supports('setShareInfo')) page.KpSdk.setShareInfo(SHARE_CARD, SDKShareBack);
    // With no user the game reloads and login yields undefined.
    return page.KpSdk.getUserInfo() || void reloadGame();
  },

  logOut() {
    page.KpSdk.spChangeAccount();
    reloadPage();
  },
  // Changes the account like logOut, but leaves the page loaded.
  leaveAccount: () => page.KpSdk.spChangeAccount(),

  pay: byOrder((order) =>
    page.KpSdk.pay(JSON.parse(order), ({ retcode }) => retcode === 0 && feedback.showTipLayer(TEXT_PAY_DONE)),
  ),

  share() {
    // The order is a preference: share is taken if supported, otherwise setShareInfo. If neither
    // is, the player just sees the tip.
    const method = (['share', 'setShareInfo'] as const).find(supports);
    feedback.showTipLayer(method ? TEXT_SHARE_BY_HAND : TEXT_SHARE_UNSUPPORTED);
    if (method) page.KpSdk[method](SHARE_CARD, SDKShareBack);
  },

  addShortcut() {
    if (supports('sendToDesktop')) page.KpSdk.sendToDesktop((result) => result?.success === 'ok' && confirmShortcut());
  },
  reportsShortcut: () => true,

  reports: { enterServer: roleStatus(1), createRole: roleStatus(2), enterGame: roleStatus(3), levelUp: roleStatus(4) },
};
