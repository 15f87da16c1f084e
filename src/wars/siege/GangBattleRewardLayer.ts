/*
 * Lists every city of a war with the rewards of one kind, chosen by tab, and on the first tab also
 * with its present holder. The rewards come from the mode's table and the holders from the
 * server's record, so the list can be filled before the record is there. Both a change of tab and
 * news of the cities lead to `updateUI`, which draws the whole list afresh from the selected tab
 * and the latest record. A refusal that concerns outsiders closes the dialog.
 */
import { TALL } from '@/alliance/art';
import { GANG_UI_TYPE } from '@/alliance/warGates';
import { packageRewards } from '@/core/rewards';
import { Label, Picture } from '@/engine';
import { AllianceFlag } from '@/ui/kit/AllianceFlag';
import { Board, backdrop } from '@/ui/kit/Board';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { TabBar } from '@/ui/kit/TabBar';
import { WellList } from '@/ui/kit/WellList';
import { RewardStrip } from '@/ui/rewards';
import { Dialog, screen, UI_Name_GangBattleReward } from '@/ui/screens';
import { MODES, type Mode } from './modes';
import { closingForOutsiders } from './parts';
import { entryOf, holderOf } from './rules';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GangBattleRewardLayer: GangBattleRewardLayer;
  }
}

/**
 * Each value is at once the index of its tab, of its caption and of its entry in `PACKAGES`, so
 * the three must stay in the same order.
 */
const GANG_BATTLE_REWARD_TYPE = { TYPE_占领奖励: 0, TYPE_破城奖励: 1, TYPE_首次破城: 2 };
/** By tab. */
const PACKAGES = ['everydayreward', 'occupyreward', 'firstreward'] as const;
/** The middles of a row's columns. Without the holder, the rewards move into his room. */
const COLUMN = { city: 78, rewards: 260, rewardsAlone: 340, holder: 456 };
/**
 * Added to a column's middle for the headings, which lie on the plate and not in a row: the city
 * heading stands at 10 + 78 = 88.
 */
const ROWS_X = 10;

/**
 * One city's card. It is built empty, and `updateUI` may fill the same card again for another tab
 * or holder, so whatever differs between them has to be set in either case.
 */
class CityRow extends Picture {
  readonly img_city = this.add(new Picture('', { x: COLUMN.city, y: 98, anchor: [0.5, 1], scale: 0.9 }));
  readonly lab_name1 = this.add(new Label('', { ...LOOK.value, x: COLUMN.city, y: 108, anchor: 0.5 }));
  readonly lst_reward = this.add(new RewardStrip({ y: 65, width: 232, size: 68, gap: 8, anchor: 0.5 }));
  readonly img_flag = this.add(new AllianceFlag({ x: COLUMN.holder, y: 54 }));
  readonly lab_gangname = this.add(
    new Label('', { ...LOOK.value, x: COLUMN.holder, width: 146, align: 'center', anchor: 0.5 }),
  );

  constructor(width: number) {
    super('tongyong/card.png', { width, height: 130 });
  }
}

export class GangBattleRewardLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...TALL, title: 'word/jiangli.png' }));
  readonly tab_reward = this.add(
    new TabBar(texts.TEXT_GANG_BATTLE_REWARD_TABS, { x: 54, y: 192, width: 532, height: 56 }),
  );
  /**
   * Must stand before the three headings: fields are initialised in order, and `addHead` puts its
   * label on this plate.
   */
  private readonly heads = this.add(new Picture('tongyong/plate.png', { x: 40, y: 248, width: 560, height: 44 }));
  readonly lab_1 = this.addHead(texts.TEXT_GANG_BATTLE_REWARD_LAB_1, COLUMN.city);
  readonly lab_2 = this.addHead('', COLUMN.rewards);
  readonly lab_3 = this.addHead(texts.TEXT_GANG_BATTLE_REWARD_LAB_2, COLUMN.holder);
  readonly lst_city = this.add(new WellList((width) => new CityRow(width), { x: 40, y: 296, width: 560, height: 656 }));
  readonly lab_4 = this.add(
    new Label(texts.TEXT_GANG_BATTLE_REWARD_LAB_3, { ...LOOK.note, size: 20, x: 320, y: 974, anchor: 0.5 }),
  );

  private addHead(words: string, x: number) {
    return this.heads.add(new Label(words, { ...LOOK.light, color: COLOR.gold, x: ROWS_X + x, y: 22, anchor: 0.5 }));
  }

  override init(uiType: GANG_UI_TYPE = GANG_UI_TYPE.TYPE_BATTLE) {
    const mode = MODES[uiType];
    this.forget(mode.cities);
    this.tab_reward.select(GANG_BATTLE_REWARD_TYPE.TYPE_占领奖励);
    // Attached with the mode of this opening, so a later opening for the other war replaces it.
    this.tab_reward.onSelect = () => this.updateUI(mode);
    this.watch(mode.cities, () => this.updateUI(mode));
    // Takes in refusals of the general question as well as of the cities, since both come under
    // one command number.
    this.listen(mode.commands.anyInfo, closingForOutsiders(this));
    this.keepAskingFor(mode.commands.cities, {});
  }

  protected override get details() {
    return this.lst_city.list.cells.map(({ lab_gangname }) => lab_gangname);
  }

  private updateUI({ rows, cities }: Mode) {
    const tab = this.tab_reward.selectedIndex;
    const withHolders = tab === GANG_BATTLE_REWARD_TYPE.TYPE_占领奖励;
    // The heading and the strips move together: 260 beside the holders, 340 without them, which
    // puts the heading at 270 or 350.
    const rewardsX = withHolders ? COLUMN.rewards : COLUMN.rewardsAlone;
    this.lab_2.text = texts.TEXT_GANG_BATTLE_REWARD_TABS[tab] ?? '';
    this.lab_2.x = ROWS_X + rewardsX;
    this.lab_3.visible = withHolders;
    // Copied first, because `reverse` works in place and would turn the table's own rows around.
    // The last city of the table comes out on top.
    this.lst_city.fill([...rows()].reverse(), (cell, row) => {
      // Undefined until the record has come. The city then looks like one without a holder, but
      // its name, picture and rewards are complete.
      const entry = entryOf(cities.get(), row);
      const holder = holderOf(entry);
      cell.skin = cardSkin(entry?.ismehold);
      cell.img_city.skin = row.cityskin;
      cell.lab_name1.text = row.name;
      cell.lst_reward.x = rewardsX;
      cell.lst_reward.show(packageRewards(row[PACKAGES[tab] ?? PACKAGES[0]]));
      cell.img_flag.visible = withHolders && holder !== undefined;
      if (holder) cell.img_flag.show(holder);
      // Below the flag for a holder; otherwise at 65, the middle of the card's 130, where the flag
      // would be.
      cell.lab_gangname.y = holder ? 110 : 65;
      cell.lab_gangname.text = withHolders ? (holder?.name ?? texts.TEXT_GANG_BATTLE_CITYDETAIL_LAB_10) : '';
      cell.lab_gangname.color = holder ? COLOR.cinnabar : COLOR.faint;
    });
  }
}

screen(UI_Name_GangBattleReward, GangBattleRewardLayer);
