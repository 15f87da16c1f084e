/** Pictures, colours and sizes with which screens of different features show the same thing the same way. */

export const LOCK_PATH = 'tongyong/suo1.png';
export const ADD_PATH = 'tongyong/tianjiawujiang.png';
export const SELECT_HERO_PATH = 'word/xuanzewujiang.png';
export const SELECT_EQUIP_PATH = 'word/xuanzezhuangbei.png';
/** Behind the tag on whoever fights, or on what he wears. */
export const TAG_UP_PATH = 'tongyong/lvditiao2.png';
/** Behind the tag of a support hero. */
export const TAG_HELP_PATH = 'tongyong/lvditiao.png';
/** Behind the tag of what has been cultivated and lies in the bag. */
export const TAG_CULTURE_PATH = 'tongyong/hongdi.png';

/** Country badge and flag, by a hero's `power`. */
export const COUNTYR_SKIN = ['', 'tongyong/wei.png', 'tongyong/shu.png', 'tongyong/wu.png', 'tongyong/qun.png'];
export const COUNTYR_SKIN2 = [
  '',
  'tongyong/weiqizhi.png',
  'tongyong/shuqizhi.png',
  'tongyong/wuqizhi.png',
  'tongyong/qunqizhi.png',
];
/** Row badge, by a hero's `position`. */
export const POSITION_SKIN = ['', 'tongyong/qianjun.png', 'tongyong/houjun.png'];
export const HERO_POS_FRONT_PATH = 'tongyong/qianjun2.png';
export const HERO_POS_BACK_PATH = 'tongyong/houjun2.png';
/** A hero's aura, by the tens digit of his id. */
export const Hero_Quality_Path = ['', '', 'res/ani/effect/shengjie_hun.ani', 'res/ani/effect/shengjie_shen.ani'];
/** The colour of a name on a dark ground, by quality. Purer ones, red above all, are too dim to read there. */
export const COLOR_FONT_ON_DARK = ['#ffffff', '#4fd945', '#52b9ff', '#e888f0', '#fff000', '#ff9440', '#ff6b7a'];

/** The digits of a price, and of one that is too high. */
export const NORMAL_NUM = 'res/num_UI.png';
export const RED_NUM = 'res/num1_UI.png';

/** For claiming a reward, and for going where it can be earned. */
export const Btn_lv = 'tongyong/anniu1.png';
export const Btn_hong = 'tongyong/anniu3b.png';
/** By the `level` of an official rank. */
export const OfficalLvSkin = ['', 'tongyong/phb_jj.png', 'tongyong/phb_yj.png', 'tongyong/phb_gj.png'];
export const EQUIP_AWAKEN_LV = 'word/duanwei_%d.png';
/** From the leader down. */
export const GANG_MEMBER_RANK = ['word/mengzhuzi.png', 'word/fumengzhuzi.png', 'word/chengyuanzi.png'];
/** An alliance's flag and the outline of the name on it, by flag index. */
export const GANG_FLAG_SKINS = ['tongyong/judian_5.png', 'tongyong/judian_7.png', 'tongyong/judian_6.png'];
export const GANG_FLAG_STORKE_COLOR = ['#a81903', '#01519c', '#305701'];

/** Entries in one page of the bag and of the pickers. */
export const ITEM_MAX = 60;

/** Wraps a chat line, by chat channel. Fill it with `formatRich`. */
export const CHAT_HTML = [
  '%s',
  "<span style='color:#ff5f20;fontSize:20;'>%s</span>",
  "<span style='color:#0ab100;fontSize:20;'>%s</span>",
  "<span style='color:#0093e8;fontSize:20;'>%s</span>",
];
