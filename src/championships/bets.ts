/*
 * Lists the matches of a knockout for two contests, which differ in commands, stakes, titles and
 * order but share everything else through `Bets`. Each subclass asks for its matches and passes
 * them to `show`, which keeps them and fills the cells; the cells call back to `cheer` and
 * `replay` on the same screen. A cheer's reply is merged into the kept list and drawn again,
 * without asking for the list anew.
 */
import { expectFight } from '@/battle/host/expectFight';
import { gameData } from '@/session';
import { granted } from '@/session/line';
import { Board, backdrop } from '@/ui/kit/Board';
import { popUp } from '@/ui/kit/navigation';
import { WellList } from '@/ui/kit/WellList';
import { Dialog, screen, UI_Name_QFZBXiaZhu, UI_Name_TXDYLogFight, UI_Name_TXDYXiaZhu } from '@/ui/screens';
import { ARENA_FLOOR } from './art';
import { type MatchActions, MatchCell } from './MatchCell';
import type { Cheer, Match, MatchSide, Replay } from './messages';
import * as messages from './messages';
import { footnote, TXDYErrorCode, WELL, WINDOW } from './parts';
import { ALL_SERVER, CHAMPIONSHIP, type Contest, stakeOf } from './rules';
import { TEXT_QFZB_XZ_TITLE, TEXT_TXDY_XZ_INFO1, TEXT_TXDY_XZ_TITLE } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    TXDYXiaZhuLayer: TXDYXiaZhuLayer;
    QFZBXiaZhuLayer: QFZBXiaZhuLayer;
  }
}

/**
 * Takes off the outer `info` of a reply. The lists come wrapped twice, which is why their handlers
 * unpack another `info`.
 */
const answer = <Info>(use: (info: Info) => void) => ({
  done: ({ info }: { info: Info }) => use(info),
  other: TXDYErrorCode,
});

/** The matches of a knockout: cheers for those to come, replays of those fought. News of the next phase brings others. */
abstract class Bets extends Dialog implements MatchActions {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...WINDOW, title: 'word/bt_xzjc.png' }));
  readonly list_array = this.add(new WellList(() => new MatchCell(), WELL));
  readonly lab_info = this.add(footnote(TEXT_TXDY_XZ_INFO1));
  /**
   * Kept for redrawing when the silver changes and for finding the match a cheer belongs to.
   */
  private matches?: Match[];

  constructor(
    private readonly contest: Contest,
    private readonly titles: readonly string[],
  ) {
    super();
    // A change of silver shows the prices again. It may come before the first reply, so `show`
    // accepts undefined.
    this.watch(gameData.game.silverNum, () => this.show(this.matches));
    expectFight(this, [], ARENA_FLOOR);
  }

  abstract cheer(match: Match, side: MatchSide): void;
  abstract replay(match: Match, record: string): void;

  protected show(matches: Match[] | undefined) {
    const { contest, titles } = this;
    this.matches = matches;
    this.list_array.fill(matches, (cell, match) => {
      // Titles run parallel to the contest's stages. An unknown state gives index -1 and thus an
      // empty title, and its stake falls back to 0.
      const title = titles[contest.stages.indexOf(match.state)] ?? '';
      cell.show(match, { title, stake: stakeOf(contest, match.state)?.costnum ?? 0 }, this);
    });
  }

  /** The reply names only the player, who stands in his earlier matches too: it belongs to the match that was asked about. */
  protected cheered(match: Match) {
    return answer(({ pcode, fans, fan }: Cheer) => {
      // Looks for the very object that was cheered for. If a new list has come in since, the index
      // is -1 and the late reply is dropped.
      const index = this.matches?.indexOf(match) ?? -1;
      // Codes are compared as text, so that 12 and '12' count as the same player.
      const side = (['p1', 'p2'] as const).find((key) => String(match[key].code) === String(pcode));
      if (!side || index < 0) return;
      // Replaces just the one match. The others remain the same objects, so cheers still
      // unanswered for them find their rows.
      this.show(
        this.matches?.map((each) => (each === match ? { ...match, fan, [side]: { ...match[side], fans } } : each)),
      );
      // Comes after `show`, which has made the stamp visible; a row without a cell is passed over.
      this.list_array.list.cellAt(index)?.stamp(fan);
    });
  }

  protected readonly replayed = answer((replay: Replay) => popUp(UI_Name_TXDYLogFight, replay));
}

export class TXDYXiaZhuLayer extends Bets {
  constructor() {
    super(CHAMPIONSHIP, TEXT_TXDY_XZ_TITLE);
  }

  override init() {
    const listed = answer(({ info }: { info: Match[] }) => this.show(info));
    // Besides the first request, a reply to the hub's main command makes the list ask again, since
    // it may announce a new phase.
    this.keepAsking(
      () => this.ask(messages.CMD_TXDY_TTS_INFO, {}, listed, { fillsList: true }),
      [granted(messages.CMD_TXDY_MAIN_INFO)],
    );
  }

  cheer(match: Match, { code }: MatchSide) {
    this.ask(messages.CMD_TXDY_TTS_BET, { vscode: match.vscode, side: code }, this.cheered(match));
  }

  replay(_match: Match, record: string) {
    this.ask(messages.CMD_TXDY_TTS_LOOK, { record }, this.replayed);
  }
}

/** A match of no known stage is left out. */
const latestFirst = (matches: Match[]) =>
  [...ALL_SERVER.stages].reverse().flatMap((stage) => matches.filter(({ state }) => state === stage));

export class QFZBXiaZhuLayer extends Bets {
  constructor() {
    super(ALL_SERVER, TEXT_QFZB_XZ_TITLE);
  }

  override init(group = 0) {
    // Sorted before it is stored, so that an index in the kept list is also the row on the screen.
    const listed = answer(({ info }: { info: Match[] }) => this.show(latestFirst(info)));
    this.keepAsking(
      () => this.ask(messages.CMD_QFZB_TTS_INFO, { group }, listed, { fillsList: true }),
      [granted(messages.CMD_QFZB_MAIN_INFO)],
    );
  }

  cheer(match: Match, { code }: MatchSide) {
    // The group comes from the match itself and not from the one the screen was opened with; a
    // match that names none belongs to group 0.
    const { group = 0, vscode } = match;
    this.ask(messages.CMD_QFZB_TTS_BET, { group, vscode, side: code }, this.cheered(match));
  }

  replay({ group = 0 }: Match, record: string) {
    this.ask(messages.CMD_QFZB_TTS_LOOK, { group, record }, this.replayed);
  }
}

screen(UI_Name_TXDYXiaZhu, TXDYXiaZhuLayer);
screen(UI_Name_QFZBXiaZhu, QFZBXiaZhuLayer);
