import type { AuthoringTexts, QuestionTopicsModalState, TopicQuestion } from '@velmora/assignments/authoring';
import { type ClassAssignment, type ClassFacts, listPages } from '@velmora/assignments/classes';
import { coverageDuplicationUtils, type TocNode } from '@velmora/assignments/foundation';

const { collectLeafIds } = coverageDuplicationUtils;

interface Words {
  nameQuestion: (number: number) => string;
  formatDue: (assignment: ClassAssignment) => string;
}

/** What the dialog shows of an assignment or, before there is one, of a chapter. */
export function describeQuestions(
  subject: ClassAssignment | TocNode,
  { contents, questions }: ClassFacts,
  texts: AuthoringTexts,
  { nameQuestion, formatDue }: Words,
): QuestionTopicsModalState {
  const isAssignment = 'date' in subject;
  const pages = isAssignment ? listPages(subject, contents) : new Set(collectLeafIds(subject));
  const questionsByTopicPageId: Record<string, TopicQuestion[]> = {};
  for (const question of questions.flatMap((chapter) => chapter.questions)) {
    const { pageId, questionId, question_stem: stem, options } = question;
    if (!pages.has(pageId)) continue;
    const topic = (questionsByTopicPageId[pageId] ??= []);
    topic.push({
      questionId,
      stem,
      label: nameQuestion(topic.length + 1),
      defaultExpanded: topic.length === 0,
      options: options.map((option) => ({
        id: option.id,
        label: option.distractor,
        correct: option.correct_choice === 'Yes',
      })),
    });
  }
  const chapters = contents.flatMap((chapter) => {
    const topics = listLeaves(chapter).filter(({ id }) => pages.has(id));
    if (topics.length === 0) return [];
    const toTopic = ({ id, title = '' }: TocNode) => ({
      pageId: id,
      label: title,
      questionCount: questionsByTopicPageId[id]?.length ?? 0,
    });
    return [{ chapterId: chapter.id, chapterTitle: chapter.title ?? '', topics: topics.map(toTopic) }];
  });
  const first = chapters.flatMap(({ topics }) => topics).find(({ questionCount }) => questionCount > 0);
  return {
    questionsByTopicPageId,
    view: {
      title: subject.title ?? '',
      dueDateLabel: isAssignment ? texts.dueDateChip : '',
      dueDateFormatted: isAssignment ? formatDue(subject) : '',
      questionsTotalLabel: texts.questionsTotalChip,
      totalQuestions: Object.values(questionsByTopicPageId).flat().length,
      chapters,
      selectedPageId: first?.pageId,
      questions: first ? questionsByTopicPageId[first.pageId]! : [],
      textInfo: {
        ...texts,
        sectionsNavLabel: texts.topicsNavLabel,
        questionsLabel: texts.questionsCaption,
      },
    },
  };
}

function listLeaves(node: TocNode): TocNode[] {
  return node.children?.length ? node.children.flatMap(listLeaves) : [node];
}
