import { Spritesheet, type SpritesheetData, Texture, type TextureSource } from 'pixi.js';
import { CardImage } from './CardImage';
import type { PictureInfo } from './pictureIndex';
import { stage } from './stage';
import { redrawTexts } from './text/lettering';
import { resolveUrl } from './urls';

/** An `.atlas` file with all its pages, or one page of an `.ani` file. */
export interface Sheet {
  textures: Record<string, Texture>;
  /** By name, in the order of the file. */
  actions: Record<string, Action>;
  /** The page of each action of the animation that is not on this one: a resource of its own. */
  elsewhere: Record<string, string>;
}

export interface Action {
  frames: Texture[];
  /** The time of one frame. */
  ms: number;
}

export interface Fetched {
  value: unknown;
  /** The pixels that the value keeps in memory. */
  images: Texture[];
}

/** Turns the bytes of a file into its value. For pictures that is most of the work, and all of the memory. */
export type Unpack = (info?: PictureInfo) => Promise<Fetched>;

type SheetFile = SpritesheetData & {
  meta: { size: { w: number; h: number }; ms?: Record<string, number>; pageOf?: Record<string, number> };
};

/** What is painted finer is shown larger than it was designed. */
const USUAL_DENSITY = 2;
const DEFAULT_FRAME_MS = 1000 / 24;
const FURTHER_PAGE = /\.(ani|atlas)\.\d+$/;

export class AbsentFile extends Error {}

async function request(path: string, options?: RequestInit) {
  const response = await fetch(resolveUrl(path), options);
  if (response.status === 404) throw new AbsentFile('HTTP 404');
  if (!response.ok) throw new Error(`HTTP ${response.status}`);
  return response;
}

const fetchBlob = async (path: string, options?: RequestInit) => (await request(path, options)).blob();

/** The width in which a picture is unpacked that was painted finer than this device can show, or wider than its card takes. */
const neededWidth = (painted: number, density: number) => () => {
  const share = stage.pictureResolution / Math.min(density, USUAL_DENSITY);
  const width = Math.min(Math.round(painted * share), stage.widestPicture);
  return width < painted ? width : undefined;
};

/**
 * A squeezed nine-slice would reach for the coarse levels, in which an atlas's neighbours have run together. PixiJS
 * always asks for all levels, so its count is overruled.
 */
function limitMipmaps(source: TextureSource) {
  if (!source.autoGenerateMipmaps) return;
  Object.defineProperty(source, 'mipLevelCount', { get: () => 2, set() {} });
}

/** The second page of "x.ani" is "x.ani.1". The names of its two files follow from that, so neither waits for the other. */
async function fetchPage(path: string) {
  const isFurther = FURTHER_PAGE.test(path);
  const imagePath = isFurther ? `${path}.webp` : `${path}.0.webp`;
  const [file, blob] = await Promise.all([
    request(isFurther ? `${path}.json` : path).then((response): Promise<SheetFile> => response.json()),
    fetchBlob(imagePath),
  ]);
  return { ...file, blob, imagePath };
}

async function fetchSheet(path: string): Promise<Unpack> {
  const first = await fetchPage(path);
  const more = (first.meta.related_multi_packs ?? []).map((_, i) => fetchPage(`${path}.${i + 1}`));
  const pages = [first, ...(await Promise.all(more))];
  return async () => {
    const isAtlas = path.endsWith('.atlas');
    // The pages of a figure are painted for the sizes in which it is shown, and those are not known here.
    const isFigure = Object.values(first.meta.pageOf ?? {}).some(Boolean);
    const sheet: Sheet = { textures: {}, actions: {}, elsewhere: {} };
    const images = await Promise.all(
      pages.map(async ({ frames, meta, blob, imagePath }) => {
        const { size, scale } = meta;
        const width = isFigure ? undefined : neededWidth(size.w, Number(scale));
        const source = await CardImage.unpack(blob, imagePath, width);
        if (isAtlas) limitMipmaps(source);
        const image = new Texture({ source });
        const spritesheet = new Spritesheet(image, { frames, meta });
        // The frames stay where they were painted, however small the page is now.
        Object.assign(source, { width: size.w / Number(scale), height: size.h / Number(scale) });
        Object.assign(sheet.textures, spritesheet.parseSync());
        return image;
      }),
    );
    for (const [name, frames] of Object.entries(first.animations ?? {})) {
      sheet.actions[name] = {
        frames: frames.map((frame) => sheet.textures[frame] ?? Texture.EMPTY),
        ms: first.meta.ms?.[name] ?? DEFAULT_FRAME_MS,
      };
    }
    for (const [action, page] of Object.entries(first.meta.pageOf ?? {})) {
      if (!sheet.actions[action]) sheet.elsewhere[action] = path.replace(/(\.\d+)?$/, page ? `.${page}` : '');
    }
    return { value: sheet, images };
  };
}

async function fetchImage(path: string): Promise<Unpack> {
  const blob = await fetchBlob(path);
  return async (info) => {
    const width = info?.density
      ? neededWidth((info.w + 2 * (info.bleed ?? 0)) * info.density, info.density)
      : undefined;
    const image = new Texture({ source: await CardImage.unpack(blob, path, width) });
    return { value: image, images: [image] };
  };
}

/** Between the further tries for a font. */
const FONT_PAUSES_MS = [1, 2, 4, 8, 16, 32, 64].map((seconds) => seconds * 1000);

async function addFont(family: string, file: Blob) {
  document.fonts.add(await new FontFace(family, await file.arrayBuffer()).load());
}

/** The browser may have kept what came in the font's place, so it asks the server each time. */
async function fetchFontAgain(path: string, family: string) {
  for (const pause of FONT_PAUSES_MS) {
    await new Promise((resolve) => setTimeout(resolve, pause));
    try {
      await addFont(family, await fetchBlob(path, { cache: 'no-cache' }));
      return redrawTexts();
    } catch {
      // The next try may find it.
    }
  }
}

/** "res/font/serif.woff2" becomes the family "game-serif". Where the browser takes none, the system's fonts stand in. */
async function fetchFont(path: string) {
  const family = `game-${path.replace(/^.*\/|\.\w+$/g, '')}`;
  const file = await fetchBlob(path);
  try {
    await addFont(family, file);
  } catch (error) {
    // A hotel's login page takes the place of everything, until the player has seen it: whoever needs the font asks again.
    if (file.type.startsWith('text')) throw error;
    console.error(`Could not load ${path}: ${error}`);
    // Some who guard their privacy have switched this off.
    if (document.fonts) void fetchFontAgain(path, family);
  }
  return family;
}

function plain(value: unknown): Unpack {
  return async () => ({ value, images: [] });
}

/** The file's ending tells its kind; whatever is unknown is text. */
export async function fetchResource(path: string): Promise<Unpack> {
  if (FURTHER_PAGE.test(path)) return fetchSheet(path);
  switch (/\.(\w+)(\?.*)?$/.exec(path)?.[1]) {
    case 'atlas':
    case 'ani':
      return fetchSheet(path);
    case 'png':
    case 'jpg':
    case 'webp':
      return fetchImage(path);
    case 'woff2':
      return plain(await fetchFont(path));
    case 'json':
      return plain(await (await request(path)).json());
    default:
      return plain(await (await request(path)).text());
  }
}
