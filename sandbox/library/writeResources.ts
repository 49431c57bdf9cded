import { copyFile, mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

import { decibels } from './books/waves/figures/chapter2.ts';
import { writeArchive } from './build/archive.ts';
import { writePdf } from './build/pdf.ts';
import { drawPlate } from './resources/plate.ts';
import {
  FORMULA_SHEET,
  TEACHING_NOTES,
  WORKSHEET_1,
  WORKSHEET_2,
  WORKSHEET_ANSWERS,
} from './resources/sheets.table.ts';

const RESOURCES = join(import.meta.dirname, 'resources');
const MEDIA = join(import.meta.dirname, 'books/waves/media');

const SHEETS = {
  'formula-sheet': FORMULA_SHEET,
  'teaching-notes': TEACHING_NOTES,
  'worksheet-1': WORKSHEET_1,
  'worksheet-2': WORKSHEET_2,
  'worksheet-answers': WORKSHEET_ANSWERS,
};

/** Writes the files that the books' resource lists name. */
export async function writeResources(folder: string): Promise<void> {
  await mkdir(folder);
  for (const [name, lines] of Object.entries(SHEETS)) {
    await writeFile(join(folder, `${name}.pdf`), writePdf(lines));
  }
  await writeFile(join(folder, 'sand-on-a-plate.png'), drawPlate());
  await writeFile(join(folder, 'scale-of-sounds.svg'), decibels());
  for (const name of ['tone-lab.html', 'quiz.html', 'echo-measurements.csv']) {
    await copyFile(join(RESOURCES, name), join(folder, name));
  }
  await copyFile(join(MEDIA, 'tone-440.m4a'), join(folder, 'a-440.m4a'));
  for (const name of ['standing-wave.mp4', 'standing-wave-described.mp4']) {
    await copyFile(join(MEDIA, name), join(folder, name));
  }

  const tank = join(RESOURCES, 'ripple-tank');
  const files = await Promise.all(
    (await readdir(tank)).map(async (name) => [name, await readFile(join(tank, name))] as const),
  );
  await writeArchive(join(folder, 'ripple-tank.zip'), new Map(files));
  // The page can also be opened online, without its archive.
  for (const [name, content] of files) await writeFile(join(folder, name), content);
}
