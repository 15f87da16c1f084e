// Changes two documents together, for ever, and reports each change that the store has confirmed.
import { writeSync } from 'node:fs';
import { Draft } from './draft';
import { diskStore, lockFolder } from './store';

const folder = process.argv[2] ?? '';
lockFolder(folder);
const store = diskStore(folder);
const blank = () => ({ turn: 0, ballast: 'x'.repeat(200_000) });

for (;;) {
  const draft = new Draft(store);
  draft.slice('player', 'ledger', blank).turn++;
  const turn = ++draft.slice('world', 'ledger', blank).turn;
  draft.save();
  writeSync(1, `${turn}\n`);
}
