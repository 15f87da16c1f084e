import type { Ways } from '../harness';

export const ways: Ways = {
  async RoleRefineLayer(game) {
    await game.open('RoleRefineLayer', 1, {}, -1);
  },
};
