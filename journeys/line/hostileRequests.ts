/** Makes up requests from a command's definition: some that could be meant, and some that no client would send. */
import { ITEM_TYPE } from '@/core/enums';
import type { CommandDefinition } from '@/core/net';
import type { BufferWriter } from '@/core/net/buffer';
import type { Field, Fields, Values } from '@/core/net/fields';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { tableFiles } from '../../data';
import type { Dice } from '../../server/core/dice';

export const ENDLESS_TEXT = '长'.repeat(3000);
/**
 * The order matters: goods() takes the first two as amounts, so -2 and -7 must stay in front. Both
 * ends of a signed 32-bit integer are in the list.
 */
const IMPOSSIBLE_NUMBERS = [-2, -7, -9999, -(2 ** 31), 2 ** 31 - 1, 2 ** 30];
const EDGE_NUMBERS = [-1, 0, 99, 100, 999, 9999, 10_000];
/**
 * A plain object answers to '__proto__' and 'constructor' by inheritance, so a lookup by text that
 * does not check for own keys would find something.
 */
const ODD_TEXTS = ['', ' ', '-1', '1.5', 'NaN', '1e99', '__proto__', 'constructor', '\0', '<b>%s{0}', ENDLESS_TEXT];
const ODD_DOCUMENTS = [null, 7, 'text', {}, [], [null], [[]], [1.5], ['1'], { length: 3 }, [ENDLESS_TEXT]];
const REMEMBERED = 60;

type Kind = 'number' | 'bool' | 'text' | 'document';

/** A field tells what it is by how it writes a 1. */
function kindOf(field: Field<unknown>) {
  // Ints and longs leave this as it is. A text field hands the 1 on unchanged, a document hands
  // over something else, such as its JSON.
  let kind: Kind = 'number';
  const probe = {
    writeInt() {},
    writeLong() {},
    writeBool: () => (kind = 'bool'),
    writeString: (written: unknown) => (kind = written === 1 ? 'text' : 'document'),
  };
  field.write(probe as unknown as BufferWriter, 1);
  return kind as Kind;
}

/**
 * Drops tables that are no lists, and those without a whole-numbered id, so that likely() can pick
 * a table and then an id without meeting an empty list. A small table weighs as much as a big one.
 */
function idsByTable() {
  const tables = [...tableFiles().values()].map((text) => JSON.parse(text)).filter(Array.isArray);
  return tables.map((rows) => rows.map(({ id }) => id).filter(Number.isInteger)).filter((ids) => ids.length > 0);
}

export const isImpossible = (value: unknown) => IMPOSSIBLE_NUMBERS.includes(value as number);

/** Random numbers are refused at the door. To get further, he reuses what the server has said and has accepted. */
export class Forger {
  private readonly tableIds = idsByTable();
  private readonly heard = new Map<string, unknown[]>();
  private readonly accepted = new Map<CommandDefinition, Values[]>();

  constructor(private readonly dice: Dice) {}

  /** Keeps the values of a reply under their names, and under the topic of its command. */
  overhear(topic: string, value: unknown, name = '') {
    if (typeof value === 'object' && value) {
      const members = this.dice.shuffled(Object.entries(value)).slice(0, 25);
      for (const [key, member] of members) {
        // In an object keyed by ids, such as { 51003: { num: 2 } }, the key is worth knowing too:
        // 51003 is kept under 'id'. The indices of an array are not.
        if (!Array.isArray(value) && /^\d+$/.test(key)) this.overhear(topic, Number(key), 'id');
        this.overhear(topic, member, Array.isArray(value) ? name : key);
      }
    } else if (Number.isInteger(value) || (typeof value === 'string' && value.length < 40)) {
      for (const key of [name, topic, `${topic} ${name}`]) {
        const known = this.heard.get(key) ?? [];
        // Cutting to 60 before one is added lets a list grow to 61. The oldest go first, and a
        // value that is already known keeps its place.
        if (!known.includes(value)) this.heard.set(key, [...known.slice(-REMEMBERED), value]);
      }
    }
  }

  noteAccepted(command: CommandDefinition, request: Values) {
    this.accepted.set(command, [...(this.accepted.get(command) ?? []).slice(-REMEMBERED), request]);
  }

  /** A request that might pass, or one that has passed with a field changed. */
  forge(command: CommandDefinition, topic: string): Values {
    const { dice } = this;
    const guess: Values = {};
    const fields = this.fieldsOf(command.request, guess);
    // fieldsOf has already put in the selectors of the cases it chose, and ??= keeps them.
    for (const [name, kind] of fields) guess[name] ??= this.likely(kind, name, topic);
    if (fields.length === 0) return guess;
    const passed = this.accepted.get(command);
    const [name, kind] = dice.pick(fields);
    // Where both have a field, the request that passed wins. The copy leaves the remembered one
    // unchanged.
    const request = passed && dice.chance(0.7) ? { ...guess, ...dice.pick(passed) } : guess;
    // Until something has passed, only 15 in 100 get an odd value, since the rest should have a
    // chance to be accepted; afterwards it is half. Otherwise the field takes the guess, which
    // changes nothing if the request is the guess itself.
    request[name] = dice.chance(passed ? 0.5 : 0.15) ? this.odd(kind, request[name]) : guess[name];
    return request;
  }

  private fieldsOf(fields: Fields | undefined, chosen: Values): [name: string, kind: Kind][] {
    return Object.entries(fields ?? {}).flatMap(([name, field]): [string, Kind][] => {
      if ('read' in field) return [[name, kindOf(field)]];
      // A field without read chooses between cases. The picked key is stored under the selector's
      // name, and only the fields of that case are gathered.
      const choice = Number(this.dice.pick(Object.keys(field.cases)));
      chosen[field.on] = choice;
      return this.fieldsOf(field.cases[choice], chosen);
    });
  }

  private likely(kind: Kind, name: string, topic: string): unknown {
    const { dice } = this;
    if (kind === 'bool') return dice.chance(0.5);
    if (kind === 'document' && dice.chance(0.3)) return range(1, dice.between(1, 2)).map(() => this.goods());
    if (kind === 'document') return range(1, dice.between(1, 5)).map(() => this.likely('number', 'uniqueid', topic));
    const someId = dice.pick(['id', 'pid', 'uniqueid']);
    const known = this.heard.get(dice.pick([name, `${topic} ${name}`, `${topic} ${someId}`, someId, topic]));
    const number = dice.chance(0.75) ? dice.between(0, dice.pick([1, 3, 10])) : dice.pick(dice.pick(this.tableIds));
    const value = known && dice.chance(0.6) ? dice.pick(known) : number;
    if (kind === 'text') return String(value);
    // A heard text such as 'abc' becomes NaN and gives way to the number, while '12' becomes 12.
    return Number.isSafeInteger(Number(value)) ? Number(value) : number;
  }

  /** An entry of a list of materials, in an amount that may be none. */
  private goods() {
    const { dice } = this;
    const id = dice.pick(tableRows(res.Json.JSON_PaperExp)).id;
    return { type: ITEM_TYPE.TYPE_ITEM, id, num: dice.pick([1, 1, 2, 5, 0.5, '1', ...IMPOSSIBLE_NUMBERS.slice(0, 2)]) };
  }

  private odd(kind: Kind, usual: unknown): unknown {
    const { dice } = this;
    if (kind === 'bool') return !usual;
    if (kind === 'text') return dice.pick(ODD_TEXTS);
    if (kind === 'number') return dice.pick(dice.chance(0.6) ? IMPOSSIBLE_NUMBERS : EDGE_NUMBERS);
    // [5, 6, 7] becomes [5, 5, 5] or [5, 6, 7, 5, 6, 7], to see how the same entry is taken when
    // it comes twice.
    const sameOneOften = Array.isArray(usual) ? [usual.map(() => usual[0]), [...usual, ...usual]] : [];
    return dice.pick(dice.chance(0.5) ? ODD_DOCUMENTS : [...sameOneOften, IMPOSSIBLE_NUMBERS]);
  }
}
