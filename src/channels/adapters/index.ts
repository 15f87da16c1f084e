/*
 * Picks the adapter for the current channel and copies its members onto the shared host object.
 * The table holds functions rather than adapters, so a module is requested only when its channel
 * is looked up. Code that relies on the adapter's members has to wait for loadAdapter to finish.
 */
import * as channels from '@/core/channels';
import { type Adapter, host } from '../host';

/**
 * These three modules each export several adapters, so their entries share one import and differ
 * in the export they take.
 */
const quickGames = () => import('./quickGames');
const shells = () => import('./shells');
const appStore = () => import('./appStore');

const ADAPTERS = new Map<string, () => Promise<Adapter>>([
  [channels.CHANNEL_WX, async () => (await import('./weChat')).weChat],
  [channels.CHANNEL_QQ, async () => (await import('./qq')).qq],
  [channels.CHANNEL_WANBA, async () => (await import('./wanba')).wanba],
  [channels.CHANNEL_HUAWEI, async () => (await import('./huawei')).huawei],
  [channels.CHANNEL_VIVO, async () => (await quickGames()).vivo],
  [channels.CHANNEL_OPPO, async () => (await quickGames()).oppo],
  [channels.CHANNEL_XIAOMI_KYY, async () => (await quickGames()).xiaomiQuickGame],
  [channels.CHANNEL_XIAOMI, async () => (await import('./xiaomi')).xiaomi],
  [channels.CHANNEL_MEVA, async () => (await import('./meva')).meva],
  [channels.CHANNEL_BKZ, async () => (await import('./bkz')).bkz],
  [channels.CHANNEL_SORBEDIN, async () => (await import('./sorbedin')).sorbedin],
  [channels.CHANNEL_QUICK, async () => (await import('./quick')).quick],
  [channels.CHANNEL_KWPR, async () => (await import('./kwpr')).kwpr],
  [channels.CHANNEL_RONGHE, async () => (await shells()).ronghe],
  [channels.CHANNEL_TAPTAP, async () => (await shells()).ronghe],
  [channels.CHANNEL_VELMORAN, async () => (await shells()).velmoran],
  [channels.CHANNEL_TAMO4, async () => (await shells()).tamo4],
  [channels.CHANNEL_MARBELON, async () => (await shells()).marbelon],
  [channels.CHANNEL_HAIWAI, async () => (await shells()).haiwai],
  [channels.CHANNEL_DORUN, async () => (await shells()).dorun],
  [channels.CHANNEL_iOS_QB, async () => (await shells()).partnerIos],
  [channels.CHANNEL_iOS, async () => (await appStore()).rongheIos],
  [channels.CHANNEL_iOS_vz, async () => (await appStore()).ownIos],
]);

/** Fetches this channel's adapter, and no other. */
export async function loadAdapter() {
  // A channel without an entry yields undefined, which Object.assign skips, leaving host as it
  // was. The copy is shallow: an adapter's reports object replaces the whole one on host. A failed
  // import rejects.
  Object.assign(host, await ADAPTERS.get(channels.CUR_CHANNEL)?.());
}
