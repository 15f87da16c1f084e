/*
 * Builds the alliance's management screen and fills it with data, but gives its buttons no
 * actions; those are for a class that extends ManagerView. Such a class passes the alliance record
 * and the grade row of its level to showHeader, which fills the head and the notice. The member
 * list creates MemberRow objects, and showMember puts one member into such a row. The column
 * positions are shared, so the headings stay over the cells they name.
 */
import { format } from '@/core/format';
import type { GangRecord } from '@/core/records';
import { TEXT_GANG_MG_INFO2, TEXT_GANG_MG_INFO4, TEXT_GANG_MG_INFO19 } from '@/core/texts';
import { Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { onlineStatus } from '@/social/friends/card';
import { GANG_MEMBER_RANK } from '@/ui/displayConstants';
import { AllianceFlag } from '@/ui/kit/AllianceFlag';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton, type Tone } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerRow } from '@/ui/kit/PlayerRow';
import { turningLight } from '@/ui/kit/popupParts';
import { addRedDot } from '@/ui/kit/redDot';
import { WellList } from '@/ui/kit/WellList';
import { Dialog } from '@/ui/screens';
import { TALL } from '../art';
import type { GangMember } from '../messages';
import type { GradeRow } from '../tables';
import * as texts from '../texts';

/**
 * Horizontal centres of the columns. The plate with the headings and the list both start at x 40,
 * so one set of numbers serves both; heading adds 10 to it.
 */
const COLUMN = { member: 150, merit: 346, status: 470 };
/**
 * Here x and y are the middle of the label, not its corner. The const assertion keeps 'center' a
 * literal type instead of a plain string.
 */
const centred = (x: number, y: number, width: number) => ({ x, y, width, align: 'center', anchor: 0.5 }) as const;

/**
 * The pictures run against the order of the offices: office 2 takes index 0 and office 0 takes
 * index 2. An office outside the table yields an empty skin.
 */
export const officeSkin = (office: number) => GANG_MEMBER_RANK[2 - office] ?? '';

class MemberRow extends PlayerRow {
  readonly img_rank = this.add(new Picture('', { x: 102, y: 52, height: 28, anchor: [0, 0.5] }));
  readonly lab_level = this.add(new Label('', { ...LOOK.value, size: 19, y: 52, anchor: [0, 0.5] }));
  readonly lab_totaldevote = this.add(new Label('', { ...LOOK.row, ...centred(COLUMN.merit, 36, 110) }));
  readonly lab_daydevote = this.add(new Label('', { ...LOOK.note, ...centred(COLUMN.merit, 66, 116) }));
  readonly img_status = this.add(
    new Picture('tongyong/xiaodi2.png', { x: COLUMN.status, y: 50, width: 124, height: 34, anchor: 0.5 }),
  );
  readonly lab_linestatus = this.add(
    new Label('', { ...LOOK.lightNote, size: 17, ...centred(COLUMN.status, 50, 110) }),
  );

  /**
   * Sets each text and colour that depends on the member, so a row can be shown again with another
   * one and keep nothing of the last.
   */
  showMember(member: GangMember) {
    const isOwn = member.pid === gameData.player.playerId.get();
    const status = onlineStatus(member.timeinfo);
    this.show({ ...member, isOwn, note: TEXT_GANG_MG_INFO19 + member.fight });
    // With the name at 23 and the note at 79, the height of 52 between them is free for the rank
    // picture and the level.
    this.lab_name.y = 23;
    this.lab_note.y = 79;
    this.img_rank.skin = officeSkin(member.offical);
    this.lab_level.text = format(texts.TEXT_GANG_MG_INFO18, member.level);
    // The rank picture has a fixed height but no fixed width, so the level is placed after the
    // skin is set, 8 beyond the picture's right edge.
    this.lab_level.x = this.img_rank.x + this.img_rank.width + 8;
    this.lab_totaldevote.text = member.contribution;
    this.lab_daydevote.text = format(texts.TEXT_GANG_MG_INFO20, member.dailycontribution);
    this.lab_linestatus.text = status.text;
    this.lab_linestatus.color = status.color;
  }
}

const small = (text: string, tone: Tone, x: number, y: number, width = 104) =>
  new TextButton(text, tone, { x, y, width, height: 56, look: { size: 24 } });
/**
 * Places count from 0 at the left. The four buttons stand at x 110, 250, 390 and 530, and at a
 * width of 130 they keep gaps of 10.
 */
const foot = (text: string, tone: Tone, place: number) => small(text, tone, 110 + 140 * place, 958, 130);

export class ManagerView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...TALL, title: 'word/lm_guanli.png' }));
  /**
   * Has to be declared above the fields that call fact or caption: field initialisers run from top
   * to bottom, and both methods add to this picture.
   */
  private readonly head = this.add(new Picture('tongyong/lacquer.png', { x: 40, y: 192, width: 560, height: 164 }));
  readonly ani_effect = this.head.add(turningLight({ x: 72, y: 80, scale: 0.34, alpha: 0.7 }));
  readonly img_flag = this.head.add(new AllianceFlag({ x: 72, y: 84, scale: 1.3 }));
  readonly lab_name = this.fact(texts.TEXT_GANG_MG_INFO1, 138, 30, 240);
  readonly lab_leadername = this.fact(TEXT_GANG_MG_INFO2, 138, 64, 240);
  readonly lab_lv = this.fact(TEXT_GANG_MG_INFO4, 138, 98, 60);
  readonly lab_count = this.fact(texts.TEXT_GANG_MG_INFO5, 270, 98, 100);
  readonly lab_info3 = this.caption(texts.TEXT_GANG_MG_INFO3, 138, 134);
  readonly pro_exp = this.head.add(new Bar('green', { x: 190, y: 122, width: 240, height: 24 }));
  readonly btn_flag = this.head.add(small(texts.TEXT_GANG_MG_INFO15, 'blue', 494, 48));
  readonly btn_recruit = this.head.add(small(texts.TEXT_GANG_MG_INFO16, 'green', 494, 116));

  private readonly notice = this.add(new Picture('tongyong/card.png', { x: 40, y: 362, width: 560, height: 100 }));
  readonly lab_info9 = this.notice.add(
    new Label(texts.TEXT_GANG_MG_INFO9, { ...LOOK.heading, size: 22, color: COLOR.cinnabar, x: 18, y: 8 }),
  );
  readonly tei_log = this.notice.add(new Label('', { ...LOOK.body, size: 19, x: 18, y: 40, width: 388, wrap: true }));
  readonly btn_notice = this.notice.add(small(texts.TEXT_GANG_MG_INFO17, 'blue', 480, 50, 136));

  /**
   * Comes before the three headings for the same reason, as heading adds to it.
   */
  private readonly columns = this.add(new Picture('tongyong/hongdi.png', { x: 40, y: 468, width: 560, height: 38 }));
  readonly lab_info6 = this.heading(texts.TEXT_GANG_MG_INFO6, COLUMN.member);
  readonly lab_info7 = this.heading(texts.TEXT_GANG_MG_INFO7, COLUMN.merit);
  readonly lab_info8 = this.heading(texts.TEXT_GANG_MG_INFO8, COLUMN.status);
  readonly list_array = this.add(
    new WellList((width) => new MemberRow({ width, height: 100, roomRight: 240 }), {
      x: 40,
      y: 508,
      width: 560,
      height: 412,
    }),
  );
  readonly btn_apply = this.add(foot(texts.TEXT_GANG_MG_INFO11, 'gold', 0));
  /**
   * Needs btn_apply to exist already, so it follows that button.
   */
  readonly img_red = addRedDot(this.btn_apply);
  readonly btn_rank = this.add(foot(texts.TEXT_GANG_MG_INFO12, 'blue', 1));
  readonly btn_log = this.add(foot(texts.TEXT_GANG_MG_INFO13, 'blue', 2));
  readonly btn_exit = this.add(foot(texts.TEXT_GANG_MG_INFO14, 'red', 3));

  /**
   * The record may be partial, so absent fields fall back to zeros and empty texts. It can be
   * called again whenever the record changes.
   */
  protected showHeader(gang: GangRecord, grade: GradeRow) {
    const { flag = 0, simplename = '', name = '', ownname = '', level = 0, count = 0, exp = 0, ad } = gang;
    this.img_flag.show({ flag, simplename });
    this.lab_name.text = name;
    this.lab_leadername.text = ownname;
    this.lab_lv.text = level;
    this.lab_count.text = `${count}/${grade.numbermax}`;
    // A grade whose exp is 0 gives an empty bar, drawn as 0 of 1 so that the total is never 0.
    // With 300 of 1200 the bar gets just these numbers.
    this.pro_exp.show(grade.exp > 0 ? exp : 0, grade.exp || 1, `${exp}/${grade.exp}`);
    // An absent or empty notice is replaced by a standing text, whose faint colour sets it apart
    // from a real one.
    this.tei_log.text = ad || texts.TEXT_GANG_MG_INFO21;
    this.tei_log.color = ad ? COLOR.text : COLOR.faint;
  }

  private caption(text: string, x: number, y: number) {
    return this.head.add(new Label(text, { ...LOOK.lightNote, size: 20, x, y, anchor: [0, 0.5] }));
  }

  /**
   * Adds the caption and its value but returns the value alone, as the caption never changes. The
   * value starts 54 to the right of the caption, so a caption at 138 puts it at 192. Both are
   * measured inside the head.
   */
  private fact(caption: string, x: number, y: number, width: number) {
    this.caption(caption, x, y);
    return this.head.add(new Label('', { ...LOOK.light, size: 22, x: x + 54, y, width, anchor: [0, 0.5] }));
  }

  /**
   * The y of 19 is the middle of the plate, which is 38 high.
   */
  private heading(text: string, x: number) {
    return this.columns.add(new Label(text, { ...LOOK.plaque, size: 21, ...centred(x + 10, 19, 100) }));
  }
}
