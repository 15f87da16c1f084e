import { ITEM_TYPE } from '@/core/enums';
import { heroRow } from '@/core/heroes/tables';
import { AVATAR } from '@/core/records';
import { Label, Picture, stopTweens } from '@/engine';
import { ADD_PATH, LOCK_PATH } from '../displayConstants';
import { GOD_FRAME } from '../rewards/describe';
import { RewardCell, type RewardCellOptions } from '../rewards/RewardCell';
import { scaleImg } from './buttons';
import type { Face } from './faces';
import { GRADE_COLOR } from './grades';
import { COLOR, LOOK } from './looks';
import { PlayerHead } from './PlayerHead';
import { addRedDot } from './redDot';

const STRIP = { width: 66, height: 21 };
/** How far the strip gives way to what stands in the lower left corner. */
const ASIDE = 11;

/** A hero, a piece of equipment or anything else that the player owns, with its marks. It shows no tooltip. */
export class OwnedCell extends RewardCell {
  private readonly middle = { x: this.width / 2, y: this.width / 2, anchor: 0.5 };
  readonly img_vacant = this.add(new Picture('', { ...this.middle, width: this.width * 0.56 }));
  /** On a small cell the marks must leave something of the picture. */
  private readonly mark = { ...LOOK.amount, size: this.width < 80 ? 16 : LOOK.amount.size };
  readonly lab_level = this.add(new Label('', this.mark));
  readonly lab_adv = this.add(
    new Label('', { ...this.mark, x: this.width - 7, width: this.width - 12, align: 'right', anchor: 1 }),
  );
  readonly img_tag = this.add(new Picture('', { ...STRIP, y: this.width - (this.lab_name ? 7 : 3), anchor: 0.5 }));
  readonly img_badge = this.add(new Picture('', { width: 27, anchor: 0.5 }));
  readonly lab_tag = this.img_tag.add(new Label('', { ...LOOK.amount, size: 16, ...STRIP, align: 'center' }));
  readonly img_select = this.add(
    new Picture('tongyong/brackets.png', { ...this.middle, width: this.width + 22, depth: 1, visible: false }),
  );
  readonly img_tick = this.add(
    new Picture('tongyong/ticked.png', { ...this.middle, x: this.width - 14, visible: false }),
  );
  readonly img_red = addRedDot(this, { x: this.width - 3, y: 3 });
  private wearer?: PlayerHead;

  constructor(options: RewardCellOptions = {}) {
    super({ tooltip: false, shining: false, ...options });
    // The name stays readable above the brackets of a selection.
    for (const part of [this.img_caption, this.lab_name]) if (part) part.depth = 2;
  }

  override show(face?: Face) {
    super.show(face);
    const { level, advance, badge = '', tag, wearer, red = false } = face ?? ({} as Partial<Face>);
    if (level !== undefined || face?.hidesCount) this.fot_num.value = '';
    this.img_vacant.skin = '';
    this.lab_level.text = level ?? '';
    this.lab_adv.text = advance?.text ?? '';
    this.lab_adv.color = advance?.color ?? GRADE_COLOR;
    this.img_badge.skin = badge;
    this.img_tag.skin = tag?.skin ?? '';
    this.lab_tag.text = tag?.text ?? '';
    this.img_red.visible = red;
    this.showWearer(wearer);
    this.placeMarks(face);
    return this;
  }

  private placeMarks({ type, level, tag, badge }: Partial<Face> = {}) {
    const { lab_level, lab_adv, img_badge, img_tag, img_tick, width } = this;
    const isHero = type === ITEM_TYPE.TYPE_HERO && level !== undefined;
    lab_level.setAnchor(isHero ? 1 : 0, 0);
    img_tick.y = isHero ? width - 15 : 14;
    if (isHero) {
      // His face stays free between the upper right corner and the lower edge.
      lab_level.position.set(width - 7, 2);
      lab_adv.y = 2.2 * this.mark.size;
      img_badge.position.set(12, img_tag.y - 2);
      if (badge) img_tag.x = width / 2 + ASIDE;
      return;
    }
    // The divine frame has its seal in that corner.
    lab_level.position.set(8, this.img_circle.skin === GOD_FRAME ? width * 0.34 : 7);
    lab_adv.y = tag ? img_tag.y - STRIP.height / 2 - 2 : width - 7;
    img_badge.position.set(width - 14, 15);
  }

  /** A slot that waits to be filled, or is not open yet. A cell with a caption can say more, such as "58级解锁". */
  showVacant(isLocked = false, caption = '') {
    this.show().img_vacant.skin = isLocked ? LOCK_PATH : ADD_PATH;
    if (this.img_caption) this.img_caption.visible = caption !== '';
    if (!this.lab_name) return;
    this.lab_name.text = caption;
    this.lab_name.color = COLOR.muted;
  }

  set selected(selected: boolean) {
    if (selected === this.img_select.visible) return;
    this.img_select.visible = selected;
    if (selected) scaleImg(this.img_select, 1.05, 0.97);
    else stopTweens(this.img_select);
  }

  set ticked(ticked: boolean) {
    this.img_tick.visible = ticked;
    this.img_icon.tint = this.img_bg.tint = ticked ? '#8a8078' : '#ffffff';
  }

  private showWearer(heroid?: number) {
    const isWorn = heroid !== undefined && Boolean(heroRow(heroid));
    if (isWorn) this.wearer ??= this.add(new PlayerHead({ x: 13, y: this.img_tag.y - 4, size: 38 }));
    if (this.wearer) this.wearer.visible = isWorn;
    if (isWorn) this.wearer?.show({ type: AVATAR.hero, src: heroid });
    this.img_tag.x = this.width / 2 + (isWorn ? ASIDE : 0);
  }
}
