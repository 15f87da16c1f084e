/** No table tells the client of these. A player may redeem one code of each kind. */
import { ITEM_TYPE } from '@/core/enums';
import { diamonds, type Goods, heroExp, item, silver } from '../rewards';

export const REDEEM_CODES: { text: string; kind: string; goods: Goods[]; hasExpired?: boolean }[] = [
  { text: 'FENGHUO', kind: 'welcome', goods: [diamonds(200), silver(100_000)] },
  { text: 'SANGUO', kind: 'welcome', goods: [diamonds(200), heroExp(20_000)] },
  { text: 'TAOYUAN', kind: 'friends', goods: [[ITEM_TYPE.TYPE_名望, -1, 100]] },
  { text: 'QIBING', kind: 'start', goods: [item(9999), item(10000), item(52013)] },
  { text: 'RUYI', kind: 'luck', goods: [item(5555), item(6666), item(7777), item(8888)] },
  { text: 'WOLONG', kind: 'materials', goods: [item(52017), item(52019), item(52020)] },
  { text: 'CHIBI', kind: 'festival', goods: [diamonds(500)], hasExpired: true },
];
