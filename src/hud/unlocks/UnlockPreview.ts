/*
 * Shows which function comes next and at what level, and opens the list of functions on a tap. It
 * draws itself again when playerLv changes, while its owner decides through show whether it and
 * its red dot are seen.
 */
import { format } from '@/core/format';
import { TEXT_FUNCTION_OPENLEVEL } from '@/core/texts';
import { Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { btnAddClick } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { goTo } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { UI_Name_Function, View } from '@/ui/screens';
import { FUNCTION_BASE_PATH, FUNCTION_TEXT_PATH, nextUnlock } from './order';

const MIDDLE = { x: 43, anchor: 0.5 };

/** The next function that the player will reach. */
export class UnlockPreview extends View {
  /**
   * Field initialisers run after the call of super in the constructor, so width and height are
   * already 86 and 120 here.
   */
  readonly img_bg = this.add(new Picture('tongyong/plate.png', { width: this.width, height: this.height }));
  readonly img_functionicon = this.add(new Picture('', { ...MIDDLE, height: 54 }));
  readonly img_name = this.add(new Picture('', { ...MIDDLE, height: 23 }));
  readonly lab_lv = this.add(new Label('', { ...LOOK.light, ...MIDDLE, size: 17, color: '#ffb08a', y: 100 }));
  readonly img_red = addRedDot(this);

  constructor() {
    super({ x: 51, y: 904, width: 86, height: 120, anchor: 0.5 });
    btnAddClick(this, () => goTo(UI_Name_Function));
    this.watch(gameData.game.playerLv, (level) => this.draw(level));
  }

  show({ shown, red }: { shown: boolean; red: boolean }) {
    this.visible = shown;
    this.img_red.visible = red;
  }

  private draw(level: number) {
    // Undefined once no row asks for more than this level; the base pictures then stand in and
    // move down, the icon from 37 to 47, as the line for the level is empty.
    const next = nextUnlock(level);
    this.img_functionicon.skin = next?.icon ?? FUNCTION_BASE_PATH;
    this.img_name.skin = next?.word ?? FUNCTION_TEXT_PATH;
    this.lab_lv.text = next ? format(TEXT_FUNCTION_OPENLEVEL, next.conditionnum) : '';
    this.img_functionicon.y = next ? 37 : 47;
    this.img_name.y = next ? 78 : 90;
  }
}
