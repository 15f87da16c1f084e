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
export const getHonorNum = game.honorNum.get;
export const getExploitNum = game.exploitNum.get;
export const getTianYunNum = game.tianYunNum.get;
export const getWuShuangNum = game.wuShuangNum.get;
export const getJinDingNum = game.JinDingtNum.get;
export const getGongXianNum = game.GongXianNum.get;
export const getBaZhuLingNum = game.BaZhuLingNum.get;
export const getYongWuNum = game.YongWuNum.get;
export const getShenWeiNum = game.ShenWeiNum.get;
export const getJiangYuanNum = game.JianYuanNum.get;

export const setDiamondNum = game.diamondNum.set;
export const setSilverNum = game.silverNum.set;
export const setHeroExp = game.heroExp.set;
export const setCampExp = game.campExp.set;
export const setHonorNum = game.honorNum.set;
export const setExploitNum = game.exploitNum.set;
export const setTianYunNum = game.tianYunNum.set;
export const setWuShuangNum = game.wuShuangNum.set;
export const setJinDingNum = game.JinDingtNum.set;
export const setGongXianNum = game.GongXianNum.set;
export const setBaZhuLingNum = game.BaZhuLingNum.set;
export const setYongWuNum = game.YongWuNum.set;
export const setShenWeiNum = game.ShenWeiNum.set;
export const setJiangYuanNum = game.JianYuanNum.set;
