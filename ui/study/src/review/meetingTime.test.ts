import { createIntl } from 'react-intl';
import { expect, test } from 'vitest';

import { describeMeeting } from './meetingTime.ts';

test.each([
  { text: 'TTh 13:30-14:45', en: 'Tue, Thu 1:30 – 2:45 PM', de: 'Di, Do 13:30–14:45 Uhr' },
  { text: 'TTh 01:30 pm 02:45 pm', en: 'Tue, Thu 1:30 – 2:45 PM', de: 'Di, Do 13:30–14:45 Uhr' },
  { text: 'MWF 9:05 am', en: 'Mon, Wed, Fri 9:05 AM', de: 'Mo, Mi und Fr 09:05' },
  { text: 'MW  ', en: 'Mon, Wed', de: 'Mo, Mi' },
  { text: '  ', en: '', de: '' },
  { text: null, en: '', de: '' },
  { text: 'Mondays at noon', en: 'Mondays at noon', de: 'Mondays at noon' },
])('"$text" is "$en" and "$de"', ({ text, en, de }) => {
  const told = ['en', 'de'].map((locale) => describeMeeting(text, createIntl({ locale })));
  // Languages set spaces of several widths.
  expect(told.map((one) => one.replaceAll(/\s/g, ' '))).toEqual([en, de]);
});
