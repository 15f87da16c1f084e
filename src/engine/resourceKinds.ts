import { ImageSource, Spritesheet, type SpritesheetData, Texture } from 'pixi.js';
import { resolveUrl } from './urls';

/** An `.atlas` or `.ani` file with all its pages. */
export interface Sheet {
  textures: Record<string, Texture>;
  /** By name, in the order of the file. */
  actions: Record<string, Action>;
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

type SheetFile = SpritesheetData & { meta: { image: string; ms?: Record<string, number> } };

const DEFAULT_FRAME_MS = 1000 / 24;

async function request(path: string) {
  const response = await fetch(resolveUrl(path));
  if (!response.ok) throw new Error(`HTTP ${response.status}`);
  return response;
}

async function fetchImage(path: string) {
  const resource = await createImageBitmap(await (await request(path)).blob());
  // Figures and icons are shown far below their drawn size, where they would flicker without mipmaps.
  const source = new ImageSource({ resource, autoGenerateMipmaps: true, autoGarbageCollect: true, label: path });
  return new Texture({ source });
}

/**
 * A squeezed nine-slice would reach for the coarse levels, in which an atlas's neighbours have run together. PixiJS
 * always asks for all levels, so its count is overruled.
 */
function limitMipmaps({ source }: Texture) {
  Object.defineProperty(source, 'mipLevelCount', { get: () => 2, set() {} });
}

async function fetchSheet(path: string): Promise<Fetched> {
  const beside = (file: string) => path.replace(/[^/]*$/, file);
  const fetchFile = async (file: string) => (await (await request(file)).json()) as SheetFile;
  const first = await fetchFile(path);
  const more = (first.meta.related_multi_packs ?? []).map((file) => fetchFile(beside(file)));
  const sheet: Sheet = { textures: {}, actions: {} };
  const images = await Promise.all(
    [first, ...more].map(async (page) => {
      const { frames, meta } = await page;
      const image = await fetchImage(beside(meta.image));
      if (path.endsWith('.atlas')) limitMipmaps(image);
      Object.assign(sheet.textures, new Spritesheet(image, { frames, meta }).parseSync());
      return image;
    }),
  );
  for (const [name, frames] of Object.entries(first.animations ?? {})) {
    sheet.actions[name] = {
      frames: frames.map((frame) => sheet.textures[frame] ?? Texture.EMPTY),
      ms: first.meta.ms?.[name] ?? DEFAULT_FRAME_MS,
    };
  }
  return { value: sheet, images };
}

/** "res/font/serif.woff2" becomes the family "game-serif". */
async function fetchFont(path: string) {
  const family = `game-${path.replace(/^.*\/|\.\w+$/g, '')}`;
  const font = await new FontFace(family, await (await request(path)).arrayBuffer()).load();
  document.fonts.add(font);
  return font;
}

/** The file's ending tells its kind; whatever is unknown is text. */
export async function fetchResource(path: string): Promise<Fetched> {
  switch (/\.(\w+)(\?.*)?$/.exec(path)?.[1]) {
    case 'atlas':
    case 'ani':
      return fetchSheet(path);
    case 'png':
    case 'jpg':
    case 'webp': {
      const image = await fetchImage(path);
      return { value: image, images: [image] };
    }
    case 'woff2':
      return { value: await fetchFont(path), images: [] };
    case 'json':
      return { value: await (await request(path)).json(), images: [] };
    default:
      return { value: await (await request(path)).text(), images: [] };
  }
}
