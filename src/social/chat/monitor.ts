/** One partner wants a copy of all that its players say. */
import { sdk } from '@/channels/state';
import { CHANNEL_BKZ, isChannel } from '@/core/channels';
import { gameLog } from '@/core/log';
import { hex_md5 } from '@/core/md5';
import { CHAT_TYPE } from '@/core/records';
import { settings } from '@/core/settings';
import { gameData } from '@/session';

const PLATFORM = '青枥汇';
const REPORT_TYPES: Readonly<Record<number, number | undefined>> = {
  [CHAT_TYPE.TYPE_WORLD]: 4,
  [CHAT_TYPE.TYPE_GANG]: 5,
  [CHAT_TYPE.TYPE_SERVER]: 3,
};

/** Nothing while the service's address or its key is not set. */
export function chatReportAddress(channel: number, msg: string): string | undefined {
  const { bkzGameId: gameid, bkzChatKey } = settings.partners;
  const service = settings.services.bkzChatMonitor;
  const type = REPORT_TYPES[channel];
  if (!service || !bkzChatKey || type === undefined) return undefined;
  const { serverId, playerName, playerIp } = gameData.player;
  const { uid = '' } = sdk.DataJson;
  const sign = hex_md5(`gameid=${gameid}&type=${type}&uid=${uid}&key=${bkzChatKey}`);
  const sender = { serverid: serverId.get(), uid, nick: playerName.get(), fromch: PLATFORM };
  const query = {
    cmd: 'record',
    type,
    gameid,
    ...sender,
    touid: '',
    tonick: '',
    toch: '',
    msg,
    ip: playerIp.get(),
    sign,
  };
  const pairs = Object.entries(query).map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`);
  return `${service}/chat/?${pairs.join('&')}`;
}

export async function reportChat(channel: number, text: string) {
  try {
    const address = isChannel(CHANNEL_BKZ) && chatReportAddress(channel, text);
    if (!address) return;
    const response = await fetch(address);
    if (!response.ok) throw new Error(`Status ${response.status}`);
    gameLog(await response.text());
  } catch {
    gameLog('聊天监控发送失败');
  }
}
