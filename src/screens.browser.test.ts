/*
 * Checks rules that hold across the screens. The first test looks up the class behind each name
 * and compares the parameters of its `init` with the number of arguments in `PASSED`. The second
 * opens popups by a tap, goes on tapping the same spot, and expects them to outlast hasty taps but
 * not a later one. A screen whose `init` gains a parameter has to be entered or moved in `PASSED`.
 */
import { expect, test } from 'vitest';
import { silver } from '@/core/rewards';
import { Box, stage } from '@/engine';
import { showGameGuide } from './hud/guide/stories';
import './login/firstScreen';
import { popUp } from './ui/kit/navigation';
import { showDrawnRewards } from './ui/rewards';
import { layerIsInStage } from './ui/screens';
import { classOf, isScreenName } from './ui/screens/factory';
import * as names from './ui/screens/names';
import { freshGame, pass, point, screenNames } from './ui/testing';

/** How many arguments the screens are opened with, links in tables included; those not listed with none. */
const PASSED = {
  1: `
    SelectServerLayer TipLayer LevelUpLayer TipGoLayer FailLayer FightStatistics SweepLayer FightWin2Layer
    CityRewardLayer FunctionShowLayer RoleLayer RoleBuzhenLayer RoleJiBanLayer HeroShowLayer PlayerDetailLayer
    RoleExLayer RoleAdvShowLayer RoleBackLayer BagAllLayer BagLvLayer BagExLayer BagSkillLayer RoleAwakenLayer
    RoleBackAwakenLayer BagStrengLayer BagRefineLayer BagBackLayer MixLayer MixBatchLayer EquipBreachLayer
    EquipBreachBackLayer AndroidPackLayer QQLiveLayer ShopLayer SummonLayer PreviewLayer GgzjRankLayer
    KruvListLayer ZsfbWinLayer ArenaLogLayer ArenaNewRecordLayer YwSwRankLayer SwdkRankRewardLayer
    GangCreateLayer GangShopLayer GangLogLayer GangMemInfoLayer RankLayer CollectAddLayer OfficialPromotedLayer
    OfferInfoLayer OfferShowLayer OfferLogLayer PdplBoxRewardLayer PdplAddTimesLayer LfqdAddTimesLayer
    LfqdWinLayer QxzlAddTimesLayer TflbRewardLayer BwlyGetRewardLayer BwzqRewardLayer RuneLvLayer RuneExLayer
    RuneBackLayer CampLvLayer CampExLayer CampBackLayer ZhenBaoGeLayer CGYXLayer WordLayer TXDYLookResultLayer
    QFZBXiaZhuLayer GangBattleMainLayer GangBattleMapLayer GangBattleLogLayer GangBattleResultLayer
    GangBattleRankLayer GangBattleRewardLayer GangBattleServerMapLayer NewGangBattleLayer
    NewGangBattleRewardLayer NewGangBattleIntegralLayer NewGangBattleRecodeLayer NewGangBattleRankLayer
    NewGangBattleFightListLayer XMZRewardListLayer XMZLogLayer XMZAddTimesLayer LszcPlayerDetailLayer
    LszcReadyLayer ActionExchangeLayer ActionMonthCardLayer ActionRechargeLayer ActionSignLayer
    ActLuckyDrawShopLayer`,
  2: `
    DescriptionLayer ItemInfoLayer WinLayer WorldMapLayer WorldRewardLayer CityListLayer
    RoleZhuZhan2Layer RoleSelectLayer BookInfoLayer BagHeroLayer GgzjChallengeLayer KruvResultLayer
    AddTimesLayer YwdjAddTimesLayer YwSwFightLayer SwdkAddTimesLayer GangPatrol_1_Layer GangPatrol_2_Layer
    GangPatrol_3_Layer MailRewardLayer FriendInfoLayer PdplRewardLayer PdplFightLayer LfqdFightLayer
    QxzlFightLayer BwlyFightLayer RuneBagLayer RuneCultureLayer RuneSelectLayer CampBaseLayer TXDYSaiKuangLayer
    TXDYLogFightLayer TXDYFightLayer XMZCityDetailLayer LszcProtectLayer LszcRankLayer ActionBgLayer
    _ActChannelLayer _ActRewardLayer`,
  3: `
    RewardLayer ArenaStartLayer FightEnemyLayer FightWinLayer ChangeMapLayer GiftGetLayer KruvSweepLayer GemBagLayer
    WordBagLayer`,
  4: `
    GgzjFightLayer newGuideLayer RoleRefineLayer KruvFightLayer ArenaFightLayer GangBattleFightLayer
    GangBattleCityDetailLayer`,
};

/** A function's `length` stops at the first parameter with a default, so they are counted in its source. */
function parameterCount(method: (...args: never[]) => void) {
  // Strings become 0 first, since a comma or bracket inside one would upset the count: 'a, (b' is
  // such a case.
  const source = String(method).replace(/(['"`]).*?\1/g, '0');
  let depth = 0;
  let list = '';
  for (const character of source.slice(source.indexOf('('))) {
    // Depth falls before a character is collected and rises after, so at depth 1 a nested pair
    // leaves only its brackets. `({ id, name }, list = [1, 2])` is kept as `{}, list = []`, whose
    // one comma parts two parameters. The bracket that closes the list ends the loop, ahead of the
    // body.
    if (')]}'.includes(character) && --depth === 0) break;
    if (depth === 1) list += character;
    if ('([{'.includes(character)) depth++;
  }
  // Drops blank pieces, as from an empty list or a trailing comma, and a rest parameter, which
  // starts with a dot.
  return list.split(',').filter((parameter) => /^\s*[^.\s]/.test(parameter)).length;
}

test('every name has its screen, and none takes an argument that was never meant for it', () => {
  // Tries the counter on what could mislead it: a destructured object, a string with comma and
  // bracket, and an array. Its `length` would be 1, for the defaults begin at the second
  // parameter.
  const greedy = {
    init({ id, name }: { id: number; name: string }, label = 'a, (b', list = [1, 2]) {
      return [id, name, label, list];
    },
  };
  expect(parameterCount(greedy.init)).toBe(3);

  // Names are compared as whole words, so `RoleLayer` is not found within a longer one. A name in
  // no list gives 0.
  const passedTo = (name: string) =>
    Number(Object.entries(PASSED).find(([, list]) => list.match(/\w+/g)?.includes(name))?.[0] ?? 0);
  const screens = Object.values(names).filter(isScreenName);
  const screenless = Object.values(names).filter((name) => !isScreenName(name));
  // The order counts here too: it is that of the exports.
  expect(screenless).toEqual([names.UI_Name_GangBattleFenqu, names.UI_Name_NULL]);
  // So many the tables of any server may name.
  expect(screens.length).toBeGreaterThanOrEqual(279);
  // Only too many parameters are a fault; a screen may leave an argument unused.
  expect(screens.filter((name) => parameterCount(classOf(name).prototype.init) > passedTo(name))).toEqual([]);
});

test.each([
  ['the gift for the first name', () => popUp(names.UI_Name_FreeVip)],
  ['the story of a first visit', () => showGameGuide(1033, undefined, { isToldOnce: true })],
  ['the window with its cross beneath the plus', () => popUp(names.UI_Name_Arena_AddTimes)],
  ['the list of what was drawn', () => showDrawnRewards([silver(1)])],
  ['a new record', () => popUp(names.UI_Name_Arena_Record, { old: 120, now: 95, num: 160 })],
])('%s is not passed over by the quick taps that have led there, yet hears whoever means it', async (_, open) => {
  const cross = { x: 578, y: 226 };
  // The story's line belongs to it, since a tap can change the line while the same screens stay
  // open.
  const seen = () => [screenNames(), layerIsInStage(names.UI_Name_newGuide)?.lab_content2.html];
  const tapAfter = (ms: number) => {
    pass(ms);
    for (const event of ['down', 'up'] as const) point(event, stage, cross);
  };
  // Two ways to mean it. In the first, the taps at 350 and 800 ms must change nothing, and the one
  // at 1250 must work. In the second, a single tap after 1050 ms of quiet is enough.
  for (const pauses of [[350, 450, 450], [1050]]) {
    await freshGame();
    // Lies exactly under the taps to come, and is removed once it has opened the popup, or they
    // would open it again.
    const opener = stage.add(new Box({ ...cross, width: 40, height: 40, anchor: 0.5 }).onTap(open));
    tapAfter(0);
    opener.destroy();
    const shown = seen();
    for (const pause of pauses) {
      // Stands before each tap, so it judges the one before; the last tap is judged only after the
      // loop.
      expect(seen()).toEqual(shown);
      tapAfter(pause);
    }
    // Gives the popup time to go before the final look.
    pass(300);
    expect(seen()).not.toEqual(shown);
  }
});
