import { diamonds } from '@/core/rewards';
import { grant, profile } from '../../core';
import type { testServer } from '../../testing';

/** Somebody who can found an alliance, and pay for calls. */
export function veteran(server: ReturnType<typeof testServer>, account: string) {
  const client = server.enter(account);
  client.act((player) => {
    Object.assign(profile(player), { level: 40, vipLevel: 6 });
    grant(player, [diamonds(1000)]);
  });
  return client;
}
