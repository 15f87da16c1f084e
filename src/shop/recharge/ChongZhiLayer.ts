/*
 * Lists the diamond packs as tiles in three columns and starts a payment when one is tapped. Each
 * tile names the bonus the pack would bring now, which hangs on whether this would be its first
 * purchase. While the triple recharge is open, that is judged by the server's list in
 * `tripledPacks`, at other times by `boughtMap()`. `init` asks for that list and redraws all tiles
 * whenever the activities, the list or the pay info change.
 */
import { CMD_SHOP_PAY } from '@/channels/messages';
import { format } from '@/core/format';
import { Box, Digits, Label, Picture } from '@/engine';
import { ActStatus, gameData } from '@/session';
import { boughtMap } from '@/session/bought';
import { granted } from '@/session/line';
import { showError } from '@/ui/feedback';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { turningLight } from '@/ui/kit/popupParts';
import { WellList } from '@/ui/kit/WellList';
import { screen, UI_Name_ChongZhi, UI_Name_VipInfo } from '@/ui/screens';
import { SDKPay } from '../purchase';
import type { ChargeRow } from '../tables';
import { TRIPLE_RECHARGE_INFO } from './messages';
import { bonusOf, diamondPacks } from './packs';
import { isTripleOpen, tripledPacks } from './state';
import * as texts from './texts';
import { VIP_BUTTON, VipFrame } from './VipFrame';

declare module '@/ui/screens' {
  interface Screens {
    ChongZhiLayer: ChongZhiLayer;
  }
}

const TAG_DOUBLE_PATH = 'tongyong/shuangbei.png';
const TAG_TRIBLE_PATH = 'tongyong/sanbei.png';
const INGOT = 30;

class PackTile extends Box {
  private readonly middle = this.width / 2;
  readonly img_bg = this.add(new Picture('shangcheng/tile.png', { width: this.width, height: this.height }));
  readonly ani_glow = this.add(turningLight({ x: this.middle, y: 82, scale: 0.24, alpha: 0.7, additive: true }));
  readonly img_icon = this.add(new Picture('', { x: this.middle, y: 78, width: 86, height: 86, anchor: 0.5 }));
  readonly img_ingot = this.add(new Picture('tongyong/yuanbao.png', { y: 21, width: INGOT, anchor: [0, 0.5] }));
  readonly lab_title = this.add(new Label('', { ...LOOK.menu, size: 23, y: 21, anchor: [0, 0.5] }));
  readonly lab_title2 = this.add(new Digits('res/lvshuzi.png', { x: this.middle, y: 127, height: 28, anchor: 0.5 }));
  readonly lab_price = this.add(
    new TextButton('', 'gold', { x: this.middle, y: 161, width: 140, height: 40, look: { size: 24 } }),
  );
  readonly img_double = this.add(
    new Picture('', { x: this.width - 27, y: 60, width: 48, height: 48, angle: 12, anchor: 0.5 }),
  );

  /** While it is not known whether this is a first purchase, no bonus is named. */
  show(pack: ChargeRow, isFirst: boolean | undefined, isTripled: boolean) {
    this.img_icon.skin = pack.icon || '';
    this.lab_title.text = pack.diamond;
    // Ingot, a gap of 4 and the number are centred as one group, so the text has to be set before
    // its width is read. A number 46 wide makes a group of 80: the ingot starts 40 left of the
    // middle and the number 34 after it.
    this.img_ingot.x = this.middle - (INGOT + 4 + this.lab_title.textWidth) / 2;
    this.lab_title.x = this.img_ingot.x + INGOT + 4;
    // With `give` 10, `frgive` 60 and `actgive` 60 this reads +60 for a first purchase, +120 for a
    // tripled one and +10 for a later one.
    this.lab_title2.value = isFirst === undefined ? '' : `+${bonusOf(pack, isFirst, isTripled)}`;
    this.lab_price.text = format(texts.TEXT_CHONGZHI_YUAN, pack.money);
    this.img_double.skin = isTripled ? TAG_TRIBLE_PATH : TAG_DOUBLE_PATH;
    // Hidden only once the first bonus is known to be gone. While `isFirst` is undefined the tag
    // stays, though the number above is blank.
    this.img_double.visible = isFirst !== false;
    btnAddClick(this, () => SDKPay(pack), 'once');
  }
}

export class ChongZhiLayer extends VipFrame {
  readonly btn_vipinfo = this.add(new TextButton(texts.TEXT_CHONGZHI_INFO1, 'blue', VIP_BUTTON));
  readonly list_vip = this.add(
    new WellList((width) => new PackTile({ width, height: 186, anchor: 0.5 }), {
      x: 40,
      y: 326,
      width: 560,
      height: 590,
      columns: 3,
    }),
  );

  /**
   * Read afresh at each access, so it covers the tiles the list holds at that moment.
   */
  protected override get details() {
    return this.list_vip.list.cells.map(({ img_double }) => img_double);
  }

  override init() {
    this.showFrame('word/bt_chongzhi.png', texts.TEXT_CHONGZHI_DOUBLE);
    btnAddClick(this.btn_vipinfo, () => popUp(UI_Name_VipInfo));
    // Comes before the question below, so that what is forgotten is an older list and not the new
    // answer.
    this.forget(tripledPacks);
    const askTripled = () => isTripleOpen() && this.ask(TRIPLE_RECHARGE_INFO, {}, { failed: showError });
    // A delivered purchase may use up a pack's triple bonus, so the list is asked for again after
    // each one, as well as when the activities change.
    this.keepAsking(askTripled, [ActStatus, granted(CMD_SHOP_PAY)]);
    this.watchAll([ActStatus, tripledPacks, gameData.game.payinfo], () => this.showPacks());
  }

  private showPacks() {
    const isTripled = isTripleOpen();
    const tripled = tripledPacks.get();
    const bought = boughtMap();
    // With a list of [1, 3], pack 3 gives false and pack 2 true; with no list yet the result is
    // undefined, which `show` takes as not known. Outside the triple recharge it is true or false.
    const isFirst = ({ id }: ChargeRow) => (isTripled ? tripled && !tripled.includes(id) : !bought[id]);
    this.list_vip.fill(diamondPacks(), (tile, pack) => tile.show(pack, isFirst(pack), isTripled));
  }
}

screen(UI_Name_ChongZhi, ChongZhiLayer);
