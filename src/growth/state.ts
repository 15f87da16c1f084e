import { askIdleScript } from '@/campaign/state';
import { NONE } from '@/core/numbers';
import { apply } from '@/session/line';
import { _InitRoleData, role } from '@/session/lineUp';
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
  _InitRoleData(index, { heroid, lv, exp, adv, skillLv: skillLv ?? slot.hero.skillLv });
  if (heroid !== slot.roleId) askIdleScript();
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
