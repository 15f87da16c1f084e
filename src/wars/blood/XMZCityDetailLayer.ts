/*
 * Shows one city of the alliance war with its life or occupier and its ranking, and starts fights
 * against it. `init` draws the city and then follows `bloodWar`, comparing each new record with
 * the one shown before to animate what changed. `goFight` checks locally what it can, sends the
 * attack and passes the result to the fight window. Refreshing the data is left to the map screen,
 * without which no fight starts.
 */
import { SIEGE_BATTLEFIELD as background } from '@/battle/constants';
import { expectFight } from '@/battle/host/expectFight';
import { FIGHT_TYPE } from '@/battle/kinds';
import { foesOf } from '@/battle/unitRows';
import { format } from '@/core/format';
import { yijiangonchengdengji } from '@/core/formulas/limits';
import { heroRow } from '@/core/heroes/tables';
import { type FightOf, fought, silent } from '@/core/net';
import { Ease, tweenFrom } from '@/engine';
import { gameData } from '@/session';
import { IN_BACKGROUND, renew } from '@/session/line';
import { askHolding } from '@/ui/askHolding';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import {
  layerIsInStage,
  screen,
  UI_Name_Bwly_Fight,
  UI_Name_XMZ_CityDetail,
  UI_Name_XMZ_Log,
  UI_Name_XMZ_Map,
} from '@/ui/screens';
import { type CityRecord, CMD_XMZ_CITY_RANK, CMD_XMZ_FIGHT, XMZ_RANK_TYPE } from './messages';
import { bloodWar, isHeld, recordOf } from './state';
import type { BloodCityRow } from './tables';
import * as texts from './texts';
import { XMZCityDetailView } from './XMZCityDetailView';

/**
 * Adds this layer to the shared list of screens, so that its name is known with its type.
 */
declare module '@/ui/screens' {
  interface Screens {
    XMZCityDetailLayer: XMZCityDetailLayer;
  }
}

/**
 * Used both by the local check and by the server's refusal, so the two give the same message.
 */
const tellLevel = () => showTipLayer(format(texts.TEXT_XMZ_CITYDETAIL_ERROR_5, yijiangonchengdengji()));

export class XMZCityDetailLayer extends XMZCityDetailView {
  /**
   * Replaced after each fight by the function that `renew` returns. While that one answers true,
   * `goFight` ignores taps.
   */
  private isMapDue = () => false;

  override init(cityJson: BloodCityRow, cityData: CityRecord) {
    this.showCity(cityJson);
    btnAddClick(this.btn_log, () => popUp(UI_Name_XMZ_Log, cityJson.id));
    btnAddClick(this.btn_fight, () => this.goFight(cityJson, 1), 'once');
    // Three attempts in one go, which needs three left and a sufficient level.
    btnAddClick(this.btn_fight2, () => this.goFight(cityJson, 3), 'once');
    // The record on display, kept to compare the next one with. It begins as the one the caller
    // passed.
    let shown = cityData;
    this.watch(bloodWar, () => {
      // Falls back to the last record when the state has none for this city, so the window never
      // goes blank.
      const record = recordOf(cityJson.id) ?? shown;
      this.updateUI(record);
      // Runs after `updateUI`, which has already set the new value: the tween starts from the old
      // one and ends there. From 40 to 55 percent the bar moves from 0.4 to 0.55.
      if (record.rate !== shown.rate) tweenFrom(this.pro_city, { value: shown.rate / 100 }, 600);
      // The seal falls in only when the city becomes held while the window is open.
      if (isHeld(record) && !isHeld(shown)) {
        tweenFrom(this.img_zhanling, { scale: 3, alpha: 0 }, 450, { ease: Ease.quintIn });
      }
      shown = record;
    });
    const tellCondition = ({ minLevel }: { minLevel: number }) => {
      this.lab_condition.text = texts.claimCondition(minLevel);
      this.lab_condition.color = gameData.game.playerLv.get() < minLevel ? COLOR.alarm : COLOR.jade;
    };
    const { cities: type } = XMZ_RANK_TYPE;
    // Only the level condition is wanted from this answer. It is extra information, so a failure
    // passes without a message.
    this.ask(CMD_XMZ_CITY_RANK, { type }, { done: tellCondition, failed: silent }, IN_BACKGROUND);
    // A held city cannot be attacked, so there is no fight to expect.
    if (!isHeld(cityData)) expectFight(this, foesOf(cityJson), background);
  }

  private updateUI(record: CityRecord) {
    const held = isHeld(record);
    this.pro_city.show(record.rate, 100, `${record.rate}%`);
    // The defender and the occupier exclude each other, and each is filled only when it is seen.
    this.img_npc.visible = this.img_declare.visible = !held;
    this.img_player.visible = this.img_zhanling.visible = held;
    if (held) this.img_player.show(record);
    else this.img_npc.fot_value.show(record.fight);
    const ownName = gameData.game.gangInfo.get()?.name;
    // Places follow the order of the list, starting at 1. The player's alliance is recognised by
    // its name, as that is what is compared here.
    this.lst_item.fill(record.array ?? [], (row, entry, index) => row.show(entry, index + 1, entry.name === ownName));
  }

  private goFight(city: BloodCityRow, times: number) {
    const map = layerIsInStage(UI_Name_XMZ_Map);
    if (!map || this.isMapDue()) return;
    // With two attempts left, a single fight goes on while a triple one leads to buying more. As
    // long as nothing is known, the count is 0.
    if ((bloodWar.get()?.countInfo.num ?? 0) < times) return map.openAddTimes();
    // Looked up anew, since the city may have fallen after the window was opened. The map is then
    // asked to refresh.
    if (isHeld(recordOf(city.id))) {
      showTipLayer(texts.TEXT_XMZ_CITYDETAIL_ERROR_1);
      this.close();
      return map.sendCmd();
    }
    // The level matters for the triple fight only.
    if (times > 1 && gameData.game.playerLv.get() < yijiangonchengdengji()) return tellLevel();

    const show = ({ script, rewards, damage }: FightOf<typeof CMD_XMZ_FIGHT>) => {
      // The first hero of the front row lends the city his picture and name; without a row both
      // stay empty.
      const { icon = '', name = '' } = heroRow(city.front[0] ?? 0) ?? {};
      const setting = {
        fight: FIGHT_TYPE.TYPE_XMZ,
        title: 'word/lianmengzhan2.png',
        background,
        right: { icon, name },
      };
      const outcome = { script, rewards, totalDamage: damage.hurt, percent: damage.rate };
      popUp(UI_Name_Bwly_Fight, { ...setting, ...outcome });
      // The attack changed the city and the attempts left, so the map's data has to be fetched
      // again.
      this.isMapDue = renew(() => map.sendCmd());
    };
    const refusals = {
      failed: showError,
      outdated: says(texts.TEXT_XMZ_CITYDETAIL_ERROR_6),
      noAnswer: says(texts.TEXT_XMZ_CITYDETAIL_ERROR_2),
      // The war is over for now, so the map's dialog is closed along with this window.
      closed: () => {
        showTipLayer(texts.TEXT_XMZ_CITYDETAIL_ERROR_3);
        this.close();
        map.closeDialog();
      },
      noAttempts: says(texts.TEXT_XMZ_CITYDETAIL_ERROR_4),
      levelTooLow: tellLevel,
    };
    // The checks above may rest on old data; the server decides, and each of its refusals has its
    // own message here.
    askHolding(this, CMD_XMZ_FIGHT, { cityid: city.id, times }, { ...fought(show), ...refusals });
  }
}
screen(UI_Name_XMZ_CityDetail, XMZCityDetailLayer);
