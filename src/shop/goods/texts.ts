/**
 * The words for refusing a purchase: too little currency, or too low a level.
 */
export const TEXT_SHOP_TIP2 = '货币不足，无法购买';
export const TEXT_SHOP_MSG4 = '等级不足，无法购买';
