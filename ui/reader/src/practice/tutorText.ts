import { drawText } from '@velmora/assignments/formulas';
import { toSpeakableMath } from '@velmora/assignments/practice-widget';

import { selectionServices } from '../study/selectionServices.ts';

/** Opens the reader's tutor with a question as plain text. */
export function askTutor(text: string): void {
  const place = document.createElement('span');
  // Its formulas are put into words.
  drawText(place, text)?.();
  selectionServices.askTutor?.({ selectedText: toSpeakableMath(place.innerHTML) });
}
