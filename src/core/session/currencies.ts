import { ITEM_TYPE } from '../enums';
import type { State } from '../state';
import { gameData } from './gameData';
import type { LoginRecord } from './records';

const { game } = gameData;

/** Every kind that is only a number: its key in the login record and its counter in the session. */
export const CURRENCIES = [
  { type: ITEM_TYPE.TYPE_DIAMOND, key: 'gold', counter: game.diamondNum },
  { type: ITEM_TYPE.TYPE_SILVER, key: 'coin', counter: game.silverNum },
  { type: ITEM_TYPE.TYPE_HERO_EXP, key: 'heroexp', counter: game.heroExp },
  { type: ITEM_TYPE.TYPE_HONOR, key: 'honor', counter: game.honorNum },
  { type: ITEM_TYPE.TYPE_EXPLOIT, key: 'feats', counter: game.exploitNum },
  { type: ITEM_TYPE.TYPE_天运, key: 'tianyun', counter: game.tianYunNum },
  { type: ITEM_TYPE.TYPE_无双币, key: 'wushuang', counter: game.wuShuangNum },
  { type: ITEM_TYPE.TYPE_贡献, key: 'contribution', counter: game.GongXianNum },
  { type: ITEM_TYPE.TYPE_金锭, key: 'jinding', counter: game.JinDingtNum },
  { type: ITEM_TYPE.TYPE_士兵经验, key: 'soldierexp', counter: game.campExp },
  { type: ITEM_TYPE.TYPE_霸主令, key: 'fightcoin', counter: game.BaZhuLingNum },
  { type: ITEM_TYPE.TYPE_勇武, key: 'bravevalue', counter: game.YongWuNum },
  { type: ITEM_TYPE.TYPE_神威, key: 'godpower', counter: game.ShenWeiNum },
  { type: ITEM_TYPE.TYPE_将缘, key: 'marryvalue', counter: game.JianYuanNum },
] as const satisfies { type: ITEM_TYPE; key: keyof LoginRecord; counter: State<number> }[];

/** The counter of a reward kind; nothing for the kinds that live in a bag. */
export const currencyCounter = (type: number) => CURRENCIES.find((currency) => currency.type === type)?.counter;

export const getDiamondNum = game.diamondNum.get;
export const getSilverNum = game.silverNum.get;
