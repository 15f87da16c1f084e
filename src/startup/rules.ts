import { alwaysFillsScreen, CHANNEL_BKZ, CHANNEL_OPPO, CHANNEL_VIVO } from '@/core/channels';
import type { GameConfig } from '@/core/config';
import { DESIGN_HEIGHT, DESIGN_WIDTH, type ScaleMode } from '@/engine/stageFit';

interface Size {
  width: number;
  height: number;
}

/** A page of about a phone's shape can be stretched without anybody noticing. */
export function scaleModeByShape({ width, height }: Size): ScaleMode {
  return height / width >= 1.25 && height / width <= 2.2 ? 'exactFit' : 'showAll';
}

export function scaleModeAtStart(channel: string, isApp: boolean, page: Size): ScaleMode {
  if (isApp || alwaysFillsScreen(channel)) return 'fill';
  return channel === CHANNEL_BKZ ? scaleModeByShape(page) : 'showAll';
}

export const TILE = 400;

/** Whole tiles over the two bands of the stage that lie outside the design area, laid from its edges outwards. */
export function letterboxBands({ width, height }: Size): (Size & { x: number; y: number })[] {
  const wholeTiles = (length: number) => Math.ceil(length / TILE) * TILE;
  const [left, top] = [(width - DESIGN_WIDTH) / 2, (height - DESIGN_HEIGHT) / 2];
  if (left > 0) {
    const band = { y: 0, width: wholeTiles(left), height: wholeTiles(height) };
    return [left - band.width, width - left].map((x) => ({ ...band, x }));
  }
  const band = { x: 0, width: wholeTiles(width), height: wholeTiles(top) };
  return top > 0 ? [top - band.height, height - top].map((y) => ({ ...band, y })) : [];
}

/** The folder of each resource that has changed since the package was made. */
export type VersionMap = Map<string, string>;

export function parseVersionMap(text: string | undefined): VersionMap {
  try {
    const entries = Object.entries(JSON.parse(text || '{}') ?? {});
    return new Map(entries.filter((entry): entry is [string, string] => typeof entry[1] === 'string'));
  } catch (error) {
    console.warn('manifest.json is malformed', error);
    return new Map();
  }
}

type VersionConfig = Pick<typeof GameConfig, 'isApp' | 'isUseUpdateJson' | 'resVersion'>;

export const usesVersionMap = (config: VersionConfig) => config.isApp || config.isUseUpdateJson;

/** The path under which the current version of a resource is fetched. */
export function versionedPath(path: string, channel: string, config: VersionConfig, needUpdate: VersionMap): string {
  if (channel === CHANNEL_VIVO || channel === CHANNEL_OPPO) return path;
  if (usesVersionMap(config)) return needUpdate.has(path) ? `${needUpdate.get(path)}/${path}` : path;
  return path.includes('?ver=') ? path : `${path}?ver=${config.resVersion}`;
}
