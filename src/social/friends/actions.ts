/** A card closes as soon as it has asked, so these answers belong to no screen. */
import * as texts from '@/core/texts';
import { type AskOptions, ask } from '@/session/line';
import { says, showError } from '@/ui/feedback';
import { layerIsInStage, UI_Name_Friend } from '@/ui/screens';
import { CMD_FRIEND_APPLY, CMD_FRIEND_BANCHAT_ADD, CMD_FRIEND_DEL } from './messages';

export function applyToFriends(codes: string[], options?: AskOptions) {
  const answers = {
    done: says(texts.TEXT_FRIEND_APPLY_SUC),
    failed: showError,
    unknown: says(texts.TEXT_FRIEND_APPLY3),
    applied: says(texts.TEXT_FRIEND_APPLY4),
    refused: says(texts.TEXT_FRIEND_APPLY5),
    yourself: says(texts.TEXT_FRIEND_ADDINFO4),
  };
  ask(CMD_FRIEND_APPLY, { codes }, answers, options);
}

export function deleteFriends(codes: string[]) {
  const done = () => layerIsInStage(UI_Name_Friend)?.dropFriends(codes);
  ask(CMD_FRIEND_DEL, { codes }, { done, failed: showError });
}

export function blockPlayer(code: string) {
  const answers = {
    done: says(texts.TEXT_FRIEND_BLACK_SUC),
    failed: showError,
    unknown: says(texts.TEXT_FRIEND_BLACK3),
    yourself: says(texts.TEXT_FRIEND_GIVE4),
    blockedAlready: says(texts.TEXT_FRIEND_BLACK5),
  };
  ask(CMD_FRIEND_BANCHAT_ADD, { player: code }, answers);
}
