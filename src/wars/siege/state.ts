import { amendGang } from '@/alliance/state';
import { getTimeNow, SECOND } from '@/core/clock';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import { type CityRecord, CMD_GANG_BATTLE_BUY, type SiegeCommands, type SiegeInfo } from './messages';

export interface Standing extends SiegeInfo {
  /** The end of the phase, on the server's clock. */
  endsAt: number;
}

/** What the client knows of one war. The screen that asks for either forgets it first: it may be days old. */
export function warState(commands: SiegeCommands) {
  const standing = loginState<Standing>();
  const cities = loginState<CityRecord>();
  const takeInfo = ({ info }: { info: SiegeInfo }) =>
    standing.set({ ...info, endsAt: getTimeNow() + info.nexttime * SECOND });
  const takeCities = ({ record }: { record: CityRecord }) => cities.set(record);
  apply(commands.info, { done: takeInfo });
  apply(commands.join, { done: takeInfo });
  apply(commands.cities, { done: takeCities });
  apply(commands.declare, { done: takeCities });
  return { commands, standing, cities };
}

apply(CMD_GANG_BATTLE_BUY, { done: ({ money }) => amendGang({ money }) });
