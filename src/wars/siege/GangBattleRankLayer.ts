/*
 * Shows the siege's two rankings, of alliances and of players, as tabs of one dialog. Opening it
 * picks the war's mode and then selects the alliance tab. Each tab carries its own fetch, which
 * asks through that mode's commands and hands the answer on, reshaped as `Standings`. The mode is
 * the one shared piece of state: it is read when a fetch runs and not when the tabs are built, so
 * the same tabs serve either war.
 */
import { TALL } from '@/alliance/art';
import { GANG_UI_TYPE } from '@/alliance/warGates';
import { format, formatNum } from '@/core/format';
import { silent } from '@/core/net';
import { TEXT_BWLY_BATTLE_LAB_2, TEXT_LEVEL } from '@/core/texts';
import { Board, backdrop } from '@/ui/kit/Board';
import { NOT_KNOWN } from '@/ui/kit/Ranking';
import { RankingTabs, type Standings } from '@/ui/kit/RankingTabs';
import { Dialog, screen, UI_Name_GangBattleRank } from '@/ui/screens';
import { type AllianceRanking, GANG_BATTLE_RANK_TYPE, type PlayerRanking } from './messages';
import { MODES, type Mode } from './modes';
import { closingForOutsiders } from './parts';
import { cityWithId } from './rules';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GangBattleRankLayer: GangBattleRankLayer;
  }
}

const { TYPE_最强联盟, TYPE_最强玩家 } = GANG_BATTLE_RANK_TYPE;
type Tab = typeof TYPE_最强联盟 | typeof TYPE_最强玩家;

/**
 * With the tab alone, as before an answer has come, the rank stays undefined and the value reads
 * `NOT_KNOWN`.
 */
const ownPlace = (tab: Tab, rank?: number, value = NOT_KNOWN) => ({
  rank,
  label: `${texts.TEXT_GANG_BATTLE_GANG_LAB_1[tab]}:`,
  value: `${texts.TEXT_GANG_BATTLE_GANG_LAB_2[tab]}:${value}`,
});

const ofAlliances = ({ ranks, myrank, unionlevel }: AllianceRanking, mode: Mode): Standings => ({
  entries: ranks.map((alliance) => {
    // The id is sought in the table of the war on show. One that has no row there leaves `note`
    // undefined, and the entry is listed without it.
    const city = cityWithId(mode.rows(), alliance.cityid);
    const note = city && format(texts.TEXT_GANG_BATTLE_GANG_LAB, city.name, city.level);
    return { ...alliance, alliance, note, value: alliance.lv + TEXT_LEVEL };
  }),
  own: ownPlace(TYPE_最强联盟, myrank, unionlevel + TEXT_LEVEL),
});

const ofPlayers = ({ ranks, myrank, damage }: PlayerRanking): Standings => ({
  entries: ranks.map((player) => ({
    ...player,
    note: TEXT_BWLY_BATTLE_LAB_2 + formatNum(player.damage, 1),
    value: player.lv + TEXT_LEVEL,
  })),
  own: ownPlace(TYPE_最强玩家, myrank, formatNum(damage)),
});

export class GangBattleRankLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...TALL, title: 'word/paihangbangzi.png' }));
  readonly rankings = this.add(
    new RankingTabs([this.tab(TYPE_最强联盟), this.tab(TYPE_最强玩家)], { x: 40, y: 192, width: 560, height: 796 }),
  );
  private mode: Mode = MODES[GANG_UI_TYPE.TYPE_BATTLE];

  override init(uiType: GANG_UI_TYPE = GANG_UI_TYPE.TYPE_BATTLE) {
    // Has to precede the selection: a fetch that the selection sets off reads `mode` to choose its
    // commands.
    this.mode = MODES[uiType];
    this.rankings.tab_rank.select(TYPE_最强联盟);
  }

  private tab(tab: Tab) {
    const fetch = (arrived: (standings: Standings) => void) => this.fetch(tab, arrived);
    return { label: texts.TEXT_GANG_BATTLE_RANK_TAB_LABS[tab], own: ownPlace(tab), fetch };
  }

  private fetch(tab: Tab, arrived: (standings: Standings) => void) {
    const { allianceRanks, playerRanks } = this.mode.commands;
    // An empty ranking still arrives, as standings with no entries and no own place, so the tab
    // gets its answer. A plain failure does not call `arrived`.
    const refusals = { ...closingForOutsiders(this), failed: silent, empty: () => arrived({ entries: [] }) };
    if (tab === TYPE_最强玩家)
      this.ask(playerRanks, {}, { ...refusals, done: ({ ranking }) => arrived(ofPlayers(ranking)) });
    else this.ask(allianceRanks, {}, { ...refusals, done: ({ ranking }) => arrived(ofAlliances(ranking, this.mode)) });
  }
}

screen(UI_Name_GangBattleRank, GangBattleRankLayer);
