import IconButton from '@mui/material/IconButton';
import type { RefObject } from 'react';

import { PillButton } from '../../foundation/blocks/PillButton.tsx';
import { TextTooltip } from '../../foundation/blocks/tooltips.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import {
  AssignmentNameField,
  NAME_FIELD_ID,
  ReadonlyAssignmentNameField,
} from '../fields/AssignmentNameField.tsx';
import { FormDateField, FormTimeField, FormTimeZoneSelect } from '../fields/formFields.tsx';
import { useRuleText } from '../texts/ruleTexts.ts';
import { FormActions } from './FormActions.tsx';
import type { AssignmentFormProps } from './formProps.ts';
import { useFormStyles } from './formStyles.ts';
import type { AssignmentFormValues } from './formValues.ts';
import { SectionChips } from './SectionChips.tsx';
import type { useAssignmentForm } from './useAssignmentForm.ts';

interface FormPaneProps extends AssignmentFormProps {
  form: ReturnType<typeof useAssignmentForm>;
  filterDate: ((day: Date) => boolean) | null;
  hasTimeZone: boolean;
  chips: readonly (string | number)[];
  onPickContent: () => void;
  /** Gets the button that opens the contents. */
  buttonRef: RefObject<HTMLElement | null>;
}

/** The fields of an assignment. */
export function FormPane({ form, filterDate, hasTimeZone, chips, onPickContent, ...props }: FormPaneProps) {
  const { textInfo, actions = [], timeZoneOptions } = props;
  const { showAddContentButton = true, showBackNav = false, disableTreeViewCheckbox } = props.config ?? {};
  const { control, trigger, chapters, isInvalid, readValues } = form;
  const { classes, cx } = useFormStyles();
  const sayRule = useRuleText();
  // A new assignment begins without content, which its name says.
  const problem = (props.mode === 'edit' || chapters.length > 0) && sayRule(form.contentError);
  const contentLabel = (chapters.length > 0 && textInfo.editContentLinkLabel) || textInfo.contentLinkLabel;
  return (
    <section className={classes.pane}>
      <header className={classes.header}>
        {showBackNav && (
          <IconButton
            type="button"
            className={classes.back}
            aria-label={textInfo.backLabel}
            onClick={(event) => props.onBackNavClick?.(event)}
          >
            <LibraryIcon name="BackIcon" size={20} />
          </IconButton>
        )}
        <h2 className={classes.title}>{textInfo.headerTitle}</h2>
      </header>
      {(chips.length > 0 || showAddContentButton) && (
        <div className={classes.content}>
          <SectionChips label={props.sectionsPrefix} sections={chips} />
          {showAddContentButton && (
            <TextTooltip
              tooltip={disableTreeViewCheckbox ? textInfo.editContentDisabledTooltip : null}
              placement="top"
            >
              <span>
                <PillButton
                  ref={(button) => void (props.buttonRef.current = button)}
                  type="button"
                  look="outlined"
                  className={classes.addContent}
                  startIcon={<LibraryIcon name="AddContentIcon" size={16} />}
                  disabled={disableTreeViewCheckbox}
                  onClick={onPickContent}
                >
                  {contentLabel}
                </PillButton>
              </span>
            </TextTooltip>
          )}
          {problem && <span className={cx(classes.nameError, classes.problem)}>{problem}</span>}
        </div>
      )}
      <div className={classes.body}>
        <div className={classes.row}>
          <FormDateField
            name="dueDate"
            control={control}
            label={textInfo.dueDateLabel ?? ''}
            filterDate={filterDate}
          />
          <FormTimeField
            name="dueTime"
            control={control}
            label={textInfo.dueTimeLabel ?? ''}
            onAfterChange={() => void trigger(['dueDate', 'dueTime'])}
          />
        </div>
        {hasTimeZone && (
          <div className={classes.zone}>
            <FormTimeZoneSelect
              name="timeZone"
              control={control}
              label={textInfo.timeZoneLabel ?? ''}
              options={timeZoneOptions}
              onChange={(zone) => {
                void trigger('dueDate');
                props.onTimeZoneChange?.(zone);
              }}
            />
          </div>
        )}
        <NameField {...props} form={form} />
      </div>
      <FormActions<[AssignmentFormValues]>
        actions={actions}
        isInvalid={isInvalid}
        getValues={() => [readValues()]}
      />
    </section>
  );
}

function NameField({ form, textInfo, config }: Pick<FormPaneProps, 'form' | 'textInfo' | 'config'>) {
  const { classes } = useFormStyles();
  const { control, chapters, isTitleGenerating, readValues } = form;
  const { showAssignmentNameField = true, generateTitleOnContentConfirm = false } = config ?? {};
  if (!showAssignmentNameField) return null;
  const label = textInfo.assignmentNameLabel ?? '';
  const hasContent = chapters.length > 0;
  if (!generateTitleOnContentConfirm || (hasContent && !isTitleGenerating)) {
    return <AssignmentNameField name="assignmentName" control={control} label={label} classes={classes} />;
  }
  const { assignmentNameGeneratedPlaceholder, assignmentNameDisabledPlaceholder } = textInfo;
  const placeholder =
    (hasContent ? assignmentNameGeneratedPlaceholder : assignmentNameDisabledPlaceholder) ?? '';
  return (
    <ReadonlyAssignmentNameField
      id={NAME_FIELD_ID}
      classes={classes}
      label={label}
      value={isTitleGenerating ? placeholder : readValues().assignmentName || placeholder}
      disabled
      isLoading={isTitleGenerating}
    />
  );
}
