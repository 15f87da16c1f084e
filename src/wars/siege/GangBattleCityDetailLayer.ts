/*
 * Shows one city of the siege map, with its rewards, its present holder and the leading bid, and
 * lets officers outbid it. The row, the holder and the phase are fixed when the dialog opens,
 * while the leading bid follows the watched city records and the treasury line follows the
 * alliance data. A declaration is priced from the newest bid known at the press, and its answer is
 * turned into a message, a bounce of the bid labels or the way to the funds dialog.
 */
import { isOfficer } from '@/alliance/state';
import { GANG_BATTLE_UI_TYPE, GANG_UI_TYPE } from '@/alliance/warGates';
import { ITEM_TYPE } from '@/core/enums';
import { formatNum } from '@/core/format';
import * as common from '@/core/texts';
import { Ease, tweenFrom } from '@/engine';
import { gameData } from '@/session';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp } from '@/ui/kit/navigation';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { screen, UI_Name_GangBattleAdd, UI_Name_GangBattleCityDetail } from '@/ui/screens';
import { CityDetailView } from './CityDetailView';
import type { CityEntry } from './messages';
import { MODES } from './modes';
import { noAlliance } from './parts';
import { entryOf, holderOf } from './rules';
import type { WarCityRow } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GangBattleCityDetailLayer: GangBattleCityDetailLayer;
  }
}

/**
 * The bid block moves aside when the declare button is shown and takes the middle position when it
 * is not.
 */
const BID_X = { besideButton: 30, alone: 226 };

export class GangBattleCityDetailLayer extends CityDetailView {
  override init(row: WarCityRow, entry: CityEntry, phase: number, uiType: GANG_UI_TYPE = GANG_UI_TYPE.TYPE_BATTLE) {
    const { commands, cities } = MODES[uiType];
    this.showCity(row, entry);
    this.showDefenders(entry);
    // Only officers can declare, so only they can run into `noFunds`, which opens this dialog.
    if (isOfficer()) this.expect(UI_Name_GangBattleAdd);

    let latest = entry;
    this.watch(cities, (record) => {
      // A record that lacks this city leaves the last known entry standing, so there is a price to
      // bid from at any time.
      latest = entryOf(record, row) ?? latest;
      // An empty name means that nobody has bid yet; the placeholder and a cost of 0 are shown
      // then.
      this.lab_gh.text = latest.warring || texts.TEXT_GANG_BATTLE_CITYDETAIL_LAB_10;
      this.lab_jiage.text = latest.warring ? formatNum(latest.warringcost, 1) : '0';
    });
    const { gangInfo, gangOffical } = gameData.game;
    // Rank and treasury can change while the dialog is open, so the button, the swords and the
    // bid's position are worked out again on each change. The phase cannot: it is the argument
    // from the opening.
    this.watchAll([gangInfo, gangOffical], () => {
      this.img_declare.visible = phase === GANG_BATTLE_UI_TYPE.TYPE_宣战中 && isOfficer();
      this.img_swords.visible = !this.img_declare.visible;
      this.img_bid.x = this.img_declare.visible ? BID_X.besideButton : BID_X.alone;
      this.lab_price.text = texts.TEXT_GANG_BATTLE_CITYDETAIL_LAB_6 + formatNum(gangInfo.get()?.money, 1);
    });
    btnAddClick(
      this.btn_declare,
      () => this.ask(commands.declare, { cityid: row.id, bid: latest.warringcost + row.markupcost }, this.answers()),
      'once',
    );
  }

  private showCity(row: WarCityRow, { firsthold }: CityEntry) {
    this.img_city.skin = row.cityskin;
    this.lab_name.text = row.name;
    this.lab_level.text = row.level + common.TEXT_LEVEL;
    this.fot_price.value = `+${row.markupcost}`;
    // The order of the three packages must match the order of the captions in LAB_7. Only the
    // first one, the reward for a first capture, can be flagged, and only when the entry has
    // `firsthold` set.
    this.lst_reward.fill([row.firstreward, row.occupyreward, row.everydayreward], (cell, packageId, index) =>
      cell.show(texts.TEXT_GANG_BATTLE_CITYDETAIL_LAB_7[index] ?? '', packageId, index === 0 && Boolean(firsthold)),
    );
  }

  private showDefenders(entry: CityEntry) {
    // A city is held either by an alliance or by computer-run heroes; an undefined result selects
    // the second display, which reads power and heroes straight from the entry's holder.
    const alliance = holderOf(entry);
    this.img_gang.visible = alliance !== undefined;
    this.img_npc.visible = !alliance;
    if (alliance) {
      this.img_flag.show(alliance);
      this.lab_gangname.text = alliance.name;
      this.lab_ownername.text = common.TEXT_GANG_MG_INFO2 + alliance.ownname;
      this.lab_lv.text = common.TEXT_GANG_MG_INFO4 + alliance.lv;
      this.lab_count.text = texts.TEXT_GANG_BATTLE_CITYDETAIL_LAB_9 + alliance.signnum;
    } else {
      const { power, heroids = [] } = entry.holder;
      this.power.show(power);
      this.lst_npc.show(heroids.map((id) => ({ type: ITEM_TYPE.TYPE_HERO, id, num: 1 })));
    }
  }

  private answers() {
    const untimely = says(texts.TEXT_GANG_BATTLE_DECLARE_ERROR_1);
    return {
      done: () => {
        showTipLayer(texts.TEXT_GANG_BATTLE_CITYDETAIL_LAB_0);
        // The new name and cost arrive through the watch on the cities; here the labels only
        // bounce. The scale is set to 1 first, so that a bounce still running from an earlier bid
        // does not leave an in-between size to start from.
        for (const label of [this.lab_gh, this.lab_jiage]) {
          label.scale.set(1);
          tweenFrom(label, { scale: 1.6 }, 400, { ease: Ease.backOut });
        }
      },
      alsoClosed: untimely,
      closed: untimely,
      noAlliance,
      noRight: says(common.TEXT_GANG_NO_RIGHT),
      ownCity: says(texts.TEXT_GANG_BATTLE_DECLARE_ERROR_2),
      outOfReach: says(texts.TEXT_GANG_BATTLE_DECLARE_ERROR_3),
      // Besides the message he gets the dialog where funds can be bought; this one is not closed
      // by it, so he can declare again afterwards.
      noFunds: () => {
        showTipLayer(texts.TEXT_GANG_BATTLE_DECLARE_ERROR_4);
        popUp(UI_Name_GangBattleAdd);
      },
      declared: says(texts.TEXT_GANG_BATTLE_DECLARE_ERROR_5),
      outdated: says(texts.TEXT_GANG_BATTLE_DECLARE_ERROR_6),
      nobodySignedUp: says(texts.TEXT_GANG_BATTLE_DECLARE_ERROR_7),
      failed: showError,
      notQualified: says(common.TEXT_GANG_BATTLE_DECLARE_ERROR_8),
      levelTooLow: closing(this, REFUSAL.levelTooLow),
    };
  }
}

screen(UI_Name_GangBattleCityDetail, GangBattleCityDetailLayer);
