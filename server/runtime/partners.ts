/** The web services of the channels, played by this server. */
import { COINS_PER_YUAN, RECEIPT_ACCEPTED, SERVICE_PATH, WANBA_BALANCE_TOO_LOW } from '@/channels/services';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { worldSlice } from '../core/player';
import { isOnSale, orderedProduct, orderNamedIn, settleOrder, wasOrdered } from '../features/channels/orders';
import { deliverUnasked } from '../features/purchases';
import { accountWithId } from './accounts';
import type { Game } from './game';
import { logError } from './log';
import { NOTICE_PATH, receiptFor } from './standInNotices';

type Fields = Partial<Record<string, string>>;

interface Service {
  /** Nothing is a refusal. */
  answer(game: Game, fields: Fields): string | object | undefined | false;
  refusal: string | object;
}

const OUTCOMES = ['succeed', 'refuse', 'fail', 'never'];
const REMEMBERED_CALLS = 20;
const NEVER_SHOWN = ['userToken', 'openkey', 'sign', 'code'];

/** By the platform's user: the coins that he has topped up. */
const wallets = worldSlice('wanbaWallets', () => ({ coins: [] as [openid: string, coins: number][] }));

/**
 * Adds to or takes from the wallet of one user and tells whether that worked. Someone without an
 * entry starts at 0, and a change that would end below zero writes nothing: with 30 coins, -30
 * leaves 0 and gives true, while -31 gives false and keeps the 30.
 */
function changeCoins(turn: Parameters<typeof wallets>[0], openid: string, change: number) {
  const coins = new Map(wallets(turn).coins);
  const after = (coins.get(openid) ?? 0) + change;
  if (after >= 0) wallets(turn).coins = [...coins.set(openid, after)];
  return after >= 0;
}

/** @param isProof whether what came with the order proves the payment of that product */
function takePayment(game: Game, fields: Fields, isProof: (storeId: string) => boolean) {
  // The order's name is looked for in the text of all fields together, so it does not matter which
  // field a service puts it in.
  const order = orderNamedIn(JSON.stringify(fields));
  if (!order || !game.beginTurn().role(order.roleId)) return false;
  return game.act(order.roleId, (player) => {
    const product = orderedProduct(player, order.serial);
    // An order that the player never made is refused. The proof is compared only while the serial
    // still yields a product; otherwise the order is settled and accepted without it.
    if (!wasOrdered(player, order.serial) || (product && !isProof(product.iosid))) return false;
    settleOrder(player, order.serial);
    return RECEIPT_ACCEPTED;
  });
}

/**
 * Sells to the role that the account has on the named server. The sale check, the payment and the
 * delivery run in one turn of that player, and the coins are taken before anything is delivered,
 * so too small a balance changes nothing.
 */
function sellForCoins(game: Game, { openid = '', roleid, servid, itemid }: Fields) {
  const roleId = accountWithId(game.beginTurn(), Number(roleid))?.roles.find(({ sid }) => `${sid}` === servid)?.roleId;
  const product = tableRows(res.Json.JSON_Charge).find(({ adcpid }) => adcpid.includes(Number(itemid)));
  if (!roleId || !product) return false;
  return game.act(roleId, (player) => {
    if (!isOnSale(player, product.id)) return false;
    // This answer is an object and therefore truthy, so it reaches the caller as it is; returning
    // false would send the general refusal instead.
    if (!changeCoins(player, openid, -COINS_PER_YUAN * product.money)) return { code: WANBA_BALANCE_TOO_LOW };
    deliverUnasked(player, product.id);
    return { code: 0 };
  });
}

const SERVICES: Partial<Record<string, Service>> = {
  [SERVICE_PATH.bkzLogin]: {
    answer(_game, { userToken = '' }) {
      // A token such as "a.b" gives uid "a" and key "b". Without a dot, or with either half empty,
      // the service refuses.
      const [uid, key] = userToken.split('.');
      return Boolean(uid && key) && { uid, key };
    },
    refusal: { error: 403 },
  },
  [SERVICE_PATH.bkzStatistics]: { answer: (_game, { sign }) => Boolean(sign) && { error: 0 }, refusal: { error: 1 } },
  [SERVICE_PATH.kwprRoles]: { answer: (_game, { sign }) => Boolean(sign) && { code: 0 }, refusal: { code: 1 } },
  [SERVICE_PATH.receipt]: {
    // The fields are already form-decoded here: a plus sign in the receipt must come
    // percent-encoded, or it turns into a space and the comparison fails.
    answer: (game, fields) => takePayment(game, fields, (storeId) => fields.code === receiptFor(storeId)),
    refusal: 'FAIL',
  },
  [SERVICE_PATH.wanbaPay]: { answer: sellForCoins, refusal: { code: 1, message: '该商品暂时无法购买' } },
  [NOTICE_PATH.paid]: { answer: (game, fields) => takePayment(game, fields, () => true), refusal: 'FAIL' },
  [NOTICE_PATH.toppedUp]: {
    answer(game, { openid = '', coins }) {
      const turn = game.beginTurn();
      // Written as a negation so that missing or unreadable coins, which become NaN, are refused
      // along with zero and negative amounts.
      if (!(Number(coins) > 0)) return false;
      changeCoins(turn, openid, Number(coins));
      game.endTurn(turn);
      return RECEIPT_ACCEPTED;
    },
    refusal: 'FAIL',
  },
};

export const isPartnerPath = (path: string) => Object.hasOwn(SERVICES, path);

/** Nothing when the service keeps silent. */
export function answerAsPartner(game: Game, path: string, form: string): { status: number; text: string } | undefined {
  const { partnerOutcomes, partnerCalls } = game.mishaps;
  const fields: Fields = Object.fromEntries(new URLSearchParams(form));
  const shown = Object.entries(fields).map(([name, value]) => `${name}=${NEVER_SHOWN.includes(name) ? '*' : value}`);
  partnerCalls.push([path, ...shown].join(' '));
  // Drops the oldest calls: with 21 remembered it removes one. Below the limit the count is
  // negative, which splice treats as 0.
  partnerCalls.splice(0, partnerCalls.length - REMEMBERED_CALLS);

  const service = SERVICES[path];
  const outcome = partnerOutcomes.get(path) ?? 'succeed';
  // Checked after the call has been recorded, so the console lists even those that get no reply.
  if (outcome === 'never') return undefined;
  if (!service || outcome === 'fail') return { status: 500, text: '' };
  try {
    // With "refuse" the service is not run at all, so the game stays unchanged. A falsy answer
    // leads to the same refusal, still with status 200.
    const answer = (outcome === 'succeed' && service.answer(game, fields)) || service.refusal;
    return { status: 200, text: typeof answer === 'string' ? answer : JSON.stringify(answer) };
  } catch (error) {
    logError(error, path);
    return { status: 500, text: '' };
  }
}

/** For the console. */
export function directPartner({ mishaps }: Game, path: string | undefined, outcome = 'succeed') {
  if (path === undefined) return mishaps.partnerCalls.join('\n') || 'They have been asked nothing yet';
  if (!isPartnerPath(path)) throw new Error(`The services are: ${Object.keys(SERVICES).join(', ')}`);
  if (!OUTCOMES.includes(outcome)) throw new Error(`Say one of: ${OUTCOMES.join(', ')}`);
  // The outcome holds for later calls too. Naming a path alone sets it back to "succeed".
  return void mishaps.partnerOutcomes.set(path, outcome);
}
