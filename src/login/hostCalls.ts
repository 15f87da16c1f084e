/*
 * Shields the game from failures of the host. The role is gathered from the session as it stands
 * at the moment of the call, and goes out through the same wrapper that turns a throw or a
 * rejection into a toast and undefined.
 */
import { host } from '@/channels/host';
import type { RoleEvent } from '@/channels/hostInterface';
import { gameData } from '@/core/session';
import { showTipLayer } from '@/ui/feedback';
import { TEXT_SDK_UPLOAD_FAILED } from './texts';

/** A host that fails is worth a toast, and never stops the game. */
export async function callHost<T>(failure: string, call: () => T | Promise<T>): Promise<T | undefined> {
  try {
    // The await must stay inside the try: a promise returned bare would carry its rejection past
    // the catch to the caller.
    return await call();
  } catch (error) {
    showTipLayer(failure + (error instanceof Error ? error.message : error));
    return undefined;
  }
}

/** Tells the channel's statistics about the role. */
export function reportRole(event: RoleEvent) {
  const { player, game } = gameData;
  const role = {
    serverId: player.serverId.get(),
    serverName: player.serverName.get(),
    userId: player.userId.get(),
    playerId: player.playerId.get(),
    playerName: player.playerName.get(),
    level: game.playerLv.get(),
    power: game.fightValue.get(),
    vip: game.playerVipLv.get(),
    diamonds: game.diamondNum.get(),
    gangName: game.gangInfo.get()?.name ?? '',
    gangOffical: game.gangOffical.get(),
  };
  void callHost(TEXT_SDK_UPLOAD_FAILED, () => host.report(event, role));
}
