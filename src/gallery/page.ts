import { Label } from '@/engine';
import { LOOK } from '@/ui/kit/looks';
import type { View } from '@/ui/screens';

/** What a `*.gallery.ts` file exports as `pages`: each fills a silk page of 640 x 1136 below its head bar of 100. */
export type GalleryPages = Record<string, (page: View) => void>;

export const caption = (page: View, text: string, y: number, x = 24) =>
  page.add(new Label(text, { ...LOOK.note, bold: true, x, y }));
