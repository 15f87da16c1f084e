/*
 * Registers what a `done` reply does to the stored line-up, support slots and hero book, so that
 * screens can watch this state instead of reading replies. Line-up and equipment replies both pass
 * through takeLineUp, and the support replies share one loop. Between replies, a hero's growth is
 * merged into the support slots.
 */
import type { FormationEntry } from '@/core/heroes/records';
import { SUPPORT_SLOTS } from '@/core/heroes/slots';
import { heroRow } from '@/core/heroes/tables';
import { NONE, range } from '@/core/numbers';
import { onHeroGrown } from '@/growth/state';
import { apply } from '@/session/line';
import { _InitRoleData, InitRoleData, role, roleLayerIndex } from '@/session/lineUp';
import { loginState } from '@/session/state';
import * as messages from './messages';

/** The ten support slots, once the server has told them; an empty one is undefined. */
export const supportHeroes = loginState<readonly (messages.SupportHero | undefined)[]>();

/**
 * Replaced as a whole by the reply to a look or to a claim.
 */
export const collectionBook = loginState<messages.BookState>();

/** Names what fills the slots, to tell whether an automatic choice has changed anything. */
export const filling = (slots: readonly ({ uniqueid: number } | typeof NONE | undefined)[] = []) =>
  slots
    .map((slot) => (slot && slot !== NONE ? slot.uniqueid : ''))
    .join(' ')
    .trimEnd();

/** The slots of the line-up that hold a hero. */
export const fielded = () => role.get().filter(({ packid }) => packid >= 0);

/**
 * Searches filled slots only, so an empty slot cannot answer for a place; undefined means that
 * nobody stands there.
 */
export const heroOnPlace = (place: number) => fielded().find(({ formation }) => formation === place);

function takeLineUp({ formation }: { formation?: FormationEntry[] }) {
  // Equipment replies may come without a formation, and the line-up then stays as it is.
  if (formation) InitRoleData(formation);
}

apply(messages.FORMATION_GET, { done: takeLineUp });
apply(messages.FORMATION_UP, { done: takeLineUp });
apply(messages.FORMATION_CHANGE, { done: takeLineUp });

apply(messages.EQUIP_PUT, {
  done(reply) {
    for (const { uniqueid, equip } of reply.wearers) {
      // Wearers are named by unique id, while _InitRoleData takes an index into the line-up.
      _InitRoleData(
        role.get().findIndex(({ packid }) => packid === uniqueid),
        { equip },
      );
    }
    takeLineUp(reply);
  },
});

apply(messages.EQUIP_AUTO, {
  done(reply) {
    _InitRoleData(roleLayerIndex.get(), { equip: reply.equip });
    takeLineUp(reply);
  },
});

for (const message of [messages.HELP_GET, messages.HELP_UP, messages.HELP_DOWN, messages.HELP_AUTO]) {
  apply(message, {
    done({ slots }) {
      // A missing entry, NONE and a hero without a table row all become undefined, so readers have
      // one case to test for.
      const known = (hero?: (typeof slots)[number]) =>
        hero && hero !== NONE && heroRow(hero.heroid) ? hero : undefined;
      // The length is fixed whatever the server sends: a reply with three entries leaves the slots
      // from 3 on undefined.
      supportHeroes.set(range(0, SUPPORT_SLOTS - 1).map((slot) => known(slots[slot])));
    },
  });
}

// Before the first support reply there are no slots, and the optional call keeps it that way.
onHeroGrown((grown) =>
  supportHeroes.update((slots) =>
    slots?.map((hero) => (hero?.uniqueid === grown.uniqueid ? { ...hero, ...grown } : hero)),
  ),
);

const takeBook = { done: ({ book }: { book: messages.BookState }) => collectionBook.set(book) };
apply(messages.CMD_BOOK_LOOK, takeBook);
apply(messages.CMD_BOOK_HERO_REWARD, takeBook);
apply(messages.CMD_BOOK_TASK_REWARD, takeBook);
