// All that a feature of the server needs. See docs/server.md.
export { attempts } from './attempts';
export {
  affixes,
  BAG_LIMIT,
  equipmentBag,
  heroBag,
  heroEntry,
  jadeBag,
  type OwnedJade,
  type OwnedRune,
  placeOfHero,
  runeBag,
  wearerOf,
} from './bags';
export { type Boost, type FieldedHero, fightersOf, flatBoost, overallBoost, percentBoost } from './boosts';
export { type Schedule, schedule, secondsUntil } from './calendar';
export { claimLadder } from './claims';
export { Dice } from './dice';
export { exchange } from './exchange';
export {
  addEquipment,
  addHero,
  army,
  combatPower,
  fighters,
  formation,
  type OwnedHero,
  strengthSource,
} from './heroes';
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
  percentage,
  redPoint,
  serve,
  wholeNumber,
} from './hooks';
export { endOfDay, mailLeftovers, mailNextDay } from './leftovers';
export { logPage, logText } from './logs';
export { leaveInMail, type Mail, mailbox, markReceived, payRanks, removeMail, sendMail } from './mail';
export { pageOf, type Span } from './pages';
export { everybody, locals, peopleOf, personOf, personOfRole, rivalsNow, serverFor, strongestFirst } from './people';
export type { Person } from './person';
export {
  dailySlice,
  type InTurn,
  identity,
  type Other,
  onceSettled,
  ownSlice,
  type Player,
  playerSlice,
  type Turn,
  worldDay,
  worldSlice,
} from './player';
export { RIVAL_ALLIANCES, type RivalAlliance, serverOf } from './population';
export { addPlayerExp, addVipExp, hasUnlocked, playerCode, profile, setVipLevel, vipLimit } from './profile';
export { popularity, RANKED_PLACES, ranking, rankingOf, rankPeople, strongestHero } from './rankings';
export {
  canAfford,
  grant,
  grantFitting,
  hasRoomFor,
  isCount,
  owned,
  rewardKind,
  spend,
  stock,
  summed,
} from './rewards';
export { rivalsOn } from './rivals';
export { untoldList } from './untold';
