import { gameData } from '@/session/gameData';

export type RoleEvent = 'enterServer' | 'createRole' | 'enterGame' | 'levelUp' | 'exitServer';

/** Partners read these words; they are not shown. By office. */
const OFFICE_NAMES = ['成员', '副盟主', '盟主'];

/** What the partners' statistics are told from, as it is at this moment. */
export function currentRole() {
  const { player, game } = gameData;
  return {
    userId: player.userId.get(),
    playerId: player.playerId.get(),
    name: player.playerName.get(),
    ip: player.playerIp.get(),
    serverId: player.serverId.get(),
    serverName: player.serverName.get(),
    level: game.playerLv.get(),
    power: game.fightValue.get(),
    vip: game.playerVipLv.get(),
    diamonds: game.diamondNum.get(),
    gangId: game.gangId.get(),
    gangName: game.gangInfo.get()?.name,
    office: game.gangOffical.get(),
    officeName: OFFICE_NAMES[game.gangOffical.get()],
  };
}

export type Role = ReturnType<typeof currentRole>;

/** By moment: how the channel is told. */
export type Reports = Partial<Record<RoleEvent, (role: Role) => unknown>>;
