import { join } from 'node:path';

import { PRACTICE_WIDGET } from '../app/src/contract/files.ts';
import { bundledScript } from './bundledScript.ts';

/** The questions that students practise with, which a page loads when it shows some. */
export const practiceWidget = () =>
  bundledScript({
    address: PRACTICE_WIDGET,
    entry: join(import.meta.dirname, '../ui/assignments/practice-widget/main.tsx'),
    name: 'McqWidget',
  });
