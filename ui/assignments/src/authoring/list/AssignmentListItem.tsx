import ClickAwayListener from '@mui/material/ClickAwayListener';
import { lazy, Suspense } from 'react';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { ThreeDotActionMenu } from '../contents/ThreeDotActionMenu.tsx';
import { useDueDateModal } from '../dueDate/AssignmentDueDateModalProvider.tsx';
import { useText } from '../texts/index.ts';
import { DateCell } from './DateCell.tsx';
import { ItemButton } from './ItemButton.tsx';
import { ItemMain } from './ItemMain.tsx';
import { hostedItem, useItemStyles } from './itemStyles.ts';
import {
  type AssignmentItem,
  type AssignmentListTexts,
  DEFAULT_ITEM_CONFIG,
  type ItemConfig,
  readItemState,
  type SectionChip,
} from './listItem.ts';
import { StatusCells } from './StatusCells.tsx';
import { useContentDrop } from './useContentDrop.ts';
import { useTitleEdit } from './useTitleEdit.ts';

/** Its calendar is large, and most lists are only looked at. */
const AssignmentDueDateModal = lazy(async () => ({
  default: (await import('../dueDate/AssignmentDueDateModal.tsx')).AssignmentDueDateModal,
}));

type ItemAction = (item: AssignmentItem) => void;

/** What can be done with the rows of a list. */
export interface ItemActions {
  onSelect?: ItemAction;
  onCheckboxChange?: (item: AssignmentItem, isChecked: boolean) => void;
  onEdit?: ItemAction;
  /** Where no dialog for the day is provided. */
  onDueDateClick?: ItemAction;
  /** Receives the text that was dropped, as it came. */
  onContentDrop?: (item: AssignmentItem, data: string) => void;
  onSectionRemove?: (item: AssignmentItem, sectionId: SectionChip['id']) => void;
  onDeselect?: ItemAction;
  onRemove?: ItemAction;
  onTitleChange?: (item: AssignmentItem, title: string) => void;
}

interface AssignmentListItemProps extends ItemActions {
  assignment: AssignmentItem;
  isSelected?: boolean;
  textInfo: AssignmentListTexts;
  config?: Partial<ItemConfig>;
  onThreeDotMenuClick?: (isOpen: boolean) => void;
}

/** One assignment: a line of an overview, or a day of a schedule that takes content. */
export const AssignmentListItem = hostedItem((props: AssignmentListItemProps) => {
  const { assignment: item, isSelected = false, textInfo, onContentDrop, onRemove } = props;
  const { id, title, menuItems = [] } = item;
  const config: ItemConfig = { ...DEFAULT_ITEM_CONFIG, ...props.config };
  const state = readItemState(item, config, isSelected);
  const { classes, cx } = useItemStyles();
  const say = useText();
  const dueDateModal = useDueDateModal();
  const titleEdit = useTitleEdit(item, state.hasTitleInput, props.onTitleChange);
  const drop = useContentDrop(onContentDrop && ((data) => onContentDrop(item, data)));

  const act = config.clickToEdit ? props.onEdit : props.onSelect;
  const openDate = () => (dueDateModal ? dueDateModal.openDueDateModal(item) : props.onDueDateClick?.(item));
  const deselect = () => {
    if (!state.isEditing) return;
    if (state.hasTitleInput) titleEdit.commit();
    props.onDeselect?.(item);
  };
  const clearData = state.hasClearData && (
    <ItemButton
      hasTooltip
      iconName="DeleteActionIcon"
      label={textInfo.clearDataLabel ?? say('clearDataLabel')}
      className={cx('clear-data', !state.isBuilder && classes.onHover)}
      onPress={() => onRemove?.(item)}
    />
  );
  const removeLabel = textInfo.removeLabel ?? say('removeLabel');

  // The title, or what stands in its place, is the button that keys and screen readers press for the whole row.
  const drawRowButton = (label: string) =>
    act ? (
      <button type="button" className={cx(classes.title, classes.titleButton)}>
        {label}
      </button>
    ) : (
      label
    );

  return (
    <ClickAwayListener
      mouseEvent={state.isEditing ? 'onMouseDown' : false}
      touchEvent={state.isEditing ? 'onTouchStart' : false}
      onClickAway={deselect}
    >
      <div>
        <div
          role="presentation"
          className={cx(
            classes.row,
            act && classes.clickable,
            isSelected && classes.selected,
            state.hasDropZone && classes.empty,
          )}
          onClick={act && (() => act(item))}
          {...drop.handlers}
        >
          {config.showCheckbox && (
            <ItemButton
              iconName={item.checked ? 'CheckboxCheckedIcon' : 'CheckboxOutlineIcon'}
              size={24}
              label={say(item.checked ? 'deselectAssignment' : 'selectAssignment')}
              onPress={() => props.onCheckboxChange?.(item, !item.checked)}
            />
          )}
          {config.showDate && (
            <DateCell
              item={item}
              config={config}
              isEditable={state.isDateEditable}
              textInfo={textInfo}
              onPress={openDate}
            />
          )}
          {!state.hasDropZone && (
            <ItemMain
              item={item}
              config={config}
              state={state}
              textInfo={textInfo}
              titleEdit={titleEdit}
              heading={drawRowButton(title)}
              clearData={clearData}
              onEdit={() => props.onEdit?.(item)}
              onSectionRemove={(sectionId) => props.onSectionRemove?.(item, sectionId)}
            />
          )}
          {state.hasDropZone ? (
            <div className={cx(classes.dropZone, drop.isDragOver && classes.dragOver)}>
              <LibraryIcon name="UploadIcon" size={18} />
              {drawRowButton(item.dragZoneLabel ?? textInfo.dragZoneLabel ?? say('dragZoneLabel'))}
              {state.hasZoneRemover && (
                <ItemButton
                  hasTooltip
                  iconName="CloseIcon"
                  label={removeLabel}
                  onPress={() => props.onDeselect?.(item)}
                />
              )}
            </div>
          ) : (
            <StatusCells item={item} config={config} textInfo={textInfo} />
          )}
          <div className={classes.actions}>
            {!state.hasTitleInput && clearData}
            {state.hasSlotRemover && (
              <ItemButton
                hasTooltip
                iconName="CloseIcon"
                label={removeLabel}
                onPress={() => onRemove?.(item)}
              />
            )}
            {config.showMenu && (
              <ThreeDotActionMenu
                menuItems={menuItems}
                ariaLabel={say('assignmentOptions')}
                onOpenChange={props.onThreeDotMenuClick}
              />
            )}
            {state.hasRemover && (
              <ItemButton
                iconName="CloseIcon"
                label={say('removeAssignment')}
                onPress={() => onRemove?.(item)}
              />
            )}
          </div>
        </div>
        {dueDateModal?.activeAssignmentId === id && (
          <Suspense>
            <AssignmentDueDateModal
              open
              assignment={item}
              textInfo={dueDateModal.textInfo ?? textInfo}
              onClose={dueDateModal.closeDueDateModal}
              onDone={dueDateModal.handleDone}
            />
          </Suspense>
        )}
      </div>
    </ClickAwayListener>
  );
});
