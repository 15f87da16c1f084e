/**
 * Takes a price in yuan, so 6 reads as 6元.
 */
export const TEXT_CHONGZHI_PRICE = '%d元';
