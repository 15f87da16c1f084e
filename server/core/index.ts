// All that a feature of the server needs. See docs/server.md.
export { amountOf } from '@/core/rewards';
export { type Schedule, schedule } from './calendar';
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
export { type Mail, mailbox, markReceived, payRanks, removeMail, sendMail } from './mail';
export { everybody, locals, type Person, personOf } from './people';
export { dailySlice, type InTurn, identity, type Player, playerSlice, type Turn, worldDay, worldSlice } from './player';
export { RIVAL_ALLIANCES, type RivalAlliance } from './population';
export { addPlayerExp, addVipExp, playerCode, profile, setVipLevel } from './profile';
export { grant, owned, spend, stock } from './rewards';
