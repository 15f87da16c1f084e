import { TEXT_FRIEND_ADDFRIEND } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton, type Tone } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { TabBar } from '@/ui/kit/TabBar';
import { WellList } from '@/ui/kit/WellList';
import { Dialog } from '@/ui/screens';
import { DeletePanel, FindPanel } from './panels';
import { ApplicantRow, BlockedRow, FriendRow } from './rows';
import * as texts from './texts';

export const BANNER = 'res/ui/shejiao_taoyuan.png';
const LIST = { x: 40, y: 372, width: 560, height: 520 };
const FOOT_Y = 934;
const BANNER_WORDS = { x: 434, width: 290, align: 'center', anchor: 0.5 } as const;

const footButton = (text: string, tone: Tone, place: number) =>
  new TextButton(text, tone, { x: 107 + place * 142, y: FOOT_Y, width: 134, height: 58, look: { size: 24 } });

export class FriendView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 130, width: 608, height: 868, title: 'word/haoyouzi.png' }));
  readonly img_banner = this.add(new Picture(BANNER, { x: 40, y: 174 }));
  readonly lab_relationnum = this.add(new Label('', { ...LOOK.menu, size: 30, ...BANNER_WORDS, y: 228 }));
  readonly lab_motto = this.add(new Label(texts.TEXT_FRIEND_MOTTO, { ...LOOK.lightNote, ...BANNER_WORDS, y: 270 }));
  readonly tab_friend = this.add(
    new TabBar([texts.TEXT_FRIEND_FRIEND, texts.TEXT_FRIEND_SHENQING, texts.TEXT_FRIEND_HMD], {
      x: 48,
      y: 323,
      width: 544,
    }),
  );

  readonly img_frame1 = this.add(new Box());
  readonly list_friend = this.img_frame1.add(
    new WellList((width) => new FriendRow(width), { ...LIST, empty: texts.TEXT_FRIEND_NOFRIEND }),
  );
  readonly btn_delete = this.img_frame1.add(footButton(texts.TEXT_FRIEND_DELETEFRIEND, 'blue', 0));
  readonly btn_add = this.img_frame1.add(footButton(TEXT_FRIEND_ADDFRIEND, 'blue', 1));
  readonly btn_allsend = this.img_frame1.add(footButton(texts.TEXT_FRIEND_ALLGIVE, 'gold', 2));
  readonly btn_allget = this.img_frame1.add(footButton(texts.TEXT_FRIEND_ALLGET, 'green', 3));
  readonly img_sendRed = addRedDot(this.btn_allsend);
  readonly img_getRed = addRedDot(this.btn_allget);

  readonly img_frame2 = this.add(new Box());
  readonly list_apply = this.img_frame2.add(
    new WellList((width) => new ApplicantRow(width), { ...LIST, empty: texts.TEXT_FRIEND_NOAPPLY }),
  );
  readonly btn_allno = this.img_frame2.add(
    new TextButton(texts.TEXT_FRIEND_ALLNO, 'blue', { x: 190, y: FOOT_Y, width: 200 }),
  );
  readonly btn_allok = this.img_frame2.add(
    new TextButton(texts.TEXT_FRIEND_ALLOK, 'gold', { x: 450, y: FOOT_Y, width: 200 }),
  );

  readonly img_frame3 = this.add(new Box());
  readonly list_black = this.img_frame3.add(
    new WellList((width) => new BlockedRow(width), { ...LIST, height: 594, empty: texts.TEXT_FRIEND_NOBAN }),
  );

  readonly img_addfriend = this.add(new FindPanel());
  readonly img_deletefriend = this.add(new DeletePanel());
}
