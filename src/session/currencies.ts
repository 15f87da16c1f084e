import { CURRENCIES, type Currency } from '@/core/currencies';
import { gameData } from './gameData';
import type { State } from './state';

const { game } = gameData;

const COUNTERS: Record<Currency['key'], State<number>> = {
  gold: game.diamondNum,
  coin: game.silverNum,
  heroexp: game.heroExp,
  honor: game.honorNum,
  feats: game.exploitNum,
  tianyun: game.tianYunNum,
  wushuang: game.wuShuangNum,
  contribution: game.GongXianNum,
  jinding: game.JinDingtNum,
  soldierexp: game.campExp,
  fightcoin: game.BaZhuLingNum,
  bravevalue: game.YongWuNum,
  godpower: game.ShenWeiNum,
  marryvalue: game.JianYuanNum,
};

/** What the player has of every currency. */
export const currencyCounters = CURRENCIES.map((currency) => ({ ...currency, counter: COUNTERS[currency.key] }));

/** The counter of a reward kind; nothing for the kinds that live in a bag. */
export const currencyCounter = (type: number) => currencyCounters.find((currency) => currency.type === type)?.counter;

export const getDiamondNum = game.diamondNum.get;
export const getSilverNum = game.silverNum.get;
