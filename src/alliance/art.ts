/**
 * Keeps the alliance's picture paths and the frame of its tall windows in one place, so that its
 * screens share them.
 */
export const SCENE = {
  hall: 'res/ui/lianmeng_shanzhai.png',
  oath: 'res/ui/lianmeng_jieyi.png',
  garden: 'res/ui/lianmeng_taoyuan.png',
  donation: 'res/ui/lianmeng_juanxian.png',
  skills: 'res/ui/lianmeng_jineng.png',
  strongest: 'res/ui/lianmeng_zuiqiang.png',
};

export const HALL_ART = [SCENE.hall, 'res/atlas/lianmeng.atlas'];

/** The place of the alliance's tall windows. */
export const TALL = { x: 12, y: 146, width: 616, height: 872 };
