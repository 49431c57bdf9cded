import { createTextbookCoverage } from '../contents/selection.ts';
import type { NodeOrId, TocNode } from '../contents/tocNode.ts';
import type { FieldRule } from '../schedule/scheduleRules.ts';
import { getNoQuestionsError, type QuestionMapping, validateMappedChapters } from './contents.ts';
import { validateDate } from './dueDates.ts';
import { validateAssignmentTitle } from './titles.ts';
import type { TitleValidationConfig, ValidationError } from './validationError.ts';

type Titles = readonly (string | null | undefined)[] | null;

/** Reads another field of the form that holds the ruled one. */
type ReadField = (name: 'dueDate' | 'dueTime') => string | null | undefined;

interface AssignmentDraft {
  title?: string | null;
  date?: string | null;
  time?: string | null;
  chapters?: readonly NodeOrId[] | null;
}

/** All that is wrong with a form, in the order of its fields. */
export function validateAssignmentForm(
  form: AssignmentDraft,
  tree: readonly TocNode[] = [],
  mapping: QuestionMapping = [],
  existingTitles: Titles = [],
  checkTitle = false,
  config?: TitleValidationConfig,
) {
  const { title, date, time, chapters } = form;
  const titleError = checkTitle && config ? validateAssignmentTitle(title, existingTitles, config) : null;
  const dateError = validateDate(date, time);
  const textbookCoverage = chapters?.length ? createTextbookCoverage(chapters, tree) : null;
  const chapterError = validateMappedChapters({ textbookCoverage }, tree);
  const questionsError = getNoQuestionsError(chapters, tree, mapping ?? []);
  const errors = [titleError, dateError, chapterError, questionsError].filter((error) => error !== null);
  return {
    hasDateError: dateError !== null,
    hasChapterError: chapterError !== null || questionsError !== null,
    hasAssignmentTitleError: titleError !== null,
    titleError: titleError?.message,
    hasNoQuestions: questionsError !== null,
    errors,
    isValid: errors.length === 0,
    titleHelperText: config?.titleHelperText ?? '',
  };
}

export function buildDueDateRule(readField: ReadField): FieldRule {
  return (value) => toAnswer(validateDate(value, readField('dueTime')));
}

interface NameRuleOptions {
  hasContent?: boolean;
  isTitleGenerating?: boolean;
  mode?: string;
  showAssignmentNameField?: boolean;
  existingAssignmentTitles?: Titles;
  titleValidationConfig: TitleValidationConfig;
}

/** A new assignment gets its name with its content, so it isn't asked for one before. */
export function buildAssignmentNameRule(options: NameRuleOptions): FieldRule {
  const { hasContent, isTitleGenerating, mode, showAssignmentNameField = true } = options;
  const isSettled = mode === 'edit' || (hasContent && !isTitleGenerating);
  return (value) => {
    if (!showAssignmentNameField || !isSettled) return true;
    const { existingAssignmentTitles, titleValidationConfig } = options;
    return toAnswer(validateAssignmentTitle(value, existingAssignmentTitles, titleValidationConfig));
  };
}

interface ContentRuleOptions {
  tocData?: readonly TocNode[] | null;
  chapterMcqMapping?: QuestionMapping;
  readField: ReadField;
}

export function buildContentSelectionRule(options: ContentRuleOptions): FieldRule<readonly NodeOrId[]> {
  const tree = options.tocData ?? [];
  return (selected) => {
    const draft = {
      date: options.readField('dueDate'),
      time: options.readField('dueTime'),
      textbookCoverage: selected?.length ? createTextbookCoverage(selected, tree) : null,
    };
    return toAnswer(
      validateMappedChapters(draft, tree) ?? getNoQuestionsError(selected, tree, options.chapterMcqMapping),
    );
  };
}

function toAnswer(error: ValidationError | null): true | string {
  return error?.message ?? true;
}
