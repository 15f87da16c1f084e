/**
 * Holds the battle's wording: fixed labels for its popups and screens, and lists of lines for the
 * heroes' speech bubbles. Labels with %d are templates whose numbers are filled in by the caller,
 * so the count and order of the placeholders must match its arguments.
 */
export const TEXT_ZDTJ_LAB_1 = '输出伤害';
export const TEXT_ZDTJ_LAB_2 = '承受伤害';
/**
 * This and the next label name the own and the enemy side; 1, 2 and 5 name damage dealt, damage
 * taken and healing.
 */
export const TEXT_ZDTJ_LAB_3 = '本方';
export const TEXT_ZDTJ_LAB_4 = '敌方';
export const TEXT_ZDTJ_LAB_5 = '治疗量';

export const TEXT_WIN_LAB_1 = '队伍血量';
export const TEXT_WIN_LAB_2 = '获得物品';
export const TEXT_WIN_NOTHING = '无';
export const TEXT_LATE_REPORT = '迟来的战报';
/**
 * The single %d is the amount of the first recharge.
 */
export const TEXT_FAIL_LAB_1 = '首充%d元,立即获得红色武将貂蝉和大量橙色装备,战力飞升哦！';
export const TEXT_FAIL_LAB_2 = '主公,让妾身来祝您一臂之力吧!';
export const TEXT_FAIL_GO = '前往';
export const TEXT_FAIL_TAP_ME = '点点我';
export const TEXT_FAIL_PACKAGE = '助力礼包';
export const TEXT_FIGHT_STATISTICS = '战斗统计';

export const TEXT_KRUV_RESULT_LAB_1 = '战役进度';
export const TEXT_KRUV_RESULT_LAB_2 = '关卡难度';
export const TEXT_KRUV_RESULT_LAB_3 = '剩余时间';
export const TEXT_KRUV_RESULT_LAB_4 = '我的伤害:';

export const TEXT_FIGHT_CAMP_CYCLE = '阵营克制:';
export const TEXT_KRUV_FIGHT_LAB_1 = '挑战剩余时长';
export const TEXT_GGZJ_FIGHT_BTN = '跳过';
export const TEXT_GGZJ_FIGHT_LV = 'Lv.';
/**
 * cannotSkipText passes the player level first and the VIP level second, so a rewording must keep
 * that order.
 */
export const TEXT_CANNOT_SKIP_BATTLE = '主公大人，跳过要等级达到%d级\n或者VIP%d以上才能用哦~';

// A bubble holds three rows of four characters.

export const HERO_TALK_FIGHT = [
  '杀！',
  '看招！',
  '接招！',
  '冲啊！',
  '破！',
  '纳命来！',
  '哪里走！',
  '休得猖狂',
  '吃我一记',
  '随我冲阵',
  '挡我者死',
  '放马过来',
  '势如破竹',
  '一鼓作气',
  '谁敢拦我',
];

/**
 * Three rows of four allow 12 characters. The longest line here has 7 and takes two rows.
 */
export const HERO_TALK_KILL = [
  '承让！',
  '痛快！',
  '还有谁？',
  '不堪一击',
  '下一个！',
  '敌将已败',
  '土鸡瓦犬耳',
  '回去再练十年吧',
  '温的酒还没凉呢',
];

/**
 * The longest lines here have 6 characters, again two rows.
 */
export const HERO_TALK_DEAD = [
  '啊！',
  '可恶！',
  '不好！',
  '撤！',
  '好快…',
  '大意了…',
  '吾命休矣',
  '天亡我也',
  '主公保重',
  '我不甘心',
  '后会有期',
  '来世再战',
  '中计了！',
  '援军何在',
  '容我歇歇',
  '技不如人',
  '壮志未酬啊',
  '我还会回来的',
  '今日不宜出战',
  '军师误我啊',
  '早知多吃碗饭',
];

/** Before a boss fight: the own leader and the boss in turn. An empty line is passed over. */
export const HERO_TALK_1 = [
  ['来将通名！', '你还不配知道', '那便做个无名鬼吧', '好大的口气！'],
  ['开城投降，饶你不死', '城在人在！', '何苦来哉', '少废话，看招！'],
  ['此城我要了', '先问过我的兵器', '它说可以', '欺人太甚！'],
  ['久仰将军大名', '既知我名，还不退下', '正要借你扬名', '狂妄！'],
  ['天下苦战久矣', '那你还来打？', '打完就不苦了', '强词夺理！'],
  ['你已无路可退', '我本就没想退', '是条好汉', '来吧！'],
  ['将军可愿归降？', '忠臣不事二主', '管饭，有肉', '…休要诱我！'],
  ['谁敢与我一战！', '', '怎么没人应声？', '急什么，在穿甲！'],
  ['粮草已被我烧了', '我早已吃饱', '那明日呢？', '今日便了结你！'],
  ['三合之内取你', '三十合也休想', '那就三十一合', '看打！'],
  ['此路是我开', '这明明是我的城', '马上就不是了', '岂有此理！'],
  ['我观你印堂发黑', '那是晒的！', '今日必有一败', '败的是你！'],
  ['奉诏讨贼！', '诏书何在？', '打完补给你', '无耻之徒！'],
  ['援军不会来了', '我一人足矣', '勇气可嘉', '放马过来！'],
  ['好一座雄关', '正是你葬身之地', '我看宜作粮仓', '痴心妄想！'],
  ['军师算你必败', '我命由我不由天', '', '全军出击！'],
  ['别来无恙？', '我们见过吗？', '打过便认识了', '正合我意！'],
  ['酒已温好', '莫非要请我喝？', '胜了你再喝', '那你喝不上了！'],
  ['为了天下苍生！', '为了主公霸业！', '道不同', '刀下见真章！'],
];
