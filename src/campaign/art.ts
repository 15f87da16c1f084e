import { heroRow } from '@/core/heroes/tables';
import type { StageRow } from '@/core/stages';
import { speakersOf } from '@/core/stories';
import { NO_PACKAGE } from './defeat/offer';
import { isBossStage } from './stages';

/** What the buttons of a stage's panel lead to: its story, and the details with its defender. */
export const behindStagePanel = (stage: StageRow) => [
  ...speakersOf(stage.plotid),
  ...[heroRow(stage.main)].flatMap((defender) => defender?.animation ?? []),
  'res/ui/chenglou.png',
  'res/ui/dijiangbg.png',
];

const FOR_CAPTURE = [
  'res/ui/UI_zhanhoutu.png',
  'res/ani/effect_ui/win.ani',
  'res/ui/worldmap_mubu.png',
  'res/ui/worldmap_zhongyuan.png',
  'res/ani/hero/sunshangxiang.ani',
];

/** The pictures of the popups that may follow a stage's fight, which are over too soon to wait for them. */
export const afterStageFight = (stage: StageRow) => [
  ...(isBossStage(stage.id) ? FOR_CAPTURE : []),
  'res/ani/effect_ui/lose.ani',
  'res/ui/dusk.png',
  ...(stage.failpackageid === NO_PACKAGE ? [] : ['res/ani/hero/liubei.ani']),
];
