/*
 * Plays the game as a steady player who sends requests to a test server and goes by their
 * outcomes. A caller drives him with recruit, fight, regroup, doRounds and grow; each of these
 * works through many small private steps. Nearly all requests run through answerTo, which also
 * keeps the main task and the silver spent up to date, while tries reduces an outcome to yes or
 * no. Many loops simply repeat a request until it is turned down, so they end only because the
 * server refuses at some point. State is read anew after changes instead of being carried along.
 */
import { CMD_ACT_GRADE_PACK_BUY, LEVEL_PACKS_INFO } from '@/activities/paid/messages';
import { tierRows } from '@/activities/paid/rules';
import { CARNIVAL_INFO, CMD_ACT_SEVEN_GET } from '@/activities/seasonal/messages';
import { carnivalTabs } from '@/activities/seasonal/rules';
import {
  CMD_ACT_EXCHANGE_COIN,
  CMD_ACT_EXCHANGE_EXP,
  CMD_ACT_LOGIN_REWARD,
  CMD_FEAST_REWARD,
} from '@/activities/welfare/messages';
import {
  ANY,
  CMD_GANG_APPLY,
  CMD_GANG_BOX_GET,
  CMD_GANG_FINANCE_BUY,
  CMD_GANG_SHOP_BUY,
  CMD_GANG_SKILL_UPGRADE,
} from '@/alliance/messages';
import { skillIds } from '@/alliance/rules';
import { ARENA_INFO, CMD_ARENA_FIGHT, ROW_FLAG } from '@/arena/messages';
import { refineCosts } from '@/bag/equipment/rules';
import { CMD_BAG_BATCH_BACK, CMD_BAG_BATCH_LIST, MOST_RESTORED, RESTORE_KIND } from '@/bag/restore/messages';
import { CMD_MIX_DATA } from '@/bag/synthesis/messages';
import { MATERIALS_PER_SYNTHESIS, MIXABLE_QUALITIES, poolFor } from '@/bag/synthesis/rules';
import { pieceRow } from '@/bag/tables';
import { placesOf } from '@/battle/unitRows';
import { SWEEP } from '@/campaign/earnings/messages';
import { CMD_FIGHT_AUTOBATTLE, CMD_FIGHT_DATA, CMD_PVE_REWARD } from '@/campaign/messages';
import { CMD_ACT_CGLB } from '@/campaign/rush/messages';
import { CMD_TAX_COLLECT, LEVY_MODE } from '@/city/levy/messages';
import { CMD_OFFICAL_GET, CMD_OFFICAL_UPGRADE } from '@/city/office/messages';
import { MIX_TYPE } from '@/core/bag/entries';
import { jadeRow } from '@/core/bag/jade';
import { CMD_BAG_ITEM_USE } from '@/core/bag/messages';
import { isAtTopLevel, materialId, RUNE_LVOP_TYPE, runeRow } from '@/core/bag/runes';
import { ITEM_TYPE } from '@/core/enums';
import { saodanggongnengchuxianguanka } from '@/core/formulas/limits';
import { heroFamily } from '@/core/heroes/records';
import { heroRow } from '@/core/heroes/tables';
import { PUSH_MAIN_TASK } from '@/core/messages';
import type { CommandDefinition, ReplyOf, RequestOf } from '@/core/net';
import { NONE, range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import {
  CMD_LFQD_FIGHT,
  CMD_LFQD_REFRESH,
  CMD_LFQD_REWARD_GET,
  CMD_QXZL_FIGHT,
  CMD_QXZL_REFRESH,
  CMD_QXZL_REWARD,
} from '@/events/contests/messages';
import { milestoneRows, WARLORDS, WIN_CHESTS } from '@/events/contests/rules';
import {
  CMD_PDPL_FIGHT,
  CMD_PDPL_GETBOX,
  CMD_PDPL_REWARD_GET,
  EVERY_CLAIMABLE,
  PDPL_REWARD_TAB_TYPE,
} from '@/events/rebellion/messages';
import { nextStage, ROLELV_MAX, rebirthCosts } from '@/growth/advance';
import { awakenCosts, HERO_AWAKENING } from '@/growth/awakening';
import {
  CMD_AWAKEN_NUM,
  CMD_AWAKEN_UP,
  LVUP_AUTO,
  LVUP_EQUIP,
  LVUP_HERO,
  LVUP_SKILL,
  OPERATION,
} from '@/growth/messages';
import {
  CMD_BOOK_HERO_REWARD,
  CMD_BOOK_LOOK,
  CMD_BOOK_TASK_REWARD,
  EQUIP_AUTO,
  EQUIP_PUT,
  FORMATION_CHANGE,
  FORMATION_UP,
  HELP_AUTO,
  NO_TARGET,
} from '@/heroes/messages';
import { CMD_ACT_ONLINE_REWARD, ONLINE_GIFT_INFO } from '@/hud/messages';
import { achievementGoals, dailyGoals } from '@/hud/tasks/goals';
import { CMD_ACHIEVE_INFO, CMD_ACHIEVE_REWARD, CMD_TASK_INFO, CMD_TASK_REWARD } from '@/hud/tasks/messages';
import { CMD_FUNC_INFO, CMD_FUNC_REWARD } from '@/hud/unlocks/messages';
import { unlockRewards } from '@/hud/unlocks/order';
import { CMD_GEM_EQUIP, CMD_GEM_MIX, GEM_MIX_MODE } from '@/inlays/jade/messages';
import { INLAY_OP_TYPE } from '@/inlays/messages';
import { CMD_RUNE_EQUIP, CMD_RUNE_LV } from '@/inlays/runes/messages';
import { CMD_SOLDIER_ADV, CMD_SOLDIER_INFO, CMD_SOLDIER_UPGRADE } from '@/relics/barracks/messages';
import { CMD_SEAL_ACTIVATE, CMD_SEAL_UPGRADE, REPAIR } from '@/relics/seal/messages';
import { bookRows, sealRows } from '@/relics/seal/tables';
import { CMD_PROPLUS_INFO, CMD_PROPLUS_UPDATE, FEED } from '@/relics/treasures/messages';
import { CMD_SHOP_BUY } from '@/shop/goods/messages';
import { CMD_ACT_VIP_SHOP_BUY } from '@/shop/vip/messages';
import { CMD_FRIEND_APPLY, CMD_FRIEND_GIVE_GIFT, CMD_FRIEND_RANDOM } from '@/social/friends/messages';
import { ALL_MAIL, CMD_EMAIL_REWARD } from '@/social/mail/messages';
import type { PlayerRankEntry } from '@/social/messages';
import { CMD_RANK_WORSHIP } from '@/social/ranks/messages';
import { EQUIPMENT, HEROES, TENFOLD } from '@/summon/draws';
import { CMD_SUMMON_SUMMON } from '@/summon/messages';
import { about, CMD_KRUV_FIGHT, TRIAL_CHEST } from '@/trials/chapters/messages';
import { CMD_ZSFB_FIGHT, DUNGEON_INFO } from '@/trials/dungeon/messages';
import { stagesOf } from '@/trials/dungeon/tables';
import { TOWER_FIGHT, TOWER_INFO, TOWER_SWEEP } from '@/trials/tower/messages';
import {
  canAfford,
  combatPower,
  equipmentBag,
  formation,
  heroBag,
  jadeBag,
  owned,
  type Player,
  profile,
  rankingOf,
  runeBag,
} from '../../server/core';
import { heldItems, itemRow } from '../../server/features/bag/entries';
import { ofQuality, spares } from '../../server/features/bag/materials';
import { ITEM_USE } from '../../server/features/bag/use';
import { campaign, currentStage } from '../../server/features/campaign/progress';
import { feedOf } from '../../server/features/inlays/runeMaterial';
import { kingdomFactor } from '../../server/fight/blows';
import { byNearness } from '../../server/fight/targets';
import { type TestClient, withoutPushes } from '../../server/testing';

/** For rebirths; he draws only with what is beyond it. */
const KEPT_DIAMONDS = 12_000;

/** Below this he buys silver or hero experience. */
const SHORT = 300_000;

const SMALL_DIAMOND_DONATION = 2;

/** No red general takes an orange one's place: his rebirths cost five times as much, and who is reborn is the stronger. */
const BEST_WANTED = 5;

/**
 * Jade and runes in one shape. A piece is free while equipform is NONE, and is otherwise in the
 * socket pos of that slot; kind groups pieces that are alike, and worth decides which is better.
 */
type Inlay = { uniqueid: number; equipform: number; pos?: number; kind?: number; worth: number };

/**
 * An unknown general counts as quality 0 and so comes behind all the known ones.
 */
const qualityOf = ({ heroid }: { heroid: number }) => heroRow(heroid)?.quality ?? 0;

/**
 * The six orders of three lanes. Used once for each row they give 6 × 6 = 36 line-ups, and nobody
 * ever changes his row.
 */
const ROW_ORDERS = [
  [0, 1, 2],
  [0, 2, 1],
  [1, 0, 2],
  [1, 2, 0],
  [2, 0, 1],
  [2, 1, 0],
];
/** Every way to order both rows: where he goes who stands on the first place, on the second, and so on. */
const PLACES_OF_ROWS = ROW_ORDERS.flatMap((front) =>
  ROW_ORDERS.map((back) => [...front.map((lane) => 1 + lane), ...back.map((lane) => 4 + lane)]),
);

/**
 * Leaves out whoever has no row in the table, as his kingdom could not be weighed.
 */
const fielded = (heroes: readonly { heroid: number; pos: number }[]) =>
  heroes.flatMap(({ heroid, pos }) => {
    const row = heroRow(heroid);
    return row ? { heroid, pos, row } : [];
  });
type Fielded = ReturnType<typeof fielded>;

/** How well the kingdoms of one side fit those whom it will strike first. */
const meritOf = (side: Fielded, others: Fielded) =>
  sumOf(side, (hero) => kingdomFactor(hero, byNearness(hero, others)[0] ?? hero));

/** A player who pays nothing and uses what is open to him. He only sends requests; he reads his slices as his screens. */
export class Diligent {
  /**
   * The task of the latest push that answerTo has seen; until the first one comes, nothing counts
   * as finished.
   */
  mainTask = { mainid: 0, finish: false };
  /**
   * Grows in answerTo alone. Silver that comes in is not set against it.
   */
  silverSpent = 0;
  private friends?: string[];
  /** Since the last victory. */
  private defeats = 0;

  constructor(protected readonly client: TestClient) {}

  get level() {
    return this.client.peek((player) => profile(player).level);
  }

  get standing() {
    return this.client.peek((player) => ({
      level: profile(player).level,
      stageId: campaign(player).stageId,
      power: combatPower(player),
    }));
  }

  get silver() {
    return this.client.peek((player) => owned(player, ITEM_TYPE.TYPE_SILVER));
  }

  /** What the guide has him do before his first fight. */
  recruit() {
    this.summon();
    this.fillLineUp();
  }

  /** A wave, then the stage. Tells whether he has won, and what share of its HP his side has kept. */
  fight() {
    // The wave comes first, and the stage is read only after it, so that the request names the
    // stage he stands at by then.
    this.tries(CMD_FIGHT_AUTOBATTLE, {});
    const { stageId } = this.client.peek(campaign);
    const reply = this.answerTo(CMD_FIGHT_DATA, { unused: 0, stageId });
    // Without a script no battle took place: it counts neither as a victory nor as a defeat, and
    // he has lost no life.
    if (!('script' in reply)) return { won: false, lifeLeft: 1 };
    const own = reply.script.unit.filter(({ pos }) => pos > 0);
    // The reward is asked for only after a won battle, and the victory counts only if that reward
    // is granted. A win whose reward is refused adds to the defeats.
    const won = reply.outcome === 'won' && this.tries(CMD_PVE_REWARD, {});
    this.defeats = won ? 0 : this.defeats + 1;
    // Shares are taken over the whole side and not per general: 300 of 500 HP and 0 of 500 make
    // 300 / 1000 = 0.3.
    return { won, lifeLeft: sumOf(own, ({ hp }) => hp) / sumOf(own, ({ maxhp }) => maxhp) };
  }

  /**
   * Before he tries again: his generals face those whom their kingdoms beat, as far as their rows allow. Each defeat in a
   * row makes him try the next best order.
   */
  regroup() {
    const foes = this.client.peek((player) => fielded(placesOf(currentStage(player))));
    const { lineUp } = this;
    const orders = PLACES_OF_ROWS.map((places) => {
      // The place he holds now is the index into the order. With [2, 1, 3, 4, 6, 5] the general on
      // place 1 goes to 2 and the one on 5 goes to 6.
      const own = fielded(lineUp.map((hero) => ({ ...hero, pos: places[hero.pos - 1] ?? hero.pos })));
      // What his side gains from the kingdoms less what the enemy gains, so an order that strikes
      // well but is struck just as well earns nothing.
      return { own, merit: meritOf(own, foes) - meritOf(foes, own) };
    });
    // The first defeat picks the best order, the second the next best, and the 37th starts again,
    // as 36 % 36 is 0. With no defeats the index is -1, which finds nothing, and the line-up stays
    // as it is.
    const { own = [] } = orders.sort((a, b) => b.merit - a.merit)[(this.defeats - 1) % orders.length] ?? {};
    for (const { heroid, pos: to } of own) {
      // Looked up anew for each general, because an earlier move may have put him on another
      // place. Whoever already stands where he should costs no request.
      const from = this.lineUp.find((hero) => hero.heroid === heroid)?.pos ?? to;
      if (from !== to) this.tries(FORMATION_CHANGE, { from, to });
    }
  }

  /** What is renewed by the day or by the hour. */
  doRounds() {
    this.tries(CMD_OFFICAL_GET, {});
    if (this.client.peek(campaign).stageId >= saodanggongnengchuxianguanka()) while (this.tries(SWEEP, {}));
    // Asks the server's state at each call, so the second check sees whatever the first purchase
    // has changed.
    const isShortOf = (type: number) => this.client.peek((player) => owned(player, type)) < SHORT;
    if (isShortOf(ITEM_TYPE.TYPE_SILVER)) this.tries(CMD_ACT_EXCHANGE_COIN, { num: 5 });
    if (isShortOf(ITEM_TYPE.TYPE_HERO_EXP)) this.tries(CMD_ACT_EXCHANGE_EXP, { num: 5 });
    while (this.tries(CMD_TAX_COLLECT, { mode: LEVY_MODE.one }));
    this.tries(TOWER_SWEEP, {});
    // Goes on from the day's record: after floor 12 the first fight is for 13. The first floor
    // that he does not win ends the climb.
    let floor = this.read(TOWER_INFO, {}).record.today_rec;
    while (this.tries(TOWER_FIGHT, { floor: ++floor }));
    // From the highest chapter open to his level downwards, so that the attempts go to the later
    // ones first.
    for (const { id } of tableRows(res.Json.JSON_kruv)
      .filter(({ level }) => level <= this.level)
      .reverse()) {
      // A round is three waves in order, and every stops it at the first that fails. A complete
      // round starts another; a broken one ends this chapter, and its chest is asked for next.
      while (range(0, 2).every((wave) => this.tries(CMD_KRUV_FIGHT, { buys: 0, id, wave })));
      this.tries(TRIAL_CHEST, about(id));
    }
    this.climbArena();
    const [first] = this.client.peek((player) => rankingOf(player, 0)?.[20] ?? []) as PlayerRankEntry[];
    if (first) this.tries(CMD_RANK_WORSHIP, { type: 0, uid: first.uid });
    // The strangers are looked up and asked only once, in the first round. The same codes get a
    // gift in each round after that.
    if (!this.friends) {
      this.friends = this.read(CMD_FRIEND_RANDOM, {}).players.map(({ code }) => code);
      this.tries(CMD_FRIEND_APPLY, { codes: this.friends });
    }
    this.tries(CMD_FRIEND_GIVE_GIFT, { codes: this.friends });
    this.serveAlliance();
    this.contest();
    this.replayHistory();
    this.collectGifts();
  }

  grow() {
    // Claimed at both ends: first, so that the rewards can be spent in this round, and last,
    // because the growth itself finishes further goals.
    this.claim();
    for (const { dataid: id, num } of this.client.peek(heldItems)) {
      // Only cards and packs are opened, before the summons, so that what they hold can already be
      // used there. Items without a row are passed over.
      const { open } = itemRow(id) ?? {};
      if (open === ITEM_USE.card || open === ITEM_USE.pack) this.tries(CMD_BAG_ITEM_USE, { id, num });
    }
    this.summon();
    this.fillLineUp();
    this.tries(HELP_AUTO, NO_TARGET);
    // Must come before the promotions, as those carry out the rebirth that is paid with these
    // goods.
    this.buyForRebirth();
    this.promote();
    this.train();
    // Here the whole of the remaining silver may go; the earlier call in promote spends at most
    // half, so that the training gets its part.
    this.synthesise(this.silver);
    this.inlayJade();
    this.inlayRunes();
    this.feedRunes();
    this.repairBooks();
    this.drill();
    this.claim();
  }

  private answerTo<C extends CommandDefinition>(command: C, request: RequestOf<C>): ReplyOf<C> {
    const before = this.silver;
    // All requests that can change the main task or cost silver belong here. The silver is
    // compared before and after, and only a net loss is added: from 1000 to 400 adds 600, from 400
    // to 900 adds nothing.
    const reply = withoutPushes(PUSH_MAIN_TASK, () => this.client.ask(command, request));
    this.silverSpent += Math.max(0, before - this.silver);
    // If several pushes came, the last one holds; if none came, the task known so far stays.
    this.mainTask = this.client.pushes(PUSH_MAIN_TASK).at(-1)?.task ?? this.mainTask;
    return reply;
  }

  private outcomeOf<C extends CommandDefinition>(command: C, request: RequestOf<C>) {
    return (this.answerTo(command, request) as { outcome: string }).outcome;
  }

  /**
   * For lists that have to be there: it insists on success, and touches neither the silver count
   * nor the main task.
   */
  private read<C extends CommandDefinition>(command: C, request: RequestOf<C>) {
    return withoutPushes(PUSH_MAIN_TASK, () => this.client.succeed(command, request));
  }

  protected tries<C extends CommandDefinition>(command: C, request: RequestOf<C>) {
    // Any other outcome, a lost fight included, is false. Callers that must tell a defeat from a
    // refusal use outcomeOf instead.
    return ['done', 'won'].includes(this.outcomeOf(command, request));
  }

  /** Against the highest on offer who is not stronger than he, or else the next above him. */
  private climbArena() {
    const reply = this.answerTo(ARENA_INFO, {});
    let rows = 'record' in reply ? reply.record.rankinfo : [];
    while (rows.length > 0) {
      const foes = rows.filter(({ flag }) => flag === ROW_FLAG.challenge);
      const { power } = this.standing;
      // The first weaker one in the order of the list, or the last on offer if all are at least as
      // strong. His own power is read again for each fight.
      const foe = foes.find((row) => row.power < power) ?? foes.at(-1);
      const fight = foe && this.answerTo(CMD_ARENA_FIGHT, { rank: foe.rank });
      // Every fight brings a new list, whether he won or lost. A reply without a record, or a list
      // with nobody to challenge, empties the rows and ends the climb.
      rows = fight && 'record' in fight ? fight.record.rankinfo : [];
    }
  }

  private serveAlliance() {
    this.tries(CMD_GANG_APPLY, { id: ANY });
    this.tries(CMD_GANG_FINANCE_BUY, { type: SMALL_DIAMOND_DONATION });
    for (const { id } of tableRows(res.Json.JSON_unionstagereward)) this.tries(CMD_GANG_BOX_GET, { id });
    // With filter each skill gets its turn in every pass, where some would stay with the first one
    // that can still rise. The loop ends after a pass in which none rose.
    while (skillIds().filter((id) => this.tries(CMD_GANG_SKILL_UPGRADE, { id })).length > 0);
  }

  /** The rebels, the warlords and the plunder, for as long as their attempts last. */
  private contest() {
    // A lost fight goes on to the next one as well; only an outcome that is neither victory nor
    // defeat ends the loop.
    while (['won', 'lost'].includes(this.outcomeOf(CMD_PDPL_FIGHT, { times: 1 })));
    while (this.tries(CMD_PDPL_GETBOX, {}));
    for (const tab of Object.values(PDPL_REWARD_TAB_TYPE))
      this.tries(CMD_PDPL_REWARD_GET, { tab, id: EVERY_CLAIMABLE });
    this.tries(CMD_QXZL_REFRESH, {});
    for (const index of range(0, WARLORDS - 1)) this.tries(CMD_QXZL_FIGHT, { index });
    for (const { id } of WIN_CHESTS) this.tries(CMD_QXZL_REWARD, { chest: id });
    // Each fight needs a fresh list first. A refused refresh ends the loop, and so does a lost
    // fight.
    while (this.tries(CMD_LFQD_REFRESH, {}) && this.tries(CMD_LFQD_FIGHT, { index: 0 }));
    for (const { id } of milestoneRows()) this.tries(CMD_LFQD_REWARD_GET, { id });
  }

  /** The battles of his difficulty that still have a star to win, up to the first without any. */
  private replayHistory() {
    const reply = this.answerTo(DUNGEON_INFO, {});
    if (!('progress' in reply)) return;
    // The stages are taken in their order, and some stops at the first that answers notYet. Other
    // outcomes, defeats among them, let him go on to the next stage.
    stagesOf(reply.progress.hard).some(({ id }) => this.outcomeOf(CMD_ZSFB_FIGHT, { id }) === 'notYet');
  }

  private collectGifts() {
    this.tries(CMD_EMAIL_REWARD, { id: ALL_MAIL });
    this.tries(CMD_FEAST_REWARD, {});
    for (const { id } of tableRows(res.Json.JSON_ActSign)) this.tries(CMD_ACT_LOGIN_REWARD, { id });
    this.tries(CMD_ACT_ONLINE_REWARD, { curid: this.read(ONLINE_GIFT_INFO, {}).gift.curid });
    this.celebrate();
    for (const family of this.read(CMD_BOOK_LOOK, {}).book.single_reward) this.tries(CMD_BOOK_HERO_REWARD, { family });
    for (const { condition } of tableRows(res.Json.JSON_CollectionReward))
      this.tries(CMD_BOOK_TASK_REWARD, { condition });
  }

  private celebrate() {
    const reply = this.answerTo(CARNIVAL_INFO, {});
    if (!('carnival' in reply)) return;
    const { carnival } = reply;
    // All days up to the present one, so that rewards left over from earlier days are still
    // claimed.
    const tasks = range(1, carnival.day ?? 0).flatMap((day) => carnivalTabs(day, carnival).flatMap((tab) => tab.tasks));
    for (const { row, state } of tasks) if (state === 'claimable') this.tries(CMD_ACT_SEVEN_GET, { id: row.id });
  }

  private repairBooks() {
    for (const { id } of bookRows()) this.tries(CMD_SEAL_UPGRADE, { book: id, mode: REPAIR.all });
    for (const { id } of sealRows()) this.tries(CMD_SEAL_ACTIVATE, { seal: id });
  }

  /**
   * A new array of the present line-up at each reading, without the empty places. Callers may sort
   * it freely, but one that they keep goes stale as soon as somebody is moved or raised.
   */
  protected get lineUp() {
    return this.client.peek(formation).filter(({ uniqueid }) => uniqueid !== NONE);
  }

  private claim() {
    const due = (goals: { id: number; state: string }[]) => goals.filter(({ state }) => state === 'claimable');
    // The claim goes through answerTo, which takes in the pushed next task, so a chain of finished
    // tasks is claimed in one go.
    while (this.mainTask.finish && this.tries(CMD_TASK_REWARD, { id: this.mainTask.mainid }));
    for (const { id } of due(dailyGoals(this.read(CMD_TASK_INFO, {})))) this.tries(CMD_TASK_REWARD, { id });
    const achieved = () => due(achievementGoals(this.read(CMD_ACHIEVE_INFO, {})));
    // The list is read again after each pass, since claiming one step can make the next one
    // claimable. A pass in which nothing was granted ends it.
    while (achieved().filter(({ id }) => this.tries(CMD_ACHIEVE_REWARD, { id })).length > 0);
    for (const { row, state } of unlockRewards(this.read(CMD_FUNC_INFO, {}).claims ?? {}, this.level)) {
      if (state === 'claimable') this.tries(CMD_FUNC_REWARD, { modular: row.modular });
    }
    for (const { id } of tableRows(res.Json.JSON_sprintpackage)) this.tries(CMD_ACT_CGLB, { id });
    for (const level of range(0, 10)) this.tries(CMD_ACT_VIP_SHOP_BUY, { level });
    this.buyLevelPacks();
    while (this.tries(CMD_OFFICAL_UPGRADE, {}));
  }

  /** They hold a day's silver for the ingots of one sign-in, and generals. */
  private buyLevelPacks() {
    const { tiers } = this.read(LEVEL_PACKS_INFO, {});
    // A tier without a time counts as 0 and is therefore not on sale.
    const isOnSale = (id: number) => (tiers[id]?.time ?? 0) > this.client.peek(({ now }) => now);
    for (const { id: tier, commodityid } of tierRows().filter(({ id }) => isOnSale(id))) {
      for (const goods of commodityid.filter((id) => id > 0)) this.tries(CMD_ACT_GRADE_PACK_BUY, { tier, goods });
    }
  }

  private summon() {
    for (const { ticket, common, special } of [HEROES, EQUIPMENT]) {
      const count = () =>
        Math.min(
          TENFOLD,
          this.client.peek((player) => owned(player, ITEM_TYPE.TYPE_ITEM, ticket)),
        );
      // The count is taken anew for each request. Tickets for two full draws and three single ones
      // give TENFOLD, TENFOLD, 3 and then 0, and the loop ends when the server turns a request
      // down.
      while (this.tries(CMD_SUMMON_SUMMON, { kind: common, count: count(), free: false }));
      this.tries(CMD_SUMMON_SUMMON, { kind: special, count: 1, free: true });
    }
    const isRich = () => this.client.peek((player) => owned(player, ITEM_TYPE.TYPE_DIAMOND)) > KEPT_DIAMONDS;
    // Checked before each draw and not after it, so the last draw may take him somewhat below the
    // reserve.
    while (isRich() && this.tries(CMD_SUMMON_SUMMON, { kind: HEROES.special, count: 1, free: false }));
  }

  /** For the general whose rebirth is cheapest. */
  private buyForRebirth() {
    const price = ({ heroid }: { heroid: number }) => sumOf(rebirthCosts(heroid), ({ num }) => num);
    // Only those who have reached the top step and have a further form to be reborn into. If there
    // is nobody, nothing is bought.
    const waiting = this.lineUp.filter((hero) => hero.adv === ROLELV_MAX && nextStage(hero));
    const [hero] = waiting.sort((a, b) => price(a) - price(b));
    for (const cost of hero ? rebirthCosts(hero.heroid) : []) this.buy(cost);
  }

  /** For won currencies before diamonds. Tells whether he has as many by now. */
  protected buy(wanted: Reward, mayCostDiamonds = true) {
    const have = (type: number, id?: number) => this.client.peek((player) => owned(player, type, id));
    const lacking = () => wanted.num - have(wanted.type, wanted.id);
    const goods = [...tableRows(res.Json.JSON_Shop), ...tableRows(res.Json.JSON_UnionShop)];
    // Goes through the shop rows from the last to the first; the alliance's shop is therefore
    // tried before the common one.
    for (const row of goods.filter(({ shopid }) => shopid === wanted.id).reverse()) {
      const { id, costtype, costnum } = row;
      if (costtype === ITEM_TYPE.TYPE_DIAMOND && !mayCostDiamonds) continue;
      // No more than he lacks and no more than he can pay: lacking 5, with 700 in hand at a price
      // of 200, he buys 3. The lack is measured again for each row, so a later row only fills what
      // is left.
      const num = Math.min(lacking(), Math.floor(have(costtype) / costnum));
      if (num <= 0) continue;
      // Both shops are in one list, and only the alliance's rows have a condition; that field
      // tells which command to send.
      if ('condition' in row) this.tries(CMD_GANG_SHOP_BUY, { id, num, discounted: false });
      else this.tries(CMD_SHOP_BUY, { id, num });
    }
    return lacking() <= 0;
  }

  private inlayJade() {
    const free = this.client.peek(jadeBag.all).filter(({ equipform }) => equipform === NONE);
    // One request for each kind, as a single one merges all it can of that kind. This comes before
    // the sockets are filled, so that they get the merged stones.
    for (const jewelid of new Set(free.map((stone) => stone.jewelid))) {
      this.tries(CMD_GEM_MIX, { jewelid, mode: GEM_MIX_MODE.all });
    }
    this.inlay(CMD_GEM_EQUIP, tableRows(res.Json.JSON_JadePosition), (player) =>
      jadeBag.all(player).map((stone) => ({ ...stone, kind: stone.jewelid, worth: jadeRow(stone)?.lv ?? 0 })),
    );
  }

  private inlayRunes() {
    this.inlay(CMD_RUNE_EQUIP, tableRows(res.Json.JSON_SymbolPosition), (player) =>
      runeBag.all(player).map((rune) => ({ ...rune, kind: runeRow(rune)?.id, worth: runeRow(rune)?.quality ?? 0 })),
    );
  }

  /** The lowest first, one mouthful at a time. */
  private feedRunes() {
    // Chosen again after every mouthful. With runes at levels 3 and 5, the first is fed until it
    // is no longer the lower one. When all are at the top, or there is no feed for the one chosen,
    // the result is undefined and the feeding ends.
    const nextMeal = (player: Player) => {
      const worn = runeBag.all(player).filter(({ equipform }) => equipform !== NONE);
      const [rune] = worn.filter((one) => !isAtTopLevel(one)).sort((a, b) => a.lv - b.lv);
      const pile = rune && feedOf(player, rune).find(({ num }) => num > 0);
      if (!rune || !pile) return undefined;
      const material = [{ type: pile.entry.type, id: materialId(pile.entry), num: 1 }];
      return { uniqueid: rune.uniqueid, operation: RUNE_LVOP_TYPE.TYPE_LV, material };
    };
    let meal = this.client.peek(nextMeal);
    while (meal && this.tries(CMD_RUNE_LV, meal)) meal = this.client.peek(nextMeal);
  }

  /** Gives each open socket something better, if there is anything. */
  private inlay(
    command: typeof CMD_GEM_EQUIP | typeof CMD_RUNE_EQUIP,
    sockets: readonly { id: number; unlock: number }[],
    read: (player: Player) => Inlay[],
  ) {
    const { level } = this;
    const slots = [...this.lineUp.keys()];
    // Sockets that his level has not opened yet are left out, which saves requests that could only
    // fail.
    for (const { id: pos } of sockets.filter(({ unlock }) => unlock <= level)) {
      for (const slot of slots) {
        // Read again for each socket, because the piece just put in is no longer free and the one
        // it replaced may be.
        const all = this.client.peek(read);
        const worn = all.find((one) => one.equipform === slot && one.pos === pos);
        // Strictly better only: an empty socket counts as 0, and a piece of equal worth is not
        // exchanged, which would cost a request for nothing.
        const better = all.filter(({ equipform, worth }) => equipform === NONE && worth > (worn?.worth ?? 0));
        // One piece of each kind is enough, since a kind that is refused here would be refused
        // again. They are tried from the best down, until one is accepted.
        [...new Map(better.map((one) => [one.kind, one])).values()]
          .sort((a, b) => b.worth - a.worth)
          .some(({ uniqueid }) => this.tries(command, { operation: INLAY_OP_TYPE.TYPE_EQUIP, slot, pos, uniqueid }));
      }
    }
  }

  private drill() {
    // The first request also tells whether the barracks are open to him; if not, nothing else is
    // sent.
    if (!this.tries(CMD_SOLDIER_INFO, {})) return;
    const types = this.lineUp.map(({ heroid }) => heroRow(heroid)?.arms ?? NONE);
    // One type may stand here several times and then gets as many turns in a pass. The passes go
    // on until none of the types can be raised.
    while (types.filter((type) => this.tries(CMD_SOLDIER_UPGRADE, { type, levels: 5 })).length > 0);
    for (const type of types) this.tries(CMD_SOLDIER_ADV, { type });
  }

  /** The best into the free slots, and in place of anybody of a lower quality whose place he can take. */
  private fillLineUp() {
    // Quality 6 counts as 5 here, so a red general never pushes out an orange one, though either
    // can replace a lesser one.
    const worth = (hero: { heroid: number }) => Math.min(qualityOf(hero), BEST_WANTED);
    let hasSlot = true;
    // One general for each heroid; further copies would be turned away by the family check anyway.
    const generals = [...new Map(this.client.peek(heroBag.all).map((hero) => [hero.heroid, hero])).values()];
    for (const hero of generals.sort((a, b) => worth(b) - worth(a))) {
      const { uniqueid, heroid } = hero;
      const { lineUp } = this;
      if (lineUp.some((other) => heroFamily(other.heroid) === heroFamily(heroid))) continue;
      // Free places are tried until the server answers noSlot, and not again after that. Any other
      // refusal also leads on to the replacement below, but leaves the question of free places
      // open for the next general.
      if (hasSlot) {
        const outcome = this.outcomeOf(FORMATION_UP, { target: NONE, uniqueid });
        hasSlot = outcome !== 'noSlot';
        if (outcome === 'done') continue;
      }
      // The weakest gives way first. If his place is refused, the next weakest is tried, and at
      // the first success the search ends.
      lineUp
        .filter((other) => worth(other) < worth(hero))
        .sort((a, b) => worth(a) - worth(b))
        .some(({ pos }) => this.tries(FORMATION_UP, { target: pos, uniqueid }));
    }
  }

  /** Levels, advances and awakenings. What nobody needs for them is made into better things, the last reds into stars. */
  private promote() {
    const { client } = this;
    const { level, advance } = OPERATION;
    // Picked anew each time, so the levels rise together: from 40, 43 and 50, five levels at a
    // time, the first goes to 45, then the second to 48, and so on.
    const lowest = () => this.lineUp.sort((a, b) => a.lv - b.lv)[0]?.uniqueid ?? NONE;
    while (this.tries(LVUP_HERO, { uniqueid: lowest(), operation: level, argument: 5 }));
    // Better pieces go on before anything is given back, so what they replace is already free when
    // the list of things to restore is asked for.
    this.outfit();
    this.restore();
    for (const { uniqueid } of this.lineUp) {
      // Looked for again at each step, as the last one has used up its material. It must be a
      // spare of the general's own quality; at the top step comes the rebirth, which takes goods
      // instead, hence NONE.
      const material = () => {
        const hero = this.lineUp.find((one) => one.uniqueid === uniqueid);
        if (!hero || hero.adv === ROLELV_MAX) return NONE;
        return client.peek(heroBag.spare).find((spare) => qualityOf(spare) === qualityOf(hero))?.uniqueid ?? NONE;
      };
      while (this.tries(LVUP_HERO, { uniqueid, operation: advance, argument: material() }));
    }
    this.awaken();
    // Half of the silver is kept back, since the training comes later in the same round.
    this.synthesise(this.silver / 2);
    this.feedTreasure();
  }

  /** The better quality, though it must be trained anew. */
  private outfit() {
    // Gaps are filled by the automatic choice first. The line-up is then read a second time, so
    // that the comparison below sees the pieces just put on.
    for (const { uniqueid, equip = [] } of this.lineUp) {
      if (equip.includes(NONE)) this.tries(EQUIP_AUTO, { hero: uniqueid, piece: NONE });
    }
    const quality = (piece?: { equipid: number }) => (piece && pieceRow(piece)?.quality) ?? 0;
    for (const { uniqueid, equip = [] } of this.lineUp) {
      for (const [slot, worn] of equip.entries()) {
        // Slots count from 0 and positions from 1, so slot 0 takes a piece of position 1.
        const fitting = this.client.peek(equipmentBag.spare).filter((piece) => pieceRow(piece)?.position === slot + 1);
        const [best] = fitting.sort((a, b) => quality(b) - quality(a));
        // An empty slot counts as 0 and takes any piece of a known quality. Equal quality is not
        // enough, so training already paid for is not given up without a gain.
        const isBetter = quality(best) > (worn === NONE ? 0 : quality(worn));
        if (best && isBetter) this.tries(EQUIP_PUT, { hero: uniqueid, piece: best.uniqueid });
      }
    }
  }

  /** What he no longer uses gives back most of what it took. */
  private restore() {
    for (const kind of Object.values(RESTORE_KIND)) {
      const { entries } = this.read(CMD_BAG_BATCH_LIST, { kind, start: 0, end: MOST_RESTORED });
      const uniqueids = entries.map(({ uniqueid }) => uniqueid);
      // At most one batch of each kind in a round, and no request at all for an empty one.
      if (uniqueids.length > 0) this.tries(CMD_BAG_BATCH_BACK, { kind, uniqueids });
    }
  }

  /** For whoever has a copy. The pills are too dear for diamonds. */
  private awaken() {
    const { type } = HERO_AWAKENING;
    for (const hero of this.lineUp) {
      const { uniqueid } = hero;
      const costs = awakenCosts(HERO_AWAKENING, hero);
      // The copy and the silver are checked before the pills are bought, which would otherwise be
      // paid for with no awakening in sight.
      if (!costs || !this.client.peek((player) => canAfford(player, [costs.copy, costs.silver]))) continue;
      if (!this.buy(costs.items, false)) continue;
      // A single copy is enough, so only the first of the list is asked for. If there is none, he
      // is passed over.
      const [copy] = this.read(CMD_AWAKEN_NUM, { type, uniqueid, from: 0, to: 1 }).copies;
      if (copy) this.tries(CMD_AWAKEN_UP, { type, uniqueid, copy: copy.uniqueid });
    }
  }

  private synthesise(budget: number) {
    // The silver that must remain. With 1,000,000 in hand and a budget of 500,000, he keeps
    // 500,000.
    const kept = this.silver - budget;
    for (const type of [MIX_TYPE.TYPE_HERO, MIX_TYPE.TYPE_EQUIP]) {
      for (const quality of MIXABLE_QUALITIES) {
        const held = this.client.peek((player) => ofQuality(spares(player, type), quality).length);
        // Worked out again for each quality, since the silver falls with every synthesis: 400,000
        // above what is kept, at 100,000 each, pays for 4. Without a pool the price is infinite,
        // the count becomes 0 and no request is sent.
        const payable = (this.silver - kept) / (poolFor(type, quality)?.consume ?? Infinity);
        const count = Math.floor(Math.min(held / MATERIALS_PER_SYNTHESIS, payable));
        if (count > 0) this.tries(CMD_MIX_DATA, { type, quality, batch: true, count, materials: [] });
      }
    }
  }

  private feedTreasure() {
    const reply = this.answerTo(CMD_PROPLUS_INFO, { start: 0, end: 10 });
    if (!('entries' in reply)) return;
    // Stops at the first refusal, so one treasure that cannot be fed also ends the round for those
    // behind it.
    reply.entries.every(({ uniqueid }) => this.tries(CMD_PROPLUS_UPDATE, { kind: FEED.silver, heroes: [uniqueid] }));
  }

  /** Equipment and skills: an equal share of the silver for each general, half of it left for the skills. */
  private train() {
    const { client } = this;
    const { level, advance } = OPERATION;
    const ids = this.lineUp.map(({ uniqueid }) => uniqueid);
    // With 900,000 silver and six generals each gets 900,000 / 6 / 2 = 75,000, which comes to
    // 450,000 in all and leaves the other half.
    const share = Math.floor(this.silver / ids.length / 2);
    for (const { uniqueid, equip = [] } of this.lineUp) {
      const isDone = this.tries(LVUP_AUTO, { uniqueid, cost: share, argument: NONE });
      for (const piece of equip.filter((worn) => worn !== NONE)) {
        // The fallback when the automatic training was refused: each piece worn is raised on its
        // own.
        if (!isDone) this.tries(LVUP_EQUIP, { uniqueid: piece.uniqueid, operation: level, argument: 5 });
        // The spare must be of the same quality as the piece it refines. If the costs cannot be
        // paid the search gives false, and nothing is sent.
        const spare = client.peek(
          (player) =>
            canAfford(player, refineCosts(piece).costs) &&
            equipmentBag.spare(player).find((other) => pieceRow(other)?.quality === pieceRow(piece)?.quality),
        );
        if (spare) this.tries(LVUP_EQUIP, { uniqueid: piece.uniqueid, operation: advance, argument: spare.uniqueid });
      }
    }
    // Only after all the equipment, so that no general's skills use up silver meant for another's
    // pieces.
    for (const uniqueid of ids) this.tries(LVUP_SKILL, { uniqueid, operation: level, argument: NONE });
  }
}
