import type { EquipRecord } from '@/core/heroes/records';
import { Box, Ease, Picture, stopTweens, tween } from '@/engine';
import { Flash } from '@/growth/blocks/Flash';
import { equipFace } from '@/ui/kit/faces';
import { Stars } from '@/ui/kit/HeroHeader';
import { LimitCard } from '@/ui/kit/LimitCard';
import { NameTag } from '@/ui/kit/NameTag';
import { OwnedCell } from '@/ui/kit/OwnedCell';
import { FORGE, LEVEL_UP } from '../art';
import { Scene } from '../Scene';
import { pieceRow } from '../tables';

/** A piece that can show that it has just grown; x and y are its middle. */
export class GrowingCell extends OwnedCell {
  private readonly ani_lv = this.add(new Flash(LEVEL_UP, { x: this.width / 2, y: this.width / 2, depth: 2 }));

  /** Who wears it is no matter here. */
  showPiece({ equipid, lv, adv, awaken }: EquipRecord) {
    const face = equipFace({ equipid, lv, adv, awaken });
    this.show(face);
    return face;
  }

  celebrate() {
    this.ani_lv.goOff();
    stopTweens(this);
    this.scale.set(1.2);
    tween(this, { scale: 1 }, 320, { ease: Ease.circOut });
  }
}

/** A piece above its anvil, with its name and stars below. */
class PieceCard extends Box {
  readonly cell = this.add(new GrowingCell({ y: 86, size: 112, anchor: 0.5 }));
  readonly nameTag = this.add(new NameTag({ y: 208, width: 200, anchor: 0.5 }));
  readonly list_star = this.add(new Stars({ y: 242 }));

  show(piece: EquipRecord) {
    const look = this.nameTag.show(this.cell.showPiece(piece));
    this.list_star.show(look?.row?.quality ?? 0);
  }
}

/** The smithy, with a piece as it is on the left anvil and as it will be on the right. */
export class Forge extends Scene {
  private readonly img_rays = this.add(
    new Picture('res/ui/rays.png', { x: 432, y: 100, width: 196, anchor: 0.5, additive: true }),
  );
  readonly img_equip1 = this.add(new PieceCard({ x: 128 }));
  readonly img_equip2 = this.add(new PieceCard({ x: 432 }));
  private readonly img_arrow = this.add(new Picture('', { x: 280, y: 86, height: 46, anchor: 0.5 }));

  /** `falls` is for a step back. */
  constructor({ y, falls = false }: { y: number; falls?: boolean }) {
    super(FORGE, { y, height: 270 });
    this.img_arrow.skin = falls ? 'tongyong/xiaojiantou_hong.png' : 'tongyong/xiaojiantou_lv.png';
    this.img_rays.visible = !falls;
    const turn = () => tween(this.img_rays, { angle: this.img_rays.angle + 360 }, 24_000, { done: turn });
    turn();
  }

  /** At the limit both anvils hold the piece as it stays. */
  show(now: EquipRecord, after?: EquipRecord) {
    this.img_equip1.show(now);
    this.img_equip2.show(after ?? now);
    this.img_arrow.visible = after !== undefined;
  }

  celebrate() {
    this.img_equip2.cell.celebrate();
  }
}

/** The piece in its glory, once there is no further step. */
export class PieceLimit extends LimitCard {
  /** Without a piece it is hidden. */
  show(piece: EquipRecord | undefined) {
    this.visible = piece !== undefined;
    this.icon = (piece && pieceRow(piece)?.icon) ?? '';
  }
}
