/*
 * Lays pictures already saved in shots/ out on numbered sheets, each under a caption with its
 * name. writeSheets clears the former sheets, cuts the list into groups that fit one grid, and
 * waits for writeSheet to finish each before it starts the next. Within a sheet, the pictures are
 * scaled side by side.
 */
import { readdir, rm } from 'node:fs/promises';
import sharp from 'sharp';

/** Small enough to be viewed without scaling, and the smallest text can still be read. */
const CELL = { width: 440, height: 781 };
const [COLUMNS, ROWS] = [4, 2];
const GAP = 8;
const CAPTION = 24;
const GROUND = '#202020';

const caption = (name: string) =>
  Buffer.from(
    `<svg width="${CELL.width}" height="${CAPTION}"><text y="18" font-size="17" font-family="sans-serif" fill="white">${name}</text></svg>`,
  );

async function writeSheet(path: string, names: string[]) {
  const [across, down] = [CELL.width + GAP, CELL.height + CAPTION + GAP];
  const cells = names.map(async (name, index) => {
    // A cell takes 448 by 813 pixels with gap and caption, so index 5 lands in the second column
    // and row, at left 448 and top 813.
    const [left, top] = [(index % COLUMNS) * across, Math.floor(index / COLUMNS) * down];
    const picture = sharp(`shots/${name}.png`).resize({ ...CELL, fit: 'contain', background: GROUND });
    return [
      { input: caption(name), left, top },
      { input: await picture.png({ compressionLevel: 0 }).toBuffer(), left, top: top + CAPTION },
    ];
  });
  const size = { width: Math.min(COLUMNS, names.length) * across, height: Math.ceil(names.length / COLUMNS) * down };
  await sharp({ create: { ...size, channels: 3, background: GROUND } })
    .composite((await Promise.all(cells)).flat())
    .png({ palette: true })
    .toFile(path);
}

/** Puts these pictures side by side in shots/sheet-1.png and on, in place of the last run's. */
export async function writeSheets(names: string[]) {
  // A shorter list makes fewer sheets, and old ones with higher numbers would otherwise stay
  // beside the new.
  for (const file of await readdir('shots')) if (/^sheet-\d+\.png$/.test(file)) await rm(`shots/${file}`);
  const perSheet = COLUMNS * ROWS;
  for (let first = 0; first < names.length; first += perSheet) {
    const path = `shots/sheet-${first / perSheet + 1}.png`;
    await writeSheet(path, names.slice(first, first + perSheet));
    console.log(path);
  }
}
