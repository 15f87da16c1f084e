// All that a feature of the server needs. See docs/server.md.
export { amountOf } from '@/core/rewards';
export { Dice } from './dice';
export { addEquipment, addHero, army, combatPower, fighters, formation, type OwnedHero } from './heroes';
export {
  consoleCommand,
  count,
  keepPushed,
  loginRecord,
  onCount,
  onCreate,
  onEnter,
  onNewDay,
  onTick,
  redPoint,
  serve,
  wholeNumber,
} from './hooks';
export { dailySlice, identity, type Player, playerSlice, worldSlice } from './player';
export { addPlayerExp, addVipExp, playerCode, profile, setVipLevel } from './profile';
export { grant, owned, spend, stock } from './rewards';
