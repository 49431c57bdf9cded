import { EventProvider } from '@velmora/framework/analytics';
import { beforeEach, expect, test, vi } from 'vitest';

import { ContentSelectorAnalytics } from './contentSelectorAnalytics.ts';

const dispatch = vi.fn();
beforeEach(() => {
  dispatch.mockClear();
  vi.spyOn(EventProvider, 'getEventManager').mockReturnValue({ dispatch } as never);
});

const client = { bookId: 'waves', courseId: 'c1', chapterId: '' };

test('reports a note as the notebook’s, whatever the host adds', () => {
  const text = (words: string) => ({ type: 'text' as const, text: words });
  const highlight = {
    noteText: 'x',
    content: [
      { type: 'text' as const, content: { text: 'One' } },
      { type: 'paragraph' as const, content: { contentList: [text('two'), text('three')] } },
    ],
  };
  const event = {
    annotation: { id: 4, pageId: 'ch1', highlight },
    client,
    extra: { event: 'host', more: 1 },
  };
  expect(ContentSelectorAnalytics.formatEventContent({ ...event, action: 'Create Note' })).toMatchObject({
    event: 'notebookevent',
    event_category: 'Notebook',
    event_label: 'ContentNote',
    note_type: 'ContentNote',
    highlight_text: 'One / two / three',
    annotation_id: null,
    chapter_id: null,
    page_id: 'ch1',
    componentVersion: '7.4.1-2',
    more: 1,
  });
  expect(
    ContentSelectorAnalytics.formatEventContent({ ...event, action: 'Edit Highlight', label: 'Green' }),
  ).toMatchObject({ event: 'host', event_category: 'Content Selector', event_label: 'Green' });
});

test('counts what was copied', () => {
  ContentSelectorAnalytics.analyticsEventCopyClick({ action: 'Copy', client, copiedText: 'twelve signs' });
  expect(dispatch).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ event_value: '12', highlight_text: 'twelve signs', book_id: 'waves' }),
  );
});
