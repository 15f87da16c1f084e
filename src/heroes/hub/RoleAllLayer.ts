/*
 * Binds the overview page to the selected hero and to the screens that change him. Two groups of
 * watches do the drawing: one redraws the hero when he or the soldier numbers change, the other
 * the locks and red dots of the buttons. Most buttons just open another screen. Only equipping by
 * itself asks the server from here, and what it changes comes back through the watched hero.
 */
import { BAGLAYER_TYPE } from '@/core/bag/entries';
import type { FormationEntry } from '@/core/heroes/records';
import { markerOfPlace } from '@/core/heroes/slots';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { TEXT_ROLE_AWAKEN } from '@/core/texts';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { awakenRow } from '@/growth/tables';
import { gameData, TipRedPoints } from '@/session';
import { roleLayerIndex } from '@/session/lineUp';
import { lineUpHero } from '@/session/subject';
import { showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { equipFace } from '@/ui/kit/faces';
import { checkFunctionIsOpen, popUp } from '@/ui/kit/navigation';
import {
  screen,
  UI_Name_GemAll,
  UI_Name_RoleAll,
  UI_Name_RoleAwaken,
  UI_Name_RoleBuZhen,
  UI_Name_RoleEquipStreng,
  UI_Name_RoleSelect,
  UI_Name_RoleZhuZhan,
  UI_Name_RuneAll,
} from '@/ui/screens';
import { EQUIP_AUTO } from '../messages';
import { filling } from '../state';
import { TEXT_ROLE_NOTHING_BETTER } from '../texts';
import { dotsOf } from './dots';
import { RoleAllView } from './RoleAllView';

declare module '@/ui/screens' {
  interface Screens {
    RoleALLLayer: RoleAllLayer;
  }
}

const { TYPE_助战, TYPE_玉石, TYPE_灵符, TYPE_觉醒 } = FUNCTION_OPEN;

/** The hub's first page: the selected hero with all that he wears, and the ways to change any of it. */
export class RoleAllLayer extends RoleAllView {
  private readonly hero = lineUpHero();

  override init() {
    const gates = [
      [this.btn_zhuZhan, TYPE_助战, UI_Name_RoleZhuZhan],
      [this.btn_gem, TYPE_玉石, UI_Name_GemAll],
      [this.btn_rune, TYPE_灵符, UI_Name_RuneAll],
      [this.btn_waken, TYPE_觉醒, UI_Name_RoleAwaken],
    ] as const;
    for (const [button, unlock, name] of gates) {
      // Whether the feature is open is asked at each tap, since it may be unlocked while the page
      // stands.
      btnAddClick(button, () => checkFunctionIsOpen(unlock, true) && popUp(name));
      if (checkFunctionIsOpen(unlock)) this.expect(name);
    }
    btnAddClick(this.btn_BuZhen, () => this.buttonBuZhen());
    btnAddClick(this.btn_equip, () => this.buttonEquip(), 'nothing');
    btnAddClick(this.btn_strengthening, () => this.buttonStreng());
    // The number is read at the tap, so the picker replaces whoever is selected then, not the hero
    // selected when the page was built.
    btnAddClick(this.btn_change, () => popUp(UI_Name_RoleSelect, BAGLAYER_TYPE.TYPE_HERO, this.hero.get().uniqueid));
    for (const [slot, cell] of this.pieces.entries()) {
      cell.onTap(() => popUp(UI_Name_RoleSelect, BAGLAYER_TYPE.TYPE_EQUIP, slot));
    }
    this.watchAll([this.hero, gameData.game.soldierInfo], () => this.drawHero(this.hero.get()));
    // The player's level is watched too, so that locks can open without the page being opened
    // again.
    this.watchAll([TipRedPoints, roleLayerIndex, gameData.game.playerLv], () => this.drawButtons());
  }

  buttonBuZhen() {
    popUp(UI_Name_RoleBuZhen);
  }

  buttonEquip() {
    // What he wears is noted before the request. The line-up may already hold the new pieces when
    // `done` runs, and the comparison would then find no difference.
    const { uniqueid, equip: worn } = this.hero.get();
    const done = ({ equip }: Pick<FormationEntry, 'equip'>) => {
      // An answer that leaves `filling` unchanged gets a tip, because otherwise nothing on the
      // page would show that the tap was answered.
      if (filling(equip) === filling(worn)) showTipLayer(TEXT_ROLE_NOTHING_BETTER);
    };
    this.ask(EQUIP_AUTO, { hero: uniqueid, piece: NONE }, { done, failed: showError });
  }

  buttonStreng() {
    popUp(UI_Name_RoleEquipStreng);
  }

  private drawHero(hero: FormationEntry) {
    // A negative `uniqueid` means an empty slot. The whole page is hidden then, and the rest is
    // skipped because there is no hero to draw.
    this.visible = hero.uniqueid >= 0;
    if (!this.visible) return;
    const { heroid, pos, awaken = 0, equip = [] } = hero;
    const totals = this.hero.totals();
    this.header.show(hero, totals.power);
    this.statistics.show(hero, totals);
    this.fetters.show(hero);
    this.img_zhenxing.position.copyFrom(markerOfPlace(pos));
    // A hero without a row counts as 0, so the button is hidden for him just as for a row whose
    // `carrylv` is 0.
    this.btn_waken.visible = (awakenRow(heroid)?.carrylv ?? 0) > 0;
    this.btn_waken.lab_name.text = TEXT_ROLE_AWAKEN + (awaken > 0 ? `+${awaken}` : '');
    for (const [slot, cell] of this.pieces.entries()) {
      // The list may be shorter than the six cells or hold `NONE` in the middle. Both leave the
      // cell vacant, as does a piece whose id is not in the table.
      const piece = equip[slot] ?? NONE;
      const isWorn = piece !== NONE && getJsonDataById(res.Json.JSON_EquipData, 'id', piece.equipid);
      // The marks that tell worn pieces from others in the bag would only cover the pictures.
      if (isWorn) cell.show({ ...equipFace(piece), tag: undefined, wearer: undefined });
      else cell.showVacant();
    }
  }

  private drawButtons() {
    const dots = dotsOf(roleLayerIndex.get());
    const maySupport = checkFunctionIsOpen(TYPE_助战);
    this.btn_change.show({ red: dots.change, locked: false });
    this.btn_waken.show({ red: false, locked: !checkFunctionIsOpen(TYPE_觉醒) });
    // The dot also needs the feature to be open, so a locked support button shows its lock alone.
    this.btn_zhuZhan.show({ red: dots.support && maySupport, locked: !maySupport });
    this.btn_gem.show({ red: dots.inlay || dots.combine, locked: !checkFunctionIsOpen(TYPE_玉石) });
    this.btn_rune.show({ red: dots.rune, locked: !checkFunctionIsOpen(TYPE_灵符) });
    this.equipDot.visible = dots.equip;
    this.strengthenDot.visible = dots.strengthen;
  }
}

screen(UI_Name_RoleAll, RoleAllLayer);
