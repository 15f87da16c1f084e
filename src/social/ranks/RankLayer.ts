/*
 * Runs the rankings of players, one tab at a time: the first player at the top, the others in a
 * list and the player's own place on a line. Choosing a tab sets `curType`, and its answer sets
 * `shown`. Between the two they may differ, so the worship button goes by `shown` and the tabs by
 * `curType`. Red dots and worship button also depend on `RankRedPoint` and are redrawn when it
 * changes.
 */
import { clamp } from '@/core/numbers';
import { gameData, RankRedPoint } from '@/session';
import { showError } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp } from '@/ui/kit/navigation';
import { placeText } from '@/ui/kit/Ranking';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { showRewardLayer } from '@/ui/rewards';
import { firstArt, screen, UI_Name_FriendInfo, UI_Name_Rank, whenListed } from '@/ui/screens';
import { cardOf } from '../friends/card';
import { CMD_RANK_INFO, type PlayerRankEntry, RANK_TYPE, type RankInfo } from '../messages';
import { CMD_RANK_WORSHIP } from './messages';
import { HALL, RankView, TAB } from './RankView';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    RankLayer: RankLayer;
  }
}

const STRIP_MS = 150;

/** Whether that ranking's first has been worshipped. */
const getRankPointByType = (type: number) => Boolean(RankRedPoint.get()[type]);
const openDetail = (entry: PlayerRankEntry) => popUp(UI_Name_FriendInfo, cardOf(entry), UI_Name_Rank);

export class RankLayer extends RankView {
  /**
   * No ranking has the type -1, so the first choice made in `init` is not taken for a repeat by
   * `clickRank`.
   */
  private curType = -1;
  /** With its own type: until the next answer it stands below another tab. */
  private shown?: { type: number; first?: PlayerRankEntry };

  override init(type: number = RANK_TYPE.TYPE_LEVEL) {
    btnAddClick(this.btn_left, () => this.turnTo(this.curType - 1, STRIP_MS));
    btnAddClick(this.btn_right, () => this.turnTo(this.curType + 1, STRIP_MS));
    this.watch(RankRedPoint, () => {
      this.drawTabs();
      this.drawWorship();
    });
    this.turnTo(type, 0);
    this.whenOutdated(() => this.askRanking());
  }

  private turnTo(type: number, ms: number) {
    // The arrows may ask for one too many: 5 + 1 is brought back to 5, and `clickRank` then does
    // nothing. This also keeps out the alliance rankings, 6 and 7.
    this.clickRank(clamp(type, RANK_TYPE.TYPE_LEVEL, RANK_TYPE.TYPE_BESTHERO));
    // Leaves one tab in view before the chosen one: type 3 scrolls by two tab steps.
    this.lst_name.scrollTo({ x: (this.curType - 1) * (TAB.width + TAB.gap) }, ms);
  }

  private clickRank(type: number) {
    if (type === this.curType) return;
    this.curType = type;
    this.drawTabs();
    this.lst_rank.expire();
    this.askRanking();
    whenListed(this, () => {
      // If another type is still shown by then, its leader and own line would stand below the
      // wrong tab.
      if (this.shown?.type !== type) this.img_top.visible = this.img_own.visible = false;
    });
  }

  private askRanking() {
    const type = this.curType;
    this.ask(
      CMD_RANK_INFO,
      { type },
      {
        // An answer for a tab that has been left meanwhile is dropped, or it would fill the list
        // of the new one.
        done: ({ ranking }) => type === this.curType && this.draw(type, ranking),
        failed: showError,
        levelTooLow: closing(this, REFUSAL.levelTooLow),
      },
      { fillsList: true },
    );
  }

  private drawTabs() {
    // A tab's index is used as its ranking type, so the titles must keep the order of `RANK_TYPE`.
    this.lst_name.fill(texts.TEXT_RANK_TITLES, (tab, title, type) => {
      tab.text = title;
      tab.selected = type === this.curType;
      tab.img_red.visible = !getRankPointByType(type);
      tab.onTap(() => this.clickRank(type));
    });
  }

  private draw(type: number, ranking: RankInfo) {
    const entries = (ranking[20] ?? []) as PlayerRankEntry[];
    // Found by rank and not by position. Without a first, the top is hidden and the list takes all
    // entries.
    const first = entries.find(({ rank }) => rank === 1);
    this.shown = { type, first };
    this.img_top.visible = first !== undefined;
    if (first) {
      this.img_top.show(type, first);
      this.img_top.img_click.onTap(() => openDetail(first));
    }
    this.drawWorship();
    this.lst_rank.fill(
      entries.filter((entry) => entry !== first),
      (row, entry) => {
        row.showEntry(type, entry, Number(entry.uid) === gameData.player.playerId.get());
        row.onTap(() => openDetail(entry));
      },
    );
    this.drawOwnLine(type, ranking.self);
  }

  private drawOwnLine(type: number, own: RankInfo['self'] | undefined) {
    this.img_own.visible = this.lab_3.visible = true;
    this.lab_selfRank.text = placeText(own?.rank ?? -1);
    this.ownValue.visible = own?.value !== undefined;
    if (own) this.ownValue.show(type, own, texts.TEXT_RANK_1);
  }

  private drawWorship() {
    const { type, first } = this.shown ?? {};
    if (!first || type === undefined) return;
    const isDone = getRankPointByType(type);
    this.img_top.btn_worship.offer(
      texts.TEXT_RANK_WORSHIP,
      'gold',
      isDone ? undefined : () => this.worship(type, first),
      'once',
    );
    this.img_top.img_mobaiRed.visible = !isDone;
  }

  private worship(type: number, first: PlayerRankEntry) {
    this.ask(
      CMD_RANK_WORSHIP,
      { type, uid: Number(first.uid) },
      {
        done: ({ rewards, popularity }) => {
          showRewardLayer(rewards);
          // The reward is shown in any case. But if the ranking has been drawn again meanwhile,
          // `first` is an old object and must not replace the leader now on show; the same player
          // read anew counts as another object too.
          if (this.shown?.first !== first) return;
          this.img_top.show(type, { ...first, worship: popularity });
          this.img_top.img_hero.perform('ani_skill');
        },
        failed: showError,
      },
    );
  }
}

screen(UI_Name_Rank, RankLayer);
firstArt(UI_Name_Rank, () => [HALL]);
