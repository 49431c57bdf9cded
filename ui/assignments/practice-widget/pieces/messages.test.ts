import { expect, test } from 'vitest';

import { lookUp, type MessageId, type MessageValues } from './messages.ts';

test.each<{ name: string; locale: string; id: MessageId; values?: MessageValues; text: string }>([
  {
    name: 'in the language',
    locale: 'fr-fr',
    id: 'mcqWidget.checkAnswer',
    text: 'Vérifier la réponse',
  },
  {
    name: 'in English where the table has none',
    locale: 'el',
    id: 'mcqWidget.getHelpButton',
    text: 'Get help',
  },
  {
    name: 'in English where it is empty',
    locale: 'sv',
    id: 'recommendationWidget.mcq.correctAnswer',
    text: 'Correct answer',
  },
  {
    name: 'in the Spanish of the Americas',
    locale: 'es-MX',
    id: 'mcqWidget.mediaTypeVideo',
    text: 'video',
  },
  { name: 'in that of Spain', locale: 'es', id: 'mcqWidget.mediaTypeVideo', text: 'vídeo' },
  { name: 'in English for others', locale: 'xx', id: 'confidenceTag.great', text: 'Great' },
  {
    name: 'with its values',
    locale: 'th',
    id: 'mcqWidget.assignedQuestionIndicator',
    values: { current: 1, total: 5 },
    text: 'Assigned question 1 of 5',
  },
])('says a text $name', ({ locale, id, values, text }) => {
  expect(lookUp(locale, id, values)).toBe(text);
});
