/** The first tab's paintings. They are most of the board, so even a small device always has them unpacked. */
export const HERO_SCENES = ['res/ui/zhaohuan_wujiang1.png', 'res/ui/zhaohuan_wujiang2.png'] as const;
