/*
 * Skipping a battle needs either the player level or the VIP level, and the refusal text quotes
 * the same two limits.
 */
import { format } from '@/core/format';
import { tiaoguozhandoudengji, tiaoguozhandouvip } from '@/core/formulas/limits';
import { gameData } from '@/session';
import { TEXT_CANNOT_SKIP_BATTLE } from './texts';

export const checkSkipBattle = () =>
  gameData.game.playerLv.get() >= tiaoguozhandoudengji() || gameData.game.playerVipLv.get() >= tiaoguozhandouvip();

/** What a player who may not skip is told. */
export const cannotSkipText = () => format(TEXT_CANNOT_SKIP_BATTLE, tiaoguozhandoudengji(), tiaoguozhandouvip());
