/**
 * Holds the wording of both contests, as plain strings, as templates for `format` and as lists
 * picked by position. The order within a list and the order of the placeholders are part of the
 * contract with the screens. This template takes the round, then the number of rounds.
 */
export const TEXT_TXDY_INFO1 = '小组赛%d/%d开始:';
export const TEXT_TXDY_INFO2 = '小组赛况';
export const TEXT_TXDY_INFO3 = '进入';
export const TEXT_TXDY_INFO4 = '历届霸主';
/**
 * By the number of knockout stages fought, so the first text belongs to `quarter`, where that
 * number is 0.
 */
export const TEXT_TXDY_INFO5 = ['恭喜主公晋级8强！', '恭喜主公晋级4强！', '恭喜主公晋级决赛！'];
/**
 * A tuple, because the hub takes it apart by position: the absent first, the beaten second.
 */
export const TEXT_TXDY_INFO6 = ['未参赛', '已淘汰'] as const;
export const TEXT_TXDY_INFO8 = '%d区';
export const TEXT_TXDY_INF10 = '查看详情';
export const TEXT_TXDY_INF11 = '虚位以待';
/**
 * Counts to the end of a round, where the heading for `group` counts to its start.
 */
export const TEXT_TXDY_INF12 = '距小组赛%d/%d结束:';
export const TEXT_TXDY_INF13 = '距淘汰赛8强开始:';
export const TEXT_TXDY_INF14 = '距淘汰赛4强开始:';
export const TEXT_TXDY_INF15 = '距决赛开始:';
/**
 * Both contests use it as their offseason heading.
 */
export const TEXT_TXDY_INF16 = '距新赛季开始:';
export const TEXT_TXDY_INF17 = '尚未开启，倒计时 %s';
export const TEXT_TXDY_GROUP = ['第一组', '第二组', '第三组', '第四组', '第五组', '第六组', '第七组', '第八组'];

/** By outcome. */
export const TEXT_TXDY_MSG: Partial<Record<string, string>> = {
  closed: '尚未开放',
  serverAbsent: '服务器没有参与比赛',
  noMatch: '玩家没有比赛',
  noAttempts: '没有次数了',
  noDiamonds: '金币不够了',
  noReplay: '没有录象',
  yourself: '不能支持自己',
  cheeredAlready: '已经支持过了',
  noSilver: '没钱支持不起',
};

export const TEXT_TXDY_JL_INFO1 = '赛季结束后，奖励以邮件方式发送';

export const TEXT_TXDY_XZS_TIME = '距离结束:%s';
export const TEXT_TXDY_XZS_INFO1 = '我的排行:';
export const TEXT_TXDY_XZS_INFO2 = '积分:';
export const TEXT_TXDY_XZS_INFO3 = '挑战次数：';
export const TEXT_TXDY_XZS_INFO4 = '跳过战斗';
export const TEXT_TXDY_XZS_INFO5 = '刷新对手';
export const TEXT_TXDY_XZS_INFO6 = '免费';
export const TEXT_TXDY_XZS_INFO7 = '排行榜';
export const TEXT_TXDY_XZS_INFO8 = ['挑战', '已挑战'] as const;

export const TEXT_TXDY_XZSK_INFO1 = '第%d组';
export const TEXT_TXDY_XZSK_INFO3 = '你未参赛';
export const TEXT_TXDY_XZSK_INFO4 = '战力:';
export const TEXT_TXDY_XZSK_INFO5 = '积分:';
export const TEXT_TXDY_XZSK_INFO6 = '你当前是第%d名';
export const TEXT_TXDY_XZSK_INFO7 = '未上榜';

/**
 * In the order of the last three stages; the all-server titles end with this same list.
 */
export const TEXT_TXDY_XZ_TITLE = ['八强夺冠赛', '四强夺冠赛', '决赛'];
export const TEXT_TXDY_XZ_INFO1 = '奖励在出结果后以邮件方式发放';
export const TEXT_TXDY_XZ_INFO2 = '回放';
export const TEXT_TXDY_XZ_INFO3 = '助威';
export const TEXT_TXDY_XZ_INFO4 = '助威人数';
export const TEXT_TXDY_XZ_INFO5 = '%d人';
/**
 * Takes the winner's server number first and the name second.
 */
export const TEXT_TXDY_LOOK_INFO1 = '%d区 %s';

export const TEXT_QFZB_INFO1 = '距64强赛开始:';
export const TEXT_QFZB_INFO2 = '距32强赛开始:';
export const TEXT_QFZB_INFO3 = '距16强赛开始:';
export const TEXT_QFZB_INFO4 = '距8强赛开始:';
export const TEXT_QFZB_INFO5 = '距4强赛开始:';
export const TEXT_QFZB_INFO6 = '距决赛开始:';
/** By `playerstate`. */
export const TEXT_QFZB_INFO7 = [
  '失去参赛资格',
  '恭喜主公夺冠！',
  '恭喜主公晋级决赛！',
  '恭喜主公晋级4强！',
  '恭喜主公晋级8强！',
  '恭喜主公晋级16强！',
  '恭喜主公晋级32强！',
  '恭喜主公晋级64强！',
];
/**
 * Six titles in the order of the all-server stages: index 0 is `final64`, and index 3, the first
 * one spread in, is `quarter`.
 */
export const TEXT_QFZB_XZ_TITLE = ['64强赛', '32强赛', '16强赛', ...TEXT_TXDY_XZ_TITLE];
