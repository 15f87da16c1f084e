/*
 * Turns winnings into strength on top of what Diligent does. The override of doRounds uses up the
 * held tokens before the inherited rounds; grow advances soldiers, then equipment, then runes,
 * then spends leftovers, and hands over to the inherited grow last. Orders go through tries and
 * buy, whose answers decide whether a step goes on.
 */
import { refineCosts } from '@/bag/equipment/rules';
import { CMD_BAG_ITEM_USE } from '@/core/bag/messages';
import { advanceCost, RUNE_LVOP_TYPE } from '@/core/bag/runes';
import { heroRow } from '@/core/heroes/tables';
import { NONE } from '@/core/numbers';
import { itemsOf } from '@/core/rewards';
import { nextStage, ROLELV_MAX } from '@/growth/advance';
import { LVUP_EQUIP, OPERATION } from '@/growth/messages';
import { CMD_RUNE_LV } from '@/inlays/runes/messages';
import { CMD_SOLDIER_ADV } from '@/relics/barracks/messages';
import { HERO_TICKET, jadeCard, runeCard } from '../../data/goods/items';
import { runeBag } from '../../server/core';
import { heldItems, itemRow } from '../../server/features/bag/entries';
import { ITEM_USE } from '../../server/features/bag/use';
import { preyOf } from '../../server/features/inlays/runeMaterial';
import { Diligent } from './Diligent';

const SILVER_CARD = 52011;
/** Gives one of the tokens that the change of a job takes. */
const JOB_CARD = 52016;
/** For whatever is left of a currency: what helps most comes first. */
const WANTED = [SILVER_CARD, runeCard(5), jadeCard(7), jadeCard(6), HERO_TICKET, JOB_CARD];
const TOKENS: number[] = [ITEM_USE.levyToken, ITEM_USE.rebellionToken];

/** Spends all that he has won, where it helps most. */
export class Spender extends Diligent {
  override doRounds() {
    for (const { dataid: id, num } of this.client.peek(heldItems)) {
      if (TOKENS.includes(itemRow(id)?.open ?? 0)) this.tries(CMD_BAG_ITEM_USE, { id, num });
    }
    super.doRounds();
  }

  override grow() {
    // Heroes who share their arms count as one type, so three heroes with two kinds of arms give
    // two loops. Each loop repeats its order until tries turns it down.
    for (const type of new Set(this.lineUp.map(({ heroid }) => heroRow(heroid)?.arms ?? NONE))) {
      while (this.tries(CMD_SOLDIER_ADV, { type }));
    }
    this.refine();
    this.advanceRunes();
    // A single hero for whom nextStage still finds something at ROLELV_MAX holds back the whole
    // list.
    const isFullyReborn = this.lineUp.every(({ heroid }) => !nextStage({ heroid, adv: ROLELV_MAX }));
    if (isFullyReborn) for (const good of WANTED) this.buy(itemsOf(good, Infinity), false);
    super.grow();
  }

  /** From the tenth step on it takes cards in place of another piece. */
  private refine() {
    for (const piece of this.lineUp.flatMap(({ equip = [] }) => equip)) {
      if (piece === NONE) continue;
      const { takesPiece, costs } = refineCosts(piece);
      // Costs are asked for in order, and the first refusal leaves the rest unasked and the piece
      // unadvanced.
      if (takesPiece || !costs.every((cost) => this.buy(cost, false))) continue;
      this.tries(LVUP_EQUIP, { uniqueid: piece.uniqueid, operation: OPERATION.advance, argument: NONE });
    }
  }

  private advanceRunes() {
    const operation = RUNE_LVOP_TYPE.TYPE_ADV;
    for (const rune of this.client.peek(runeBag.all).filter(({ equipform }) => equipform !== NONE)) {
      const cost = advanceCost(rune);
      // Looked up anew for each rune, since an earlier advance may have used up material, and
      // before buying, so that nothing is bought for a rune without prey.
      const [prey] = this.client.peek((player) => preyOf(player, rune));
      if (!cost || !prey || !this.buy(cost, false)) continue;
      this.tries(CMD_RUNE_LV, { uniqueid: rune.uniqueid, operation, material: prey.uniqueid });
    }
  }
}
