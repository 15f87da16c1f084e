import { random } from '@/core/numbers';
import { Picture, type Placement } from '@/engine';
import { HeroHeader } from '@/ui/kit/HeroHeader';

/** The part of a hub that belongs to its page: below the row of slots, above the tabs. */
export const PAGE = { x: 40, y: 276, width: 560, buttonsY: 886 };

/** Larger, the plumes and banners of the last form would cover his name. */
const LARGEST_FIGURE = 1.6;

export interface HeroStageOptions extends Placement {
  height: number;
  scene: string;
  /** For a low stage: he stands here, and his stars and row go beside him. */
  floor?: number;
}

/** The hero before a painted scene, at the head of a page. */
export class HeroStage extends HeroHeader {
  constructor({ scene, floor, ...place }: HeroStageOptions) {
    super({ x: PAGE.x, y: PAGE.y, width: PAGE.width, ...place });
    this.img_clouds.skin = this.img_gate.skin = '';
    this.img_bg.add(new Picture(scene, { x: 4, y: 4, width: this.width - 8, height: this.height - 8 }));
    this.figure.scale.set(Math.min(this.figure.scaleY, LARGEST_FIGURE));
    if (floor === undefined) return;
    this.figure.y = this.img_dais.y = floor;
    this.figure.scale.set((floor - 42) / this.figure.height);
    this.img_dais.scale.set(0.7);
    this.lab_roleName.restyle({ size: 29 });
    this.stars.position.set(104, 122);
    this.stars.addChildAt(new Picture('tongyong/tag.png', { width: 170, height: 32, anchor: 0.5 }), 0);
    this.img_pos.position.set(104 + 32, 144);
  }

  set standsAt(x: number) {
    this.figure.x = this.img_dais.x = x;
  }

  /** His attack or his skill, once. */
  showAtk() {
    this.figure.perform(random(0, 1) === 0 ? 'ani_attack' : 'ani_skill');
  }
}
