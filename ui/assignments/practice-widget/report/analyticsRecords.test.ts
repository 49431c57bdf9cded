import { expect, test } from 'vitest';

import { buildChatGptEvent, buildSelectVideoEvent } from './analyticsRecords.ts';

test('records of the tutor and of films hold only what is known', () => {
  const question = { assignment_id: 'a', question_id: 'q' };
  expect(buildChatGptEvent({ ...question, topic: '' })).toEqual({
    531: {
      event: 'gptevent',
      event_category: 'GPT',
      event_action: 'Click Chat GPT',
      event_label: 'Clicked',
      ...question,
      location_in_app: 'eReaderContent_perfReport',
    },
  });
  const topics = { topicId: 't', topicTitle: 'Pitch', topicUrl: '/t' };
  const record = buildSelectVideoEvent({ ...question, topics })[296];
  expect(record).toMatchObject({ topic_id: 't', topic_title: 'Pitch', topic_url: '/t' });
  expect(record).toHaveProperty('channel_type');
  expect(record).not.toHaveProperty('topic');
});
