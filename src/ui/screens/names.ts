// The values are data: tables name screens by them, so they keep their odd spellings.

// activities/feast/
export const UI_Name_ActionQTSY = 'ActQTSYLayer';

// activities/frame/
export const UI_Name_ActionBg = 'ActionBgLayer';

// activities/games/
export const UI_Name_ActLucky = 'ActLucky';
export const UI_Name_ActionFJTX = 'ActionFJTXLayer';
/**
 * The constant and its value share no stem. At run time the class map, the stage lookups and the
 * menu calls see only 'ActLuckyDrawLayer', so a search for ZHXY does not lead to everything that
 * names this screen.
 */
export const UI_Name_ActionZHXY = 'ActLuckyDrawLayer';
export const UI_Name_ActionZHXYShop = 'ActLuckyDrawShopLayer';
/**
 * The leading underscore belongs to the name. `classOf` and `layerIsInStage` match the whole
 * string, so 'ActChannelLayer' without it would find no class here and no open screen.
 */
export const UI_Name_ActionChannel = '_ActChannelLayer';
export const UI_Name_ActionReward = '_ActRewardLayer';
export const UI_Name_ActionQQL = 'ActQQLLayer';
export const UI_Name_ActionHLZP = 'ActHLZPLayer';
export const UI_Name_ActionHLZP_SHOP = 'ActHLZPShopLayer';
/**
 * One digit sets this value apart from the shop above. That is enough: the class map takes them as
 * two keys, so each needs its own `screen` call and can have its own `init` arguments.
 */
export const UI_Name_ActionHLZP_SHOP2 = 'ActHLZPShop2Layer';
export const UI_Name_ActionDJP = 'ActDJPLayer';

// activities/paid/
export const UI_Name_ActionGrow = 'ActionGrowLayer';
export const UI_Name_ActionMonthCard = 'ActionMonthCardLayer';
export const UI_Name_ActionRecharge = 'ActionRechargeLayer';
export const UI_Name_ActGradePack = 'ActGradePackLayer';
/**
 * There is no 'Layer' at the end, so a screen's value cannot be derived from its constant by
 * adding a suffix. Use the constant itself.
 */
export const UI_Name_ActSupreme = 'ActSupreme';
/**
 * Listed in `DoNotHideUI`, the only one of this group. When it opens with the default growing
 * effect, `open` in dialogEffects.ts skips `showMainScreen(false)`, and the centre UI and the
 * fight layer stay visible around it.
 */
export const UI_Name_DayDiscount = 'DayDiscountLayer';
export const UI_Name_ActionHjbk = 'ActionHjbkLayer';
export const UI_Name_ActionTzlc = 'ActionTzlcLayer';
export const UI_Name_ActDRLC = 'ActDRLCLayer';

// activities/seasonal/
export const UI_Name_ActCompetition = 'ActCompetitionLayer';
export const UI_Name_SevenDay = 'SevenDayLayer';
export const UI_Name_ActionXFPH = 'ActXFPHLayer';
/**
 * The only name of this group in `DoNotHideUI`. The test there is on `dialog.name`, which
 * `createUIByName` sets to this value before the dialog is shown.
 */
export const UI_Name_XSCJ = 'XSCJLayer';
export const UI_Name_ActQRQD = 'ActQRQDLayer';

// activities/welfare/
export const UI_Name_ActionExchange = 'ActionExchangeLayer';
export const UI_Name_ActionSign = 'ActionSignLayer';
export const UI_Name_ActionDwsy = 'ActionDwsyLayer';
/**
 * This name, YBWL and ActOnline are in `DoNotHideUI`; the other four of the group are not. One of
 * those four, opened as a dialog with the default effect, turns the centre UI and the fight layer
 * off until the dialogs close.
 */
export const UI_Name_Mystery = 'MysteryLayer';
export const UI_Name_YBWL = 'YBWLLayer';
export const UI_Name_ActionXsqg = 'ActionXsqgLayer';
export const UI_Name_ActOnline = 'ActOnlineLayer';

// alliance/
export const UI_Name_GangSelect = 'GangSelectLayer';
export const UI_Name_GangCreate = 'GangCreateLayer';
export const UI_Name_GangManager = 'GangManagerLayer';
export const UI_Name_GangBoss = 'GangBossLayer';
export const UI_Name_GangMain = 'GangMainLayer';
export const UI_Name_GangContribute = 'GangContributeLayer';
export const UI_Name_GangApply = 'GangApplyLayer';
export const UI_Name_GangRank = 'GangRankLayer';
/**
 * The value has 'Setting' in it and the constant does not, so data that names this screen must say
 * 'GangRecruitSettingLayer'.
 */
export const UI_Name_GangRecruit = 'GangRecruitSettingLayer';
export const UI_Name_GangShop = 'GangShopLayer';
export const UI_Name_GangMemInfo = 'GangMemInfoLayer';
export const UI_Name_GangSkill = 'GangSkillLayer';
export const UI_Name_GangBest = 'GangBestLayer';
export const UI_Name_GangPatrolMain = 'GangPatrolMainLayer';
/**
 * Three names rather than one with a parameter: each is a literal type of its own, so the registry
 * can give each patrol screen its own class and `createUIByName` checks the arguments separately
 * for each.
 */
export const UI_Name_GangPatrol1 = 'GangPatrol_1_Layer';
export const UI_Name_GangPatrol2 = 'GangPatrol_2_Layer';
export const UI_Name_GangPatrol3 = 'GangPatrol_3_Layer';

// arena/
export const UI_Name_Arena = 'ArenaLayer';
export const UI_Name_ArenaLog = 'ArenaLogLayer';
export const UI_Name_Arena_Fight = 'ArenaFightLayer';
export const UI_Name_Arena_Record = 'ArenaNewRecordLayer';
/**
 * The value carries no arena stem, unlike 'YwdjAddTimesLayer' and 'SwdkAddTimesLayer' below. It
 * takes the plain name for itself: a second class registered under 'AddTimesLayer' makes `screen`
 * throw while the code loads.
 */
export const UI_Name_Arena_AddTimes = 'AddTimesLayer';
export const UI_Name_Bwdh = 'BwdhMainLayer';
/**
 * Another value without the constant's stem: tables and labels know this screen as 'NumOneLayer'.
 */
export const UI_Name_Bzzs = 'NumOneLayer';
/**
 * Upper and lower case count in every lookup. The constant has YWSW, the value 'YwSw', and a table
 * entry written like the constant would fail `isScreenName`.
 */
export const UI_Name_YWSW_Rank = 'YwSwRankLayer';
export const UI_Name_Ywdj = 'YwdjLayer';
export const UI_Name_YwdjAddTimes = 'YwdjAddTimesLayer';
export const UI_Name_YwReward = 'YwRewardLayer';
export const UI_Name_Swdk = 'SwdkLayer';
export const UI_Name_SwdkAddTimes = 'SwdkAddTimesLayer';
export const UI_Name_SwdkReward = 'SwdkRankRewardLayer';

// bag/
export const UI_Name_RoleRefine = 'RoleRefineLayer';
export const UI_Name_RoleEquipStreng = 'RoleEquipStrengLayer';
export const UI_Name_Bag = 'BagLayer';
export const UI_Name_BagStreng = 'BagStrengLayer';
export const UI_Name_BagRefine = 'BagRefineLayer';
export const UI_Name_BagBack = 'BagBackLayer';
export const UI_Name_BagBatch = 'BagBatchLayer';
export const UI_Name_Mix = 'MixLayer';
export const UI_Name_MixBatch = 'MixBatchLayer';
export const UI_Name_EquipBreach = 'EquipBreachLayer';
export const UI_Name_EquipBreachBack = 'EquipBreachBackLayer';

// battle/
export const UI_Name_Arena_Start = 'ArenaStartLayer';
export const UI_Name_Fail = 'FailLayer';
/**
 * Not in `DoNotHideUI`, although Fail above and FightWin and FightWin2 in the campaign group are.
 * As a dialog with the default effect it therefore hides the centre UI and the fight layer, where
 * those three leave them in sight.
 */
export const UI_Name_Win = 'WinLayer';
/**
 * `DoNotHideUI` refers to the constant and would follow a change of this value. Tables that hold
 * the bare string would not, so the two have to change together.
 */
export const UI_Name_FightStatistics = 'FightStatistics';
export const UI_Name_KRUV_RESULT = 'KruvResultLayer';
export const UI_Name_YwSwFightLayer = 'YwSwFightLayer';
export const UI_Name_PDPL_Fight = 'PdplFightLayer';
export const UI_Name_Bwly_Fight = 'BwlyFightLayer';

// campaign/
export const UI_Name_WorldMap = 'WorldMapLayer';
export const UI_Name_WorldReward = 'WorldRewardLayer';
export const UI_Name_CityList = 'CityListLayer';
export const UI_Name_CityMap = 'CityMapLayer';
export const UI_Name_CityMapBig = 'CityMapBigLayer';
export const UI_Name_CityDetail = 'CityDetailLayer';
export const UI_Name_EnemyDetail = 'EnemyDetailLayer';
export const UI_Name_Sweep = 'SweepLayer';
export const UI_Name_OFFLINE = 'OfflineLayer';
export const UI_Name_FightEnemy = 'FightEnemyLayer';
export const UI_Name_FightWin = 'FightWinLayer';
/**
 * A name apart from FightWin, so finding one with `layerIsInStage` says nothing about the other.
 * Code that must know whether either is open has to ask for both.
 */
export const UI_Name_FightWin2 = 'FightWin2Layer';
export const UI_Name_ChangeMap = 'ChangeMapLayer';
export const UI_Name_ResUpgrade = 'ResUpgradeLayer';
export const UI_Name_CityReward = 'CityRewardLayer';
export const UI_Name_FailPackage = 'FailPackageLayer';
export const UI_Name_CGJL = 'CGJLLayer';

// championships/
export const UI_Name_TXDYMain = 'TXDYMainLayer';
export const UI_Name_TXDYBaZhu = 'TXDYBaZhuLayer';
export const UI_Name_TXDYJiangLi = 'TXDYJiangLiLayer';
export const UI_Name_TXDYSaiKuang = 'TXDYSaiKuangLayer';
export const UI_Name_TXDYXiaoZu = 'TXDYXiaoZuLayer';
export const UI_Name_TXDYXiaZhu = 'TXDYXiaZhuLayer';
export const UI_Name_TXDYLogFight = 'TXDYLogFightLayer';
export const UI_Name_TXDYLookResult = 'TXDYLookResultLayer';
export const UI_Name_TXDYFight = 'TXDYFightLayer';
export const UI_Name_QFZBMain = 'QFZBMainLayer';
export const UI_Name_QFZBBaZhu = 'QFZBBaZhuLayer';
export const UI_Name_QFZBJiangLi = 'QFZBJiangLiLayer';
export const UI_Name_QFZBXiaZhu = 'QFZBXiaZhuLayer';

// channels/
export const UI_Name_Share = 'ShareLayer';
export const UI_Name_Verify = 'VerifyLayer';
export const UI_Name_ShortCut = 'ShortCutLayer';
export const UI_Name_GiftGet = 'GiftGetLayer';
export const UI_Name_AndroidPack = 'AndroidPackLayer';
export const UI_Name_QQLive = 'QQLiveLayer';
export const UI_Name_XinYue = 'XinYueLayer';

// city/
export const UI_Name_MainCity = 'MainCityLayer';
export const UI_Name_Collect = 'CollectLayer';
export const UI_Name_CollectAdd = 'CollectAddLayer';
/**
 * The constant and the value are spelled differently. Imports need the spelling on the left, data
 * the one on the right.
 */
export const UI_Name_OfficialPromopted = 'OfficialPromotedLayer';
export const UI_Name_OfferMain = 'OfferMainLayer';
export const UI_Name_OfferInfo = 'OfferInfoLayer';
export const UI_Name_OfferShow = 'OfferShowLayer';

// events/
export const UI_Name_PDPL = 'PdplLayer';
export const UI_Name_PDPL_Reward = 'PdplRewardLayer';
export const UI_Name_PDPL_BoxReward = 'PdplBoxRewardLayer';
export const UI_Name_PDPL_AddTimes = 'PdplAddTimesLayer';
export const UI_Name_Lfqd = 'LfqdLayer';
export const UI_Name_LfqdAddTimes = 'LfqdAddTimesLayer';
export const UI_Name_LfqdFight = 'LfqdFightLayer';
export const UI_Name_LfqdReward = 'LfqdRewardLayer';
export const UI_Name_LfqdWin = 'LfqdWinLayer';
export const UI_Name_Qxzl = 'QxzlLayer';
export const UI_Name_QXZL_AddTimes = 'QxzlAddTimesLayer';
export const UI_Name_QxzlFight = 'QxzlFightLayer';
export const UI_Name_QxzlLog = 'QxzlLogLayer';
export const UI_Name_Tflb = 'TflbLayer';
export const UI_Name_TflbReward = 'TflbRewardLayer';
export const UI_Name_Bwly_Ready = 'BwlyReadyLayer';
export const UI_Name_Bwly_Battle_All = 'BwlyBattleAllLayer';
export const UI_Name_Bwly_Battle = 'BwlyBattleLayer';
export const UI_Name_Bwly_GetReward = 'BwlyGetRewardLayer';
export const UI_Name_Bwzq = 'BwzqLayer';
export const UI_Name_BwzqReward = 'BwzqRewardLayer';
export const UI_Name_BwzqShop = 'BwzqShopLayer';

// growth/
export const UI_Name_RoleLv = 'RoleLvLayer';
export const UI_Name_RoleEx = 'RoleExLayer';
export const UI_Name_RoleAdvShow = 'RoleAdvShowLayer';
export const UI_Name_RoleSkill = 'RoleSkillLayer';
export const UI_Name_RoleBack = 'RoleBackLayer';
export const UI_Name_BagLv = 'BagLvLayer';
export const UI_Name_BagEx = 'BagExLayer';
export const UI_Name_BagSkill = 'BagSkillLayer';
export const UI_Name_RoleAwaken = 'RoleAwakenLayer';
export const UI_Name_RoleBackAwaken = 'RoleBackAwakenLayer';

// heroes/
export const UI_Name_Role = 'RoleLayer';
export const UI_Name_RoleAll = 'RoleALLLayer';
export const UI_Name_RoleBuZhen = 'RoleBuzhenLayer';
/**
 * Here too the two sides differ, 'JinBan' against 'JiBan'. Correcting the constant is a rename the
 * compiler can follow; changing the value also touches every table that names the screen.
 */
export const UI_Name_RoleJinBan = 'RoleJiBanLayer';
export const UI_Name_RoleZhuZhan = 'RoleZhuZhanLayer';
export const UI_Name_RoleZhuZhan2 = 'RoleZhuZhan2Layer';
export const UI_Name_RoleSelect = 'RoleSelectLayer';
export const UI_Name_HeroShow = 'HeroShowLayer';
export const UI_Name_Book = 'BookLayer';
export const UI_Name_BookInfo = 'BookInfoLayer';
export const UI_Name_PlayerDetail = 'PlayerDetailLayer';
export const UI_Name_GoodBattleArray = 'GoodBattleArrayLayer';
export const UI_Name_BagHero = 'BagHeroLayer';
export const UI_Name_BagAll = 'BagAllLayer';

// hud/
export const UI_Name_CenterMenu = 'CenterMenu';
export const UI_Name_Task = 'TaskLayer';
export const UI_Name_Function = 'FunctionLayer';
/**
 * In `DoNotHideUI`, while Function above is not. The two values differ by 'Show' alone, so take
 * care which one a table entry means.
 */
export const UI_Name_FunctionShow = 'FunctionShowLayer';
export const UI_Name_GameTip = 'GameTipLayer';
export const UI_Name_newGuide = 'newGuideLayer';

// inlays/
export const UI_Name_GemAll = 'GemAllLayer';
export const UI_Name_GemBag = 'GemBagLayer';
export const UI_Name_GemMix = 'GemMixLayer';
export const UI_Name_RuneAll = 'RuneAllLayer';
export const UI_Name_RuneBag = 'RuneBagLayer';
export const UI_Name_RuneCulture = 'RuneCultureLayer';
export const UI_Name_RuneLv = 'RuneLvLayer';
export const UI_Name_RuneEx = 'RuneExLayer';
export const UI_Name_RuneSelect = 'RuneSelectLayer';
export const UI_Name_RuneBack = 'RuneBackLayer';

// login/
export const UI_Name_GameBase = 'GameBaseLayer';
export const UI_Name_LOGIN = 'LoginLayer';
export const UI_Name_SERVER = 'SelectServerLayer';
export const UI_Name_ANNOUNCE = 'AnnouncementLayer';

// logs/
export const UI_Name_GangLog = 'GangLogLayer';
export const UI_Name_OfferLog = 'OfferLogLayer';

// relics/
export const UI_Name_Camp = 'CampLayer';
export const UI_Name_CampLv = 'CampLvLayer';
export const UI_Name_CampEx = 'CampExLayer';
export const UI_Name_CampBase = 'CampBaseLayer';
export const UI_Name_CampBack = 'CampBackLayer';
export const UI_Name_YGZB = 'YGZBLayer';
export const UI_Name_ZhenBaoGe = 'ZhenBaoGeLayer';
export const UI_Name_CGYX = 'CGYXLayer';
export const UI_Name_Word = 'WordLayer';
export const UI_Name_WordBag = 'WordBagLayer';

// scene/
export const UI_Name_Game = 'GameLayer';
export const UI_Name_GameGuide = 'GameGuideLayer';

// shop/
export const UI_Name_Shop = 'ShopLayer';
export const UI_Name_ChongZhi = 'ChongZhiLayer';
export const UI_Name_VipInfo = 'VipInfoLayer';
/**
 * The only shop screen in `DoNotHideUI`.
 */
export const UI_Name_FirstChong = 'FirstChongLayer';
export const UI_Name_ChongZhiTip = 'ChongZhiTipLayer';
export const UI_Name_Recruit = 'RecruitLayer';

// social/
export const UI_Name_Chat = 'ChatLayer';
export const UI_Name_Setting = 'SettingLayer';
export const UI_Name_FEEDBACK = 'FeedBackLayer';
export const UI_Name_Rank = 'RankLayer';
export const UI_Name_ChangeName = 'ChangeNameLayer';
export const UI_Name_ChangeNameNew = 'ChangeNameNewLayer';
export const UI_Name_ChangeHead = 'ChangeHeadLayer';
export const UI_Name_Mail = 'MailLayer';
export const UI_Name_MailReward = 'MailRewardLayer';
export const UI_Name_Friend = 'FriendLayer';
export const UI_Name_FriendInfo = 'FriendInfoLayer';
export const UI_Name_FreeVip = 'FreeVipLayer';

// summon/
export const UI_Name_Summon = 'SummonLayer';
export const UI_Name_Preview = 'PreviewLayer';

// trials/
export const UI_Name_GGZJ_Fight = 'GgzjFightLayer';
export const UI_Name_PraExp = 'PraExpLayer';
export const UI_Name_GGZJ = 'GgzjLayer';
export const UI_Name_GGZJ_Rank = 'GgzjRankLayer';
export const UI_Name_GGZJ_Reward = 'GgzjRewardLayer';
export const UI_Name_GGZJ_Challenge = 'GgzjChallengeLayer';
export const UI_Name_KRUV = 'KruvLayer';
export const UI_Name_KRUV_LIST = 'KruvListLayer';
export const UI_Name_KRUV_FIGHT = 'KruvFightLayer';
export const UI_Name_KRUV_SWEEP = 'KruvSweepLayer';
export const UI_Name_Zsfb = 'ZsfbLayer';
export const UI_Name_ZsfbRank = 'ZsfbRankLayer';
export const UI_Name_ZsfbShop = 'ZsfbShopLayer';
export const UI_Name_ZsfbWin = 'ZsfbWinLayer';

// ui/
export const UI_Name_PromptBoard = 'PromptBoardLayer';
export const UI_Name_Tip = 'TipLayer';
export const UI_Name_Des = 'DescriptionLayer';
export const UI_Name_LevelUp = 'LevelUpLayer';
export const UI_Name_TipGo = 'TipGoLayer';
export const UI_Name_Reward = 'RewardLayer';
export const UI_Name_FightValue = 'FightValueLayer';
export const UI_Name_ItemInfo = 'ItemInfoLayer';

// wars/battlefield/
export const UI_Name_LSZC = 'LszcMainLayer';
export const UI_Name_LSZC_PlayerDetail = 'LszcPlayerDetailLayer';
export const UI_Name_LSZC_Protect = 'LszcProtectLayer';
export const UI_Name_LSZC_Rank = 'LszcRankLayer';
/**
 * The only battlefield screen that leaves the main scene in sight when it opens.
 */
export const UI_Name_LSZC_Ready = 'LszcReadyLayer';

// wars/blood/
export const UI_Name_XMZ_RewardList = 'XMZRewardListLayer';
export const UI_Name_XMZ_Rank = 'XMZRankLayer';
export const UI_Name_XMZ_Log = 'XMZLogLayer';
export const UI_Name_XMZ_Map = 'XMZMapLayer';
export const UI_Name_XMZ_AddTimes = 'XMZAddTimesLayer';
export const UI_Name_XMZ_CityDetail = 'XMZCityDetailLayer';
export const UI_Name_XMZ_Introduce = 'XMZIntroduceLayer';

// wars/season/
export const UI_Name_NewGangBattle = 'NewGangBattleLayer';
export const UI_Name_NewGangBattleReward = 'NewGangBattleRewardLayer';
export const UI_Name_NewGangBattleIntegral = 'NewGangBattleIntegralLayer';
/**
 * The value says 'Recode' where the constant says Record. It is the value that must agree with the
 * data.
 */
export const UI_Name_NewGangBattleRecord = 'NewGangBattleRecodeLayer';
/**
 * This value contains 'GangBattleRankLayer', the name of a siege screen below. The lookups compare
 * whole strings and keep them apart; a test with `includes` or `endsWith` on the string would
 * confuse them.
 */
export const UI_Name_NewGangBattleRank = 'NewGangBattleRankLayer';
export const UI_Name_NewGangBattleFightList = 'NewGangBattleFightListLayer';

// wars/siege/
export const UI_Name_GangBattleMain = 'GangBattleMainLayer';
export const UI_Name_GangBattleMap = 'GangBattleMapLayer';
export const UI_Name_GangBattleLog = 'GangBattleLogLayer';
export const UI_Name_GangBattleFight = 'GangBattleFightLayer';
export const UI_Name_GangBattleResult = 'GangBattleResultLayer';
export const UI_Name_GangBattleRank = 'GangBattleRankLayer';
export const UI_Name_GangBattleReward = 'GangBattleRewardLayer';
export const UI_Name_GangBattleCityDetail = 'GangBattleCityDetailLayer';
export const UI_Name_GangBattleAdd = 'GangBattleAddLayer';
export const UI_Name_GangBattleDes = 'GangBattleDesLayer';
export const UI_Name_GangBattleServerMap = 'GangBattleServerMapLayer';

// No screens
/** The end mark of the chain of popups after login. */
export const UI_Name_NULL = 'null';
/** The key of the rules page that shows a region of servers. */
export const UI_Name_GangBattleFenqu = 'UI_Name_GangBattleFenqu';

/**
 * The module's own exports as a type. It is erased on compiling, so the file does not import
 * itself at run time. Only values count here, which leaves `ScreenName` itself out.
 */
type Names = typeof import('./names');
/**
 * The union of all values above except the two that name no screen. A new constant joins by
 * itself, and `Screens` must then have an entry for it or `ScreenOf` no longer compiles. A
 * constant that is no screen has to be added to the `Exclude`. Leave the constants without a `:
 * string` annotation: one widened value would turn the whole union into `string`, and misspelt
 * names would pass. Belonging to the type does not mean the class is loaded; `classOf` throws
 * until its file has called `screen`.
 */
export type ScreenName = Exclude<Names[keyof Names], typeof UI_Name_NULL | typeof UI_Name_GangBattleFenqu>;
