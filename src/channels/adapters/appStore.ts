/** The two editions that buy in the App Store: the shell gives a receipt, and the client has to hand it in. */
import { ajax } from '@/core/ajax';
import { feedback } from '@/core/feedback';
import { format } from '@/core/format';
import { pageFlags } from '@/core/pageFlags';
import { settings } from '@/core/settings';
import { storage } from '@/engine/storage';
import type { Adapter } from '../host';
import { byOrder } from '../paying';
import { parseAnswer } from '../platforms';
import { RECEIPT_ACCEPTED, SERVICE_PATH } from '../services';
import { TEXT_PAY_FAILED, TEXT_PAY_KEPT, TEXT_PAY_OTHER_PRODUCT, TEXT_PAY_RESUMED } from '../texts';
import { checkJavaFuncs, switchingApp } from './bridge';
import { accountIdLine } from './common';
import { owedPurchases, readStored } from './owed';

/**
 * The `result` with which the shell of `rongheIos` reports a purchase; compared as a number, so
 * the string "-99" counts too.
 */
const PURCHASED = -99;
/** By the store's product id. The store may answer one purchase with the receipt of an earlier, unfinished one. */
const OPEN_ORDERS_KEY = 'openOrders';

type Order = Record<string, unknown>;
type Form = Record<string, string>;

interface Edition {
  showWaiting(): void;
  closeWaiting(): void;
  isPurchased(answer: Record<string, unknown>): boolean;
  /** What the receipt service is sent, beside the receipt. */
  fieldsOf(order: Order): object;
  /** Whether the player is told of a refusal. */
  speaks: boolean;
}

const owed = owedPurchases<Form>('owedReceipts');
const toast = (text: string) => feedback.showTipLayer(text);
/**
 * Form fields have to be strings. Objects become JSON, and since null is of type object it becomes
 * "null".
 */
const asText = (value: unknown) => (typeof value === 'object' ? JSON.stringify(value) : String(value));

function noteOpenOrder(productId: string, order: Order | undefined) {
  // JSON leaves out undefined values, so passing no order removes the product's entry and leaves
  // the others as they were.
  storage.set(OPEN_ORDERS_KEY, JSON.stringify({ ...readStored(OPEN_ORDERS_KEY), [productId]: order }));
}

/**
 * Does not reject on a failed request but resolves to `unreached`. In that case the form is
 * neither settled nor marked as refused, so it stays owed.
 */
function postReceipt(form: Form): Promise<'accepted' | 'refused' | 'unreached'> {
  const { testReceipt, receipt } = settings.services;
  return new Promise((resolve) =>
    ajax({
      url: (pageFlags.aaaaaaa ? testReceipt : receipt) + SERVICE_PATH.receipt,
      type: 'POST',
      data: form,
      success(answer) {
        const isAccepted = answer === RECEIPT_ACCEPTED;
        if (isAccepted) owed.settle(form);
        else owed.noteRefusal(form);
        resolve(isAccepted ? 'accepted' : 'refused');
      },
      error: () => resolve('unreached'),
    }),
  );
}

async function takeReceipt(edition: Edition, order: Order, answer: Record<string, unknown>) {
  const say = (text: string) => edition.speaks && toast(text);
  if (!edition.isPurchased(answer)) return say(TEXT_PAY_FAILED);

  const [wanted, bought] = [String(order.product_id), String(answer.productId)];
  // If product A was wanted but the receipt is for B, the order noted earlier for B is used.
  // Without such a note the present order has to serve.
  const paidOrder = wanted === bought ? order : (readStored<Order>(OPEN_ORDERS_KEY)[bought] ?? order);
  // `code` comes last, so the receipt replaces any field of that name in the order.
  const fields = Object.entries({ ...edition.fieldsOf(paidOrder), code: answer.receiptBase64 });
  const form = Object.fromEntries(fields.map(([name, value]) => [name, asText(value)]));
  // Kept before it is sent, so that a purchase already paid for is not lost if the app closes
  // during the request. Only then is the open order dropped, as the form now carries what it was
  // needed for.
  owed.keep(form);
  noteOpenOrder(bought, undefined);
  // The receipt of another product is not sent now; it stays among the owed forms, which
  // `claimOwed` posts.
  if (wanted !== bought) {
    say(format(TEXT_PAY_OTHER_PRODUCT, wanted, bought));
    return toast(TEXT_PAY_KEPT);
  }

  edition.showWaiting();
  const outcome = await postReceipt(form);
  edition.closeWaiting();
  // A refusal is told only by an edition that speaks, whereas an unreached service is told by
  // both, because the receipt is still waiting.
  if (outcome === 'refused') say(TEXT_PAY_FAILED);
  if (outcome === 'unreached') toast(TEXT_PAY_KEPT);
}

const sellingAs = (edition: Edition): Adapter => ({
  pay: byOrder((text) => {
    const order: Order = JSON.parse(text);
    const onEnd = (answer: string) => {
      edition.closeWaiting();
      void takeReceipt(edition, order, parseAnswer(answer));
    };
    // Noted before the shell is called, so that a receipt turning up during some later purchase
    // can still find its order.
    noteOpenOrder(String(order.product_id), order);
    edition.showWaiting();
    checkJavaFuncs().callWithBack(onEnd, 'pay3:', text);
  }, 'apple'),

  claimOwed() {
    const forms = owed.all();
    if (forms.length > 0) toast(TEXT_PAY_RESUMED);
    // The forms go out side by side and nobody waits for them; `postReceipt` itself settles each
    // one or notes its refusal.
    forms.forEach(postReceipt);
  },
});

/**
 * The selling part is spread last, so its `pay` and `claimOwed` stand over any of the same name in
 * `switchingApp`.
 */
export const rongheIos: Adapter = {
  ...switchingApp,
  ...sellingAs({
    showWaiting: () => feedback.showBuyWaitingLayer(),
    closeWaiting: () => feedback.closeBuyWaitingLayer(),
    isPurchased: ({ result }) => Number(result) === PURCHASED,
    fieldsOf: (order) => order,
    speaks: true,
  }),
};

/** Its shell has no login: the player types his account. */
export const ownIos: Adapter = {
  accountLines: accountIdLine,
  ...sellingAs({
    showWaiting: () => feedback.showWaitingLayer(true, false),
    closeWaiting: () => feedback.closeWaitingLayer(),
    // There is no result code to compare here: having a receipt at all counts as the purchase.
    isPurchased: ({ receiptBase64 }) => Boolean(receiptBase64),
    fieldsOf: (order) => (order.ydCustomeInfo instanceof Object ? order.ydCustomeInfo : order),
    speaks: false,
  }),
};
