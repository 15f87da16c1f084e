/*
 * Shows the icon, name and description of one function over turning rays and closes after two
 * seconds. Announcer opens it with the id of a row and waits until it is destroyed before the icon
 * flies on, so the time set here also sets the pace of the queue.
 */
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { clock, Label, Picture, Timeline } from '@/engine';
import { backdrop } from '@/ui/kit/Board';
import { LOOK } from '@/ui/kit/looks';
import { Dialog, screen, UI_Name_FunctionShow } from '@/ui/screens';
import { FUNCTION_BASE_PATH } from './order';

declare module '@/ui/screens' {
  interface Screens {
    FunctionShowLayer: FunctionShowLayer;
  }
}

const SHOWN_MS = 2000;
const at = (y: number) => ({ x: 320, y, anchor: 0.5 });

/** Names a function that has just unlocked, and goes by itself. */
export class FunctionShowLayer extends Dialog {
  override readonly isFestive = true;
  override readonly imgbg = this.add(backdrop());
  readonly img_rays = this.add(new Picture('res/ui/rays.png', { ...at(540), width: 700 }));
  readonly img_wings = this.add(new Picture('tongyong/wings.png', at(520)));
  readonly img_banner = this.add(new Picture('tongyong/shenglidiban1.png', { ...at(372), width: 480 }));
  readonly img_title = this.add(new Picture('word/xingongnengkaiqi.png', { ...at(368), height: 74 }));
  readonly img_frame = this.add(new Picture('tongyong/mirror_large.png', { ...at(540), width: 176 }));
  readonly img_icon = this.add(new Picture('', { ...at(538), height: 104 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.name, ...at(672), size: 50 }));
  readonly img_band = this.add(new Picture('tongyong/band_red.png', { ...at(738), width: 560 }));
  readonly lab_info = this.add(new Label('', { ...LOOK.scene, ...at(738), size: 24 }));

  override init(id: number) {
    // An id without a row still gives a window, with the base picture and empty texts, and it
    // closes after the same time.
    const row = getJsonDataById(res.Json.JSON_Function, 'id', id);
    this.img_icon.skin = row?.icon ?? FUNCTION_BASE_PATH;
    this.lab_name.text = row?.name ?? '';
    this.lab_info.text = row?.des ?? '';
    // A full turn ends at the angle where it began, so the loop shows no jump.
    new Timeline(this, 10).track(this.img_rays, { angle: { 0: 0, 120: 360 } }).play({ loop: true });
    clock.once(this, SHOWN_MS, this.close);
  }
}

screen(UI_Name_FunctionShow, FunctionShowLayer);
