import { json } from './net';

export interface UnitRecord {
  heroid: number;
  /** 1 to 6 on the own side, -1 to -6 on the enemy's; 1-3 are the front row. */
  pos: number;
  /** HP at the start. */
  curhp: number;
  maxhp: number;
  /** HP at the end. */
  hp: number;
  /** The hero table's row for the five soldiers; without one (or -1) the hero's own `arms`. */
  soldierid?: number;
  damage?: number;
  behurt?: number;
  heal?: number;
}

/** By the actor's `pos`, then by action kind ("atk", "skill", "die", "rage"): a list of effect groups as JSON text. */
export type ActionRecord = Record<string, Record<string, string>>;

/** A whole fight as the server computed it. The client only plays it back. */
export interface FightScript {
  unit: UnitRecord[];
  /** By tick of 10 ms, counted from 1. */
  battle: Record<string, ActionRecord[]>;
  /** Seconds left on the fight's clock at the end. */
  remain: number;
}

/** What a result tells of: both sides, and how they have fared. The blows are most of a script. */
export const withoutBlows = (script: FightScript): FightScript => ({ ...script, battle: {} });

export const fightScript = json<FightScript>({ unit: [] });
