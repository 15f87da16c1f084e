/*
 * Opens the picker on heroes or equipment and passes the chosen entry to the screen that opened
 * it. `init` remembers that screen as the target and starts the listing; the one button in the
 * panel calls the target's `FlushCost` and closes the window. Nothing is used up here, as the
 * target decides what to do with the material.
 */
import { BAGLAYER_TYPE, type Material, MIX_TYPE } from '@/core/bag/entries';
import { TEXT_ROLE_PUT } from '@/core/texts';
import { materialPages } from '@/ui/kit/bagListings';
import { screen, UI_Name_RoleRefine } from '@/ui/screens';
import { PickerView } from './PickerView';
import { materialFace } from './panels';
import { TEXT_BAG_NONE_EQUIP, TEXT_BAG_NONE_HERO } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    RoleRefineLayer: RoleRefineLayer;
  }
}

export interface MaterialTaker {
  FlushCost(material: Material): void;
  /** What is being grown: it is no material for itself. */
  readonly info?: { uniqueid: number };
}

/** Lets the player choose the hero or the piece that another screen will use up. */
export class RoleRefineLayer extends PickerView {
  private target?: MaterialTaker;

  override init(kind: BAGLAYER_TYPE, target: MaterialTaker, quality = 1, exclusions?: readonly number[]) {
    const ofHeroes = kind === BAGLAYER_TYPE.TYPE_HERO;
    // A given list replaces the default altogether. With a target of id 7 and no list, [7] is left
    // out; with an empty list, no id is.
    const except = exclusions ?? (target.info ? [target.info.uniqueid] : []);
    this.target = target;
    this.list_bag.lab_none.text = ofHeroes ? TEXT_BAG_NONE_HERO : TEXT_BAG_NONE_EQUIP;
    this.list(
      kind,
      materialPages(this, { kind: ofHeroes ? MIX_TYPE.TYPE_HERO : MIX_TYPE.TYPE_EQUIP, quality, except }),
    );
  }

  protected override faceOf(entry: Material) {
    return materialFace(entry);
  }

  protected actionsFor(entry: Material) {
    const run = () => {
      this.target?.FlushCost(entry);
      this.close();
    };
    return [{ name: 'heroid' in entry ? 'btn_hero_put' : 'btn_equip_put', text: TEXT_ROLE_PUT, run }];
  }
}
screen(UI_Name_RoleRefine, RoleRefineLayer);
