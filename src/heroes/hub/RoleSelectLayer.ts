/*
 * Fills one picker either with heroes for the line-up or with equipment for the selected hero, and
 * sends the player's choice to the server. The kind given to init picks the branch: heroes are
 * listed there directly, pieces by way of listPieces. Each branch leaves behind what the buttons
 * need later, the place to replace or the id of the worn piece, so init has to run before
 * actionsFor and HeroPut give sensible results. A successful reply closes the picker, and a
 * refusal leaves it open with a message.
 */
import { PickerView } from '@/bag/PickerView';
import { BAGLAYER_TYPE, type Material } from '@/core/bag/entries';
import { type HeroRecord, heroFamily } from '@/core/heroes/records';
import { PLACES_IN_ROW, rowOfHero, rowOfPlace } from '@/core/heroes/slots';
import { NONE } from '@/core/numbers';
import { TEXT_BAG_JINGLIAN, TEXT_BAG_QIANGHUA, TEXT_ROLE_PUT } from '@/core/texts';
import { role } from '@/session/lineUp';
import { lineUpHero } from '@/session/subject';
import { showError } from '@/ui/feedback';
import { bagPages } from '@/ui/kit/bagListings';
import type { DetailAction } from '@/ui/kit/DetailPanel';
import { popUp } from '@/ui/kit/navigation';
import { screen, UI_Name_BagRefine, UI_Name_BagStreng, UI_Name_RoleSelect } from '@/ui/screens';
import { EQUIP_PUT, FORMATION_UP } from '../messages';
import { LINE_UP_REFUSALS } from '../refusals';

declare module '@/ui/screens' {
  interface Screens {
    RoleSelectLayer: RoleSelectLayer;
  }
}

const FOR_LINE_UP = 1;

/** Chooses a hero for a slot of the line-up, or a piece for the selected hero. */
export class RoleSelectLayer extends PickerView {
  /**
   * Read once when the layer is built, so the row check, the place to replace and the equip
   * request all refer to the same hero.
   */
  private readonly hero = lineUpHero().get();
  /** The place of the hero who is to go. */
  private replaced = NONE;
  /**
   * The piece now in the slot, or NONE for an empty slot; it decides which buttons an entry gets.
   */
  private wornId = NONE;

  /** `target` is the unique id of the hero to replace (-1 to fill a slot), or the equipment slot from 0. */
  override init(kind: BAGLAYER_TYPE = BAGLAYER_TYPE.TYPE_HERO, target: number = NONE) {
    if (kind === BAGLAYER_TYPE.TYPE_EQUIP) return this.listPieces(target);
    const heroes = bagPages(this, BAGLAYER_TYPE.TYPE_HERO, FOR_LINE_UP);
    // To fill a free slot `replaced` stays NONE, the value that FORMATION_UP takes for one, and no
    // preselection is passed.
    if (target === NONE) return void this.list(kind, heroes);
    // The message wants a place on the grid, not the unique id that `target` carries, so the place
    // comes from the selected hero.
    this.replaced = this.hero.pos;
    const fits = (entry?: Material) => entry !== undefined && 'heroid' in entry && this.canTakePart(entry);
    // The entry selected afterwards is tested with the same rule again, so the callback reports
    // whether a fitting hero was found and not merely that something is selected.
    this.list(kind, heroes, () => {
      this.list_bag.select(fits);
      return fits(this.list_bag.selected);
    });
  }

  /** Nobody stands in the line-up twice, and the row that he belongs to may be full. */
  private canTakePart({ uniqueid, heroid }: Pick<HeroRecord, 'uniqueid' | 'heroid'>) {
    // The hero who goes is left out along with the empty slots, because he frees both his family
    // and his place. If a row already holds PLACES_IN_ROW heroes, a candidate for it passes only
    // when the one who goes is among them.
    const staying = role.get().filter(({ packid }) => packid !== NONE && packid !== this.hero.uniqueid);
    const isTwin = staying.some(({ roleId }) => heroFamily(roleId) === heroFamily(heroid));
    const inHisRow = staying.filter(({ formation }) => rowOfPlace(formation) === rowOfHero(heroid));
    // Having been dropped from `staying`, the present hero would pass the other two tests, so he
    // is excluded by his id.
    return uniqueid !== this.hero.uniqueid && !isTwin && inHisRow.length < PLACES_IN_ROW;
  }

  selectObject(index: number) {
    this.list_bag.select((_, at) => at === index);
  }

  HeroPut() {
    const uniqueid = this.list_bag.selected?.uniqueid;
    if (uniqueid === undefined) return;
    this.ask(FORMATION_UP, { target: this.replaced, uniqueid }, { ...LINE_UP_REFUSALS, done: () => this.close() });
  }

  /**
   * An entry with a `heroid` is a hero and anything else counts as a piece. The piece already worn
   * in this slot cannot be put on again, so it offers refining and strengthening instead.
   */
  protected actionsFor(entry: Material): DetailAction[] {
    if ('heroid' in entry)
      return [{ name: 'btn_hero_put', text: TEXT_ROLE_PUT, run: () => this.HeroPut(), stake: 'once' }];
    if (entry.uniqueid !== this.wornId) {
      return [{ name: 'btn_equip_put', text: TEXT_ROLE_PUT, run: () => this.equipPut(entry.uniqueid), stake: 'once' }];
    }
    return [
      { name: 'btn_jinglian', text: TEXT_BAG_JINGLIAN, tone: 'blue', run: () => popUp(UI_Name_BagRefine, entry) },
      { name: 'btn_qianghua', text: TEXT_BAG_QIANGHUA, run: () => popUp(UI_Name_BagStreng, entry) },
    ];
  }

  private equipPut(piece: number) {
    this.ask(EQUIP_PUT, { hero: this.hero.uniqueid, piece }, { done: () => this.close(), failed: showError });
  }

  private listPieces(slot: number) {
    // A hero without equipment, a slot without a value and a slot that holds NONE all end up as
    // NONE here.
    const worn = this.hero.equip?.[slot] ?? NONE;
    this.wornId = worn === NONE ? NONE : worn.uniqueid;
    // Slots count from 0 here but from 1 in the listing: slot 0 asks for 1, slot 3 for 4.
    const fetch = bagPages(this, BAGLAYER_TYPE.TYPE_EQUIP, slot + 1, this.hero.uniqueid);
    // A piece that another hero wears is not preselected; the one already in the slot is, although
    // its `equiphero` is set.
    const isHisOrFree = (entry: Material) =>
      entry.uniqueid === this.wornId || ('equiphero' in entry && entry.equiphero === NONE);
    this.list(BAGLAYER_TYPE.TYPE_EQUIP, fetch, () => this.list_bag.select(isHisOrFree));
  }
}

screen(UI_Name_RoleSelect, RoleSelectLayer);
