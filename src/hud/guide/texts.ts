export const TEXT_GUIDE_INFO3 = '点击继续';
