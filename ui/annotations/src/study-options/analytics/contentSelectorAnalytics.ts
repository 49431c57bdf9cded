import { type AnalyticsEvent, EventProvider } from '@velmora/framework/analytics';
import { getLocalIsoTime } from '@velmora/framework/values';

import type { AnnotationInHand } from '../menu/annotationInHand.ts';

/** The open page and its book, as notes and events name them. */
export interface AnnotationClient {
  bookId?: string;
  courseId?: string;
  chapterId?: string;
  chapterTitle?: string;
  pageTitle?: string;
  pageNo?: string | number;
}

type EventRecord = Record<string, unknown>;

interface NoteEvent {
  action: string;
  annotation: AnnotationInHand;
  label?: string | null;
  client: AnnotationClient;
  extra?: EventRecord;
}

interface PageEvent {
  action: string;
  label?: string | null;
  pageId?: string;
  client: AnnotationClient;
  extra?: EventRecord;
}

const EVENT = 'contentselectorevent';
const CATEGORY = 'Content Selector';
/** Version of the annotation library, which its events carry. */
const COMPONENT_VERSION = '7.4.1-2';
const PLACE = { location_in_app: 'ContentSelector' };
/** Notes that were written, not merely begun: the notebook's business. */
const NOTE_ACTIONS = ['Create Note', 'Edit Note', 'Edit Note Share'];

/** What the study tools report. The host's own fields replace ours. */
export const ContentSelectorAnalytics = {
  formatEventContent({ action, annotation, label = null, client, extra }: NoteEvent): EventRecord {
    const { id, pageId } = annotation;
    const noteType = annotation.highlight?.noteText ? 'ContentNote' : 'Highlight_only';
    const record = {
      ...describeEvent(action, label),
      note_type: noteType,
      highlight_text: ContentSelectorAnalytics.getHighlightText(annotation) || null,
      annotation_id: typeof id === 'number' ? null : id,
      ...describePage(pageId, client),
      ...describeTime(),
      ...PLACE,
      ...extra,
    };
    if (!NOTE_ACTIONS.includes(action)) return record;
    const isShareChange = action === 'Edit Note Share';
    return {
      ...record,
      event: 'notebookevent',
      event_category: 'Notebook',
      ...(!isShareChange && { event_label: noteType }),
    };
  },

  analyticsEventAnnotation: (event: NoteEvent): void =>
    dispatch(ContentSelectorAnalytics.formatEventContent(event)),

  analyticsEventFlashcard: ({ action, annotation, label = null, client, extra }: NoteEvent): void =>
    dispatch({
      ...describeEvent(action, label),
      note_type: 'ContentFlashcard',
      highlight_text: annotation.selectedText || null,
      annotation_id: annotation.flashcard?.questionId ?? null,
      ...describePage(annotation.pageId, client),
      ...describeTime(),
      ...PLACE,
      ...extra,
    }),

  analyticsCustomiseMenu: ({ action, label = null, client, extra }: Omit<PageEvent, 'pageId'>): void => {
    dispatch({ ...describeEvent(action, label), book_id: client.bookId, ...describeTime(), ...extra });
  },

  analyticsEventStartAudio: (event: PageEvent): void => dispatch(describePageEvent(event)),

  analyticsEventMarginIconClick: (event: PageEvent): void => dispatch(describePageEvent(event)),

  analyticsEventCopyClick: ({ copiedText, ...event }: PageEvent & { copiedText: string }): void =>
    dispatch({
      ...describePageEvent({ ...event, extra: undefined }),
      event_value: String(copiedText.length),
      highlight_text: copiedText || null,
      ...event.extra,
    }),

  /** The caller's fields come last. */
  analyticsTranslateClick: (record: EventRecord): void =>
    dispatch({
      event: EVENT,
      event_category: CATEGORY,
      event_name: EVENT,
      event_value: null,
      ...describeTime(),
      ...PLACE,
      ...record,
    }),

  /** The words of a highlight, without its pictures and formulas. */
  getHighlightText: ({ highlight }: AnnotationInHand): string =>
    (highlight?.content ?? [])
      .flatMap((entry) => {
        if (entry.type === 'text') return entry.content.text;
        if (entry.type !== 'paragraph') return [];
        return entry.content.contentList.flatMap((item) => (item.type === 'text' ? item.text : []));
      })
      .join(' / '),
};

function dispatch(record: AnalyticsEvent): void {
  EventProvider.getEventManager().dispatch(record);
}

function describePageEvent({ action, label = null, pageId, client, extra }: PageEvent): EventRecord {
  return {
    ...describeEvent(action, label),
    ...describePage(pageId, client),
    ...describeTime(),
    ...PLACE,
    ...extra,
  };
}

function describeEvent(action: string, label: string | null) {
  return {
    event: EVENT,
    event_category: CATEGORY,
    event_action: action,
    event_label: label,
    event_value: null,
  };
}

function describePage(pageId: string | undefined, { bookId, courseId, chapterId }: AnnotationClient) {
  return {
    book_id: bookId,
    course_section_id: courseId,
    chapter_id: chapterId || null,
    content_id: pageId || null,
    page_id: pageId || null,
  };
}

function describeTime() {
  const time = getLocalIsoTime();
  return {
    transaction_local_dt: time,
    user_local_event_dt: time,
    componentVersion: COMPONENT_VERSION,
  };
}
