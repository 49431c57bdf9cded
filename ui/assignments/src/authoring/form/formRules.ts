import { dateTimeUtils } from '@velmora/framework/dates';
import type { FieldErrors, Resolver } from 'react-hook-form';

import { PAST_DUE_DATE } from '../../foundation/constants.ts';
import type { TocNode } from '../../foundation/contents/tocNode.ts';
import { validateDate, validateDueTime } from '../../foundation/validation/dueDates.ts';
import { buildAssignmentNameRule, buildContentSelectionRule } from '../../foundation/validation/forms.ts';
import type { TitleValidationConfig } from '../../foundation/validation/validationError.ts';
import type { QuestionList } from '../contents/countQuestions.ts';
import type { AssignmentFormMode } from './formValues.ts';

/** The form keeps the ids of its content: nodes would be copied with all that lies below them. */
export interface StoredValues {
  dueDate: string;
  dueTime: string;
  timeZone: string;
  chapters: string[];
  assignmentName: string;
}

type Due = Pick<StoredValues, 'dueDate' | 'dueTime' | 'timeZone'>;

interface FormRuleOptions {
  mode: AssignmentFormMode;
  nodes: readonly TocNode[];
  questionCounts: QuestionList;
  isTitleGenerating: boolean;
  /** Absent where the form has no name field. */
  titleConfig?: TitleValidationConfig | null;
  existingTitles?: readonly string[] | null;
  /** What is said of a missing time zone; absent where none is asked for. */
  timeZoneMessage?: string | null;
  /** When the assignment was due so far, as `toDueText` tells it, where that may have passed. */
  knownDue?: string | null;
}

/** Checks the whole form on every change. */
export function buildFormRules(options: FormRuleOptions): Resolver<StoredValues> {
  const { mode, titleConfig, existingTitles, isTitleGenerating, timeZoneMessage, knownDue } = options;
  const checkContent = buildContentRule(options.nodes, options.questionCounts);
  return (values) => {
    const { dueTime, timeZone, chapters, assignmentName } = values;
    const checkName =
      titleConfig &&
      buildAssignmentNameRule({
        mode,
        isTitleGenerating,
        hasContent: chapters.length > 0,
        existingAssignmentTitles: existingTitles,
        titleValidationConfig: titleConfig,
      });
    const answers = {
      dueDate: checkDueDate(values, timeZoneMessage !== undefined, knownDue),
      dueTime: validateDueTime(dueTime)?.message,
      timeZone: timeZone ? null : timeZoneMessage,
      chapters: checkContent(chapters),
      assignmentName: checkName?.(assignmentName),
    };
    const errors: FieldErrors<StoredValues> = {};
    for (const [name, message] of Object.entries(answers)) {
      if (typeof message === 'string') errors[name as keyof StoredValues] = { type: 'validate', message };
    }
    return Object.keys(errors).length > 0 ? { values: {}, errors } : { values, errors: {} };
  };
}

export function toDueText({ dueDate, dueTime, timeZone }: Due): string {
  return `${dueDate} ${dueTime} ${timeZone}`;
}

/** Whether a time has passed is asked on the clocks of its own zone. */
function checkDueDate(due: Due, hasTimeZone: boolean, knownDue?: string | null) {
  const { dueDate, dueTime, timeZone } = due;
  const local =
    hasTimeZone && dueTime ? dateTimeUtils.wallClockToBrowserLocal(dueDate, dueTime, timeZone) : null;
  const error = validateDate(local?.date ?? dueDate, local?.time ?? dueTime);
  return error?.type === PAST_DUE_DATE && toDueText(due) === knownDue ? null : error?.message;
}

/** The answer for the same content is remembered, or each typed letter would walk through a long book. */
function buildContentRule(nodes: readonly TocNode[], questionCounts: QuestionList) {
  const check = buildContentSelectionRule({
    tocData: nodes,
    chapterMcqMapping: questionCounts,
    readField: () => null,
  });
  let last: { chapters: string[]; answer: true | string } | undefined;
  return (chapters: string[]) => {
    if (last?.chapters !== chapters) last = { chapters, answer: check(chapters) };
    return last.answer;
  };
}
