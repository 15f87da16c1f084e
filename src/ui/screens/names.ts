/** By screen name, how many arguments the factory hands to the screen. */
export const ARGUMENT_COUNTS = new Map<string, number>();

/** The values are data: tables name screens by them, so they keep their odd spellings. */
function named<const Name extends string>(name: Name, argumentCount = 0): Name {
  ARGUMENT_COUNTS.set(name, argumentCount);
  return name;
}

// Client core
export const UI_Name_GameBase = named('GameBaseLayer');
export const UI_Name_LOGIN = named('LoginLayer');
export const UI_Name_SERVER = named('SelectServerLayer', 1);
export const UI_Name_ANNOUNCE = named('AnnouncementLayer');

// Shared popups
/** No screen: the end mark of the chain of popups after login. */
export const UI_Name_NULL = 'null';
export const UI_Name_PromptBoard = named('PromptBoardLayer');
export const UI_Name_Tip = named('TipLayer', 1);
export const UI_Name_Des = named('DescriptionLayer', 2);
export const UI_Name_LevelUp = named('LevelUpLayer', 1);
export const UI_Name_TipGo = named('TipGoLayer', 1);
export const UI_Name_Reward = named('RewardLayer', 2);
export const UI_Name_FightValue = named('FightValueLayer');
export const UI_Name_ItemInfo = named('ItemInfoLayer', 2);

// Battle replay engine
export const UI_Name_Arena_Start = named('ArenaStartLayer', 3);
export const UI_Name_Fail = named('FailLayer', 1);
export const UI_Name_Win = named('WinLayer', 2);
export const UI_Name_GGZJ_Fight = named('GgzjFightLayer', 4);
export const UI_Name_FightStatistics = named('FightStatistics', 1);

// Campaign and main scene
export const UI_Name_Game = named('GameLayer');
export const UI_Name_GameGuide = named('GameGuideLayer');
export const UI_Name_WorldMap = named('WorldMapLayer', 2);
export const UI_Name_WorldReward = named('WorldRewardLayer', 2);
export const UI_Name_CityList = named('CityListLayer', 2);
export const UI_Name_CityMap = named('CityMapLayer');
export const UI_Name_CityMapBig = named('CityMapBigLayer');
export const UI_Name_CityDetail = named('CityDetailLayer');
export const UI_Name_EnemyDetail = named('EnemyDetailLayer');
export const UI_Name_Sweep = named('SweepLayer', 1);
export const UI_Name_OFFLINE = named('OfflineLayer');
export const UI_Name_FightEnemy = named('FightEnemyLayer', 3);
export const UI_Name_FightWin = named('FightWinLayer', 3);
export const UI_Name_FightWin2 = named('FightWin2Layer', 1);
export const UI_Name_ChangeMap = named('ChangeMapLayer', 3);
export const UI_Name_ResUpgrade = named('ResUpgradeLayer');
export const UI_Name_CityReward = named('CityRewardLayer', 1);
export const UI_Name_FailPackage = named('FailPackageLayer');
export const UI_Name_CGJL = named('CGJLLayer');

// Main screen controls, function unlocks and guide
export const UI_Name_CenterMenu = named('CenterMenu');
export const UI_Name_Task = named('TaskLayer');
export const UI_Name_Function = named('FunctionLayer');
export const UI_Name_FunctionShow = named('FunctionShowLayer', 1);
export const UI_Name_GameTip = named('GameTipLayer');
export const UI_Name_newGuide = named('newGuideLayer', 4);

// Hero roster and formation
export const UI_Name_Role = named('RoleLayer', 1);
export const UI_Name_RoleAll = named('RoleALLLayer');
export const UI_Name_RoleBuZhen = named('RoleBuzhenLayer', 1);
export const UI_Name_RoleJinBan = named('RoleJiBanLayer', 1);
export const UI_Name_RoleZhuZhan = named('RoleZhuZhanLayer');
export const UI_Name_RoleZhuZhan2 = named('RoleZhuZhan2Layer', 2);
export const UI_Name_RoleSelect = named('RoleSelectLayer', 2);
export const UI_Name_HeroShow = named('HeroShowLayer', 1);
export const UI_Name_Book = named('BookLayer');
export const UI_Name_BookInfo = named('BookInfoLayer', 2);
export const UI_Name_PlayerDetail = named('PlayerDetailLayer', 1);
export const UI_Name_GoodBattleArray = named('GoodBattleArrayLayer');

// Hero growth
export const UI_Name_RoleLv = named('RoleLvLayer');
export const UI_Name_RoleEx = named('RoleExLayer', 1);
export const UI_Name_RoleAdvShow = named('RoleAdvShowLayer', 1);
export const UI_Name_RoleSkill = named('RoleSkillLayer');
export const UI_Name_RoleBack = named('RoleBackLayer', 1);
export const UI_Name_BagHero = named('BagHeroLayer', 2);
export const UI_Name_BagAll = named('BagAllLayer', 1);
export const UI_Name_BagLv = named('BagLvLayer', 1);
export const UI_Name_BagEx = named('BagExLayer', 1);
export const UI_Name_BagSkill = named('BagSkillLayer', 1);
export const UI_Name_RoleAwaken = named('RoleAwakenLayer', 1);
export const UI_Name_RoleBackAwaken = named('RoleBackAwakenLayer', 1);

// Equipment and bag
export const UI_Name_RoleRefine = named('RoleRefineLayer', 4);
export const UI_Name_RoleEquipStreng = named('RoleEquipStrengLayer');
export const UI_Name_Bag = named('BagLayer');
export const UI_Name_BagStreng = named('BagStrengLayer', 1);
export const UI_Name_BagRefine = named('BagRefineLayer', 1);
export const UI_Name_BagBack = named('BagBackLayer', 1);
export const UI_Name_BagBatch = named('BagBatchLayer');
export const UI_Name_Mix = named('MixLayer', 1);
export const UI_Name_MixBatch = named('MixBatchLayer', 1);
export const UI_Name_EquipBreach = named('EquipBreachLayer', 1);
export const UI_Name_EquipBreachBack = named('EquipBreachBackLayer', 1);

// Channel platform services
export const UI_Name_Share = named('ShareLayer');
export const UI_Name_Verify = named('VerifyLayer');
export const UI_Name_ShortCut = named('ShortCutLayer');
export const UI_Name_GiftGet = named('GiftGetLayer', 3);
export const UI_Name_AndroidPack = named('AndroidPackLayer', 1);
export const UI_Name_QQLive = named('QQLiveLayer', 1);
export const UI_Name_XinYue = named('XinYueLayer');

// Shop, recharge, VIP and summon
export const UI_Name_Shop = named('ShopLayer', 1);
export const UI_Name_ChongZhi = named('ChongZhiLayer');
export const UI_Name_VipInfo = named('VipInfoLayer');
export const UI_Name_FirstChong = named('FirstChongLayer');
export const UI_Name_Summon = named('SummonLayer', 1);
export const UI_Name_Preview = named('PreviewLayer', 1);
export const UI_Name_ChongZhiTip = named('ChongZhiTipLayer');
export const UI_Name_Recruit = named('RecruitLayer');

// Solo trials
export const UI_Name_PraExp = named('PraExpLayer');
export const UI_Name_GGZJ = named('GgzjLayer');
export const UI_Name_GGZJ_Rank = named('GgzjRankLayer', 1);
export const UI_Name_GGZJ_Reward = named('GgzjRewardLayer');
export const UI_Name_GGZJ_Challenge = named('GgzjChallengeLayer', 2);
export const UI_Name_KRUV = named('KruvLayer');
export const UI_Name_KRUV_LIST = named('KruvListLayer', 1);
export const UI_Name_KRUV_FIGHT = named('KruvFightLayer', 4);
export const UI_Name_KRUV_SWEEP = named('KruvSweepLayer', 3);
export const UI_Name_KRUV_RESULT = named('KruvResultLayer', 2);
export const UI_Name_Zsfb = named('ZsfbLayer');
export const UI_Name_ZsfbRank = named('ZsfbRankLayer');
export const UI_Name_ZsfbShop = named('ZsfbShopLayer');
export const UI_Name_ZsfbWin = named('ZsfbWinLayer', 1);

// Arena and cross-server tournament
export const UI_Name_Arena = named('ArenaLayer');
export const UI_Name_ArenaLog = named('ArenaLogLayer', 1);
export const UI_Name_Arena_Fight = named('ArenaFightLayer', 4);
export const UI_Name_Arena_Record = named('ArenaNewRecordLayer', 1);
export const UI_Name_Arena_AddTimes = named('AddTimesLayer', 2);
export const UI_Name_Bwdh = named('BwdhMainLayer');
export const UI_Name_Bzzs = named('NumOneLayer');
export const UI_Name_YWSW_Rank = named('YwSwRankLayer', 1);
export const UI_Name_Ywdj = named('YwdjLayer');
export const UI_Name_YwdjAddTimes = named('YwdjAddTimesLayer', 2);
export const UI_Name_YwReward = named('YwRewardLayer');
export const UI_Name_YwSwFightLayer = named('YwSwFightLayer', 2);
export const UI_Name_Swdk = named('SwdkLayer');
export const UI_Name_SwdkAddTimes = named('SwdkAddTimesLayer', 2);
export const UI_Name_SwdkReward = named('SwdkRankRewardLayer', 1);

// Alliance
export const UI_Name_GangSelect = named('GangSelectLayer');
export const UI_Name_GangCreate = named('GangCreateLayer', 1);
export const UI_Name_GangManager = named('GangManagerLayer');
export const UI_Name_GangBoss = named('GangBossLayer');
export const UI_Name_GangMain = named('GangMainLayer');
export const UI_Name_GangContribute = named('GangContributeLayer');
export const UI_Name_GangApply = named('GangApplyLayer');
export const UI_Name_GangRank = named('GangRankLayer');
export const UI_Name_GangRecruit = named('GangRecruitSettingLayer');
export const UI_Name_GangShop = named('GangShopLayer', 1);
export const UI_Name_GangLog = named('GangLogLayer', 1);
export const UI_Name_GangMemInfo = named('GangMemInfoLayer', 1);
export const UI_Name_GangSkill = named('GangSkillLayer');
export const UI_Name_GangBest = named('GangBestLayer');
export const UI_Name_GangPatrolMain = named('GangPatrolMainLayer');
export const UI_Name_GangPatrol1 = named('GangPatrol_1_Layer', 2);
export const UI_Name_GangPatrol2 = named('GangPatrol_2_Layer', 2);
export const UI_Name_GangPatrol3 = named('GangPatrol_3_Layer', 2);

// Social and account screens
export const UI_Name_Chat = named('ChatLayer');
export const UI_Name_Setting = named('SettingLayer');
export const UI_Name_FEEDBACK = named('FeedBackLayer');
export const UI_Name_Rank = named('RankLayer', 1);
export const UI_Name_ChangeName = named('ChangeNameLayer');
export const UI_Name_ChangeNameNew = named('ChangeNameNewLayer');
export const UI_Name_ChangeHead = named('ChangeHeadLayer');
export const UI_Name_Mail = named('MailLayer');
export const UI_Name_MailReward = named('MailRewardLayer', 2);
export const UI_Name_Friend = named('FriendLayer');
export const UI_Name_FriendInfo = named('FriendInfoLayer', 2);
export const UI_Name_FreeVip = named('FreeVipLayer');

// Main city, levy and bounty board
export const UI_Name_MainCity = named('MainCityLayer');
export const UI_Name_Collect = named('CollectLayer');
export const UI_Name_CollectAdd = named('CollectAddLayer', 1);
export const UI_Name_OfficialPromopted = named('OfficialPromotedLayer', 1);
export const UI_Name_OfferMain = named('OfferMainLayer');
export const UI_Name_OfferInfo = named('OfferInfoLayer', 1);
export const UI_Name_OfferShow = named('OfferShowLayer', 1);
export const UI_Name_OfferLog = named('OfferLogLayer', 1);

// Boss events and plunder contests
export const UI_Name_PDPL = named('PdplLayer');
export const UI_Name_PDPL_Reward = named('PdplRewardLayer', 2);
export const UI_Name_PDPL_BoxReward = named('PdplBoxRewardLayer', 1);
export const UI_Name_PDPL_Fight = named('PdplFightLayer', 2);
export const UI_Name_PDPL_AddTimes = named('PdplAddTimesLayer', 1);
export const UI_Name_Lfqd = named('LfqdLayer');
export const UI_Name_LfqdAddTimes = named('LfqdAddTimesLayer', 1);
export const UI_Name_LfqdFight = named('LfqdFightLayer', 2);
export const UI_Name_LfqdReward = named('LfqdRewardLayer');
export const UI_Name_LfqdWin = named('LfqdWinLayer', 1);
export const UI_Name_Qxzl = named('QxzlLayer');
export const UI_Name_QXZL_AddTimes = named('QxzlAddTimesLayer', 1);
export const UI_Name_QxzlFight = named('QxzlFightLayer', 2);
export const UI_Name_QxzlLog = named('QxzlLogLayer');
export const UI_Name_Tflb = named('TflbLayer');
export const UI_Name_TflbReward = named('TflbRewardLayer', 1);
export const UI_Name_Bwly_Ready = named('BwlyReadyLayer');
export const UI_Name_Bwly_Battle_All = named('BwlyBattleAllLayer');
export const UI_Name_Bwly_Battle = named('BwlyBattleLayer');
export const UI_Name_Bwly_GetReward = named('BwlyGetRewardLayer', 1);
export const UI_Name_Bwly_Fight = named('BwlyFightLayer', 2);
export const UI_Name_Bwzq = named('BwzqLayer');
export const UI_Name_BwzqReward = named('BwzqRewardLayer', 1);
export const UI_Name_BwzqShop = named('BwzqShopLayer');

// Jade stones and runes
export const UI_Name_GemAll = named('GemAllLayer');
export const UI_Name_GemBag = named('GemBagLayer', 3);
export const UI_Name_GemMix = named('GemMixLayer');
export const UI_Name_RuneAll = named('RuneAllLayer');
export const UI_Name_RuneBag = named('RuneBagLayer', 2);
export const UI_Name_RuneCulture = named('RuneCultureLayer', 2);
export const UI_Name_RuneLv = named('RuneLvLayer', 1);
export const UI_Name_RuneEx = named('RuneExLayer', 1);
export const UI_Name_RuneSelect = named('RuneSelectLayer', 2);
export const UI_Name_RuneBack = named('RuneBackLayer', 1);

// Barracks, imperial seal and ancient treasures
export const UI_Name_Camp = named('CampLayer');
export const UI_Name_CampLv = named('CampLvLayer', 1);
export const UI_Name_CampEx = named('CampExLayer', 1);
export const UI_Name_CampBase = named('CampBaseLayer', 2);
export const UI_Name_CampBack = named('CampBackLayer', 1);
export const UI_Name_YGZB = named('YGZBLayer');
export const UI_Name_ZhenBaoGe = named('ZhenBaoGeLayer', 1);
export const UI_Name_CGYX = named('CGYXLayer', 1);
export const UI_Name_Word = named('WordLayer', 1);
export const UI_Name_WordBag = named('WordBagLayer', 3);

// Cross-server championships
export const UI_Name_TXDYMain = named('TXDYMainLayer');
export const UI_Name_TXDYBaZhu = named('TXDYBaZhuLayer');
export const UI_Name_TXDYJiangLi = named('TXDYJiangLiLayer');
export const UI_Name_TXDYSaiKuang = named('TXDYSaiKuangLayer', 2);
export const UI_Name_TXDYXiaoZu = named('TXDYXiaoZuLayer');
export const UI_Name_TXDYXiaZhu = named('TXDYXiaZhuLayer');
export const UI_Name_TXDYLogFight = named('TXDYLogFightLayer', 2);
export const UI_Name_TXDYLookResult = named('TXDYLookResultLayer', 1);
export const UI_Name_TXDYFight = named('TXDYFightLayer', 2);
export const UI_Name_QFZBMain = named('QFZBMainLayer');
export const UI_Name_QFZBBaZhu = named('QFZBBaZhuLayer');
export const UI_Name_QFZBJiangLi = named('QFZBJiangLiLayer');
export const UI_Name_QFZBXiaZhu = named('QFZBXiaZhuLayer', 1);

// Siege war and cross-server alliance war
export const UI_Name_GangBattleMain = named('GangBattleMainLayer', 1);
export const UI_Name_GangBattleMap = named('GangBattleMapLayer', 1);
export const UI_Name_GangBattleLog = named('GangBattleLogLayer', 1);
export const UI_Name_GangBattleFight = named('GangBattleFightLayer', 4);
export const UI_Name_GangBattleResult = named('GangBattleResultLayer', 1);
export const UI_Name_GangBattleRank = named('GangBattleRankLayer', 1);
export const UI_Name_GangBattleReward = named('GangBattleRewardLayer', 1);
export const UI_Name_GangBattleCityDetail = named('GangBattleCityDetailLayer', 4);
export const UI_Name_GangBattleAdd = named('GangBattleAddLayer');
export const UI_Name_GangBattleDes = named('GangBattleDesLayer');
export const UI_Name_GangBattleServerMap = named('GangBattleServerMapLayer', 1);
/** No screen: the key of the rules page that shows a region of servers. */
export const UI_Name_GangBattleFenqu = 'UI_Name_GangBattleFenqu';
export const UI_Name_NewGangBattle = named('NewGangBattleLayer', 1);
export const UI_Name_NewGangBattleReward = named('NewGangBattleRewardLayer', 1);
export const UI_Name_NewGangBattleIntegral = named('NewGangBattleIntegralLayer', 1);
export const UI_Name_NewGangBattleRecord = named('NewGangBattleRecodeLayer', 1);
export const UI_Name_NewGangBattleRank = named('NewGangBattleRankLayer', 1);
export const UI_Name_NewGangBattleFightList = named('NewGangBattleFightListLayer', 1);

// Alliance blood war and battlefield
export const UI_Name_XMZ_RewardList = named('XMZRewardListLayer', 1);
export const UI_Name_XMZ_Rank = named('XMZRankLayer');
export const UI_Name_XMZ_Log = named('XMZLogLayer', 1);
export const UI_Name_XMZ_Map = named('XMZMapLayer');
export const UI_Name_XMZ_AddTimes = named('XMZAddTimesLayer', 1);
export const UI_Name_XMZ_CityDetail = named('XMZCityDetailLayer', 2);
export const UI_Name_XMZ_Introduce = named('XMZIntroduceLayer');
export const UI_Name_LSZC = named('LszcMainLayer');
export const UI_Name_LSZC_PlayerDetail = named('LszcPlayerDetailLayer', 1);
export const UI_Name_LSZC_Protect = named('LszcProtectLayer', 2);
export const UI_Name_LSZC_Rank = named('LszcRankLayer', 2);
export const UI_Name_LSZC_Ready = named('LszcReadyLayer', 1);

// Welfare and paid packs
export const UI_Name_ActionBg = named('ActionBgLayer', 2);
export const UI_Name_ActionExchange = named('ActionExchangeLayer', 1);
export const UI_Name_ActionGrow = named('ActionGrowLayer');
export const UI_Name_ActionMonthCard = named('ActionMonthCardLayer', 1);
export const UI_Name_ActionRecharge = named('ActionRechargeLayer', 1);
export const UI_Name_ActionSign = named('ActionSignLayer', 1);
export const UI_Name_ActionDwsy = named('ActionDwsyLayer');
export const UI_Name_ActGradePack = named('ActGradePackLayer');
export const UI_Name_ActSupreme = named('ActSupreme');
export const UI_Name_Mystery = named('MysteryLayer');
export const UI_Name_YBWL = named('YBWLLayer');
export const UI_Name_DayDiscount = named('DayDiscountLayer');
export const UI_Name_ActionXsqg = named('ActionXsqgLayer');
export const UI_Name_ActionHjbk = named('ActionHjbkLayer');
export const UI_Name_ActionTzlc = named('ActionTzlcLayer');
export const UI_Name_ActOnline = named('ActOnlineLayer');
export const UI_Name_ActDRLC = named('ActDRLCLayer');

// Lottery games and seasonal events
export const UI_Name_ActLucky = named('ActLucky');
export const UI_Name_ActCompetition = named('ActCompetitionLayer');
export const UI_Name_SevenDay = named('SevenDayLayer');
export const UI_Name_ActionFJTX = named('ActionFJTXLayer');
export const UI_Name_ActionZHXY = named('ActLuckyDrawLayer');
export const UI_Name_ActionZHXYShop = named('ActLuckyDrawShopLayer', 1);
export const UI_Name_ActionChannel = named('_ActChannelLayer', 2);
export const UI_Name_ActionReward = named('_ActRewardLayer', 2);
export const UI_Name_ActionQQL = named('ActQQLLayer');
export const UI_Name_ActionXFPH = named('ActXFPHLayer');
export const UI_Name_ActionHLZP = named('ActHLZPLayer');
export const UI_Name_ActionHLZP_SHOP = named('ActHLZPShopLayer');
export const UI_Name_ActionHLZP_SHOP2 = named('ActHLZPShop2Layer');
export const UI_Name_ActionDJP = named('ActDJPLayer');
export const UI_Name_XSCJ = named('XSCJLayer');
export const UI_Name_ActionQTSY = named('ActQTSYLayer');
export const UI_Name_ActQRQD = named('ActQRQDLayer');
