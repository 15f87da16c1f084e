/**
 * Holds the guide's display texts; the last one contains HTML markup.
 */
export const TEXT_GUIDE_INFO3 = '点击继续';
export const TEXT_GUIDE_INFO6 = '请稍候';
export const TEXT_GUIDE_INFO101 = '跳过指引';
export const TEXT_GUIDE_INFO102 = '<span style="color:#a81c14">主公 ~~</span>  确认要退出新手教学吗？';
