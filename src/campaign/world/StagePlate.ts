/*
 * Shows a stage as a plate with the head of its general, its name and a progress bar for its city.
 * The constructor lays out the fixed parts, and show fills them and can be called again for
 * another stage. The bar's label is exposed as lab_count, so the text that show hands to the bar
 * can be read there.
 */
import { heroRow } from '@/core/heroes/tables';
import type { StageRow } from '@/core/stages';
import { Label, Picture, type Placement } from '@/engine';
import { gameData } from '@/session';
import { Bar } from '@/ui/kit/Bar';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { STAGES_PER_CITY, stagesWonInCity } from '../stages';
import { hasFallen } from '../state';
import { TEXT_WORLD_MAP_LAB_3, TEXT_WORLD_MAP_LAB_4 } from './texts';

const CAPTION = { ...LOOK.lightNote, size: 20, x: 108, height: 34 };

/** Where the player stands: a stage, its general, and how much of its city is won. */
export class StagePlate extends Picture {
  private readonly mirror = this.add(
    new Picture('tongyong/mirror_red.png', { x: 54, y: 39, width: 70, height: 70, anchor: 0.5 }),
  );
  readonly img_enemyHead = this.mirror.add(new Picture('tx/tx_wenhao.png', { x: 35, y: 35, width: 55, anchor: 0.5 }));
  readonly lab_3 = this.add(new Label(TEXT_WORLD_MAP_LAB_3, { ...CAPTION, y: 5 }));
  readonly lab_name2 = this.add(
    new Label('', { ...LOOK.menu, color: COLOR.gold, x: 200, y: 5, width: 250, height: 34 }),
  );
  readonly lab_4 = this.add(new Label(TEXT_WORLD_MAP_LAB_4, { ...CAPTION, y: 39 }));
  readonly pro_count: Bar;
  readonly lab_count: Label;

  /** @param spare the room to leave at its right end */
  constructor(place: Placement, spare = 24) {
    super('tongyong/xiaodi2.png', { height: 78, takesInput: true, ...place });
    // Built after super because it reads this.width. With a width of 546 and a spare of 96 the bar
    // gets 546 - 200 - 96 = 250.
    this.pro_count = this.add(new Bar('gold', { x: 200, y: 44, width: this.width - 200 - spare, height: 24 }));
    this.lab_count = this.pro_count.lab_text;
  }

  show(stage: StageRow) {
    const general = heroRow(stage.main);
    if (general) this.img_enemyHead.skin = general.icon;
    this.lab_name2.text = stage.name;
    // The count follows the player's current stage, not the one passed in. Once the city has
    // fallen that stage may lie in the next city, so the full count is used instead.
    const won = hasFallen(stage.city) ? STAGES_PER_CITY : stagesWonInCity(gameData.map.curMap.get());
    this.pro_count.show(won, STAGES_PER_CITY, `${won} / ${STAGES_PER_CITY}`);
  }
}
