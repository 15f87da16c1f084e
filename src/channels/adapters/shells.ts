/*
 * Builds the adapters for the app shells by spreading simpleApp or switchingApp and adding payment
 * and role reports. Calls go either through the JavaFuncs bridge or to page.MyModule, as
 * usesBridge decides once on loading. Adapters that can pay only over the bridge wrap their
 * function in throughBridge, and the rest use byOrder directly.
 */
import { hostInfo } from '@/core/channels';
import { ITEM_TYPE } from '@/core/enums';
import { feedback } from '@/core/feedback';
import { guarded } from '../guarded';
import type { Adapter } from '../host';
import { byOrder, refusePayment } from '../paying';
import { page, parseAnswer, runsOn } from '../platforms';
import type { Reports, Role, RoleEvent } from '../role';
import { TEXT_PAY_DONE, TEXT_PAY_FAILED, TEXT_SDK_UPLOAD_FAILED } from '../texts';
import { callOnEither, checkJavaFuncs, simpleApp, switchingApp, usesBridge } from './bridge';
import { pick } from './common';

/**
 * pick looks these names up exactly as spelled and they are also the names sent, so 'roleBanlance'
 * has to match the key in the order.
 */
const VELMORAN_ORDER = [
  ...['price', 'cpOrderId', 'productId', 'productName', 'productDesc', 'extra', 'roleId', 'roleName', 'serverId'],
  ...['serverName', 'ratio', 'roleVipLevel', 'roleLevel', 'roleBanlance', 'roleCreateTime', 'partyName'],
];

/**
 * Sends one record by two routes: as a JSON string over the bridge, or as an object to the module.
 * Office numbers go out one lower, so office 1 is sent as 0.
 */
function uploadData(type: RoleEvent, role: Role) {
  const userData = {
    type,
    zoneid: role.serverId,
    zonename: role.serverName,
    roleid: role.userId,
    rolename: role.name,
    professionid: '0',
    profession: '0',
    gender: '无',
    rolelevel: role.level,
    power: role.power,
    vip: role.vip,
    balanceid: ITEM_TYPE.TYPE_DIAMOND,
    balancename: '元宝',
    balancenum: role.diamonds,
    partyid: role.gangId,
    partyname: role.gangName ?? '无',
    partyroleid: role.office - 1,
    partyrolename: role.officeName,
  };
  guarded(TEXT_SDK_UPLOAD_FAILED, () =>
    usesBridge
      ? callOnEither('submitExtraData', JSON.stringify(userData))
      : page.MyModule.submitExtraData({ userData }),
  );
}

function uploadData_iOS({ serverId, serverName, userId, name, level }: Role) {
  if (!runsOn('ios')) return;
  const record = { sevId: serverId, serName: serverName, roleId: userId, roleName: name, level };
  // The colon is written out because this line is reached only on iOS.
  checkJavaFuncs().call('submitExtraData2:', JSON.stringify(record));
}

/**
 * Turns event names into report functions, each sending its own name as the type. For 'createRole'
 * the result has one createRole function that calls uploadData with 'createRole'. Events not
 * listed get no entry.
 */
const uploading = (...events: RoleEvent[]): Reports =>
  Object.fromEntries(events.map((event) => [event, (role: Role) => uploadData(event, role)]));

/**
 * The choice is made when the adapter is built, so without the bridge every order ends in
 * refusePayment.
 */
const throughBridge = (pay: (order: string) => unknown) => byOrder(usesBridge ? pay : refusePayment);

export const ronghe: Adapter = {
  ...switchingApp,
  pay: byOrder((order) => {
    // Ids are turned into strings and the price into a whole number: "600" becomes 600, and "6.5"
    // would become 6.
    const { productId, orderId, price, name, userpara } = JSON.parse(order);
    const product = {
      productID: String(productId),
      orderId: String(orderId),
      price: Number.parseInt(price, 10),
      productName: String(name),
      extParmas: userpara,
    };
    if (usesBridge) checkJavaFuncs().call('pay', JSON.stringify(product));
    else page.MyModule.pay({ product });
  }),
  reports: uploading('enterServer', 'createRole', 'levelUp', 'exitServer'),
};

export const velmoran: Adapter = {
  ...switchingApp,
  pay: throughBridge((order) => {
    // JSON.stringify would drop undefined fields, so missing ones are sent as ''. A value of 0 is
    // kept as '0', because ?? replaces only null and undefined.
    const fields = Object.entries(pick(order, VELMORAN_ORDER)).map(([name, value]) => [name, String(value ?? '')]);
    checkJavaFuncs().call('pay', JSON.stringify(Object.fromEntries(fields)));
  }),
  reports: {
    ...uploading('enterServer', 'createRole', 'enterGame', 'exitServer'),
    // A level is reported only for a role whose gangName is defined; a null would still pass.
    levelUp: (role) => role.gangName !== undefined && uploadData('levelUp', role),
  },
};

/**
 * callOnEither adds the colon on iOS, so the method called is 'pay:' there and 'pay' elsewhere.
 */
export const tamo4: Adapter = { ...switchingApp, pay: throughBridge((order) => callOnEither('pay', order)) };

export const marbelon: Adapter = {
  ...tamo4,
  reports: uploading('enterServer', 'createRole', 'enterGame', 'levelUp', 'exitServer'),
};

export const haiwai: Adapter = {
  ...switchingApp,
  start() {
    hostInfo.IsCanAd = true;
  },
  pay: throughBridge((order) => (runsOn('ios') ? refusePayment() : checkJavaFuncs().call('pay', order))),
  showAd: (placement) => checkJavaFuncs().call('showAd', placement),
};

export const dorun: Adapter = {
  ...simpleApp,
  pay: byOrder((order) => {
    // This shell never says that its payment has ended, so the wait lasts only as long as the call.
    feedback.showBuyWaitingLayer();
    checkJavaFuncs().call('pay', order);
    feedback.closeBuyWaitingLayer();
  }),
};

export const partnerIos: Adapter = {
  ...simpleApp,
  pay: byOrder((order) => {
    // Closes the wait whatever the answer, then shows success only for a payState of 1, as number
    // or text.
    const onEnd = (answer: string) => {
      feedback.closeBuyWaitingLayer();
      feedback.showTipLayer(Number(parseAnswer(answer).payState) === 1 ? TEXT_PAY_DONE : TEXT_PAY_FAILED);
    };
    // The wait is shown before the call, so an answer that comes at once still finds a layer to
    // close.
    feedback.showBuyWaitingLayer();
    checkJavaFuncs().callWithBack(onEnd, 'pay4:', order);
  }),
  reports: { createRole: uploadData_iOS, enterGame: uploadData_iOS, levelUp: uploadData_iOS },
};
