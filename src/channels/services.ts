/** The paths of the outside services, below the addresses in the settings. */
export const SERVICE_PATH = {
  receipt: '/applepay',
  wanbaPay: '/qqwbpay',
  bkzLogin: '/login',
  bkzStatistics: '/stat/api/',
  kwprRoles: '/roleinfo/role_add',
} as const;

export const RECEIPT_ACCEPTED = 'OK';
export const WANBA_BALANCE_TOO_LOW = 1004;
/** Both of the large platforms count money in tenths of a yuan. */
export const COINS_PER_YUAN = 10;
