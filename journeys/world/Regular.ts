/*
 * Sends the server the requests of a regular player, without any screens. The public methods are
 * visits of different kinds, such as the daily rounds, the events of the hour or the browsing of
 * pages, and a caller decides when each takes place. Nearly everything goes through ask, which
 * yields the reply if it was granted and undefined if not, so a refusal simply skips what depends
 * on it. Gifts that may be had once go through claim, which remembers them so that claimAgain can
 * try them a second time.
 */
import * as feast from '@/activities/feast/messages';
import * as games from '@/activities/games/messages';
import { DICE_BOARD, rareBoxes, rareGoods, rosterRows, WHACK } from '@/activities/games/rules';
import * as paid from '@/activities/paid/messages';
import { CARD_KINDS, PLANS, tierGoods, tierRows } from '@/activities/paid/rules';
import * as seasonal from '@/activities/seasonal/messages';
import * as welfare from '@/activities/welfare/messages';
import { flashPacks } from '@/activities/welfare/rules';
import * as lair from '@/alliance/boss/messages';
import * as alliance from '@/alliance/messages';
import * as patrol from '@/alliance/patrol/messages';
import { skillIds } from '@/alliance/rules';
import { ARENA_BUY_FIGHTS, ARENA_SWEEP } from '@/arena/messages';
import * as tournament from '@/arena/tournament/messages';
import { CMD_RUNE_MIX, CMD_RUNE_MIX_NUM } from '@/bag/synthesis/messages';
import * as championships from '@/championships/messages';
import * as bounty from '@/city/bounty/messages';
import { heroRow } from '@/core/heroes/tables';
import { CMD_CHAT_LIST } from '@/core/messages';
import type { CommandDefinition, ReplyWith, RequestOf } from '@/core/net';
import { NONE, range } from '@/core/numbers';
import { CHAT_TYPE } from '@/core/records';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import * as bosses from '@/events/bosses/messages';
import * as capital from '@/events/capital/messages';
import { CMD_LFQD_BUY_TIMES, CMD_QXZL_ADD_TIMES } from '@/events/contests/messages';
import { CMD_PDPL_ADD } from '@/events/rebellion/messages';
import { AWAKEN_TYPE, CMD_AWAKEN_DOWN, LVDOWN_HERO, OPERATION } from '@/growth/messages';
import { CMD_SOLDIER_MINUS_ADV, CMD_SOLDIER_MINUS_LV } from '@/relics/barracks/messages';
import { CMD_AFFIX_BAG, CMD_AFFIX_DECOMPOSE, CMD_AFFIX_WRITE } from '@/relics/seal/messages';
import { bookRows } from '@/relics/seal/tables';
import { CMD_ZL_BUY, CMD_ZL_INFO } from '@/shop/recruit/messages';
import { CMD_CHANGE_NAME } from '@/social/account/messages';
import { CMD_CHAT_MSG } from '@/social/chat/messages';
import * as friends from '@/social/friends/messages';
import { ALL_MAIL, CMD_EMAIL_REMOVE, CMD_EMAIL_REWARD } from '@/social/mail/messages';
import { CMD_RANK_INFO, RANK_TYPE } from '@/social/messages';
import { about, TRIAL_BUY_AND_SWEEP } from '@/trials/chapters/messages';
import { CMD_ZSFB_RANK, CMD_ZSFB_SHOP_BUY } from '@/trials/dungeon/messages';
import { TOWER_RANK, TOWER_RESET } from '@/trials/tower/messages';
import * as field from '@/wars/battlefield/messages';
import * as blood from '@/wars/blood/messages';
import { citiesOnMap } from '@/wars/blood/rules';
import * as season from '@/wars/season/messages';
import { CMD_GANG_BATTLE_BUY, FUNDS_STEP, LOG_TYPE } from '@/wars/siege/messages';
import { type Dice, formation } from '../../server/core';
import { hooks } from '../../server/core/hooks';
import { ownAlliance } from '../../server/features/alliance/alliances';
import { nextBid, withinReach } from '../../server/features/wars/siege/bids';
import { WARS } from '../../server/features/wars/siege/wars';
import type { TestClient } from '../../server/testing';
import { nameOf } from './Auditor';

const { Json } = res;
/**
 * Serves both as a request and, through its keys, as the list of fields that browse is able to
 * fill.
 */
const PAGE = { start: 0, end: 20 };

const idsOf = (rows: readonly { id: number }[]) => rows.map(({ id }) => id);

/** Plays what the diligent player leaves aside: the events by the clock, the wars, the games and what is paid for. */
export class Regular {
  /** Each asks again for something that he has been given, and tells if he got it. */
  private readonly claims: ((client: TestClient) => string | undefined)[] = [];

  constructor(
    private readonly client: TestClient,
    private readonly dice: Dice,
    /** Whether he spends diamonds on games and attempts. */
    private readonly isLavish: boolean,
  ) {}

  /** The claims of this visit that are granted a second time. */
  claimAgain(client: TestClient) {
    // Refused claims yield undefined and drop out, so an empty list means that nothing was paid
    // twice. The repeats use ask and not claim, so the list does not grow while it is walked. It
    // is not emptied either; a fresh list needs a new Regular.
    return this.claims.flatMap((again) => again(client) ?? []);
  }

  /** Once a day. */
  doRounds() {
    this.serveAlliance();
    this.patrol();
    // Bought before the duels, which can then use the tournament's extra attempts.
    if (this.isLavish) this.buyAttempts();
    this.duel();
    this.playGames();
    this.takeOffers();
    this.refine();
    this.mingle();
  }

  /** Whatever is on at this hour; the rest refuses him. */
  attend() {
    this.claim(welfare.CMD_FEAST_REWARD, {});
    this.raid();
    this.defendCapital();
    this.besiege();
    this.fightSeason();
    this.fightInGroup();
  }

  /** Against whatever boss or gate still stands; tells whether any does. */
  strike() {
    const fights = [bosses.CMD_TFLB_FIGHT, bosses.CMD_BWZQ_FIGHT, capital.CMD_BWLY_FIGHT];
    // Goes past this.ask, since a lost fight or a cooldown also shows that the target still
    // stands. The search ends at the first such answer, so later targets are not fought in the
    // same call.
    return fights.some((command) => ['won', 'lost', 'cooling'].includes(this.client.ask(command, {}).outcome));
  }

  /** Morning and evening. */
  campaign() {
    this.loot();
    this.fightBloodWar();
    this.cheer();
  }

  /** Takes a quest from the imperial board, which his work may fulfil. */
  withBounty(work: () => void) {
    // Quests already on the board are removed first, and then a new one is drawn. If none is
    // drawn, NONE is sent as the id and the server has to refuse it.
    for (const { id } of this.ask(bounty.CMD_UNION_TASK_INFO, {})?.board.task.taskarray ?? []) {
      this.ask(bounty.CMD_UNION_TASK_DEL, { id });
    }
    const { id = NONE } = this.ask(bounty.CMD_UNION_TASK_RND, {})?.quest ?? {};
    this.ask(bounty.CMD_UNION_TASK_ACCEPT, { id });
    // The work is done whether or not a quest was accepted; the reward is granted only if the
    // server finds the quest fulfilled.
    work();
    this.claim(bounty.CMD_UNION_TASK_REWARD, { id });
  }

  /** Upsets his alliance or takes back what he has built, whatever war may be on. */
  upset() {
    const { members = [] } = this.client.peek(ownAlliance) ?? {};
    // Without an alliance the list is empty and pid stays NONE, which leaves the refusal to the
    // server.
    const [pid = NONE] = this.some(members);
    const word = String(this.dice.between(1000, 9999));
    // The entries are functions, so only the one picked runs. With the word 4821 the alliance
    // would be renamed 盟4821, with the tag 4.
    this.dice.pick([
      () => this.ask(alliance.CMD_GANG_EXIT, {}),
      () => this.ask(alliance.CMD_GANG_DISMISS, { pid }),
      () => this.ask(alliance.CMD_GANG_CHANGE_OFFICAL, { pid, office: this.dice.between(0, 2) }),
      () => this.ask(alliance.CMD_GANG_CHANGE_NAME, { name: `盟${word}`, tag: word.charAt(0), flag: 1 }),
      () => this.ask(CMD_CHANGE_NAME, { name: `客${word}`, isFirst: false }),
      () => this.disband(members),
      () => this.lower(),
    ])();
  }

  /** Opens every page, log and ranking. */
  browse() {
    for (const { command } of hooks.services) {
      // A command without request fields passes as well, since every holds for an empty list.
      const needsOnlyPage = Object.keys(command.request ?? {}).every((field) => field in PAGE);
      // The selector follows the name after a space, so a name ending in _LIST matches with or
      // without one, while _LIST_ALL does not: the underscore is no word boundary.
      const isPage = command.isQuestion || /_(INFO|LIST|LOG|RECORD|MEMBERS)\b/.test(nameOf(command));
      if (needsOnlyPage && isPage) this.ask(command, PAGE);
    }
    // The questions from here on need more than a page, so the loop above passes them over and
    // they are asked with their own arguments.
    for (const channel of Object.values(CHAT_TYPE)) this.ask(CMD_CHAT_LIST, { channel, start: 0, count: 20 });
    for (const type of Object.values(RANK_TYPE)) this.ask(CMD_RANK_INFO, { type });
    for (const list of [tournament.PVPState.STATE_BRAVE_END, tournament.PVPState.STATE_GOD_END]) {
      this.ask(tournament.CMD_WF_RANK, { list, ...tournament.TOP_PLACES });
      this.ask(tournament.CMD_WF_SW_RANK, { list, ...tournament.TOP_PLACES });
    }
    for (const type of Object.values(blood.XMZ_RANK_TYPE)) this.ask(blood.CMD_XMZ_CITY_RANK, { type });
    for (const type of Object.values(season.NEW_GANGBATTLE_RANK_TYPE))
      this.ask(season.CMD_NEW_GANG_BATTLE_RANK, { type });
    for (const { commands } of WARS) {
      this.ask(commands.allianceRanks, {});
      this.ask(commands.playerRanks, {});
      for (const type of Object.values(LOG_TYPE)) this.ask(commands.replay, { type, index: 0 });
    }
    this.ask(championships.CMD_TXDY_XZS_RANK, { group: 0 });
    this.ask(seasonal.CMD_ACT_OPENSER_RANK, { day: this.dice.between(1, 7) });
    for (const command of [TOWER_RANK, CMD_ZSFB_RANK, seasonal.SPENDING_INFO]) this.ask(command, {});
  }

  private ask<C extends CommandDefinition>(command: C, request: RequestOf<C>, client = this.client) {
    const reply = client.ask(command, request) as { outcome: string };
    // Any other outcome counts as a refusal. Callers therefore read the reply with ?. and fall
    // back on empty lists.
    const isGranted = reply.outcome === 'done' || reply.outcome === 'won';
    return isGranted ? (reply as ReplyWith<C, 'done' | 'won'>) : undefined;
  }

  /** For what is given only once. */
  private claim<C extends CommandDefinition>(command: C, request: RequestOf<C>) {
    if (!this.ask(command, request)) return;
    // Remembered only after a first grant. The closure takes the client as an argument, so the
    // repeat may be sent through another one, and it answers with the command and request as text
    // if it is granted again.
    this.claims.push((client) => this.ask(command, request, client) && `${command.id} ${JSON.stringify(request)}`);
  }

  private some<T>(list: readonly T[], count = 1) {
    // Picks at random without repeating a place in the list. A list shorter than count is returned
    // whole, and an empty one stays empty.
    return this.dice.shuffled(list).slice(0, count);
  }

  private disband(members: readonly number[]) {
    // The others are dismissed while he still belongs to the alliance; he leaves last.
    for (const pid of members) this.ask(alliance.CMD_GANG_DISMISS, { pid });
    this.ask(alliance.CMD_GANG_EXIT, {});
  }

  private lower() {
    // One hero of the formation, at random, loses whatever each of the operations can take back.
    // His arms type then decides which soldiers are lowered.
    const { uniqueid, heroid } = this.dice.pick(this.client.peek(formation));
    for (const operation of Object.values(OPERATION)) this.ask(LVDOWN_HERO, { uniqueid, operation });
    this.ask(CMD_AWAKEN_DOWN, { type: AWAKEN_TYPE.AWAKEN_HERO, uniqueid });
    for (const command of [CMD_SOLDIER_MINUS_ADV, CMD_SOLDIER_MINUS_LV]) {
      this.ask(command, { type: heroRow(heroid)?.arms ?? NONE });
    }
  }

  private raid() {
    if (this.isLavish) this.ask(bosses.CMD_TFLB_GUWU, {});
    this.ask(bosses.CMD_TFLB_FIGHT, {});
    this.ask(bosses.CMD_TFLB_INFO, {});
    this.claim(bosses.CMD_TFLB_REWARD, {});
    this.ask(bosses.CMD_BWZQ_FIGHT, {});
    this.ask(bosses.CMD_BWZQ_INFO, {});
    this.claim(bosses.CMD_BWZQ_REWARD, {});
  }

  private defendCapital() {
    // When the event is closed, the skills and fights are skipped, but the box below is claimed
    // all the same.
    if (this.ask(capital.CMD_BWLY_GETOPEN, {})?.event.isopen) {
      for (const skill of range(0, 5)) this.ask(capital.CMD_BWLY_USE_SKILL, { skill });
      this.ask(capital.CMD_BWLY_FIGHT, {});
      // The second fight follows only if CMD_BWLY_CD was granted.
      if (this.isLavish && this.ask(capital.CMD_BWLY_CD, {})) this.ask(capital.CMD_BWLY_FIGHT, {});
      this.ask(capital.CMD_BWLY_INFO, {});
    }
    this.claim(capital.CMD_BWLY_GETBOX, {});
  }

  private besiege() {
    for (const war of WARS) {
      if (this.ask(war.commands.join, {})) this.ask(war.commands.cities, {});
      // The bids are worked out from the server's own state and rules, so the amounts are ones it
      // should accept. Only the leader of an alliance gets any; for others the list is empty and
      // nothing is declared.
      const bids = this.client.peek((player) => {
        const own = ownAlliance(player);
        const cities = own?.leader === player.id ? withinReach(player, war, own) : [];
        return cities.map((city) => ({ cityid: city.id, bid: nextBid(player, war, city) }));
      });
      for (const bid of this.some(bids)) this.ask(war.commands.declare, bid);
    }
  }

  private fightSeason() {
    // Up to three opponents are picked at random. The record may be missing altogether, hence the
    // two defaults.
    const { vslist = [] } = this.ask(season.CMD_NEW_GANG_BATTLE_INFO, {})?.record ?? {};
    for (const { pcode } of this.some(vslist, 3)) this.ask(season.CMD_NEW_GANG_BATTLE_FIGHT, { pcode: String(pcode) });
  }

  private loot() {
    this.ask(field.CMD_LSZC_SIGN, {});
    // Bosses without hp are left out, and at most two of the rest are fought.
    const out = this.ask(field.CMD_LSZC_BOSS_INFO, { unused: 0 })?.bosses.filter(({ hp }) => hp > 0) ?? [];
    for (const { id } of this.some(out, 2)) {
      this.ask(field.CMD_LSZC_BOSS_FIGHT, { id });
      this.ask(field.CMD_LSZC_BOSS_RANK, { id });
    }
    // Comes after the boss fights, which can leave a weakness, and before the fight against
    // another player.
    this.ask(field.CMD_LSZC_FIGHT_RECOVER, {});
    if (this.isLavish) this.ask(field.CMD_LSZC_FIGHT_INSURE, { num: 1 });
    for (const { id } of this.some(this.ask(field.CMD_LSZC_FIGHT_INFO, { unused: 0 })?.opponents ?? [])) {
      this.ask(field.CMD_LSZC_FIGHT_FIGHT, { id });
    }
  }

  private fightBloodWar() {
    const { cities = [], countInfo } = this.ask(blood.CMD_XMZ_INFO, {}) ?? {};
    if (this.isLavish) this.ask(blood.CMD_XMZ_BUY, { num: 1 });
    const held = cities.filter(({ unionid }) => unionid > 0).map(({ cityid }) => cityid);
    // All his attacks go to one city: where his alliance has done most and can still win, or else to a small one.
    const own = this.client.peek(ownAlliance)?.name;
    // Rates a city by what his alliance has done there, or -1 if it can no longer overtake the
    // first other alliance listed. With 30 done and 20 left it can reach 50: against 45 that gives
    // 30, against 55 it gives -1. An untouched city gives 0.
    const prospects = ({ id }: { id: number }) => {
      const { rate: left = 100, array = [] } = cities.find(({ cityid }) => cityid === id) ?? {};
      const done = array.find(({ name }) => name === own)?.rate ?? 0;
      const [foe] = array.filter(({ name }) => name !== own);
      return done + left > (foe?.rate ?? 0) ? done : -1;
    };
    // The held cities decide which others are on the map, and are then removed themselves, since
    // they need no attack.
    const open = citiesOnMap(({ id }) => held.includes(id)).filter(({ id }) => !held.includes(id));
    // Best prospects first, then the lowest level. The sort is stable, so the shuffle before it
    // decides between equals.
    const [best] = this.dice.shuffled(open).sort((a, b) => prospects(b) - prospects(a) || a.level - b.level);
    for (const _ of range(1, countInfo?.num ?? 0)) {
      // If no city is open, best is undefined and the attempts are kept.
      if (best) this.ask(blood.CMD_XMZ_FIGHT, { cityid: best.id, times: 1 });
    }
    // The list was read before the attacks, so a city that falls in this call is claimed at a
    // later one.
    for (const cityid of held) this.claim(blood.CMD_XMZ_CITY_REWARD, { cityid });
  }

  private cheer() {
    // One match without a record is chosen at random, and the cheer goes to its first side. No
    // matches, or a refused question, give no cheer.
    const cheers = (matches: championships.Match[] = []) =>
      this.some(matches.filter(({ record }) => !record)).map(({ vscode, p1 }) => ({ vscode, side: p1.code }));
    for (const cheer of cheers(this.ask(championships.CMD_TXDY_TTS_INFO, {})?.info.info)) {
      this.claim(championships.CMD_TXDY_TTS_BET, cheer);
    }
    for (const cheer of cheers(this.ask(championships.CMD_QFZB_TTS_INFO, { group: 0 })?.info.info)) {
      this.claim(championships.CMD_QFZB_TTS_BET, { group: 0, ...cheer });
    }
  }

  private fightInGroup() {
    let offer: championships.Offer | undefined = this.ask(championships.CMD_TXDY_XZS_INFO, {})?.info;
    // Everybody in the offer is fought before a new one is asked for. A lavish player goes on
    // until a new offer is refused, so the loop relies on the server to end it; others stop after
    // the first.
    while (offer) {
      for (const { code } of offer.vs) this.ask(championships.CMD_TXDY_XZS_FIGHT, { opponent: code });
      offer = this.isLavish ? this.ask(championships.CMD_TXDY_XZS_FLUSH, {})?.info : undefined;
    }
  }

  private serveAlliance() {
    // Applicants are read from the server's state directly; without an alliance there are none.
    const applicants = this.client.peek((player) => ownAlliance(player)?.applicants ?? []);
    for (const { id } of applicants) this.ask(alliance.CMD_GANG_APPLY_DEAL, { pid: id, accepts: true });
    for (const id of this.some(skillIds())) this.ask(alliance.CMD_GANG_SKILL_MGR, { id });
    if (this.isLavish) this.ask(CMD_GANG_BATTLE_BUY, { funds: 5 * FUNDS_STEP });
    const level = this.ask(lair.CMD_GANG_BOSS_INFO, {})?.ladder.boss;
    if (level !== undefined) {
      this.ask(lair.CMD_GANG_BOSS_FIGHT, { level });
      // The level was read before the fight, so the one below it was beaten earlier and the level
      // itself perhaps just now. Both are tried, and the server grants what is due.
      for (const slain of [level - 1, level]) this.claim(lair.CMD_GANG_BOSS_REWRAD, { level: slain });
    }
    this.claim(alliance.CMD_GANG_BEST_WORKSHIP, {});
    for (const index of range(0, 3)) this.claim(alliance.CMD_GANG_BEST_REWARD, { index });
    for (const id of this.some(idsOf(tableRows(Json.JSON_UnionShop)))) {
      this.ask(alliance.CMD_GANG_SHOP_BUY, { id, num: 1, discounted: false });
    }
    // Milestones are not checked beforehand; those not yet reached are refused and so are not
    // remembered as claims.
    for (const id of idsOf(tableRows(Json.JSON_newunionastridereward)))
      this.claim(season.CMD_NEW_GANG_BATTLE_REWARD, { id });
  }

  private patrol() {
    // Three draws first, so that the list read next contains what they brought.
    for (const _ of range(1, 3)) this.ask(patrol.CMD_GANG_PATROL_RND, {});
    for (const { type, time } of this.ask(patrol.CMD_GANG_PATROL_INFO, {})?.record.array ?? []) {
      // Fight tasks are answered with an invitation whose outcome is not looked at. The other
      // kinds are bought, and only by a lavish player.
      if (type === patrol.PATROL_TASK_TYPE.TYPE_战斗获得奖励) this.client.send(patrol.CMD_GANG_PATROL_INVITE, { time });
      else if (this.isLavish) this.claim(patrol.CMD_GANG_PATROL_BUY, { time });
    }
  }

  private buyAttempts() {
    // The commands are grouped by the name of their field: these take num, the next ones count.
    for (const command of [CMD_LFQD_BUY_TIMES, CMD_QXZL_ADD_TIMES, CMD_PDPL_ADD]) this.ask(command, { num: 1 });
    for (const command of [ARENA_BUY_FIGHTS, ARENA_SWEEP]) this.ask(command, { count: 1 });
    for (const command of [tournament.CMD_WF_BRAVE_BUYTIMES, tournament.CMD_SW_BUYTIMES])
      this.ask(command, { count: 1 });
    for (const id of this.some(idsOf(tableRows(Json.JSON_kruv)))) this.ask(TRIAL_BUY_AND_SWEEP, about(id));
  }

  private duel() {
    // Each round asks for fresh opponents and fights all of them: three rounds for a lavish
    // player, one for others.
    for (const refresh of this.isLavish ? [true, true, true] : [true]) {
      for (const { code } of this.ask(tournament.CMD_WF_BRAVE_INFO, { refresh })?.info.array ?? []) {
        this.ask(tournament.CMD_WF_BRAVE_FIGHT, { opponent: code });
      }
    }
    for (const id of idsOf(tableRows(Json.JSON_yongwudaily)))
      this.claim(tournament.CMD_WF_BRAVE_DAILYWIN_REWARD, { id });
    const might = this.ask(tournament.CMD_SW_INFO, tournament.TOP_PLACES)?.info;
    // Only those placed above him are fought. If he is 10th and the rows come in order of rank,
    // places 9, 8 and 7 are tried in that order, so he climbs from the nearest upward.
    for (const { code } of might?.array
      .filter(({ rank }) => rank < might.rank)
      .slice(-3)
      .reverse() ?? []) {
      this.ask(tournament.CMD_SW_FIGHT, { opponent: code, sweeps: 0 });
    }
    this.claim(tournament.CMD_SW_MOBAI, {});
  }

  private playGames() {
    this.ask(games.CMD_ACT_HLZP_ROLL, { type: 1 });
    for (const id of idsOf(tableRows(Json.JSON_act_actturntablereward)))
      this.claim(games.CMD_ACT_HLZP_SHOP2_BUY, { id });
    for (const id of this.some(idsOf(tableRows(Json.JSON_act_actturntableshop)))) {
      this.ask(games.CMD_ACT_HLZP_SHOP_BUY, { id });
    }
    this.ask(games.CMD_ACT_LUCKY_GET, {});

    // The answer names the group whose boxes and goods are on offer. A refusal gives NONE, and the
    // rows are then looked up for that.
    const group = this.ask(games.CMD_ACT_ZHXY_CALL, { num: this.isLavish ? 10 : 1 })?.info.group ?? NONE;
    for (const id of idsOf(rareBoxes(group))) this.claim(games.CMD_ACT_ZHXY_BOX, { id });
    for (const id of this.some(idsOf(rareGoods(group)))) this.ask(games.CMD_ACT_ZHXY_EXCHANGE, { id });

    // Both games offer the same kinds of claims, so one loop serves them.
    for (const game of [DICE_BOARD, WHACK]) {
      this.claim(game.claimDaily, {});
      for (const id of idsOf(game.rechargeSteps())) this.claim(game.claimRecharge, { id });
      for (const id of idsOf(game.milestones())) this.claim(game.claimMilestone, { id });
    }
    // Each loop runs until the server refuses, so both end only if attempts run out. The second
    // picks a new hole at random for each try.
    while (this.ask(games.CMD_ACT_RICH_RND, {}));
    while (this.ask(games.CMD_ACT_GUESS_RND, { id: this.dice.pick(idsOf(tableRows(Json.JSON_ActBurrow))) }));

    const roster = rosterRows(this.ask(games.CMD_ACT_DJP_INFO, {})?.info.group ?? NONE);
    for (const id of this.some(idsOf(roster))) this.ask(games.CMD_ACT_DJP_EXCHANGE, { id });
  }

  private takeOffers() {
    // All seven days are tried on each round; the server decides which is due, and a day granted
    // twice would show in claimAgain.
    for (const daynum of range(1, 7)) this.claim(seasonal.CMD_ACT_SEVENDAY_REWARD, { daynum });
    for (const id of idsOf(tableRows(Json.JSON_toattack))) this.claim(seasonal.CMD_ACT_XSCJ_GET, { id });
    for (const day of range(1, 7)) this.ask(feast.CMD_ACT_SEVEN2_REWARD, { day, position: this.dice.between(0, 3) });
    this.ask(welfare.CMD_ACT_VIP1_MAPREWARD, {});
    // What follows is left to the lavish player.
    if (!this.isLavish) return;

    this.ask(welfare.CMD_ACT_SECRET_GET, {});
    this.ask(welfare.CMD_ACT_SECRET_NEXT, {});
    for (const id of this.some(idsOf(flashPacks()))) this.ask(welfare.CMD_ACT_PREEMPTIVE_BUY, { id });
    // Three tiers at random, and within each all of its goods.
    for (const row of this.some(tierRows(), 3)) {
      for (const goods of tierGoods(row)) this.ask(paid.CMD_ACT_GRADE_PACK_BUY, { tier: row.id, goods });
    }
    this.claim(paid.CMD_ACT_GROW_FUND_BUY, {});
    for (const { plan } of PLANS) this.claim(paid.CMD_ACT_FINANCIAL_BUY, { plan });
    for (const card of CARD_KINDS) this.claim(paid.CMD_ACT_CARD_REWARD, { card });
    this.claim(paid.CMD_ACT_SUPER_GET, {});
    // The commands here share a request of one id. Keeping each beside its own rows, as const,
    // lets the types check that they fit together.
    for (const [command, rows] of [
      [paid.CMD_ACT_GROW_FUND_GET, tableRows(Json.JSON_ActGradefund)],
      [paid.CMD_ACT_FINANCIAL_GET, tableRows(Json.JSON_ActFinancia)],
      [paid.CMD_ACT_TREASURY_GET, tableRows(Json.JSON_ActTreasury)],
      [paid.CMD_ACT_ADDPAY_REWARD, tableRows(Json.JSON_ActTotalCharge)],
      [paid.CMD_ACT_TODAY_ADDPAY_REWARD, tableRows(Json.JSON_actjinrirecharge)],
    ] as const) {
      for (const id of idsOf(rows)) this.claim(command, { id });
    }
    // Asked and not claimed, so a second grant of the same id does not count as paid twice.
    for (const id of idsOf(tableRows(Json.JSON_ActSingleCharge))) this.ask(paid.CMD_ACT_SINGLE_REWARD, { id });
  }

  /** The later ways to grow. */
  private refine() {
    for (const book of this.some(idsOf(bookRows()))) {
      this.ask(CMD_AFFIX_BAG, { book });
      this.ask(CMD_AFFIX_WRITE, { book, slot: this.dice.between(0, 2), index: 0 });
    }
    this.ask(CMD_AFFIX_DECOMPOSE, { index: 0 });
    // Each rune paper is used for one rune; a refused question leaves nothing to mix.
    for (const { id } of this.ask(CMD_RUNE_MIX_NUM, {})?.papers ?? []) this.ask(CMD_RUNE_MIX, { paper: id, count: 1 });
    for (const { code } of this.some(this.ask(CMD_ZL_INFO, {})?.offers ?? [])) {
      this.ask(CMD_ZL_BUY, { offer: code, multiple: 1 });
    }
    for (const id of this.some(idsOf(tableRows(Json.JSON_zsfbreshop)))) this.ask(CMD_ZSFB_SHOP_BUY, { id });
    for (const id of this.some(idsOf(tableRows(Json.JSON_rescuebossshop)))) this.ask(bosses.CMD_BWZQ_SHOP, { id });
    this.ask(TOWER_RESET, {});
  }

  private mingle() {
    // A refused or empty list gives no codes, and the requests below are then sent for nobody.
    const codes = (command: typeof friends.CMD_FRIEND_LIST | typeof friends.CMD_FRIEND_APPLY_LIST) =>
      this.ask(command, PAGE)?.page.list?.map(({ code }) => code) ?? [];
    // Applications are accepted first, so the friends list, which is read anew for each of the
    // next two requests, already contains the newcomers.
    this.ask(friends.CMD_FRIEND_ADD, { codes: codes(friends.CMD_FRIEND_APPLY_LIST) });
    this.ask(friends.CMD_FRIEND_GIVE_GIFT, { codes: codes(friends.CMD_FRIEND_LIST) });
    this.ask(friends.CMD_FRIEND_GET_GIFT, { codes: codes(friends.CMD_FRIEND_LIST) });
    this.client.send(CMD_CHAT_MSG, { channel: CHAT_TYPE.TYPE_GANG, text: '诸位早安' });
    this.ask(CMD_EMAIL_REWARD, { id: ALL_MAIL });
    // Mail is deleted only after its rewards have been asked for, since deleting it first could
    // lose them.
    if (this.isLavish) this.ask(CMD_EMAIL_REMOVE, { id: ALL_MAIL });
  }
}
