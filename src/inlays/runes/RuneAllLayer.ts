/*
 * Sets up the overview of a general's six worn runes on the shared `Overview`. The constructor
 * fixes the layout, and `init` supplies the data: the socket rows, the shared `wornRunes` state
 * and what a tap opens. Answers to `CMD_RUNE_EQUIP` are listened for before the worn runes are
 * asked for. The line-up position comes from `roleLayerIndex`.
 */
import { EMPTY_CHEST, LEVEL_UP, RING_OF_LIGHT, RUNE_ALTAR } from '@/bag/art';
import { runeFace } from '@/bag/panels';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { TEXT_RUNE_INFO1 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { roleLayerIndex } from '@/session/lineUp';
import { popUp } from '@/ui/kit/navigation';
import { firstArt, screen, UI_Name_RuneAll, UI_Name_RuneBag } from '@/ui/screens';
import { LANTERN_LIGHT, RUNE_SKY } from '../art';
import { wornIn } from '../messages';
import { Overview } from '../Overview';
import { isWornHere } from '../SocketPicker';
import { wornRunes } from '../state';
import { TurningRing } from '../TurningRing';
import { CMD_RUNE_EQUIP } from './messages';

declare module '@/ui/screens' {
  interface Screens {
    RuneAllLayer: RuneAllLayer;
  }
}

/** Six runes to the left and right of the selected general. */
export class RuneAllLayer extends Overview {
  readonly img_ring = this.scene.add(new TurningRing({ x: 280, y: 330, scale: 1.5 }));

  constructor() {
    // The sockets fill row by row: even indexes go left at x 78, odd ones right at 482, and each
    // pair sits 164 lower. Index 3 is 3 >> 1 = 1 row down, at x 482, y 314.
    super({
      title: 'word/lingfu.png',
      heading: TEXT_RUNE_INFO1,
      painting: RUNE_SKY,
      sceneHeight: 654,
      cardHeight: 124,
      hero: { y: 510, scale: 1.75 },
      powerY: 612,
      socketSize: 92,
      sockets: range(0, 5).map((index) => ({ x: index % 2 ? 482 : 78, y: 150 + (index >> 1) * 164 })),
    });
  }

  override init() {
    // Empties the shared state before `host` receives it, so that runes left from an earlier
    // general are not drawn while the answer is awaited.
    wornRunes.set([]);
    this.forget();
    this.host({
      rows: tableRows(res.Json.JSON_SymbolPosition),
      redPoint: TIP_TYPE.TYPE_RUNE_EQUIP,
      worn: wornRunes,
      // The position alone is not enough: the rune must also pass `isWornHere`. An empty socket
      // gives undefined.
      faceAt(pos) {
        const rune = wornRunes.get().find((worn) => worn.pos === pos && isWornHere(worn));
        return rune && runeFace(rune);
      },
      open: (pos) => popUp(UI_Name_RuneBag, roleLayerIndex.get(), pos),
    });
    this.listen(CMD_RUNE_EQUIP, { done: ({ operation }) => this.celebrate(operation) });
    // A `TYPE_GET` request with -1 for socket and rune, since it concerns the whole line-up
    // position.
    this.keepAskingFor(CMD_RUNE_EQUIP, wornIn(roleLayerIndex.get()));
    this.prefetch([RUNE_ALTAR.low, LANTERN_LIGHT, EMPTY_CHEST, LEVEL_UP]);
  }
}
screen(UI_Name_RuneAll, RuneAllLayer);
firstArt(UI_Name_RuneAll, () => [RUNE_SKY, RING_OF_LIGHT]);
