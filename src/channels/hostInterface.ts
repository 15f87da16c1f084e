/** What a channel knows about the player. The account login passes it on as JSON; it must never be logged. */
export interface ChannelLoginData {
  uid?: string;
  key?: string;
  openid?: string;
  [field: string]: unknown;
}

export interface SystemInfo {
  system: string;
  windowWidth: number;
  windowHeight: number;
}

/** How the QQ H5 platform was opened. */
export interface LaunchData {
  /** The app around the page: "WX", "QQLive" and others. */
  app?: string;
  platform?: number;
  /** The entry: "SQ", "xinYueClub" and others. */
  channel?: string;
}

export type RoleEvent = 'selectServer' | 'newPlayer' | 'loginGame' | 'levelUp' | 'enterServer' | 'exitServer';

/**
 * Everything that the game needs from what it runs in: an app shell, a mini-game container or a partner's page.
 * A host's page defines it as the global `gameHost`. Any call may throw.
 */
export interface Host {
  /** Starts the channel's SDK and resolves when it is ready. */
  initSdk(): Promise<void>;
  /** The login of a channel with an SDK. */
  logIn(): Promise<ChannelLoginData>;
  /** Hands an order of the game server to the channel's payment; rejects when the player has not paid. */
  pay(order: string, yuan: number): Promise<void>;
  /** The partner's statistics. */
  report(event: RoleEvent, role: Record<string, string | number>): void;

  /** The device's keychain, for a guest's password where the page has no protected store of its own. */
  readonly keychain: {
    read(account: string): Promise<string | undefined>;
    write(account: string, password: string): Promise<void>;
  };

  readonly miniGame: {
    /** Installs the container's adapter; it must run before the stage is made. */
    start(): SystemInfo;
    /** Waits for the player's tap, and asks his leave to read his profile. Nothing when he refuses. */
    askUserInfo(): Promise<ChannelLoginData | undefined>;
    setShareMessage(title: string): void;
    exit(): void;
    /** Such as "1.9.0". */
    sdkVersion(): string;
    /** Opens one of the platform's activity pages. */
    openActivity(address: string): Promise<void>;
  };

  readonly platform: {
    readonly launchData: LaunchData;
    canIShow(feature: 'pay' | 'favoritesToDesktop'): boolean;
    /** Opens the panel in which the player follows the partner's account. */
    showFocus(): void;
  };

  /** The native bridge, or the host module where the page flag `isApiCloud` says so. */
  readonly app: {
    readonly os: 'ios' | 'android';
    reportLoading(percent: number): void;
    onBackButton(handler: () => void): void;
    /** Starts the native login; its outcome shows in `getUserData`. */
    login(): void;
    /** JSON with `userId` and `userKey`, or the empty text while the native login has not finished. */
    getUserData(): Promise<string>;
    logout(): void;
    onSwitchAccount(): void;
    listenForAccountSwitch(listener: (info: { isSwitchAccount: boolean }) => void): void;
  };
}
