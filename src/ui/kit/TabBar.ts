import { res } from '@/core/res';
import { Box, Button, type Placement } from '@/engine';
import { frames, whenAnswered } from '../screens/View';
import { vzSoundManager } from '../sound';
import { COLOR, LOOK } from './looks';
import { addRedDot } from './redDot';

export interface TabBarOptions extends Placement {
  /** Of the whole bar; the tabs share it evenly. */
  width: number;
  gap?: number;
}

/** A row of tabs, each with a red dot. It stands on the upper edge of what it switches. */
export class TabBar extends Box {
  /** Called when another tab becomes the selected one, by a tap or by `select`. */
  onSelect?: (index: number) => void;
  /** Asked before a tap selects; a locked tab says why not, and answers false. */
  mayChoose?: (index: number) => boolean;
  /** Only the selected tab's is in sight, from when what `onSelect` has asked for is there, or is slow to come. */
  panels: readonly Box[] = [];
  readonly tabs: readonly Button[];
  readonly redDots: readonly Box[];
  private index = -1;

  constructor(labels: readonly string[], options: TabBarOptions) {
    super({ height: 50, ...options });
    frames.add(this);
    const { gap = 8 } = options;
    const pitch = (this.width + gap) / labels.length;
    this.tabs = labels.map((text, index) => {
      const tab = new Button('tongyong/tab.png', {
        name: String(index),
        x: index * pitch,
        width: pitch - gap,
        height: this.height,
        anchor: 0,
        text,
        look: { ...LOOK.menu, size: 25, color: COLOR.muted },
        selectedSkin: 'tongyong/tab_selected.png',
        selectedLook: { color: COLOR.cream },
      });
      tab.cursor = 'pointer';
      const choose = () => {
        vzSoundManager.playEffect(res.Sound.sound_btn);
        if (this.mayChoose?.(index) ?? true) this.select(index);
      };
      return this.add(tab).onTap(choose);
    });
    this.redDots = this.tabs.map((tab) => addRedDot(tab, { x: tab.width - 10 }));
  }

  /** -1 before the first selection. */
  get selectedIndex() {
    return this.index;
  }

  select(index: number) {
    if (index === this.index) return;
    const isFirst = this.index < 0;
    this.index = index;
    for (const [at, tab] of this.tabs.entries()) tab.selected = at === index;
    this.onSelect?.(index);
    if (isFirst) this.showPanel();
    // A panel may ask for itself.
    else whenAnswered(this.panels[index] ?? this, () => this.showPanel());
  }

  private showPanel() {
    for (const [at, panel] of this.panels.entries()) panel.visible = at === this.index;
  }

  /** One flag per tab. */
  showRedPoints(lit: readonly boolean[]) {
    for (const [index, dot] of this.redDots.entries()) dot.visible = lit[index] ?? false;
  }
}
