import { CMD_ACT_EXCHANGE_COIN, CMD_ACT_EXCHANGE_EXP } from '@/activities/welfare/messages';
import { ARENA_INFO, CMD_ARENA_FIGHT } from '@/arena/messages';
import { MIX_TYPE } from '@/bag/entries';
import { CMD_BAG_ITEM_USE } from '@/bag/messages';
import { CMD_MIX_DATA } from '@/bag/synthesis/messages';
import { pieceRow } from '@/bag/tables';
import { SWEEP } from '@/campaign/earnings/messages';
import { CMD_FIGHT_AUTOBATTLE, CMD_FIGHT_DATA, CMD_PVE_REWARD } from '@/campaign/messages';
import { CMD_ACT_CGLB } from '@/campaign/rush/messages';
import { CMD_TAX_COLLECT, LEVY_MODE } from '@/city/levy/messages';
import { CMD_OFFICAL_GET, CMD_OFFICAL_UPGRADE } from '@/city/office/messages';
import { ITEM_TYPE } from '@/core/enums';
import { heroFamily } from '@/core/heroes/records';
import { heroRow } from '@/core/heroes/tables';
import type { CommandDefinition, RequestOf } from '@/core/net';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { PUSH_MAIN_TASK } from '@/core/session';
import { tableRows } from '@/core/tables';
import { ROLELV_MAX, rebirthCosts } from '@/growth/advance';
import { LVUP_AUTO, LVUP_EQUIP, LVUP_HERO, LVUP_SKILL, NONE, OPERATION } from '@/growth/messages';
import { EQUIP_AUTO, FORMATION_UP, HELP_AUTO, NO_TARGET } from '@/heroes/messages';
import { achievementGoals, dailyGoals } from '@/hud/tasks/goals';
import { CMD_ACHIEVE_INFO, CMD_ACHIEVE_REWARD, CMD_TASK_INFO, CMD_TASK_REWARD } from '@/hud/tasks/messages';
import { CMD_FUNC_INFO, CMD_FUNC_REWARD } from '@/hud/unlocks/messages';
import { unlockRewards } from '@/hud/unlocks/order';
import { CMD_SOLDIER_INFO, CMD_SOLDIER_UPGRADE } from '@/power/barracks/messages';
import { INLAY_OP_TYPE } from '@/power/inlay/messages';
import { CMD_GEM_EQUIP, CMD_GEM_MIX, GEM_MIX_MODE } from '@/power/jade/messages';
import { jadeRow } from '@/power/jade/rules';
import { CMD_SHOP_BUY } from '@/shop/goods/messages';
import { EQUIPMENT, HEROES, TENFOLD } from '@/shop/summon/draws';
import { CMD_SUMMON_SUMMON } from '@/shop/summon/messages';
import { CMD_ACT_VIP_SHOP_BUY } from '@/shop/vip/messages';
import { CMD_FRIEND_APPLY, CMD_FRIEND_GIVE_GIFT, CMD_FRIEND_RANDOM } from '@/social/friends/messages';
import type { PlayerRankEntry } from '@/social/messages';
import { CMD_RANK_WORSHIP } from '@/social/ranks/messages';
import { about, CMD_KRUV_FIGHT, TRIAL_CHEST } from '@/trials/chapters/messages';
import { TOWER_FIGHT, TOWER_INFO, TOWER_SWEEP } from '@/trials/tower/messages';
import {
  combatPower,
  equipmentBag,
  formation,
  heroBag,
  jadeBag,
  owned,
  type Player,
  profile,
  rankingOf,
} from '../../server/core';
import { arenaPlaces } from '../../server/features/arena/ladder';
import { heldItems, itemRow } from '../../server/features/bag/entries';
import { ITEM_USE } from '../../server/features/bag/use';
import { campaign } from '../../server/features/campaign/progress';
import type { TestClient } from '../../server/testing';

/** For rebirths; he draws only with what is beyond it. */
const KEPT_DIAMONDS = 12_000;

const qualityOf = ({ heroid }: { heroid: number }) => heroRow(heroid)?.quality ?? 0;

/** A player who pays nothing and uses what is open to him. He only sends requests; he reads his slices as his screens. */
export class Diligent {
  mainTask = { mainid: 0, finish: false };
  private friends?: string[];

  constructor(private readonly client: TestClient) {}

  get standing() {
    return this.client.act((player) => ({
      level: profile(player).level,
      stageId: campaign(player).stageId,
      power: combatPower(player),
    }));
  }

  /** What the guide has him do before his first fight. */
  recruit() {
    this.summon();
    this.fillLineUp();
  }

  /** A wave, then the stage. Tells whether he has won. */
  fight() {
    this.tries(CMD_FIGHT_AUTOBATTLE, {});
    const { stageId } = this.client.act(campaign);
    return this.tries(CMD_FIGHT_DATA, { unused: 0, stageId }) && this.tries(CMD_PVE_REWARD, {});
  }

  /** What is renewed by the day or by the hour. */
  doRounds() {
    this.tries(CMD_OFFICAL_GET, {});
    while (this.tries(SWEEP, {}));
    for (const exchange of [CMD_ACT_EXCHANGE_COIN, CMD_ACT_EXCHANGE_EXP]) this.tries(exchange, { num: 5 });
    while (this.tries(CMD_TAX_COLLECT, { mode: LEVY_MODE.one }));
    this.tries(TOWER_SWEEP, {});
    let floor = this.client.succeed(TOWER_INFO, {}).record.today_rec;
    while (this.tries(TOWER_FIGHT, { floor: ++floor }));
    for (const { id } of tableRows(res.Json.JSON_kruv)
      .filter(({ level }) => level <= this.standing.level)
      .reverse()) {
      while (range(0, 2).every((wave) => this.tries(CMD_KRUV_FIGHT, { buys: 0, id, wave })));
      this.tries(TRIAL_CHEST, about(id));
    }
    const above = () => this.client.act((player) => arenaPlaces(player).indexOf(player.id));
    if (this.tries(ARENA_INFO, {})) while (this.tries(CMD_ARENA_FIGHT, { rank: above() }));
    const [first] = this.client.act((player) => rankingOf(player, 0)?.[20] ?? []) as PlayerRankEntry[];
    if (first) this.tries(CMD_RANK_WORSHIP, { type: 0, uid: first.uid });
    if (!this.friends) {
      this.friends = this.client.succeed(CMD_FRIEND_RANDOM, {}).players.map(({ code }) => code);
      this.tries(CMD_FRIEND_APPLY, { codes: this.friends });
    }
    this.tries(CMD_FRIEND_GIVE_GIFT, { codes: this.friends });
  }

  grow() {
    this.claim();
    for (const { dataid: id, num } of this.client.act(heldItems)) {
      const { open } = itemRow(id) ?? {};
      if (open === ITEM_USE.card || open === ITEM_USE.pack) this.tries(CMD_BAG_ITEM_USE, { id, num });
    }
    this.summon();
    this.fillLineUp();
    this.tries(HELP_AUTO, NO_TARGET);
    this.buyForRebirth();
    this.train();
    this.inlayJade();
    this.drill();
    for (const type of [MIX_TYPE.TYPE_HERO, MIX_TYPE.TYPE_EQUIP]) {
      for (const quality of [1, 2, 3]) {
        while (this.tries(CMD_MIX_DATA, { type, quality, batch: true, count: 1, materials: [] }));
      }
    }
    this.claim();
  }

  private tries<C extends CommandDefinition>(command: C, request: RequestOf<C>) {
    const { code } = this.client.ask(command, request) as { code: number };
    this.mainTask = this.client.pushes(PUSH_MAIN_TASK).at(-1)?.task ?? this.mainTask;
    return code === 1;
  }

  private get lineUp() {
    return this.client.act(formation).filter(({ uniqueid }) => uniqueid !== NONE);
  }

  private claim() {
    const { client } = this;
    const due = (goals: { id: number; state: string }[]) => goals.filter(({ state }) => state === 'claimable');
    while (this.mainTask.finish && this.tries(CMD_TASK_REWARD, { id: this.mainTask.mainid }));
    for (const { id } of due(dailyGoals(client.succeed(CMD_TASK_INFO, {})))) this.tries(CMD_TASK_REWARD, { id });
    const achieved = () => due(achievementGoals(client.succeed(CMD_ACHIEVE_INFO, {})));
    while (achieved().filter(({ id }) => this.tries(CMD_ACHIEVE_REWARD, { id })).length > 0);
    for (const { row, state } of unlockRewards(client.succeed(CMD_FUNC_INFO, {}).claims ?? {}, this.standing.level)) {
      if (state === 'claimable') this.tries(CMD_FUNC_REWARD, { modular: row.modular });
    }
    for (const { id } of tableRows(res.Json.JSON_sprintpackage)) this.tries(CMD_ACT_CGLB, { id });
    for (const level of range(0, 10)) this.tries(CMD_ACT_VIP_SHOP_BUY, { level });
    while (this.tries(CMD_OFFICAL_UPGRADE, {}));
  }

  private summon() {
    for (const { ticket, common, special } of [HEROES, EQUIPMENT]) {
      const count = () =>
        Math.min(
          TENFOLD,
          this.client.act((player) => owned(player, ITEM_TYPE.TYPE_ITEM, ticket)),
        );
      while (this.tries(CMD_SUMMON_SUMMON, { kind: common, count: count(), free: false }));
      this.tries(CMD_SUMMON_SUMMON, { kind: special, count: 1, free: true });
    }
    const isRich = () => this.client.act((player) => owned(player, ITEM_TYPE.TYPE_DIAMOND)) > KEPT_DIAMONDS;
    while (isRich() && this.tries(CMD_SUMMON_SUMMON, { kind: HEROES.special, count: 1, free: false }));
  }

  /** For the best general who waits for it, in the shops of won currencies before that of diamonds. */
  private buyForRebirth() {
    const [hero] = this.lineUp.filter(({ adv }) => adv === ROLELV_MAX).sort((a, b) => qualityOf(b) - qualityOf(a));
    for (const cost of hero ? rebirthCosts(hero.heroid) : []) {
      const isShort = () => this.client.act((player) => owned(player, cost.type, cost.id)) < cost.num;
      for (const { id } of tableRows(res.Json.JSON_Shop)
        .filter(({ shopid }) => shopid === cost.id)
        .reverse()) {
        while (isShort() && this.tries(CMD_SHOP_BUY, { id, num: 1 }));
      }
    }
  }

  /** Combines what is free, and gives each socket a better stone if there is one. */
  private inlayJade() {
    const stones = () => this.client.act(jadeBag.all);
    const levelOf = (stone?: { jewelid: number }) => (stone && jadeRow(stone)?.lv) ?? 0;
    const free = () =>
      stones()
        .filter(({ equipform }) => equipform === NONE)
        .sort((a, b) => levelOf(b) - levelOf(a));
    const kinds = () => [...new Map(free().map((stone) => [stone.jewelid, stone])).values()];
    for (const { jewelid } of kinds()) this.tries(CMD_GEM_MIX, { jewelid, mode: GEM_MIX_MODE.all });
    for (const { id: pos } of tableRows(res.Json.JSON_JadePosition).filter(
      ({ unlock }) => unlock <= this.standing.level,
    )) {
      for (const slot of this.lineUp.keys()) {
        const worn = stones().find((stone) => stone.equipform === slot && stone.pos === pos);
        kinds()
          .filter((stone) => levelOf(stone) > levelOf(worn))
          .some(({ uniqueid }) =>
            this.tries(CMD_GEM_EQUIP, { operation: INLAY_OP_TYPE.TYPE_EQUIP, slot, pos, uniqueid }),
          );
      }
    }
  }

  private drill() {
    if (!this.tries(CMD_SOLDIER_INFO, {})) return;
    const types = this.lineUp.map(({ heroid }) => heroRow(heroid)?.arms ?? NONE);
    while (types.filter((type) => this.tries(CMD_SOLDIER_UPGRADE, { type, levels: 5 })).length > 0);
  }

  /** The best into the free slots, and in place of anybody of a lower quality whose place he can take. */
  private fillLineUp() {
    const generals = [...new Map(this.client.act(heroBag.all).map((hero) => [hero.heroid, hero])).values()];
    for (const hero of generals.sort((a, b) => qualityOf(b) - qualityOf(a))) {
      const { uniqueid, heroid } = hero;
      const { lineUp } = this;
      if (lineUp.some((other) => heroFamily(other.heroid) === heroFamily(heroid))) continue;
      if (this.tries(FORMATION_UP, { target: NONE, uniqueid })) continue;
      lineUp
        .filter((other) => qualityOf(other) < qualityOf(hero))
        .sort((a, b) => qualityOf(a) - qualityOf(b))
        .some(({ pos }) => this.tries(FORMATION_UP, { target: pos, uniqueid }));
    }
  }

  private train() {
    const { client } = this;
    const { level, advance } = OPERATION;
    const ids = this.lineUp.map(({ uniqueid }) => uniqueid);
    const lowest = () => this.lineUp.sort((a, b) => a.lv - b.lv)[0]?.uniqueid ?? NONE;
    while (this.tries(LVUP_HERO, { uniqueid: lowest(), operation: level, argument: 5 }));
    for (const hero of ids) this.tries(EQUIP_AUTO, { hero, piece: NONE });
    for (const hero of this.lineUp) {
      const isFit = (other: { heroid: number }) => qualityOf(other) === qualityOf(hero);
      const material = () => client.act(heroBag.spare).find(isFit)?.uniqueid ?? NONE;
      while (this.tries(LVUP_HERO, { uniqueid: hero.uniqueid, operation: advance, argument: material() }));
    }
    // An equal share of the silver for each, half of it left for the skills.
    const share = Math.floor(client.act((player: Player) => owned(player, ITEM_TYPE.TYPE_SILVER)) / ids.length / 2);
    for (const { uniqueid, equip = [] } of this.lineUp) {
      const isDone = this.tries(LVUP_AUTO, { uniqueid, cost: share, argument: NONE });
      for (const piece of equip.filter((worn) => worn !== NONE)) {
        if (!isDone) this.tries(LVUP_EQUIP, { uniqueid: piece.uniqueid, operation: level, argument: 5 });
        const spare = client
          .act(equipmentBag.spare)
          .find((other) => pieceRow(other)?.quality === pieceRow(piece)?.quality);
        if (spare) this.tries(LVUP_EQUIP, { uniqueid: piece.uniqueid, operation: advance, argument: spare.uniqueid });
      }
    }
    for (const uniqueid of ids) this.tries(LVUP_SKILL, { uniqueid, operation: level, argument: NONE });
  }
}
