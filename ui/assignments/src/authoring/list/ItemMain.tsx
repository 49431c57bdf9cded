import type { ReactNode } from 'react';

import { TextTooltip } from '../../foundation/blocks/tooltips.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { useText } from '../texts/index.ts';
import { ItemButton } from './ItemButton.tsx';
import { useItemStyles } from './itemStyles.ts';
import type { AssignmentItem, AssignmentListTexts, ItemConfig, ItemState, SectionChip } from './listItem.ts';
import { SectionStrip } from './SectionStrip.tsx';
import type { TitleEdit } from './useTitleEdit.ts';

interface ItemMainProps {
  item: AssignmentItem;
  config: ItemConfig;
  state: ItemState;
  textInfo: AssignmentListTexts;
  titleEdit: TitleEdit;
  /** The title, as the button of the whole row. */
  heading: ReactNode;
  clearData: ReactNode;
  onEdit: () => void;
  onSectionRemove: (sectionId: SectionChip['id']) => void;
}

/** What an assignment is called, and what it covers. */
export function ItemMain(props: ItemMainProps) {
  const { item, config, state, textInfo, titleEdit, heading, clearData, onSectionRemove } = props;
  const { classes, cx } = useItemStyles();
  const say = useText();
  return (
    <TextTooltip
      tooltip={textInfo.clickToEditLabel ?? say('clickToEditLabel')}
      showTooltip={state.hasEditHint}
    >
      <div className={cx(classes.main, config.useFixedTitleColumn && classes.fixedTitle)}>
        <div className={classes.titleLine}>
          {state.hasTitleInput ? (
            <>
              <input
                id={`assignment-title-${item.id}`}
                className={classes.titleInput}
                aria-label={textInfo.assignmentNameLabel ?? say('assignmentNameLabel')}
                placeholder={textInfo.assignmentNameValue ?? textInfo.assignmentNamePlaceholder}
                value={titleEdit.text}
                onChange={(event) => titleEdit.setText(event.target.value)}
                onBlur={titleEdit.commit}
                onKeyDown={titleEdit.onKeyDown}
                onClick={(event) => event.stopPropagation()}
              />
              {clearData}
            </>
          ) : (
            <>
              {state.hasSuccessMark && (
                <LibraryIcon name="InlineSuccessIcon" size={18} className={classes.success} />
              )}
              {state.hasIssueMark && (
                <LibraryIcon name="InlineWarningIcon" size={18} className={classes.issue} />
              )}
              <TextTooltip tooltip={item.title} showTooltip={!state.hasEditHint}>
                <h3 className={classes.title}>{heading}</h3>
              </TextTooltip>
              {config.showEditButton && (
                <ItemButton iconName="EditActionIcon" label={say('editAssignment')} onPress={props.onEdit} />
              )}
            </>
          )}
        </div>
        {config.showSections && Boolean(item.sections?.length) && (
          <SectionStrip
            prefix={textInfo.sectionsPrefix}
            sections={item.sections!}
            isMuted={config.showAddDatePlaceholder}
            onRemove={state.hasSectionRemovers ? onSectionRemove : undefined}
          />
        )}
        {state.isBuilder && item.hasNoQuestionsWarning && (
          <div role="alert" className={classes.warning}>
            <LibraryIcon name="CautionIcon" size={16} />
            {textInfo.noQuestionsWarningLabel ?? say('noQuestionsWarningLabel')}
          </div>
        )}
      </div>
    </TextTooltip>
  );
}
