import type { Measure } from './measure.ts';
import { compareInputs } from './measuredPage.ts';

export const showPicture: Measure = {
  name: 'picture',
  what: 'from the click to a sharp photograph in its viewer / in a bare <img> of a dialog',
  aim: 1.5,
  run: () => compareViewers('viewer', 'bare'),
};

export const openGallery: Measure = {
  name: 'gallery',
  what: 'opening a gallery of 200 pictures / of 20',
  aim: 1.5,
  run: () => compareViewers('200', '20'),
};

function compareViewers(one: string, other: string): Promise<number> {
  return compareInputs('picturesPage.tsx', 'timeToPicture', 15, [one, other]);
}
