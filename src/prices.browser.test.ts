/*
 * Checks that a price is red when the player owns one less than it and no longer red when he owns
 * just enough. Each helper sets up one kind of price display and returns the cost with a function
 * that finds the drawn price. The shared test sets the counter and calls that function after each
 * change.
 */
import { beforeEach, expect, test } from 'vitest';
import { diamonds, type Reward, silver } from './core/rewards';
import type { Digits, Label } from './engine';
import { LVUP_COST } from './growth/messages';
import { gameData } from './session';
import { fakeServer } from './session/line/testing';
import { RED_NUM } from './ui/displayConstants';
import { CostRow } from './ui/kit/CostRow';
import { COLOR } from './ui/kit/looks';
import { goTo } from './ui/kit/navigation';
import { PriceButton } from './ui/kit/PriceButton';
import { StackedButton } from './ui/kit/StackedButton';
import { freshGame, opened } from './ui/testing';

const { diamondNum, silverNum } = gameData.game;

beforeEach(freshGame);

/**
 * Names of digit sheets and text colours stand in one list, because `Digits` show red through
 * their sheet and a `Label` through its colour.
 */
const REDS: readonly string[] = [RED_NUM, COLOR.loss, COLOR.alarm];
/**
 * A price that is not there gives undefined, neither true nor false, so the test fails instead of
 * passing for a missing label.
 */
const isRed = (price: Digits | Label | undefined) =>
  price && REDS.includes('sheet' in price ? price.sheet : price.color);

const COST = 50;

function onButton(cost: Reward) {
  const button = new PriceButton('', 'gold');
  // Shows the price again at each reading, after the counter was set.
  const price = () => {
    button.showPrice(cost);
    return button.fot_price;
  };
  return { cost: COST, price };
}

function onNarrowButton() {
  const button = new StackedButton('gold', {});
  const price = () => {
    // This button is told the amount owned, so it has to be read at each call and not once
    // outside.
    button.showPrice(diamonds(COST), diamondNum.get());
    return button.fot_price;
  };
  return { cost: COST, price };
}

function ofGrowth() {
  const row = new CostRow();
  // Shown once, before the counter changes: the row has to follow the counter by itself.
  row.show([silver(COST)]);
  return { cost: COST, price: () => row.lst_item?.cellAt(0)?.lab_num };
}

function ofGoods() {
  const { list_shop } = opened(goTo('ShopLayer'));
  const price = () => list_shop.list.cellAt(0)?.fot_price;
  // The cost is read from the first article on sale, so the test does not depend on a fixed price
  // in the shop.
  return { cost: Number(price()?.text), price };
}

function ofEquipment() {
  const server = fakeServer();
  const { lab_costgold } = opened(goTo('RoleEquipStrengLayer'));
  // The label has no price to judge until the server has named one.
  server.reply(LVUP_COST, { outcome: 'done', cost: COST, unused: 0, unused2: 0, record: null });
  return { cost: COST, price: () => lab_costgold };
}

test.each([
  ['a button', diamondNum, () => onButton(diamonds(COST))],
  ['a button that takes silver', silverNum, () => onButton(silver(COST))],
  ['a narrow button', diamondNum, onNarrowButton],
  ['a step of growth', silverNum, ofGrowth],
  ['goods', diamondNum, ofGoods],
  ['a whole set of equipment', silverNum, ofEquipment],
])('the price of %s is red until it can be paid', (_, counter, show) => {
  const { cost, price } = show();
  // With a cost of 50 the counter is set to 49, which must be red, and then to 50, which must not.
  const shown = [cost - 1, cost].map((owned) => {
    counter.set(owned);
    return isRed(price());
  });
  expect(shown).toEqual([true, false]);
});
