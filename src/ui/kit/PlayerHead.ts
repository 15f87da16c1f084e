import { Box, Picture, type Placement } from '@/engine';
import { type AnyAvatar, getImgByJson, getVipSkin } from './badges';

/** A head in a bronze mirror, with the VIP badge at its foot; x and y are its centre. */
export class PlayerHead extends Box {
  readonly img_head: Picture;
  readonly img_vip: Picture;

  constructor({ size = 80, ...place }: Placement & { size?: number } = {}) {
    super({ anchor: 0.5, ...place, width: size, height: size });
    const disc = (share: number) => ({
      x: size / 2,
      y: size / 2,
      width: size * share,
      height: size * share,
      anchor: 0.5,
    });
    this.add(new Picture('tongyong/mirror_blue.png', disc(1)));
    this.img_head = this.add(new Picture('', disc(0.78)));
    this.img_vip = this.add(new Picture('', { x: size / 2, y: size * 0.92, height: size * 0.28, anchor: 0.5 }));
  }

  /** Without a VIP level there is no badge. */
  show(avatar: AnyAvatar, vip?: number) {
    this.img_head.skin = getImgByJson(avatar);
    this.img_vip.skin = vip === undefined ? '' : getVipSkin(vip);
  }
}
