/** What the stand-ins and the local server agree on, in place of the word between a platform and a game server. */
export const NOTICE_PATH = { paid: '/standIns/paid', toppedUp: '/standIns/toppedUp' } as const;

export const receiptFor = (storeId: string) => `receipt+for/${storeId}=`;
