import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { useForm, useWatch } from 'react-hook-form';

import {
  collectLeafIds,
  findNodeById,
  isLeaf,
  toNodeId,
  type TocNode,
} from '../../foundation/contents/tocNode.ts';
import type { AssignmentFormProps } from './formProps.ts';
import { buildFormRules, type StoredValues, toDueText } from './formRules.ts';
import { type AssignmentFormValues, toStartValues } from './formValues.ts';

type Options = Required<Pick<AssignmentFormProps, 'mode' | 'initialValues' | 'formKey' | 'timeZoneOptions'>> &
  Pick<
    AssignmentFormProps,
    'leftValues' | 'chapterMcqMapping' | 'onContentConfirmed' | 'onLeave' | 'textInfo'
  > & {
    config: NonNullable<AssignmentFormProps['config']>;
    nodes: readonly TocNode[];
    hasTimeZone: boolean;
  };

/** The values of an assignment's form, what is wrong with them, and the making of a name from the content. */
export function useAssignmentForm(options: Options) {
  const { mode, initialValues, leftValues, formKey, timeZoneOptions, config, nodes, chapterMcqMapping } =
    options;
  const { textInfo, hasTimeZone, onContentConfirmed, onLeave } = options;
  const { generateTitleOnContentConfirm = false, showAssignmentNameField = true } = config;
  const { existingAssignmentTitles, titleValidationConfig } = config;
  const timeZoneMessage = hasTimeZone ? (textInfo.timeZoneRequiredError ?? '') : undefined;

  const canHavePassed = mode === 'edit' && config.acceptsPassedDueDate;
  const knownDue = canHavePassed ? toDueText(toStartValues(initialValues, timeZoneOptions)) : null;

  const [generatingKey, setGeneratingKey] = useState<string | number | null>(null);
  const isTitleGenerating = generatingKey === formKey;
  // A name that arrives after the form has been reset belongs to an assignment that is gone.
  const lastGeneration = useRef(0);

  const resolver = useMemo(
    () =>
      buildFormRules({
        mode,
        nodes,
        questionCounts: chapterMcqMapping,
        isTitleGenerating,
        titleConfig: showAssignmentNameField ? titleValidationConfig : null,
        existingTitles: existingAssignmentTitles,
        timeZoneMessage,
        knownDue,
      }),
    [
      mode,
      nodes,
      chapterMcqMapping,
      isTitleGenerating,
      showAssignmentNameField,
      titleValidationConfig,
      existingAssignmentTitles,
      timeZoneMessage,
      knownDue,
    ],
  );
  const toStored = (given: Partial<AssignmentFormValues>): StoredValues => {
    const values = toStartValues(given, timeZoneOptions);
    return { ...values, chapters: values.chapters.map(toNodeId) };
  };
  const form = useForm<StoredValues>({ mode: 'onChange', resolver, defaultValues: toStored(initialValues) });
  const { control, formState, getValues, reset, setValue, trigger } = form;
  const { isValid, isDirty, errors, defaultValues } = formState;
  const chapters = useWatch({ control, name: 'chapters' });
  const hasContent = chapters.length > 0;
  const firstChapters = (defaultValues?.chapters ?? []) as string[];

  const begin = useEffectEvent(() => {
    reset(toStored(initialValues));
    if (leftValues) reset(toStored(leftValues), { keepDefaultValues: true });
  });
  useEffect(() => {
    lastGeneration.current += 1;
    begin();
    void trigger();
  }, [formKey, reset, trigger]);
  useEffect(() => void trigger(), [resolver, hasContent, trigger]);

  const readValues = (): AssignmentFormValues => {
    const values = getValues();
    return { ...values, chapters: values.chapters.map((id) => findNodeById(nodes, id) ?? id) };
  };

  const leave = useRef(() => {});
  useEffect(() => {
    leave.current = () => {
      // Changes that were taken back are told, too.
      if (isDirty || leftValues) onLeave?.(readValues());
    };
  });
  useEffect(() => () => leave.current(), []);

  const findNode = (id: string): TocNode => findNodeById(nodes, id) ?? { id };
  const toPages = (ids: readonly string[]) => ids.filter((id) => isLeaf(findNode(id)));
  /** The chapters above them make no difference. */
  const isSameContent = (one: readonly string[], other: readonly string[]) =>
    hasSameIds(toPages(one), toPages(other));
  const chooseContent = (ids: readonly string[]) => {
    const chosen = new Set(ids);
    // A chapter goes with the last of its pages, or the assignment would claim it as a whole.
    const held = ids.filter((id) => collectLeafIds(findNode(id)).some((page) => chosen.has(page)));
    const next = isSameContent(held, firstChapters) ? firstChapters : held;
    setValue('chapters', next, { shouldDirty: true, shouldValidate: true });
  };

  const generateTitle = async () => {
    if (!generateTitleOnContentConfirm || !onContentConfirmed) return;
    lastGeneration.current += 1;
    const generation = lastGeneration.current;
    setGeneratingKey(formKey);
    let title: string | null | undefined;
    try {
      title = await onContentConfirmed(readValues());
    } catch (error) {
      console.warn('The content of an assignment got no name:', error);
    }
    if (generation !== lastGeneration.current) return;
    if (title) setValue('assignmentName', title, { shouldDirty: true });
    setGeneratingKey(null);
  };

  return {
    control,
    trigger,
    chapters,
    /** Whether it is other content than at first. */
    hasNewContent: !isSameContent(chapters, firstChapters),
    isSameContent,
    chooseContent,
    generateTitle,
    isTitleGenerating,
    readValues,
    contentError: errors.chapters?.message,
    isInvalid:
      isTitleGenerating ||
      (generateTitleOnContentConfirm && !hasContent) ||
      !isValid ||
      (mode === 'edit' && !isDirty),
  };
}

function hasSameIds(one: readonly string[], other: readonly string[]): boolean {
  const ids = new Set(other);
  return new Set(one).size === ids.size && one.every((id) => ids.has(id));
}
