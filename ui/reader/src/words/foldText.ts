/** Marks over and under letters, and the places at which a word may be broken. */
const UNSEEN = /[\p{M}\u00AD\u200B\u2060]/gu;

/** Text as it is compared, and the place in the text behind each of its code units. */
export interface FoldedText {
  text: string;
  places: number[];
}

/** Text in which letters are equal whatever their case and accents, with one space for every gap. */
export function foldText(text: string): string {
  return foldLetters(text).replaceAll(/\s+/g, ' ');
}

/** As `foldText`, for the texts in which something has been found. */
export function foldWithPlaces(text: string): FoldedText {
  const folded: FoldedText = { text: '', places: [] };
  let place = 0;
  // Asking the growing text for its end would copy all of it at every gap.
  let isAfterGap = false;
  for (const letter of text) {
    const units = /\s/.test(letter) ? ' ' : foldLetters(letter);
    if (units !== ' ' || !isAfterGap) {
      folded.text += units;
      for (let unit = 0; unit < units.length; unit += 1) folded.places.push(place);
    }
    if (units) isAfterGap = units.endsWith(' ');
    place += letter.length;
  }
  return folded;
}

/** Letters without their case and accents; gaps stay as they are. */
export function foldLetters(text: string, isCaseKept = false): string {
  const plain = text.normalize('NFKD').replaceAll(UNSEEN, '');
  if (isCaseKept) return plain;
  // Some letters only have accents once they are small; the Greek sigma has a form for the end of words.
  return plain.toLowerCase().replaceAll(UNSEEN, '').replaceAll('ς', 'σ');
}
