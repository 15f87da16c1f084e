/*
 * Watches a running server for faults while somebody else plays. While listen is in force, each
 * service's answer and each console error passes through here, and openStore keeps a copy of
 * whatever is saved. The remaining checks are called from outside and look at the saves, one
 * player's belongings or the shared world. Findings end in report, which files them in faults by
 * their text. Deeds, mail and sizes are merely gathered, for a caller to judge.
 */
import { Command } from '@/core/net';
import { replyFrom } from '@/core/net/messages';
import { NONE } from '@/core/numbers';
import {
  army,
  BAG_LIMIT,
  equipmentBag,
  everybody,
  heroBag,
  jadeBag,
  locals,
  type Mail,
  type Player,
  runeBag,
} from '../../server/core';
import { hooks, type Service } from '../../server/core/hooks';
import { type Document, memoryStore, type Store } from '../../server/core/store';
import { allAlliances } from '../../server/features/alliance/alliances';
import { ladder } from '../../server/features/arena/ladder';
import { week } from '../../server/features/arena/week';
import { WARS } from '../../server/features/wars/siege/wars';

/**
 * Accepted by inspect beside NONE, though it is negative.
 */
const IN_SUPPORT = -99;

/**
 * Fights have their own checks; dice stand anywhere; attempts beyond the free ones are `missing` below zero; no trial
 * under way is a `march` of null; the arena offers places with gaps between them; and a `change` of place may be a fall.
 */
const UNCHECKED = new Set(['script', 'scripts', 'seed', 'state', 'missing', 'march', 'rankinfo', 'change']);

/**
 * The keys are the kinds that report accepts. This class itself raises error, number, id and
 * ladder; the other four are for callers.
 */
export const FAULTS = {
  error: 'errors of the server',
  number: 'numbers that are negative or none',
  id: 'ids owned twice, or lost',
  ladder: 'ladders with a gap or a double',
  twice: 'rewards paid twice',
  unpaid: 'rounds that were not settled',
  growth: 'slices that keep growing',
  restart: 'saves that a restart changed',
} as const;

/**
 * Keeps each repeat after the first occurrence: [4, 7, 4, 4] gives [4, 4].
 */
const doubles = <T>(list: readonly T[]) => list.filter((one, index) => list.indexOf(one) !== index);

/**
 * An id without a name in Command leaves just the selector, and a missing selector leaves just the
 * name, since join turns undefined into nothing and trim removes the space.
 */
export const nameOf = ({ id, selector }: { id: number; selector?: number }) =>
  [Object.entries(Command).find(([, value]) => value === id)?.[0], selector].join(' ').trim();

/** Looks at every answer of the server and at all that it saves. */
export class Auditor {
  /** Each fault once, however often it shows. */
  readonly faults = new Map<string, keyof typeof FAULTS>();
  /**
   * The latest version of each document by its name. It outlives the stores, and a new store is
   * filled from it.
   */
  readonly documents = new Map<string, Document>();
  /** All that was ever sent, by the role's id and the mail's. */
  readonly mail = new Map<string, Mail & { to: number }>();
  /** The requests that took effect. */
  readonly deeds = new Map<Service['command'], { by: number; at: number }[]>();
  /**
   * Set by the caller to say when a fault showed; it appears in the log line only.
   */
  when = '';

  report(kind: keyof typeof FAULTS, what: string, detail: unknown = '') {
    // The text is the key, so a repeated fault is not printed again and its later details are not
    // shown.
    if (!this.faults.has(what)) console.log(`FAULT ${this.when}: ${what}`, detail);
    this.faults.set(what, kind);
  }

  /** Until the returned function is called. */
  listen() {
    const [{ services }, { error }] = [hooks, console];
    // While listening, errors are reported instead of printed in the usual way; the last argument
    // is kept as the detail.
    console.error = (...parts) => this.report('error', parts.join(' '), parts.at(-1));
    hooks.services = services.map((service) => {
      const { command, saving } = service;
      const name = nameOf(command);
      const deeds: { by: number; at: number }[] = [];
      // Each call of listen starts these lists afresh, and the closure below fills the same array
      // that the map holds.
      this.deeds.set(command, deeds);
      const answer: Service['answer'] = (player, request) => {
        const given = service.answer(player, request);
        const body = given && replyFrom(given);
        // An answer without a body counts as a deed; one with a body counts if its outcome is
        // among those the service saves for.
        if (!body || saving.includes(body.outcome as string)) deeds.push({ by: player.id, at: player.now });
        this.inspect(body, name);
        return given;
      };
      return { ...service, answer };
    });
    return () => {
      hooks.services = services;
      console.error = error;
    };
  }

  /** A store that holds what has been saved so far, as a restarted server finds it. */
  openStore(): Store {
    // Each call makes a separate store and fills it with the copies, so nothing but saved
    // documents survives a restart.
    const store = memoryStore();
    store.write(this.documents);
    return {
      read: store.read,
      write: (documents) => {
        store.write(documents);
        for (const [name, document] of documents) {
          this.documents.set(name, document);
          // The role's id is part of the name: mail-17 belongs to role 17.
          if (name.startsWith('mail-')) this.noteMail(Number(name.slice('mail-'.length)), document);
        }
      },
    };
  }

  /** In bytes, by document and slice. */
  sizes() {
    return new Map(this.slices().map(([name, json]) => [name, json.length]));
  }

  checkSaves() {
    // The number is cut from the name, so that a fault found in mail-17 and mail-18 is reported
    // once. The last argument marks the values as saved ones.
    for (const [name, json] of this.slices()) this.inspect(JSON.parse(json), name.replace(/-\d+/, ''), true);
  }

  checkBelongings(player: Player) {
    const bags = [heroBag, equipmentBag, runeBag, jadeBag].map((bag) => bag.all(player));
    const ids = bags.flat().map(({ uniqueid }) => uniqueid);
    const { heroes, equipment, lineUp, support, nextId } = army(player);
    // Ids are compared across all four bags together, and each must be below nextId, or the next
    // item could receive an id already in use.
    if (new Set(ids).size < ids.length || ids.some((id) => id >= nextId)) this.report('id', 'a unique id is not');
    if ([heroBag, equipmentBag, jadeBag].some((bag) => bag.all(player).length > BAG_LIMIT))
      this.report('id', 'a bag holds more than it can');

    const places = {
      heroes: [[...lineUp.map(({ uniqueid }) => uniqueid), ...support], heroes],
      equipment: [heroes.flatMap(({ equip }) => equip), equipment],
    } as const;
    for (const [name, [slots, owned]] of Object.entries(places)) {
      // Empty places hold NONE; left in, two of them would pass for a double.
      const placed = slots.filter((id) => id !== NONE);
      this.expectDistinct('id', `the placed ${name}`, placed);
      if (!placed.every((id) => owned.some(({ uniqueid }) => uniqueid === id)))
        this.report('id', `placed ${name} are gone`);
    }
    for (const bag of [runeBag, jadeBag]) {
      // A socket is the piece of equipment together with the position in it. Loose stones have no
      // equipment and are skipped. Runes and jades are compared apart, so one of each may share a
      // position.
      const sockets = bag
        .all(player)
        .flatMap(({ equipform, pos }) => (equipform === NONE ? [] : `${equipform} ${pos}`));
      this.expectDistinct('id', 'the sockets', sockets);
    }
  }

  checkWorld(player: Player) {
    // The ladders and alliances below must name nobody outside this set.
    const people = new Set(everybody(player).map(({ id }) => id));
    const arena = ladder(player).ids;
    const members = allAlliances(player).flatMap((alliance) => alliance.members);
    for (const [name, ids] of Object.entries({ arena, might: week(player).ladder, alliances: members })) {
      this.expectDistinct('ladder', name, ids);
      if (!ids.every((id) => people.has(id))) this.report('ladder', `${name}: a place is held by nobody`);
    }
    // An empty ladder is passed over. Once it has places, each local rival must hold one.
    if (arena.length > 0 && locals(player).some(({ id, isRival }) => isRival && !arena.includes(id))) {
      this.report('ladder', 'somebody has dropped out of the arena');
    }
    for (const alliance of allAlliances(player)) {
      const officers = [alliance.leader, ...alliance.deputies];
      this.expectDistinct('id', `the officers of ${alliance.name}`, officers);
      if (!officers.every((id) => alliance.members.includes(id)))
        this.report('id', `${alliance.name} is led from outside`);
    }
    for (const war of WARS) {
      // Cities without a holder are dropped first. Within one war an alliance may hold one city,
      // but it may hold one in each war.
      this.expectDistinct('id', `the holders in ${war.title}`, Object.values(war.land(player).holders).filter(Boolean));
    }
  }

  private slices() {
    return [...this.documents].flatMap(([document, slices]) =>
      Object.entries(slices).map(([slice, json]) => [`${document} ${slice}`, json] as const),
    );
  }

  private expectDistinct(kind: keyof typeof FAULTS, name: string, list: readonly unknown[]) {
    if (new Set(list).size < list.length) this.report(kind, `${name}: a double`, doubles(list));
  }

  private noteMail(to: number, document: Document) {
    for (const mail of JSON.parse(document.mail ?? '{}').mail as Mail[]) {
      // The first copy stays, so a mail remains known after its owner has deleted it.
      if (!this.mail.has(`${to} ${mail.id}`)) this.mail.set(`${to} ${mail.id}`, { ...mail, to });
    }
  }

  /** @param isSaved JSON has turned what was not a number into null */
  private inspect(value: unknown, path: string, isSaved = false) {
    if (typeof value === 'number') {
      const isSound = Number.isFinite(value) && (value >= 0 || value === NONE || value === IN_SUPPORT);
      if (!isSound) this.report('number', path, value);
    } else if (typeof value === 'string') {
      // Catches texts into which a missing value or a whole object was pasted.
      if (/NaN|undefined|Infinity|\[object/.test(value)) this.report('number', path, value);
    } else if (value === null) {
      // In a live answer null is allowed; in a save it may be what JSON made of NaN.
      if (isSaved) this.report('number', path, value);
    } else if (Array.isArray(value)) {
      // A list counts as a ranking if its first entry has a rank.
      if (value[0]?.rank !== undefined) this.checkRanking(value, path);
      for (const entry of value) this.inspect(entry, path, isSaved);
    } else if (typeof value === 'object') {
      for (const [key, member] of Object.entries(value)) {
        if (UNCHECKED.has(key)) continue;
        // Keys that are numbers or dates stay out of the path, so the same fault under many ids is
        // reported once.
        this.inspect(member, /^[\d-]+$/.test(key) ? path : `${path}.${key}`, isSaved);
      }
    }
  }

  private checkRanking(rows: { rank: number; name?: string }[], path: string) {
    const ranks = rows.map(({ rank }) => rank);
    // Ranks must run 1, 2, 3 in the order of the rows: 1, 2, 4 fails at the third. Rows without a
    // name are left out of the search for doubles.
    if (ranks.some((rank, index) => rank !== index + 1)) this.report('ladder', `${path}: a gap`, ranks.join());
    this.expectDistinct(
      'ladder',
      path,
      rows.flatMap(({ name }) => name ?? []),
    );
  }
}
