import { NOTICE_PATH } from '../../server/runtime/standInNotices';

export type Step = 'start' | 'profile' | 'login' | 'pay' | 'share' | 'shortcut' | 'verify' | 'report' | 'logout';
/** `fail`: the call itself throws. */
export type Outcome = 'succeed' | 'refuse' | 'cancel' | 'never' | 'fail';

export interface Call {
  name: string;
  args: unknown[];
}

const USER_KEY = 'standInUser';

/** Tells the stand-ins how to answer, and notes what they are asked. */
export class Director {
  readonly calls: Call[] = [];
  /** By step, the outcomes of its next calls; the last one stays. */
  readonly outcomes: Partial<Record<Step, Outcome[]>> = {};

  /** @param address may say `hostPay=cancel,succeed` and so on for each step, and describes the host */
  constructor(
    readonly address: URL,
    readonly waitForTap: () => Promise<unknown>,
  ) {}

  asked(name: string) {
    return this.address.searchParams.get(`host${name[0]?.toUpperCase()}${name.slice(1)}`) ?? undefined;
  }

  next(step: Step): Outcome {
    this.outcomes[step] ??= this.asked(step)?.split(',') as Outcome[] | undefined;
    const planned = this.outcomes[step] ?? [];
    const outcome = (planned.length > 1 ? planned.shift() : planned[0]) ?? 'succeed';
    if (outcome === 'fail') throw new Error(`${step} is out of order`);
    return outcome;
  }

  /** Answers a moment later, as platforms do. Where a platform knows no cancelling, that is a refusal. */
  play(step: Step, succeed?: () => unknown, refuse?: () => unknown, cancel = refuse) {
    const answer = { succeed, refuse, cancel }[this.next(step) as string];
    if (answer) setTimeout(answer);
  }

  /** A payment that goes through is made known to the game server, by the order that it was given. */
  charge(order: unknown, paid?: () => unknown, unpaid?: () => unknown) {
    const succeed = () => this.tellServer(NOTICE_PATH.paid, { order: JSON.stringify(order) }).then(paid);
    this.play('pay', succeed, unpaid);
  }

  tellServer(path: string, fields: Record<string, string>) {
    return fetch(this.address.origin + path, { method: 'POST', body: new URLSearchParams(fields) });
  }

  /** The platform's user of this browser: made up at first, and kept until the account is switched. */
  get user() {
    const randomText = () => crypto.getRandomValues(new Uint32Array(2)).join('');
    const [uid = randomText(), key = randomText()] = localStorage.getItem(USER_KEY)?.split(' ') ?? [];
    localStorage.setItem(USER_KEY, `${uid} ${key}`);
    return { uid, key };
  }

  switchUser() {
    localStorage.removeItem(USER_KEY);
  }

  /** The same platform, with every call noted under its path: "mqq.ui.openUrl". */
  recorded<T>(name: string, platform: T): T {
    if (typeof platform === 'function') {
      return ((...args: unknown[]) => {
        this.calls.push({ name, args });
        return platform(...args);
      }) as T;
    }
    if (!platform || typeof platform !== 'object') return platform;
    const members = platform as Record<string, unknown>;
    for (const key of Object.keys(members)) members[key] = this.recorded(`${name}.${key}`, members[key]);
    return platform;
  }
}
