// Places are design pixels of the 640 x 1136 stage, times are milliseconds.

export const TICK_MS = 10;
export const TICKS_PER_SECOND = 100;
/** How many ticks before its attack a unit starts towards its target. */
export const LOOK_AHEAD_TICKS = 40;

const HeroLeftX = 211;
const HeroLeftY = 623;
const HeroRightX = 380;
const HeroRightY = 568;
const HeroDeltaX_1 = 13;
const HeroDeltaY_1 = 100;
const HeroDeltaX_2 = 120;
const HeroDeltaY_2 = 56;
/** Where the enemy comes from; on a boss stage from `HeroRightStartX2`. */
export const HeroRightStartX1 = 880;
export const HeroRightStartX2 = 1280;
export const HeroRightStartY = 630;
export const SoldierHeroDeltaX = 30;
export const SoldierHeroDeltaY = 35;
export const SoldierDeltaX_2 = 30;
export const SoldierDeltaY_1 = 25;
export const Wall1X = 500;
export const Wall1Y = 425;
export const HeroScale = 0.5;
export const BossScale = HeroScale * 1.3;
export const HeroEffScale = 1.8;
export const SoldierScale = 0.25;

/** The reach of melee and of ranged units. */
export const Delta_WARRIOR = 100;
export const Delta_ARCHER = 250;
/** Pixels a tick. */
export const Move_Step = 3;
export const Move_StepY = 3;
/** From how far the fallen come back, and from how far a side walks in. */
export const Show_Delta = 800;
export const Show_Delta2 = 200;

export const Enemy_Prepare_Time = 1000;
export const Wait_For_Fight_Time = 1000;
export const Fight_Ready_Time = 600;
export const Prepare_Time = 600;
export const Bullet_Time = 200;

export const TALK_HOLDTIME = 1000;
export const SHOW_TALK_DELTA_TIME = 1300;
export const OPEN_ZHUJIANGXINXI_DELTA = 200;
/** For up to 3, up to 8, and more characters. */
export const bubbleSkin = ['herotalk/ui_qipao1.png', 'herotalk/ui_qipao2.png', 'herotalk/ui_qipao3.png'] as const;
export const bubbleKillSkin = 'herotalk/ui_qipao4.png';

/** The figures of nameless soldiers in the front row and in the back row. */
export const WarriorIds = [20001, 20003, 20004] as const;
export const ArcherIds = [20002, 20005, 20006, 20007, 20008, 20009] as const;

/** -1 for the own side, which stands on the left and is drawn mirrored; 1 for the enemy. */
export const sideSign = (pos: number) => (pos > 0 ? -1 : 1);
export const isBackRow = (pos: number) => Math.abs(pos) > 3;

/** 0 to 2 from the top. The back row counts upwards, so that 4 stands behind 3. */
export const laneOf = (pos: number) => (isBackRow(pos) ? 6 - Math.abs(pos) : Math.max(0, Math.abs(pos) - 1));

/** Where the feet of the unit at `pos` stand. */
export function slotOf(pos: number) {
  const behind = isBackRow(pos) ? sideSign(pos) : 0;
  return {
    x: (pos > 0 ? HeroLeftX : HeroRightX) + laneOf(pos) * HeroDeltaX_1 + behind * HeroDeltaX_2,
    y: (pos > 0 ? HeroLeftY : HeroRightY) + laneOf(pos) * HeroDeltaY_1 + behind * HeroDeltaY_2,
  };
}

export const KRUV_WAVES = 3;

/** The word picture of a trial's difficulty, from 1. */
export const DifficultSkin = [
  '',
  ...['xinshou', 'jiandan', 'putong', 'jingying', 'zhuanjia'].map((name) => `word/${name}.png`),
];

/** Where a feature fight takes place unless it names another ground. */
export const USUAL_BATTLEFIELD = 'res/maps/wanbg2.png';
/** Below the walls of a besieged city. */
export const SIEGE_BATTLEFIELD = 'res/maps/gongcheng.png';
