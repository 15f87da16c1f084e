import type { FightScript } from '@/core/fightScript';
import { Button, Label, type Placement } from '@/engine';
import { btnAddClick } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { UI_Name_FightStatistics } from '@/ui/screens';
import { TEXT_FIGHT_STATISTICS } from '../texts';

const SIZE = 84;

/** A round picture with its name at its foot. */
export function captionedButton(skin: string, caption: string, place: Placement) {
  const button = new Button(skin, { ...place, width: SIZE, height: SIZE });
  button.add(new Label(caption, { ...LOOK.scene, x: SIZE / 2, y: SIZE + 4, anchor: 0.5 }));
  return button;
}

/** The button by which every result popup opens the statistics of its fight. */
export function statisticsButton(place: Placement, scriptOf: () => FightScript | undefined) {
  const button = captionedButton('tongyong/zhanhoutongji.png', TEXT_FIGHT_STATISTICS, place);
  btnAddClick(button, () => {
    const script = scriptOf();
    if (script) popUp(UI_Name_FightStatistics, script);
  });
  return button;
}
