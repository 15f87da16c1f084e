/*
 * Lays out the season screen and knows how to draw its parts, while NewGangBattleLayer decides
 * what they show. ChallengeCard draws one opponent out of the whole record and passes a tap back
 * through the fight callback; ScoreFlag draws one side of the match. What hangs on the server's
 * answer sits mostly in the box round, which details hands to the dialog. The caption is shared
 * state: the subclass sets it and the countdown reads it.
 */
import { NEW_GANG_BATTLE_STATE } from '@/alliance/warGates';
import { DOORS, FOOT_Y, WINDOW } from '@/arena/ContestFrame';
import { formatNum } from '@/core/format';
import { TEXT_BWDH_LAB_1, TEXT_BWDH_LAB_2 } from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { Box, Label, Picture } from '@/engine';
import { AllianceFlag } from '@/ui/kit/AllianceFlag';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { IconButton } from '@/ui/kit/IconButton';
import type { IconFace } from '@/ui/kit/iconFace';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PowerLine } from '@/ui/kit/PowerLine';
import { Dialog } from '@/ui/screens';
import { NOBODY, PAINTING } from './art';
import type { MatchedAlliance, SeasonOpponent, SeasonRecord } from './messages';
import { BADGES, flagOf, foeOf, offerChallenge, SIDE_COLOR, wasChallenged, withServer } from './parts';
import * as texts from './texts';

/**
 * Measured from the hero's feet: x is minus half the width, so the plate is centred beneath him.
 */
const PLATE = { x: -98, y: 22, width: 196, height: 118 };
/**
 * Leaves 8 on either side of the plate: 196 - 16 = 180 for the text.
 */
const ON_PLATE = { x: 8, width: PLATE.width - 16, height: 26, align: 'center' } as const;
const BUTTON_Y = 158;

/** One of the three strongest opponents on his raft; x and y are his feet. */
class ChallengeCard extends Box {
  readonly img_nohero: Picture;
  readonly img_hero: HeroFigure;
  readonly img_name = this.add(new Picture('tongyong/xiaodi2.png', { ...PLATE, depth: 1 }));
  readonly lab_name = this.img_name.add(new Label('', { ...LOOK.light, ...ON_PLATE, y: 20 }));
  readonly lab_gang = this.img_name.add(
    new Label('', { ...LOOK.lightNote, ...ON_PLATE, color: SIDE_COLOR.foe, y: 45 }),
  );
  readonly power = this.img_name.add(new PowerLine({ x: PLATE.width / 2, y: 87, width: 236, scale: 0.74 }));
  readonly btn_fight = this.add(new TextButton('', 'red', { y: BUTTON_Y, width: 148, height: 56, depth: 2 }));
  /**
   * Shares its place with btn_fight; show never makes both visible at once.
   */
  readonly img_no = this.add(
    new Picture('tongyong/plate.png', { y: BUTTON_Y, width: 148, height: 44, anchor: 0.5, depth: 2 }),
  );
  readonly lab_no = this.img_no.add(
    new Label(texts.TEXT_NEW_GANGBATTLE_TIP, { ...LOOK.light, color: COLOR.muted, x: 74, y: 22, anchor: 0.5 }),
  );

  /**
   * place is the index into vslist and into BADGES alike, so card 0 has the strongest opponent and
   * the first badge.
   */
  constructor(
    private readonly place: number,
    { x, y, scale }: { x: number; y: number; scale: number },
  ) {
    super({ x, y });
    // Created here rather than as fields because they need scale. The fields above are initialised
    // right after super, so the plate and button are already added by now; their depth, not the
    // order of adding, sets them apart from the figures.
    this.img_nohero = this.add(new Picture(NOBODY, { y: 10, scale, anchor: [0.5, 1], alpha: 0.55 }));
    this.img_hero = this.add(new HeroFigure({ scale }));
    this.add(new Picture(BADGES[place], { y: PLATE.y, width: 84, anchor: 0.5, depth: 2 }));
  }

  /**
   * Draws the card from the record, which may be missing or hold fewer than three opponents. With
   * two in vslist, the card of place 2 finds none: it shows the empty silhouette, without a plate
   * or button. It is called again for every new record, so whatever one state changes has to be
   * set back in the others.
   */
  show(record: SeasonRecord | undefined, fight: (opponent: SeasonOpponent) => void) {
    const opponent = record?.vslist?.[this.place];
    const foe = foeOf(record);
    const isOpen = Boolean(opponent) && record?.battle.state === NEW_GANG_BATTLE_STATE.STATE_FIGHT;
    this.img_nohero.visible = !opponent;
    this.img_hero.visible = this.img_name.visible = Boolean(opponent);
    this.btn_fight.visible = isOpen;
    // In a round without an opponent there is nothing to wait for.
    this.img_no.visible = !isOpen && (!record || foe !== undefined);
    // Beneath an opponent the notice sits at 158 - 4 = 154, near the button's place; on an empty
    // raft it moves up to 22 + 42 = 64, into the room of the hidden plate.
    this.img_no.y = opponent ? BUTTON_Y - 4 : PLATE.y + 42;
    // The former name, power and hero may stay as they are, since the lines above have just hidden
    // them.
    if (!record || !opponent) return;
    const isDone = wasChallenged(record, opponent);
    this.img_hero.show(opponent.besthero?.heroid ?? 0);
    // Darkens a beaten or already tried opponent only during the fighting. White has to be set
    // explicitly, because the same figure is used again in the next round.
    this.img_hero.tint = isOpen && isDone ? '#6f6660' : '#ffffff';
    this.lab_name.text = opponent.pinfo.name;
    // An opponent carries no alliance of his own, so the matched alliance's name goes on the card;
    // it stays blank without one.
    this.lab_gang.text = foe ? withServer(foe.sid, foe.name) : '';
    this.power.show(formatNum(opponent.power));
    // wasChallenged compares codes as strings, so a history of 7 matches the pcode '7'. Such an
    // opponent keeps his button, with the other caption and no action.
    offerChallenge(this.btn_fight, isDone, () => fight(opponent));
  }
}

/** An alliance's flag above its points. */
class ScoreFlag extends AllianceFlag {
  readonly lab_score = this.add(
    new Label('', { ...LOOK.amount, x: 36, y: 98, width: 78, align: 'center', anchor: 0.5 }),
  );

  /**
   * The colour is set afterwards because a field initialiser cannot see the constructor's
   * parameters.
   */
  constructor(x: number, color: string) {
    super({ x, y: 790 });
    this.lab_score.color = color;
  }

  /**
   * undefined hides the flag with its points, and the return leaves the old contents in place
   * until a next alliance is shown.
   */
  showSide(alliance: MatchedAlliance | undefined) {
    this.visible = Boolean(alliance);
    if (!alliance) return;
    this.show(flagOf(alliance));
    this.lab_score.text = alliance.score;
  }
}

/**
 * The two lines at the top: points and round on the first, rank and countdown on the second.
 */
const HEAD = { first: 186, second: 216 };
const LEFT = { x: 52, anchor: [0, 0.5] } as const;
const OWN_VALUE = { ...LOOK.menu, color: COLOR.gold, x: 146, width: 120, anchor: [0, 0.5] } as const;
const RIGHT = { x: 590, width: 320, align: 'right', anchor: [1, 0.5] } as const;
const LIST_BUTTON = { x: 506, y: FOOT_Y, width: 188, height: 80 };
const ON_BUTTON = { x: LIST_BUTTON.width / 2, anchor: 0.5, outlineColor: '#6b3209' };

/**
 * The fields are initialised from top to bottom and lean on earlier ones: round has to precede
 * whatever is added to it, and btn_PBBZ its three labels. Moving one up past its parent breaks the
 * construction.
 */
export class SeasonView extends Dialog {
  /** What stands before the time that is left. */
  protected caption = '';
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ ...WINDOW, title: 'word/kuafuzhan.png', painting: PAINTING.river, help: true }),
  );

  readonly lab_1 = this.add(new Label(TEXT_BWDH_LAB_1, { ...LOOK.light, ...LEFT, y: HEAD.first }));
  readonly lab_jifen = this.add(new Label('', { ...OWN_VALUE, y: HEAD.first }));
  readonly lab_2 = this.add(new Label(TEXT_BWDH_LAB_2, { ...LOOK.light, ...LEFT, y: HEAD.second }));
  readonly lab_rank = this.add(new Label('', { ...OWN_VALUE, y: HEAD.second }));
  /** What only the server knows. */
  protected readonly round = this.add(new Box());
  readonly lab_lunshu = this.round.add(new Label('', { ...LOOK.menu, ...RIGHT, color: COLOR.gold, y: HEAD.first }));
  /**
   * The arrow reads caption each time it is called, so a new caption needs no new countdown.
   */
  readonly lab_time = this.round.add(
    new Countdown({ ...LOOK.light, ...RIGHT, y: HEAD.second, words: (left) => this.caption + time2Str2(left) }),
  );

  /**
   * The strongest stands in the middle, higher up and larger; the other two are 186 to the left
   * and right of him.
   */
  readonly img_bg1 = this.round.add(new ChallengeCard(0, { x: 320, y: 476, scale: 1.15 }));
  readonly img_bg2 = this.round.add(new ChallengeCard(1, { x: 134, y: 688, scale: 0.92 }));
  readonly img_bg3 = this.round.add(new ChallengeCard(2, { x: 506, y: 688, scale: 0.92 }));

  readonly img_flag1 = this.round.add(new ScoreFlag(277, SIDE_COLOR.own));
  readonly img_flag2 = this.round.add(new ScoreFlag(363, SIDE_COLOR.foe));
  /**
   * Has the same centre as lab_bye, so at most one of the two may be visible.
   */
  readonly img_versus = this.round.add(new Picture('word/kfz_duizhen.png', { x: 320, y: 722, anchor: 0.5 }));
  readonly lab_bye = this.round.add(
    new Label(texts.TEXT_NEW_GANGBATTLE_BYE, { ...LOOK.name, x: 320, y: 722, anchor: 0.5 }),
  );

  readonly img_xuruo = this.round.add(new Picture('tongyong/hongdi.png', { x: 40, y: 250, width: 150, height: 38 }));
  readonly lab_xuruo = this.img_xuruo.add(new Label('', { ...LOOK.scene, x: 75, y: 19, anchor: 0.5 }));

  readonly btn_record = this.door(0, { ...DOORS.log, word: 'word/dangqianzhanbao.png' });
  readonly btn_rank = this.door(1, { ...DOORS.ranking, word: 'word/word_paihangbang_1.png' });
  readonly btn_integral = this.door(2, { ...DOORS.rewards, word: 'word/jifenjiangli.png' });
  readonly btn_shop = this.door(3, { ...DOORS.shop, word: 'word/word_shangcheng_1.png' });

  readonly btn_PBBZ = this.round.add(new TextButton('', 'gold', LIST_BUTTON));
  readonly lab_btn1 = this.btn_PBBZ.add(
    new Label(texts.TEXT_NEW_GANGBATTLE_BTN_LAB_1, { ...LOOK.menu, ...ON_BUTTON, size: 28, y: 27 }),
  );
  readonly lab_btn2 = this.btn_PBBZ.add(new Label('', { ...LOOK.amount, ...ON_BUTTON, y: 55 }));
  readonly lab_btn3 = this.btn_PBBZ.add(
    new Label(texts.TEXT_NEW_GANGBATTLE_TIP, { ...LOOK.menu, ...ON_BUTTON, outlineColor: '#3b3530', size: 28, y: 38 }),
  );

  /**
   * Something new that makes no sense before the record arrives belongs in round, to be covered
   * here. lab_jifen and lab_rank stay outside and are merely blank until then.
   */
  protected override get details() {
    return [this.round];
  }

  /**
   * Sets the buttons 92 apart: indexes 0 to 3 give x = 84, 176, 268 and 360.
   */
  private door(index: number, face: IconFace) {
    return this.add(new IconButton(face, { x: 84 + 92 * index, y: FOOT_Y - 8, size: 70 }));
  }
}
