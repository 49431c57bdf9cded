import type { StudyAsset } from '@velmora/study/services';

import { NEEDS_REVIEW_LABEL, TOPIC_TYPE } from '../../foundation/constants.ts';
import type { McqOption, SelectedOption } from '../questions/mcqRecords.ts';

export interface ReviewQuestion {
  questionId: string;
  /** Matched with the ids of the sections. */
  status?: string;
  chapterTitle?: string;
  questionStem: string;
  questionNumber?: string;
  options?: readonly McqOption[];
  selectedOptions?: readonly SelectedOption[];
  attempts?: number;
}

export interface RemediationTopic {
  name?: string;
  chapterTitle?: string;
  /** Films and practice that help with it. */
  assets?: readonly StudyAsset[];
  assignments?: readonly {
    assignmentName?: string;
    assignmentId?: string | number | null;
    questions?: readonly ReviewQuestion[];
  }[];
}

/** Topics in one state, such as "Needs review". */
export interface ReviewSection {
  id: string;
  label: string;
  topics?: readonly (string | RemediationTopic)[];
}

export interface TopicSelection {
  section: string;
  type: string;
  /** The topic's name. */
  label: string;
  chapterTitle: string;
}

export function nameOf(topic: string | RemediationTopic): string {
  return typeof topic === 'string' ? topic : (topic.name ?? '');
}

export function chapterOf(topic: string | RemediationTopic): string {
  return typeof topic === 'string' ? '' : (topic.chapterTitle ?? '');
}

export function toSelection(section: ReviewSection, topic: string | RemediationTopic): TopicSelection {
  return { section: section.id, type: TOPIC_TYPE, label: nameOf(topic), chapterTitle: chapterOf(topic) };
}

/** Tells topics apart: names come again in other chapters. */
export function buildTopicKey({ section, type, label, chapterTitle }: TopicSelection): string {
  return [section, type, label, chapterTitle].join('::');
}

/** What is shown first: a topic that needs to be reviewed, where there is one. */
export function findFirstSelection(sections: readonly ReviewSection[]): TopicSelection {
  const isPreferred = ({ id }: ReviewSection) => isSame(id, NEEDS_REVIEW_LABEL);
  const preferred = sections.find(isPreferred);
  const ordered = preferred ? [preferred, ...sections.filter((one) => one !== preferred)] : sections;
  for (const section of ordered) {
    const first = section.topics?.[0];
    if (first && nameOf(first)) return toSelection(section, first);
  }
  return { section: NEEDS_REVIEW_LABEL, type: TOPIC_TYPE, label: '', chapterTitle: '' };
}

/** The topic of a selection, unless the host's data has it no longer. */
export function findTopic(sections: readonly ReviewSection[], selection: TopicSelection) {
  const topics = sections.find(({ id }) => isSame(id, selection.section))?.topics ?? [];
  const position = topics.findIndex(
    (topic) => nameOf(topic) === selection.label && chapterOf(topic) === selection.chapterTitle,
  );
  return position < 0 ? undefined : { topic: topics[position]!, position };
}

/** What follows a topic that has left its section: the one in its place, else the one before, else another section's. */
export function findNextSelection(
  sections: readonly ReviewSection[],
  selection: TopicSelection,
  position: number,
): TopicSelection {
  const section = sections.find(({ id }) => isSame(id, selection.section));
  const next = section?.topics?.[position] ?? section?.topics?.at(-1);
  return section && next ? toSelection(section, next) : findFirstSelection(sections);
}

export function isSame(one: string, other: string): boolean {
  return one.toLowerCase() === other.toLowerCase();
}
