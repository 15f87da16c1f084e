export const NAMING_PICTURE = 'res/ui/gaimingzitu.png';
export const FREE_VIP_ART = { picture: 'res/ui/dengluviptu.png', hero: 'res/ani/hero/zhangliao.ani' };

export const LETTER = 'res/ui/youjiantu.png';

/** Of the chat and the settings, which the main screen's fixed controls lead to. */
export const SOCIAL_ART = ['res/atlas/shejiao.atlas', 'res/ui/shejiao_liaotian.png', 'res/ui/shejiao_mingpian.png'];
