import { hex_md5 } from '@/core/md5';
import { storage } from '@/engine/storage';

/** A server may refuse what it has not heard of yet, but also what it will never take. */
const MOST_REFUSALS = 5;

export function readStored<T>(key: string): Record<string, T> {
  try {
    return { ...JSON.parse(storage.get(key) ?? '{}') };
  } catch {
    return {};
  }
}

/** Proofs of payment that only the client can hand in. They outlast the run, until they have been delivered. */
export function owedPurchases<Proof>(key: string) {
  const read = () => readStored<{ proof: Proof; refusals: number }>(key);

  function change(edit: (owed: ReturnType<typeof read>) => void) {
    const owed = read();
    edit(owed);
    if (Object.keys(owed).length > 0) storage.set(key, JSON.stringify(owed));
    else storage.remove(key);
  }

  const nameOf = (proof: Proof) => hex_md5(JSON.stringify(proof));

  return {
    all: () => Object.values(read()).map(({ proof }) => proof),
    keep: (proof: Proof) => change((owed) => (owed[nameOf(proof)] ??= { proof, refusals: 0 })),
    settle: (proof: Proof) => change((owed) => delete owed[nameOf(proof)]),
    noteRefusal: (proof: Proof) =>
      change((owed) => {
        const entry = owed[nameOf(proof)];
        if (entry && ++entry.refusals >= MOST_REFUSALS) delete owed[nameOf(proof)];
      }),
  };
}
