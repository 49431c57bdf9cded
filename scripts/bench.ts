import { treeTick, typedLetter } from './bench/assignmentForm.ts';
import { filmCards } from './bench/filmCards.ts';
import { firstLoad } from './bench/firstLoad.ts';
import { firstPicture } from './bench/firstPicture.ts';
import { formulaCells } from './bench/formulas.ts';
import { highlightedPage, highlightTask } from './bench/highlights.ts';
import { markedFilm } from './bench/markedFilm.ts';
import type { Measure } from './bench/measure.ts';
import { downloadMemory, unpackMemory } from './bench/memory.ts';
import { firstSync, idleSync, notesOfPage } from './bench/notes.ts';
import { openPackage } from './bench/openPackage.ts';
import { openPictures, pictureMemory, turnPicture } from './bench/pageImages.ts';
import { openGallery, showPicture } from './bench/pictures.ts';
import { tenClassicFilms, tenClosedFilms, tenFilms, tenPlayers, transcriptTime } from './bench/players.ts';
import { openWithQuestions } from './bench/practice.ts';
import { openBook, turnPage } from './bench/reader.ts';
import { selectionMenu } from './bench/selectionMenu.ts';
import { startUp } from './bench/startUp.ts';
import { allHits, firstHit, openNotebook } from './bench/study.ts';
import { download, unpack } from './bench/transfers.ts';

const MEASURES: Measure[] = [
  startUp,
  firstLoad,
  openBook,
  openWithQuestions,
  turnPage,
  highlightedPage,
  highlightTask,
  selectionMenu,
  firstHit,
  allHits,
  openNotebook,
  openPictures,
  turnPicture,
  pictureMemory,
  tenPlayers,
  tenFilms,
  tenClassicFilms,
  tenClosedFilms,
  firstPicture,
  markedFilm,
  transcriptTime,
  showPicture,
  openGallery,
  filmCards,
  formulaCells,
  typedLetter,
  treeTick,
  download,
  unpack,
  downloadMemory,
  unpackMemory,
  openPackage,
  firstSync,
  idleSync,
  notesOfPage,
];

/** Prints a line for each measure, or for those whose name is given. */
const wanted = process.argv.slice(2);
const names = MEASURES.map(({ name }) => name);
if (wanted.some((name) => !names.includes(name))) {
  console.log(`npm run bench -- [NAME…], of: ${names.join(', ')}`);
  process.exit(2);
}
for (const { name, what, aim, run } of MEASURES) {
  if (wanted.length > 0 && !wanted.includes(name)) continue;
  const ratio = await run();
  const verdict = ratio <= aim ? 'ok' : 'over';
  console.log(
    `${name.padEnd(16)} ${ratio.toFixed(2).padStart(6)}   aim ${aim}   ${verdict.padEnd(4)}   ${what}`,
  );
}
process.exit(0);
