/** Every command by its number on the wire. The glossary says what the initials stand for. */
export const CMD_ACCOUNT_LOGIN = 1001;
/**
 * The three account commands are the only numbers below 2000. The list climbs to its end without a
 * repeat, so a new command goes in where its number falls, and a clash shows up next to it.
 */
export const CMD_ACCOUNT_START = 1002;
export const CMD_ACCOUNT_QUIT_QUEEN = 1003;

/**
 * The number is what travels: renaming a constant touches only the code that uses it, but changing
 * its number addresses another command.
 */
export const CMD_LOGIN_GAME = 2000;
/**
 * messages.ts declares this as a notice with an int32 reason, so it has no request fields or
 * outcome codes to keep in step.
 */
export const CMD_LOGIN_KICKOUT = 2001;
/**
 * The pushes in messages.ts are told apart by PUSH_TYPE, some with a second number, and so have no
 * lines of their own here.
 */
export const CMD_PUSH_MSG = 2002;
export const CMD_SETTING_QUESTION = 2003;
/**
 * The numbers have holes, here 2004 before this line and 2006 to 2011 after it. Take a number from
 * the protocol; do not count on from the line above.
 */
export const CMD_LOGIN_NEW = 2005;
export const CMD_GUIDE = 2012;
export const CMD_CHANGE_NAME = 2013;
export const CMD_EXCHANGE_CODE = 2015;
export const CMD_CHANGE_HEAD = 2016;
export const CMD_CHANGE_HEAD_INFO = 2017;
export const CMD_CHANGE_NAME_RANDOM = 2018;
export const CMD_PLAYER_DETAIL = 2019;

export const CMD_FUNC_INFO = 2100;
export const CMD_FUNC_REWARD = 2101;

/**
 * messages.ts asks this with a channel, a start and a count; outcome 1 brings the chat lines and 2
 * is the failure.
 */
export const CMD_CHAT_LIST = 2120;
export const CMD_CHAT_MSG = 2121;

export const CMD_EMAIL_REWARD = 2130;
export const CMD_EMAIL_LIST = 2131;
export const CMD_EMAIL_REMOVE = 2132;
export const CMD_EMAIL_READ = 2133;

/**
 * The SHOP names are split: SHOP_PAY is here at 2140, SHOP_BUY at 2200.
 */
export const CMD_SHOP_PAY = 2140;
export const CMD_PAY_INFO = 2141;

export const CMD_FIGHT_DATA = 2150;
export const CMD_FORMATION_DATA = 2151;
export const CMD_EQUIP_DATA = 2153;
export const CMD_GET_HOLDER = 2154;
export const CMD_HELP_DATA = 2155;
export const CMD_LVUP_DATA = 2156;
export const CMD_LVDOWN_DATA = 2157;
export const CMD_FIGHT_AUTOBATTLE = 2158;
export const CMD_REQUEST_AUTOBATTLE = 2159;
export const CMD_SUMMON_SUMMON = 2160;
export const CMD_MIX_DATA = 2161;
export const CMD_SUMMON_INFO = 2162;
export const CMD_PVE_REWARD = 2165;

export const CMD_FRIEND_LIST = 2170;
export const CMD_FRIEND_ADD = 2171;
export const CMD_FRIEND_DEL = 2172;
export const CMD_FRIEND_APPLY = 2173;
export const CMD_FRIEND_APPLY_LIST = 2174;
export const CMD_FRIEND_RANDOM = 2175;
export const CMD_FRIEND_REFUSE = 2176;
export const CMD_FRIEND_GIVE_GIFT = 2177;
export const CMD_FRIEND_GET_GIFT = 2178;
/**
 * The three BANCHAT numbers run add, del, list, whereas the friend trio at 2170 starts with its
 * list.
 */
export const CMD_FRIEND_BANCHAT_ADD = 2179;
export const CMD_FRIEND_BANCHAT_DEL = 2180;
export const CMD_FRIEND_BANCHAT_LIST = 2181;
export const CMD_FRIEND_ISFRIEND = 2182;

export const CMD_BAG_INFO = 2190;
export const CMD_BAG_ITEM_COUNT = 2191;
export const CMD_BAG_ITEM_USE = 2192;
export const CMD_BAG_HERO_LVUP = 2193;
export const CMD_BAG_MATERIAL = 2194;

export const CMD_SHOP_BUY = 2200;

export const CMD_ACHIEVE_INFO = 2210;
export const CMD_ACHIEVE_REWARD = 2211;
export const CMD_TASK_INFO = 2220;
/**
 * The dispatch test uses this number, 2221, for its CLAIM command with fields written there, so do
 * not take them for the layout of this one.
 */
export const CMD_TASK_REWARD = 2221;

export const CMD_RANK_INFO = 2230;
export const CMD_RANK_WORSHIP = 2231;

/**
 * One number can serve several messages: the dispatch test splits 2240 into parts 112 and 113, and
 * a listener of one part does not hear the other.
 */
export const CMD_ACT_INFO = 2240;
export const CMD_ACT_CARD_REWARD = 2241;
export const CMD_ACT_ADDPAY_REWARD = 2242;
export const CMD_ACT_INVITE = 2243;
export const CMD_ACT_INVITE_REWARD = 2244;
export const CMD_ACT_SINGLE_REWARD = 2245;
export const CMD_ACT_LOGIN_REWARD = 2246;
export const CMD_ACT_EXCHANGE_COIN = 2247;
export const CMD_ACT_EXCHANGE_EXP = 2248;
export const CMD_ACT_GROW_FUND_BUY = 2249;
export const CMD_ACT_GROW_FUND_GET = 2250;
export const CMD_ACT_VIP_SHOP_BUY = 2251;
/**
 * Another notice in messages.ts, with an int32 type and an open flag, although it stands in a run
 * of commands that claim or buy.
 */
export const CMD_ACT_OPEN = 2252;
/**
 * A search for CMD_ACT_ passes over this line, though its number lies inside that run, between
 * 2252 and 2254.
 */
export const CMD_FEAST_REWARD = 2253;
export const CMD_ACT_VIP1_MAPREWARD = 2254;
export const CMD_ACT_SUPER_GET = 2255;
export const CMD_ACT_LUCKY_GET = 2256;
export const CMD_ACT_GRADE_PACK_BUY = 2258;
export const CMD_ACT_SECRET_NEXT = 2259;

export const CMD_GGZJ_CMD = 2260;
/**
 * For KRUV the FIGHT number comes before the CMD number, as for LFQD at 2410; PDPL, ARENA, QXZL,
 * ZSFB, TFLB and BWLY have CMD first.
 */
export const CMD_KRUV_FIGHT = 2261;
export const CMD_KRUV_CMD = 2262;
export const CMD_PDPL_CMD = 2263;
export const CMD_PDPL_FIGHT = 2264;

export const CMD_TAX_INFO = 2265;
export const CMD_TAX_COLLECT = 2266;
export const CMD_TAX_CARD_BUY = 2267;

export const CMD_ARENA_CMD = 2270;
export const CMD_ARENA_FIGHT = 2271;

export const CMD_OFFICAL_UPGRADE = 2280;
export const CMD_OFFICAL_GET = 2281;
export const CMD_OFFICAL_INFO = 2282;

export const CMD_MAP_SWEEP_CMD = 2301;

export const CMD_ACT_HLZP_INFO = 2320;
export const CMD_ACT_HLZP_ROLL = 2321;
export const CMD_ACT_HLZP_SHOP_INFO = 2322;
export const CMD_ACT_HLZP_SHOP_BUY = 2323;
export const CMD_ACT_HLZP_SHOP2_INFO = 2324;
export const CMD_ACT_HLZP_SHOP2_BUY = 2325;
export const CMD_ACT_DJP_INFO = 2328;
export const CMD_ACT_DJP_EXCHANGE = 2329;

/**
 * The SECRET pair is far apart: NEXT is 2259, at the end of the first ACT run, and GET is 2360.
 */
export const CMD_ACT_SECRET_GET = 2360;
export const CMD_ACT_SEVEN_GET = 2361;
export const CMD_ACT_OPENSER_RANK = 2362;
export const CMD_ACT_TREASURY_GET = 2363;
/**
 * BUY and GET are not neighbours here: 2364 and 2367, with two PDPL numbers between. For FINANCIAL
 * they are, at 2370 and 2371.
 */
export const CMD_ACT_PREEMPTIVE_BUY = 2364;
export const CMD_PDPL_REWARD_INFO = 2365;
export const CMD_PDPL_REWARD_GET = 2366;
export const CMD_ACT_PREEMPTIVE_GET = 2367;
export const CMD_ACT_FINANCIAL_BUY = 2370;
export const CMD_ACT_FINANCIAL_GET = 2371;
export const CMD_ACT_ONLINE_REWARD = 2374;
export const CMD_ACT_RICH_RND = 2375;
export const CMD_ACT_RICH_PAY_REWARD = 2376;
export const CMD_ACT_RICH_STEP_REWARD = 2377;
export const CMD_ACT_RICH_DAILY = 2378;
/**
 * GUESS follows RICH five higher for RND and PAY_REWARD, but RECORD pushes DAILY to 2384, six
 * above 2378.
 */
export const CMD_ACT_GUESS_RND = 2380;
export const CMD_ACT_GUESS_PAY_REWARD = 2381;
export const CMD_ACT_GUESS_SCORE_REWARD = 2382;
export const CMD_ACT_GUESS_RECORD = 2383;
export const CMD_ACT_GUESS_DAILY = 2384;
export const CMD_ACT_XSCJ_GET = 2386;
export const CMD_ACT_JRTH_PREBUY = 2387;
export const CMD_ACT_CGLB = 2388;
/**
 * Three similar names stand for three numbers: SEVEN_GET is 2361, SEVEN2_REWARD 2389 and
 * SEVENDAY_REWARD 2391.
 */
export const CMD_ACT_SEVEN2_REWARD = 2389;
export const CMD_ACT_TODAY_ADDPAY_REWARD = 2390;
export const CMD_ACT_SEVENDAY_REWARD = 2391;

export const CMD_RUNE_EQUIP = 2401;
export const CMD_GEM_EQUIP = 2402;
/**
 * Here GEM comes before RUNE, 2403 and 2404, while EQUIP and MIX have RUNE first, so neither
 * number follows from the other by a fixed step.
 */
export const CMD_GEM_NUM = 2403;
export const CMD_RUNE_NUM = 2404;
export const CMD_RUNE_LV = 2405;
export const CMD_RUNE_BACK = 2406;
export const CMD_RUNE_MIX = 2407;
export const CMD_GEM_MIX = 2408;
export const CMD_RUNE_MIX_NUM = 2409;

export const CMD_LFQD_FIGHT = 2410;
export const CMD_LFQD_CMD = 2411;
export const CMD_LFQD_REWARD_INFO = 2412;
export const CMD_LFQD_REWARD_GET = 2413;
export const CMD_QXZL_CMD = 2415;
export const CMD_QXZL_FIGHT = 2416;
export const CMD_ZSFB_CMD = 2420;
export const CMD_ZSFB_FIGHT = 2421;
export const CMD_ZSFB_RANK = 2422;
export const CMD_ZSFB_SHOP_BUY = 2423;
export const CMD_TFLB_CMD = 2425;
export const CMD_TFLB_FIGHT = 2426;
export const CMD_BWLY_CMD = 2430;
export const CMD_BWLY_FIGHT = 2431;

export const CMD_SOLDIER_UPGRADE = 2450;
export const CMD_SOLDIER_ADV = 2451;
export const CMD_SOLDIER_MINUS_ADV = 2452;
export const CMD_SOLDIER_INFO = 2453;
export const CMD_SOLDIER_MINUS_LV = 2454;

export const CMD_GANG_CREATE = 2470;
export const CMD_GANG_LIST = 2471;
export const CMD_GANG_INFO = 2472;
export const CMD_GANG_MEMBERS = 2473;
export const CMD_GANG_CHANGE_NAME = 2474;
export const CMD_GANG_CHANGE_AD = 2475;
export const CMD_GANG_ROLLMSG = 2476;
export const CMD_GANG_CHANGE_OFFICAL = 2477;
export const CMD_GANG_APPLY_LIST = 2478;
export const CMD_GANG_APPLY_DEAL = 2479;
export const CMD_GANG_RECORD = 2480;
export const CMD_GANG_DISMISS = 2481;
export const CMD_GANG_APPLY = 2482;
export const CMD_GANG_FINANCE_INFO = 2483;
export const CMD_GANG_FINANCE_BUY = 2484;
export const CMD_GANG_SHOP_BUY = 2485;
export const CMD_GANG_BOSS_INFO = 2486;
export const CMD_GANG_BOSS_FIGHT = 2487;
export const CMD_GANG_BOSS_REWRAD = 2488;
export const CMD_GANG_EXIT = 2489;
export const CMD_GANG_APPLY_SET = 2490;
export const CMD_GANG_BOX_GET = 2491;

export const CMD_GANG_BEST_INFO = 2500;
export const CMD_GANG_BEST_WORKSHIP = 2501;
export const CMD_GANG_BEST_REWARD = 2502;
export const CMD_GANG_SKILL_INFO = 2510;
export const CMD_GANG_SKILL_MGR = 2511;
export const CMD_GANG_SKILL_UPGRADE = 2512;
export const CMD_GANG_PATROL_INFO = 2520;
export const CMD_GANG_PATROL_RND = 2521;
export const CMD_GANG_PATROL_BUY = 2522;
export const CMD_GANG_PATROL_ENTER = 2523;
export const CMD_GANG_PATROL_INVITE = 2524;
export const CMD_GANG_PATROL_EVENT = 2525;

export const CMD_GANG_BATTLE_OPEN = 2530;
export const CMD_GANG_BATTLE_INFO = 2531;
export const CMD_GANG_BATTLE_JOIN = 2532;
export const CMD_GANG_BATTLE_DECLARE = 2533;
export const CMD_GANG_BATTLE_LOG = 2534;
export const CMD_GANG_BATTLE_FIGHT_DATA = 2535;
export const CMD_GANG_BATTLE_RANK = 2536;
export const CMD_GANG_BATTLE_BUY = 2537;
export const CMD_GANG_BATTLE_LITTLE_INFO = 2538;

export const CMD_BAG_BATCH_LIST = 2540;
export const CMD_BAG_BATCH_BACK = 2541;
export const CMD_AWAKEN_NUM = 2545;
export const CMD_AWAKEN_UP = 2546;
export const CMD_AWAKEN_DOWN = 2547;

/**
 * The SERVER block repeats the gang battle twenty numbers higher from OPEN to RANK: 2530 becomes
 * 2550 and 2536 becomes 2556. BUY, 2537, has no counterpart.
 */
export const CMD_GANG_BATTLE_SERVER_OPEN = 2550;
export const CMD_GANG_BATTLE_SERVER_INFO = 2551;
export const CMD_GANG_BATTLE_SERVER_JOIN = 2552;
export const CMD_GANG_BATTLE_SERVER_DECLARE = 2553;
export const CMD_GANG_BATTLE_SERVER_LOG = 2554;
export const CMD_GANG_BATTLE_SERVER_FIGHT_DATA = 2555;
export const CMD_GANG_BATTLE_SERVER_RANK = 2556;
export const CMD_GANG_BATTLE_SERVER_FENZU = 2558;
/**
 * The step of twenty does not hold for this one: LITTLE_INFO is 2538 without SERVER and 2559 with
 * it, since FENZU takes 2558.
 */
export const CMD_GANG_BATTLE_SERVER_LITTLE_INFO = 2559;

export const CMD_UNION_TASK_INFO = 2570;
export const CMD_UNION_TASK_RND = 2571;
export const CMD_UNION_TASK_ACCEPT = 2572;
export const CMD_UNION_TASK_REWARD = 2573;
export const CMD_UNION_TASK_REC = 2574;
export const CMD_UNION_TASK_DEL = 2575;
export const CMD_UNION_TASK_LOG = 2576;

export const CMD_ACT_ZHXY_CALL = 2580;
export const CMD_ACT_ZHXY_EXCHANGE = 2581;
export const CMD_ACT_ZHXY_BOX = 2582;
export const CMD_ACT_ZHXY_LOG = 2583;
export const CMD_MONEY_SERVER_FENZU = 2586;
export const CMD_BOOK_LOOK = 2590;
export const CMD_BOOK_HERO_REWARD = 2591;
export const CMD_BOOK_TASK_REWARD = 2592;

export const CMD_WF_INFO = 2600;
export const CMD_WF_BRAVE_INFO = 2601;
export const CMD_WF_BRAVE_BUYTIMES = 2602;
export const CMD_WF_BRAVE_FIGHT = 2603;
export const CMD_WF_BRAVE_DAILYWIN = 2604;
export const CMD_WF_BRAVE_DAILYWIN_REWARD = 2605;
export const CMD_WF_RANK = 2606;
export const CMD_SW_INFO = 2610;
export const CMD_SW_FIGHT = 2611;
export const CMD_SW_BUYTIMES = 2612;
export const CMD_SW_MOBAI = 2613;
export const CMD_SW_GROUP = 2614;
/**
 * This is not WF_RANK, 2606; it is numbered with the SW commands in spite of its WF prefix.
 */
export const CMD_WF_SW_RANK = 2615;

export const CMD_NEW_GANG_BATTLE_INFO = 2650;
export const CMD_NEW_GANG_BATTLE_OPENINFO = 2651;
export const CMD_NEW_GANG_BATTLE_FIGHT = 2652;
export const CMD_NEW_GANG_BATTLE_LOG = 2653;
export const CMD_NEW_GANG_BATTLE_RANK = 2654;
export const CMD_NEW_GANG_BATTLE_REWARDINFO = 2655;
export const CMD_NEW_GANG_BATTLE_REWARD = 2656;

export const CMD_XMZ_INFO = 2700;
export const CMD_XMZ_FIGHT = 2701;
export const CMD_XMZ_BUY = 2706;
export const CMD_XMZ_CITY_LOG = 2707;
export const CMD_XMZ_CITY_REWARD = 2708;
export const CMD_XMZ_CITY_RANK = 2709;
/**
 * BWZQ puts FIGHT at 2720 and INFO at 2721, the reverse of XMZ just above.
 */
export const CMD_BWZQ_FIGHT = 2720;
export const CMD_BWZQ_INFO = 2721;
export const CMD_BWZQ_REWARD = 2722;
export const CMD_BWZQ_SHOP = 2724;
export const CMD_BWZQ_SHOPINFO = 2725;
export const CMD_ZL_INFO = 2730;
export const CMD_ZL_BUY = 2731;
export const CMD_ZL_RECORD = 2732;
export const CMD_PROPLUS_INFO = 2740;
export const CMD_PROPLUS_UPDATE = 2741;
export const CMD_SEAL_INFO = 2750;
export const CMD_SEAL_UPGRADE = 2751;
export const CMD_AFFIX_WRITE = 2752;
export const CMD_AFFIX_DECOMPOSE = 2753;
export const CMD_AFFIX_BAG = 2754;
export const CMD_SEAL_ACTIVATE = 2755;

export const CMD_LSZC_INFO = 2760;
export const CMD_LSZC_SIGN = 2761;
export const CMD_LSZC_SIGN_INFO = 2762;
export const CMD_LSZC_BOSS_FIGHT = 2763;
export const CMD_LSZC_BOSS_INFO = 2764;
export const CMD_LSZC_BOSS_RANK = 2765;
export const CMD_LSZC_BOSS_LOG = 2766;
export const CMD_LSZC_FIGHT_INFO = 2767;
export const CMD_LSZC_FIGHT_LOG = 2768;
/**
 * The first FIGHT names the group, shared with INFO, LOG, INSURE and RECOVER; the second names the
 * action, as in BOSS_FIGHT, 2763.
 */
export const CMD_LSZC_FIGHT_FIGHT = 2769;
export const CMD_LSZC_FIGHT_INSURE = 2770;
export const CMD_LSZC_FIGHT_RECOVER = 2771;

export const CMD_TXDY_MAIN_INFO = 2780;
export const CMD_TXDY_XZS_INFO = 2781;
export const CMD_TXDY_XZS_FIGHT = 2782;
export const CMD_TXDY_XZS_FLUSH = 2783;
export const CMD_TXDY_XZS_RANK = 2784;
export const CMD_TXDY_TTS_INFO = 2785;
export const CMD_TXDY_TTS_BET = 2786;
export const CMD_TXDY_TTS_LOOK = 2787;
export const CMD_TXDY_LJBZ_INFO = 2788;
export const CMD_TXDY_LJBZ_REWARD = 2789;
/**
 * QFZB lies ten above TXDY where both have the command: TTS_INFO is 2785 there and 2795 here. The
 * jump from 2790 to 2795 passes over the places that XZS has in TXDY.
 */
export const CMD_QFZB_MAIN_INFO = 2790;
export const CMD_QFZB_TTS_INFO = 2795;
export const CMD_QFZB_TTS_BET = 2796;
export const CMD_QFZB_TTS_LOOK = 2797;
export const CMD_QFZB_LJBZ_INFO = 2798;

/**
 * The SDK_PACK commands have a range of their own, far above the rest, which ends at 2798.
 */
export const CMD_SDK_PACK_INFO = 6000;
export const CMD_SDK_PACK_REWARD = 6001;
export const CMD_SDK_PACK_CONFIRM = 6002;
