/*
 * Joins the tables of weapons into one, so that a weapon is plain data, a kind with optional
 * colours, and drawing it is a lookup by that kind. The tests for groups ask the separate tables.
 */
import type { Point } from '../../base/geometry';
import type { Drawing } from '../pen/pieces';
import { BOWS } from './bows';
import { IMPLEMENTS } from './implements';
import type { WeaponColours } from './parts';
import { POLEARMS } from './polearms';
import { SHIELDS, SIDEARMS } from './sidearms';

/**
 * Names must differ across the tables: for a duplicate the later table wins without an error,
 * while the group tests would still find it in both.
 */
const WEAPONS = { ...POLEARMS, ...SIDEARMS, ...SHIELDS, ...IMPLEMENTS, ...BOWS };

export interface Weapon extends WeaponColours {
  kind: keyof typeof WEAPONS;
}

export const isPolearm = (weapon?: Weapon) => !!weapon && weapon.kind in POLEARMS;
export const isShield = (weapon?: Weapon) => !!weapon && weapon.kind in SHIELDS;
/** A sling is swung, not aimed. */
export const isAimed = (weapon?: Weapon) => !!weapon && weapon.kind in BOWS && weapon.kind !== 'sling';

/**
 * Wind and pull come after the spread, so they override fields of those names. A colour left
 * undefined gets the default of its kind.
 */
export const drawWeapon = (weapon: Weapon, wind: number, pull?: Point): Drawing =>
  WEAPONS[weapon.kind]({ ...weapon, wind, pull });
