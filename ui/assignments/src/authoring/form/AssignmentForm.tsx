import type { TimeZoneOption } from '@velmora/framework/dates';
import { useEffect, useMemo, useRef, useState } from 'react';

import type { TocNode } from '../../foundation/contents/tocNode.ts';
import type { QuestionList } from '../contents/countQuestions.ts';
import { ContentPane } from './ContentPane.tsx';
import { summarizeContent } from './contentSummary.ts';
import { FormPane } from './FormPane.tsx';
import type { AssignmentFormProps } from './formProps.ts';
import { hostedForm } from './formStyles.ts';
import type { AssignmentFormValues } from './formValues.ts';
import { type ExistingAssignment, markContentOfOthers, refuseTakenDays } from './otherAssignments.ts';
import { useAssignmentForm } from './useAssignmentForm.ts';

const NO_VALUES: Partial<AssignmentFormValues> = {};
const NO_NODES: readonly TocNode[] = [];
const NO_QUESTIONS: QuestionList = [];
const NO_ASSIGNMENTS: readonly ExistingAssignment[] = [];
const NO_ZONES: readonly TimeZoneOption[] = [];

/** Where an instructor makes or changes one assignment. It hands over the values and keeps nothing. */
export const AssignmentForm = hostedForm((props: AssignmentFormProps) => {
  const { mode, textInfo, restrictAssigned = true, formKey = 0, currentAssignmentIndex } = props;
  const { tocData = NO_NODES, chapterMcqMapping = NO_QUESTIONS, timeZoneOptions = NO_ZONES } = props;
  const assignments = props.existingAssignments ?? NO_ASSIGNMENTS;
  const config = props.config ?? {};

  const nodes = useMemo(
    () => (restrictAssigned ? markContentOfOthers(tocData, assignments, currentAssignmentIndex) : tocData),
    [restrictAssigned, tocData, assignments, currentAssignmentIndex],
  );
  const filterDate = useMemo(
    () => (mode === 'create' ? refuseTakenDays(assignments) : null),
    [mode, assignments],
  );
  const hasTimeZone = Boolean(config.showTimeZoneField) && timeZoneOptions.length > 0;
  const form = useAssignmentForm({
    mode,
    textInfo,
    formKey,
    config,
    nodes,
    hasTimeZone,
    chapterMcqMapping,
    timeZoneOptions,
    initialValues: props.initialValues ?? NO_VALUES,
    leftValues: props.leftValues,
    onContentConfirmed: props.onContentConfirmed,
    onLeave: props.onLeave,
  });
  const { chapters, readValues } = form;
  const summary = useMemo(
    () => summarizeContent(chapters, nodes, chapterMcqMapping),
    [chapters, nodes, chapterMcqMapping],
  );

  // What the picker began with; nothing while it is closed. Another form begins with it closed.
  const [picker, setPicker] = useState<{ formKey: string | number; chapters: readonly string[] } | null>(
    null,
  );
  const isPicking = picker?.formKey === formKey;
  const next = useRef<HTMLElement>(null);
  const lastKey = useRef<string | number>(undefined);
  useEffect(() => {
    const { activeElement, body } = document;
    // The button that was pressed has gone, or belongs to the form before: the keys go on in what has come.
    const isOther = lastKey.current !== formKey && next.current?.closest('section')?.contains(activeElement);
    if (lastKey.current !== undefined && (isOther || activeElement === body)) next.current?.focus();
    lastKey.current = formKey;
  }, [isPicking, formKey]);
  if (picker && isPicking) {
    const close = () => setPicker(null);
    return (
      <ContentPane
        ref={next}
        form={form}
        summary={summary}
        snapshot={picker.chapters}
        onClose={close}
        content={{
          nodes,
          textInfo,
          questionCounts: chapterMcqMapping,
          restrictAssigned,
          variant: config.contentTreeVariant ?? 'picker',
          onAddToDate: props.onAddToDate,
          onScheduleMenuAction: (itemId, node) => props.onScheduleMenuAction?.(itemId, node, readValues()),
        }}
      />
    );
  }
  // Content that was locked meanwhile stays as the host has it, whatever was chosen here.
  const hasNewContent = mode === 'create' || (form.hasNewContent && !config.disableTreeViewCheckbox);
  const showsOwnContent = chapters.length > 0 && hasNewContent;
  return (
    <FormPane
      {...props}
      buttonRef={next}
      form={form}
      filterDate={filterDate}
      hasTimeZone={hasTimeZone}
      chips={showsOwnContent ? summary.sectionNumbers : (props.sections ?? [])}
      onPickContent={() => setPicker({ formKey, chapters })}
    />
  );
});
