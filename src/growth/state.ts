import { askIdleScript } from '@/campaign/state';
import { _InitRoleData, changeRole, role } from '@/core/heroes/lineUp';
import { apply } from '@/core/net';
import { NONE } from '@/core/numbers';
import { type GrownHero, LVDOWN_HERO, LVUP_HERO, LVUP_SKILL } from './messages';

type Follower = (hero: GrownHero, consumed: number) => void;

const followers = new Set<Follower>();

/**
 * For whoever keeps heroes outside the line-up: hears of every hero who has grown or been taken back, with the unique
 * id of the material that has left the bag for it, or -1. Returns the way to stop.
 */
export function onHeroGrown(follower: Follower) {
  followers.add(follower);
  return () => void followers.delete(follower);
}

function changeLineUp({ uniqueid, heroid, lv, exp, adv, skillLv }: GrownHero) {
  const index = role.get().findIndex(({ packid }) => packid === uniqueid);
  const slot = role.get()[index];
  if (!slot) return;
  changeRole(index, { level: lv, exp, roleLv: adv, skillList: skillLv ?? slot.skillList });
  if (heroid === slot.roleId) return;
  _InitRoleData(index, { heroid });
  askIdleScript();
}

function grown({ record, consumed = NONE }: { record?: GrownHero | null; consumed?: number }) {
  if (!record) return;
  const { uniqueid, heroid, lv, exp, adv, skillLv } = record;
  changeLineUp(record);
  for (const follower of [...followers]) follower({ uniqueid, heroid, lv, exp, adv, skillLv }, consumed);
}

apply(LVUP_HERO, { done: grown });
apply(LVUP_SKILL, { done: ({ record }) => grown({ record }) });
apply(LVDOWN_HERO, { done: grown });
