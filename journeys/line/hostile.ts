/** A player who sends anything at all, and what must hold all the same. */

import { CMD_SHOP_PAY } from '@/channels/messages';
import { PUSH_TIP } from '@/core/messages';
import { Command, type CommandDefinition } from '@/core/net';
import type { Values } from '@/core/net/fields';
import { readServerBody, writeRequest } from '@/core/net/messages';
import type { Player } from '../../server/core';
import { affixes, equipmentBag, heroBag, jadeBag, runeBag } from '../../server/core/bags';
import { Dice } from '../../server/core/dice';
import { hooks } from '../../server/core/hooks';
import { profile } from '../../server/core/profile';
import { stock } from '../../server/core/rewards';
import { memoryStore, type Store } from '../../server/core/store';
import { type TestClient, testServer, withoutPushes } from '../../server/testing';
import { ENDLESS_TEXT, Forger, isImpossible } from './hostileRequests';

/** More than any daily allowance. */
const REPEATS = 150;
/** A refusal costs the server little, so he knocks this much longer at a door that has never opened. */
const PERSISTENCE = 10;

/** They would shut the whole alliance to him. */
const FAREWELLS: number[] = [Command.CMD_GANG_EXIT, Command.CMD_GANG_CHANGE_OFFICAL];
/** Commands without fields go first: their replies tell him what to ask of the others. */
const turnOf = ({ id, request }: CommandDefinition) => (FAREWELLS.includes(id) ? 2 : request ? 1 : 0);

const COMMAND_NAMES = new Map<number, string>(Object.entries(Command).map(([name, id]) => [id, name]));
export const nameOf = ({ id, selector }: CommandDefinition) => [COMMAND_NAMES.get(id), selector ?? []].flat().join('/');
const topicOf = (command: CommandDefinition) => nameOf(command).split(/[_/]/)[1] ?? '';

export const servedCommands = () => hooks.services.map(({ command }) => command);

const piecesOf = (player: Player) => [heroBag, equipmentBag, runeBag, jadeBag].map((bag) => bag.all(player));

function wealthOf(player: Player) {
  const counted = Object.entries(stock(player)).flatMap(([type, byId]) =>
    Object.entries(byId).map(([id, num]) => [`${type}/${id}`, num] as const),
  );
  const bags = [...piecesOf(player), affixes(player)].map(({ length }, index) => [`bag ${index}`, length] as const);
  return new Map([...counted, ...bags, ['vip', profile(player).vipLevel]]);
}

type Wealth = ReturnType<typeof wealthOf>;
const hasMore = (a: Wealth, b: Wealth) => [...a].some(([what, num]) => num > (b.get(what) ?? 0));

const serviceOf = (command: CommandDefinition) => hooks.services.find((service) => service.command === command);

/** What he would own after this request; nothing of it is saved. */
function wealthAfter(client: TestClient, command: CommandDefinition, request: Values) {
  return client.imagine((player) => {
    try {
      serviceOf(command)?.answer(player, request);
    } catch {}
    return wealthOf(player);
  });
}

export class Hostile {
  /** By command and kind of fault: the first request that showed it. */
  readonly faults = new Map<string, string>();
  readonly granted = new Set<CommandDefinition>();
  requests = 0;
  private saves = 0;
  private readonly dice: Dice;
  private readonly forger: Forger;
  /** This server takes no money, so a purchase is given for nothing on purpose. */
  private readonly milked = new Set<CommandDefinition>([CMD_SHOP_PAY]);
  private doing = { name: 'entering', request: '' };

  constructor(private readonly seed: number) {
    this.dice = new Dice({ state: seed });
    this.forger = new Forger(this.dice);
  }

  /** A server whose every save is inspected. */
  openWorld(saves: Store = memoryStore()) {
    const write: Store['write'] = (documents) => {
      for (const [document, slices] of documents) {
        const before = saves.read(document);
        for (const [name, json] of Object.entries(slices)) {
          if (json !== before[name]) this.inspectSlice(name, json, before[name] ?? '');
        }
      }
      this.saves++;
      saves.write(documents);
    };
    return testServer({ seed: this.seed, store: { read: saves.read, write } });
  }

  attack(client: TestClient, commands: readonly CommandDefinition[], tries: number) {
    const { error } = console;
    // The log puts the error last.
    console.error = (...words) => this.inspectError(words.at(-1));
    try {
      this.forger.overhear('', client.record);
      const shuffled = this.dice.shuffled(commands);
      for (const command of shuffled.toSorted((a, b) => turnOf(a) - turnOf(b))) {
        const isShut = () => !this.granted.has(command);
        const { saves } = this;
        withoutPushes(PUSH_TIP, () => {
          for (let left = tries * PERSISTENCE; left > 0 && command.request && isShut(); left--)
            this.tryOnce(client, command);
          for (let left = command.request ? tries : 1; left > 0; left--) this.tryOnce(client, command);
        });
        if (this.saves > saves) this.inspectPushes(client);
      }
    } finally {
      console.error = error;
    }
  }

  private tryOnce(client: TestClient, command: CommandDefinition) {
    const request = this.forger.forge(command, topicOf(command));
    if (command.request && this.dice.chance(0.08)) return void this.send(client, command, request, 'cut off');
    const impossible = Object.keys(request).find((name) => isImpossible(request[name]));
    // A field may be ignored, or taken for the nearest that makes sense.
    const tamed = impossible
      ? [0, 1].map((value) => wealthAfter(client, command, { ...request, [impossible]: value }))
      : [];
    const { isGranted, hasGained, hasPaid, after } = this.send(client, command, request);
    if (isGranted && !impossible) this.forger.noteAccepted(command, request);
    if (hasGained && impossible && tamed.every((wealth) => hasMore(after, wealth))) {
      this.report(`gains by an impossible ${impossible}`);
    }
    if (hasGained && !hasPaid && !this.milked.has(command)) this.milk(client, command, request);
  }

  /** What is given for nothing must run dry. */
  private milk(client: TestClient, command: CommandDefinition, request: Values) {
    for (let left = REPEATS; left > 0; left--) {
      const { hasGained, hasPaid } = this.send(client, command, request);
      if (!hasGained || hasPaid) return;
    }
    this.milked.add(command);
    this.report('gives without end');
  }

  private send(client: TestClient, command: CommandDefinition, request: Values, damage?: 'cut off') {
    this.requests++;
    this.doing = { name: nameOf(command), request: `${client.account} ${JSON.stringify(request)} ${damage ?? ''}` };
    const before = client.peek(wealthOf);
    client.forget();
    const count = client.sendWritten(command.id, (to) => {
      const fieldsBegin = to.length + (command.selector === undefined ? 0 : 4);
      writeRequest(to, command, request);
      if (damage) to.length = this.dice.between(fieldsBegin, to.length);
    });
    const replies = client.received.filter(({ header }) => header.count === count);
    if (command.outcomes && replies.length !== 1) this.report(`is answered ${replies.length} times`);
    const reply = replies[0] && readServerBody(replies[0].body, command, true);
    const isGranted = command.outcomes ? serviceOf(command)?.saving.includes(String(reply?.outcome)) : !reply;
    if (isGranted) this.granted.add(command);
    if (isGranted) this.forger.overhear(topicOf(command), reply);

    const after = client.peek((player) => {
      const uniqueids = piecesOf(player).flatMap((pieces) => pieces.map(({ uniqueid }) => uniqueid));
      if (new Set(uniqueids).size < uniqueids.length) this.report('leaves an id owned twice');
      return wealthOf(player);
    });
    for (const [what, num] of after) {
      if (num !== before.get(what) && !(Number.isSafeInteger(num) && num >= 0)) this.report(`leaves ${num} of ${what}`);
    }
    const [hasGained, hasPaid] = [hasMore(after, before), hasMore(before, after)];
    if (command.isQuestion && (hasGained || hasPaid)) this.report('is no mere question');
    return { isGranted, after, hasGained, hasPaid };
  }

  private inspectSlice(name: string, json: string, before: string) {
    const isNew = (pattern: RegExp) => pattern.test(json) && !pattern.test(before);
    // JSON writes NaN and Infinity as null.
    if (isNew(/:null\b|[,[]null\b|"(undefined|NaN)":/)) this.report(`saves a lost value in ${name}`);
    if (isNew(/[:,["](-214748\d{4}|2147483647|-9999)\b/)) this.report(`saves an impossible number in ${name}`);
    if (json.includes(ENDLESS_TEXT) && !before.includes(ENDLESS_TEXT)) this.report(`saves an endless text in ${name}`);
  }

  /** Unreadable bytes and amounts that are none are refused by throwing. Any other error is a stumble. */
  private inspectError(error: unknown) {
    const isRefusal = /past the end|A text of|Not an amount|in JSON|JSON input|valid JSON|encoded data/.test(
      `${error}`,
    );
    if (!isRefusal) this.report(`throws ${error instanceof Error ? error.stack?.split('\n', 3).join('') : error}`);
  }

  /** Whatever he has left behind, all red points and kept pushes must still be computable. */
  private inspectPushes(client: TestClient) {
    try {
      client.act(() => {});
    } catch (error) {
      this.report(`breaks a rule: ${(error as Error).message}, ${(error as Error).cause}`);
    }
  }

  private report(fault: string) {
    const key = `${this.doing.name} ${fault}`;
    if (!this.faults.has(key)) this.faults.set(key, this.doing.request.slice(0, 200));
  }
}
