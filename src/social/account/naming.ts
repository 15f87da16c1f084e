/** What the first naming and a renaming have in common. */
import { Picture, storage, TextInput } from '@/engine';
import { gameData } from '@/session';
import { says } from '@/ui/feedback';
import { LOOK } from '@/ui/kit/looks';
import { closing } from '@/ui/kit/refusals';
import { COMMON_REFUSALS } from '@/ui/rewards';
import type { Dialog } from '@/ui/screens';
import { CMD_CHANGE_NAME, NAME_LENGTH } from './messages';
import * as texts from './texts';

const NAMELESS_KEY = 'namelessRole';

/**
 * The role whose first naming has begun and not ended. The server calls a role new only once, so without this a reload
 * of the page would take the free naming away.
 */
export const nameless = {
  isEntering: () => storage.get(NAMELESS_KEY) === String(gameData.player.playerId.get()),
  remember: () => storage.set(NAMELESS_KEY, String(gameData.player.playerId.get())),
  forget: () => storage.remove(NAMELESS_KEY),
};

/** A field for a name, in the middle of the dialog. */
export function addNameField(dialog: Dialog, y: number) {
  const place = { x: 320, y, height: 66, anchor: 0.5 };
  const typing = { align: 'center', maxLength: NAME_LENGTH, prompt: texts.TEXT_CHANGE_NAME_TIP1 } as const;
  dialog.add(new Picture('tongyong/card_framed.png', { ...place, width: 320 }));
  return dialog.add(new TextInput({ ...LOOK.row, size: 28, ...place, width: 280, ...typing }));
}

/** The dialog closes once the server has taken the name. */
export function askForName(dialog: Dialog, name: string, isFirst: boolean) {
  dialog.ask(
    CMD_CHANGE_NAME,
    { name, isFirst },
    {
      done: closing(dialog, says(texts.TEXT_CHANGE_NAME_SUC)),
      ...COMMON_REFUSALS,
      invalidName: says(texts.TEXT_CHANGE_NAME_ERR1),
      nameTaken: says(texts.TEXT_CHANGE_NAME_ERR2),
      cooling: says(texts.TEXT_CHANGE_NAME_ERR3),
    },
  );
}
