/*
 * Declares the brush-lettered word images for headings, ranks, skills and trials. Each table gives
 * the words by the name of their picture, and the call that a table is passed to decides size and
 * metal. To recolour a word, move it to the call with that metal. The skills of generals and
 * bosses come from the roster instead.
 */
import { BOSSES, GENERALS, skillWord } from '../../../data/roster';
import { brushWord, brushWords, type Words } from './declareWords';

const HEADINGS = {
  zhanli: '战力',
  zhanli2: '战力',
  zhanlitisheng: '战力提升',
  '6xiaoshijiangli': '六小时奖励',
  diaoluo: '掉落',
  shouci: '首次',
  yimanji: '已满级',
  yizhuan: '一转',
  erzhuan: '二转',
  zhuoyue: '卓越',
  mengzhuzi: '盟主',
  huangchengshoujiang: '皇城守将',
  shoujiangguiwei: '守将归位',
  jingongshengli: '进攻胜利',
};
const WARNINGS = {
  baojix: '暴击',
  kaishigongcheng: '开始攻城',
  gongchengdaojishi: '攻城倒计时',
  zhuanjia: '专家',
};
const LOSSES = {
  zhanlixiajiang: '战力下降',
  jingongshibai: '进攻失败',
  fangshoushibai: '防守失败',
  xuweiyidai: '虚位以待',
  xinshou: '新手',
  chengyuanzi: '成员',
};

const ALLIANCE_SKILLS = {
  union_gongji: '攻击',
  union_wufang: '物防',
  union_fafang: '法防',
  union_shengming: '生命',
  union_baoji: '暴击',
  union_kangbao: '抗暴',
  union_mingzhong: '命中',
  union_shanbi: '闪避',
};

/** From the highest down. */
const OFFICES = [
  '大将军',
  '骠骑将军',
  '龙骧将军',
  '鹰扬将军',
  '荡寇将军',
  '伏波将军',
  '安国将军',
  '牙门将军',
  '偏将军',
  '校尉',
];
const NUMERALS = [...'一二三四五六七八九十'];
/**
 * Twenty numerals in order: 一 to 十, then 十一 to 十九, then 二十. Index 10 is 十一, which `numbered` puts
 * under `zsfb_shilian11`.
 */
const TRIALS = [...NUMERALS, ...NUMERALS.slice(0, 9).map((numeral) => `十${numeral}`), '二十'];

function numbered(prefix: string, list: string[]): Words {
  // Names count from 1 and follow the position, so `gz_1` is 大将军. Inserting an entry gives every
  // later picture other words.
  return Object.fromEntries(list.map((words, index) => [prefix + (index + 1), words]));
}

const size = 34;

/**
 * The tables are merged into one object here, so a name that occurs in two of them keeps only the
 * later words.
 */
export default [
  ...brushWords({ ...HEADINGS, ...ALLIANCE_SKILLS, ...numbered('gz_', OFFICES) }, { size }),
  ...brushWords(WARNINGS, { size, metal: 'red' }),
  ...brushWords(LOSSES, { size, metal: 'silver' }),
  ...brushWords(
    { jiandan: '简单', fangshoushengli: '防守胜利', waichengshoujiang: '外城守将' },
    { size, metal: 'jade' },
  ),
  ...brushWords({ putong: '普通', neichengshoujiang: '内城守将' }, { size, metal: 'blue' }),
  ...brushWords({ jingying: '精英', fumengzhuzi: '副盟主' }, { size, metal: 'violet' }),
  ...brushWords(
    numbered(
      'zsfb_shilian',
      TRIALS.map((number) => `试炼${number}`),
    ),
    { size: 30 },
  ),
  ...[...GENERALS, ...BOSSES].map(({ key, skill }) =>
    brushWord(skillWord(key).replace('.png', ''), skill, { size: 30, maxWidth: 130 }),
  ),
];
