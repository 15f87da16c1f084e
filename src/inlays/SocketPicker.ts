import { PickerView } from '@/bag/PickerView';
import type { JadeEntry, RuneEntry } from '@/core/bag/entries';
import { NONE } from '@/core/numbers';
import { roleLayerIndex } from '@/session/lineUp';
import type { DetailAction } from '@/ui/kit/DetailPanel';
import { INLAY_OP_TYPE, type InlayRequest } from './messages';
import { TEXT_GEM_INFO6, TEXT_GEM_INFO9 } from './texts';

type Inlay = JadeEntry | RuneEntry;

export const isFree = ({ equipform }: Inlay) => equipform === NONE;
export const isWornHere = ({ equipform }: Inlay) => equipform === roleLayerIndex.get();

/** The window in which a stone or a rune is chosen for one socket of the selected general. */
export abstract class SocketPicker<Entry extends Inlay> extends PickerView<Entry> {
  protected pos = 1;

  protected abstract send(request: InlayRequest): void;

  protected override faceOf(entry: Entry) {
    const face = super.faceOf(entry);
    return { ...face, tag: face.tag && { ...face.tag, text: TEXT_GEM_INFO9 } };
  }

  /** Takes off what this general wears, from whichever socket it is in; puts on anything else. */
  protected changeAction(entry: Entry): DetailAction {
    const { uniqueid, pos = this.pos } = entry;
    const slot = roleLayerIndex.get();
    const takesOff = isWornHere(entry);
    const operation = takesOff ? INLAY_OP_TYPE.TYPE_UNEQUIP : INLAY_OP_TYPE.TYPE_EQUIP;
    return {
      name: 'btn_change',
      text: takesOff ? TEXT_GEM_INFO6 : TEXT_GEM_INFO9,
      tone: takesOff ? 'red' : 'gold',
      run: () => this.send({ operation, slot, pos: takesOff ? pos : this.pos, uniqueid }),
      stake: 'once',
    };
  }
}
