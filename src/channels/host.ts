import * as channels from '@/core/channels';
import { ask } from '@/session/line';
import { reloadGame } from '@/session/line/connection';
import type { ChargeRow } from '@/shop/tables';
import { claimShareGift } from './gifts';
import { CMD_SHOP_PAY } from './messages';
import { refusePayment } from './paying';
import { type ChannelLoginData, reloadPage } from './platforms';
import type { Reports } from './role';
import { TEXT_SDK_NOT_STARTED } from './texts';

/** Everything that the game needs of what it runs in. Any call may throw. */
export interface Host {
  /** Runs before the stage is made. */
  prepare?(): void;
  /** Starts the kit, and calls back when the login may begin. */
  start(ready: () => void): void;

  /** Waits for the player's tap and his leave to read his profile. */
  askProfile?(): Promise<ChannelLoginData>;
  /** Rejects when another try may help; gives nothing when it has ended the session itself. */
  logIn(): Promise<ChannelLoginData | undefined>;
  /** An app's login, which tells nobody when it is done. */
  shell?: {
    logIn(): void;
    /** JSON with `userId` and `userKey`; empty while the login has not finished. */
    getUserData(): Promise<string>;
    switchAccount(): void;
    listenForAccountSwitch?(): void;
  };
  /** The way out through the restart prompt. */
  logOut(backToLogin: () => void): void;
  /** When the player returns to the login of his own will: the shell switches the account, or the kit is told. */
  switchesAccountOnLeaving?: boolean;
  leaveAccount?(): void;

  pay(product: ChargeRow): void;
  /** Hands in again what was paid and never delivered. */
  claimOwed?(): void;

  share?(): void;
  describeShare?: { parameters(parameters: unknown): void; message(description: string): void };
  addShortcut?(): void;
  /** False where the platform does not say whether the shortcut was added. */
  reportsShortcut?(): boolean;
  follow?(): void;
  verify?(): void;
  showAd?(placement: string): void;
  /** Opens one of the platform's activity pages. */
  openPage?(address: string): void;

  launchData(): channels.LaunchData;
  canIShow(feature: 'pay' | 'favoritesToDesktop'): boolean;
  /** The small print of the settings. */
  accountLines?(): { service?: string; account: string };
  reports: Reports;
}

/** What a channel does otherwise than a plain page. */
export type Adapter = Partial<Host>;

const PLAIN_PAGE: Host = {
  start: (ready) => ready(),
  // Only a channel whose adapter could not be fetched comes here.
  logIn: async () => void reloadGame(TEXT_SDK_NOT_STARTED),
  logOut: reloadPage,
  pay: refusePayment,
  launchData: () => ({}),
  canIShow: () => false,
  reports: {},
};

/** The maker's own page has no platform, so there is nothing to fetch for it. */
const OWN_PAGE: Adapter = { pay: ({ id }) => void ask(CMD_SHOP_PAY, { id }), share: claimShareGift };

export const host: Host = { ...PLAIN_PAGE, ...(channels.isChannel(channels.CHANNEL_VZ) && OWN_PAGE) };
