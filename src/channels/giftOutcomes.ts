/** What the player sees of a claimed channel gift, whoever claimed it. */
import { CHANNEL_WANBA, isChannel } from '@/core/channels';
import type { Reward } from '@/core/rewards';
import { isSessionLoaded } from '@/session';
import { ask, listen } from '@/session/line';
import { roleState } from '@/session/state';
import { says, showTipLayer } from '@/ui/feedback';
import { popUp } from '@/ui/kit/navigation';
import { showRewardLayer } from '@/ui/rewards';
import { layerIsInStage, UI_Name_GiftGet, UI_Name_ShortCut } from '@/ui/screens';
import { openInTurn } from '@/ui/turns';
import { CMD_SDK_PACK_REWARD } from './messages';
import { urlArray } from './state';
import { giftRow, SDK_GIFT_TYPE } from './tables';
import { TEXT_GIFT_NOT_YET, TEXT_GIFT_SHARED, TEXT_GIFT_TAKEN, TEXT_GIFT_WRONG_CHANNEL } from './texts';

/** The platform's gift centre names its gift in the page's address. */
const centresGift = () => Number(urlArray.GIFT);
const isWelcomed = roleState(() => false);
/** Of the centre's gift: when it is claimed once more after a cut line, nothing tells them. */
const centresRewards = roleState<readonly Reward[]>(() => []);

/** Shows the centre's gift, for which the player has not tapped, after prologue and guide. */
function welcome(show: () => void) {
  const present = () => {
    isWelcomed.set(true);
    show();
  };
  openInTurn('gift', present);
}

listen(CMD_SDK_PACK_REWARD, {
  done({ outcome, id, rewards }) {
    const row = giftRow(id);
    if (row?.uitype === SDK_GIFT_TYPE.TYPE_每日奖励) return welcome(() => popUp(UI_Name_GiftGet, outcome, row));
    if (row?.uitype === SDK_GIFT_TYPE.TYPE_发送桌面) layerIsInStage(UI_Name_ShortCut)?.close();
    if (id === centresGift()) {
      centresRewards.set(rewards);
      welcome(() => showRewardLayer(rewards));
    } else if (row) showRewardLayer(rewards);
  },
  claimed({ outcome, id }) {
    const row = giftRow(id);
    // The line may have broken since, and the gift was claimed once more.
    if (!isWelcomed.get()) {
      if (row?.uitype === SDK_GIFT_TYPE.TYPE_每日奖励) welcome(() => popUp(UI_Name_GiftGet, outcome, row));
      else if (id === centresGift()) welcome(() => showRewardLayer(centresRewards.get()));
    }
    if (row?.uitype === SDK_GIFT_TYPE.TYPE_分享) showTipLayer(TEXT_GIFT_SHARED);
    if (row?.uitype === SDK_GIFT_TYPE.TYPE_心悦) showTipLayer(TEXT_GIFT_TAKEN);
  },
  notYet: says(TEXT_GIFT_NOT_YET),
  wrongChannel: says(TEXT_GIFT_WRONG_CHANNEL),
  tooEarly: says(TEXT_GIFT_NOT_YET),
});

isSessionLoaded.watch((isLoaded) => {
  const id = centresGift();
  if (isLoaded && isChannel(CHANNEL_WANBA) && Number.isInteger(id)) ask(CMD_SDK_PACK_REWARD, { id });
});
