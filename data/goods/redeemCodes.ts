/** No table tells the client of these. A player may redeem one code of each kind. */
import { ITEM_TYPE } from '@/core/enums';
import { diamonds, type Goods, heroExp, item, silver } from '../rewards';

/**
 * Pairs each gift code with the goods it pays out. Codes that share a `kind` exclude one another,
 * so of FENGHUO and SANGUO, both 'welcome', a player gets just one. A spent code stays listed with
 * `hasExpired` set; the other rows leave that field out.
 */
export const REDEEM_CODES: { text: string; kind: string; goods: Goods[]; hasExpired?: boolean }[] = [
  { text: 'FENGHUO', kind: 'welcome', goods: [diamonds(200), silver(100_000)] },
  { text: 'SANGUO', kind: 'welcome', goods: [diamonds(200), heroExp(20_000)] },
  { text: 'TAOYUAN', kind: 'friends', goods: [[ITEM_TYPE.TYPE_名望, -1, 100]] },
  { text: 'QIBING', kind: 'start', goods: [item('新手礼包'), item('新兵装备箱'), item('练兵礼包')] },
  { text: 'RUYI', kind: 'luck', goods: [item('征收礼包'), item('如意礼包'), item('招贤礼包'), item('兵符礼包')] },
  { text: 'WOLONG', kind: 'materials', goods: [item('符纸袋'), item('二转材料袋'), item('天书残卷袋')] },
  { text: 'CHIBI', kind: 'festival', goods: [diamonds(500)], hasExpired: true },
];
