/*
 * Fills the frame of Overview with eight sockets for jade and adds the score, the bonus and two
 * buttons. init empties wornJade, hands the sockets to host and asks for what the selected general
 * wears; a change of wornJade redraws the sockets and their worth. A tap on an open socket brings
 * up GemBagLayer, which sends the change itself; the answer is heard here too and passed to
 * celebrate.
 */
import { EMPTY_CHEST, LEVEL_UP, RING_OF_LIGHT } from '@/bag/art';
import { jadeFace } from '@/bag/panels';
import { jadeBonus, jadeScore } from '@/core/bag/jade';
import { format } from '@/core/format';
import { silent } from '@/core/net';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { TEXT_GEM_INFO2 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Label } from '@/engine';
import { TipRedPoints } from '@/session';
import { roleLayerIndex } from '@/session/lineUp';
import { getIsRed } from '@/session/redPoints';
import { showError } from '@/ui/feedback';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { placeOnRing } from '@/ui/kit/ring';
import { firstArt, screen, UI_Name_GemAll, UI_Name_GemBag, UI_Name_GemMix } from '@/ui/screens';
import { JADE_DISC, JADE_WORKSHOP } from '../art';
import { wornIn } from '../messages';
import { Overview } from '../Overview';
import { wornJade } from '../state';
import { CMD_GEM_EQUIP, GEM_BAG_TYPE, type WornJade } from './messages';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GemAllLayer: GemAllLayer;
  }
}

/**
 * Also the divisor for the places on the ring: position 2 stands at 2 / 8, a quarter of the round,
 * and position 8 at 1, a full one.
 */
const SOCKETS = 8;
/**
 * Its x is that of the figure and the power line in Overview, so moving one of them means moving
 * all.
 */
const RING = { x: 280, y: 272, radius: 204 };
const FOOT = { size: 18, y: 114 };

/** Eight stones on a disc of jade around the selected general. */
export class GemAllLayer extends Overview {
  readonly lab_gemscore = this.card.add(new Label('', { ...LOOK.row, color: COLOR.gain, x: 316, y: 13 }));
  readonly lab_info3 = this.card.add(new Label(texts.TEXT_GEM_INFO14, { ...LOOK.note, ...FOOT, x: 316 }));
  readonly lab_info1 = this.card.add(new Label(texts.TEXT_GEM_INFO1, { ...LOOK.note, ...FOOT, x: 16 }));
  readonly lab_info2 = this.card.add(
    new Label('', { ...LOOK.value, ...FOOT, color: COLOR.gain, x: 108, width: 128, align: 'center' }),
  );
  readonly btn_bag = this.add(new TextButton(texts.TEXT_GEM_INFO5, 'blue', { x: 200, y: 947, width: 200 }));
  readonly btn_mix = this.add(new TextButton(texts.TEXT_GEM_INFO4, 'gold', { x: 440, y: 947, width: 200 }));
  private readonly mixDot = addRedDot(this.btn_mix);

  constructor() {
    super({
      title: 'word/yushi.png',
      heading: texts.TEXT_GEM_INFO3,
      painting: JADE_DISC,
      sceneHeight: 560,
      cardHeight: 150,
      hero: { y: 366, scale: 1.3 },
      powerY: 400,
      socketSize: 80,
      sockets: range(1, SOCKETS).map((pos) => placeOnRing(RING, pos / SOCKETS)),
    });
  }

  /**
   * Adds the labels that depend on the worn stones; lab_info3 has a fixed text and stays out.
   */
  protected override get details() {
    return [...super.details, this.lab_gemscore, this.lab_info1, this.lab_info2];
  }

  override init() {
    // The list is shared and outlives the window, so without this the sockets could first show the
    // stones of the general looked at before.
    wornJade.set([]);
    this.forget();
    btnAddClick(this.btn_mix, () => popUp(UI_Name_GemMix));
    btnAddClick(this.btn_bag, () => popUp(UI_Name_GemBag));
    this.host({
      rows: tableRows(res.Json.JSON_JadePosition),
      redPoint: TIP_TYPE.TYPE_GEM_EQUIP,
      worn: wornJade,
      faceAt(socket) {
        // A position without a stone gives undefined, which Socket.show draws as vacant.
        const stone = wornJade.get().find(({ pos }) => pos === socket);
        return stone && jadeFace(stone.jewelid);
      },
      // The arguments follow GemBagLayer.init, which takes the general from roleLayerIndex itself
      // and leaves the second one unused.
      open: (pos) => popUp(UI_Name_GemBag, GEM_BAG_TYPE.TYPE_APPOINT, roleLayerIndex.get(), pos),
    });
    this.watch(wornJade, (worn) => this.drawWorth(worn));
    this.watch(TipRedPoints, () => {
      this.mixDot.visible = getIsRed(TIP_TYPE.TYPE_GEM_MIX);
    });
    this.listen(CMD_GEM_EQUIP, { done: ({ operation }) => this.celebrate(operation) });
    this.keepAskingFor(CMD_GEM_EQUIP, wornIn(roleLayerIndex.get()), { failed: showError, other: silent });
    this.prefetch([JADE_WORKSHOP, RING_OF_LIGHT, EMPTY_CHEST, LEVEL_UP]);
  }

  private drawWorth(worn: readonly WornJade[]) {
    const bonus = jadeBonus(worn);
    this.lab_gemscore.text = texts.TEXT_GEM_INFO15 + jadeScore(worn);
    // The bonus is counted in hundredths, so 250 is handed to format as 2.5. At 0 the caption and
    // its value are hidden together.
    this.lab_info2.text = format(TEXT_GEM_INFO2, bonus / 100);
    this.lab_info1.visible = this.lab_info2.visible = bonus > 0;
  }
}
screen(UI_Name_GemAll, GemAllLayer);
firstArt(UI_Name_GemAll, () => [JADE_DISC]);
