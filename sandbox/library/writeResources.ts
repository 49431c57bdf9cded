import { copyFile, mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

import { decibels } from './books/waves/figures/chapter2.ts';
import { writeArchive } from './build/archive.ts';
import { writePdf } from './build/pdf.ts';
import { FORMULA_SHEET, TEACHING_NOTES } from './resources/sheets.table.ts';

const RESOURCES = join(import.meta.dirname, 'resources');
const MEDIA = join(import.meta.dirname, 'books/waves/media');

/** Writes the files that the books' resource lists name. */
export async function writeResources(folder: string): Promise<void> {
  await mkdir(folder);
  await writeFile(join(folder, 'formula-sheet.pdf'), writePdf(FORMULA_SHEET));
  await writeFile(join(folder, 'teaching-notes.pdf'), writePdf(TEACHING_NOTES));
  await writeFile(join(folder, 'scale-of-sounds.svg'), decibels());
  await copyFile(join(RESOURCES, 'tone-lab.html'), join(folder, 'tone-lab.html'));
  await copyFile(join(MEDIA, 'tone-440.m4a'), join(folder, 'a-440.m4a'));
  await copyFile(join(MEDIA, 'standing-wave.mp4'), join(folder, 'standing-wave.mp4'));

  const tank = join(RESOURCES, 'ripple-tank');
  const files = await Promise.all(
    (await readdir(tank)).map(async (name) => [name, await readFile(join(tank, name))] as const),
  );
  await writeArchive(join(folder, 'ripple-tank.zip'), new Map(files));
  // The page can also be opened online, without its archive.
  for (const [name, content] of files) await writeFile(join(folder, name), content);
}
