import type { ReactNode } from 'react';

import type { ProgressSegment } from '../../foundation/blocks/ProgressBarWidget.tsx';
import type { TocNode } from '../../foundation/contents/tocNode.ts';
import type { ActionMenuItem } from '../contents/ThreeDotActionMenu.tsx';

export interface SectionChip {
  id: string | number;
  label: string;
}

/** A segment as the tooltip of a progress bar lists it. */
export interface TooltipSegment extends Omit<ProgressSegment, 'value'> {
  value: number | string;
  displayValue?: number | string;
  tooltipColor?: string;
}

/** One assignment as a list shows it. */
export interface AssignmentItem {
  id: string;
  title: string;
  /** A storage date. */
  date?: string;
  time?: string;
  sections?: readonly (string | number | SectionChip)[];
  contentNodes?: readonly TocNode[];
  checked?: boolean;
  showSuccessAlert?: boolean;
  showIssueAlert?: boolean;
  progressSegments?: readonly ProgressSegment[];
  progressTooltipSegments?: readonly TooltipSegment[];
  topics?: readonly string[];
  publishStatusLabel?: string;
  publishStatusIconName?: string;
  publishStatusIcon?: ReactNode;
  dragZoneLabel?: string;
  hasDueDateExtension?: boolean;
  hasNoQuestionsWarning?: boolean;
  menuItems?: readonly ActionMenuItem[];
}

/** What a row shows and does. */
export const DEFAULT_ITEM_CONFIG = {
  showCheckbox: false,
  showDate: true,
  showAddDatePlaceholder: false,
  showDueDateEditableIcon: false,
  showDueDateExtensionInfo: false,
  showSuccessAlert: false,
  showIssueAlert: false,
  showEditButton: false,
  showSections: true,
  showProgressBar: false,
  showTopics: false,
  showPublishStatus: false,
  showDragZone: false,
  showMenu: true,
  showRemoveButton: false,
  useFixedTitleColumn: false,
  showSectionRemoveButtons: false,
  clickToEdit: false,
  inlineEditOnSelect: false,
  inlineTitleEdit: false,
  showClearDataButton: false,
  scheduleBuilderLayout: false,
};

export type ItemConfig = typeof DEFAULT_ITEM_CONFIG;

export interface AssignmentListTexts {
  sectionsPrefix?: string;
  dragZoneLabel?: string;
  clickToEditLabel?: string;
  clearDataLabel?: string;
  removeLabel?: string;
  assignmentNameLabel?: string;
  assignmentNameValue?: string;
  assignmentNamePlaceholder?: string;
  noQuestionsWarningLabel?: string;
  addDateLabel?: string;
  dueDateModalTitle?: string;
  dueDateModalDoneLabel?: string;
  dueDateExtensionInfoTooltip?: string;
  notPublishedLabel?: string;
  emptyStateTitle?: string;
  emptyStateDescription?: string;
}

/** What comes of a row's data, its switches and whether it is selected. */
export function readItemState(item: AssignmentItem, config: ItemConfig, isSelected: boolean) {
  const hasSections = Boolean(item.sections?.length);
  const isBuilder = config.scheduleBuilderLayout;
  const isEditing = config.inlineEditOnSelect && isSelected;
  const isFilled = hasSections || (isBuilder && Boolean(item.contentNodes?.length));
  const hasDropZone = config.showDragZone && !isFilled;
  const isSlotEditing = isBuilder && isEditing && hasSections;
  return {
    isBuilder,
    isEditing,
    isFilled,
    hasDropZone,
    isSlotEditing,
    hasTitleInput: isSlotEditing && config.inlineTitleEdit,
    hasSectionRemovers: hasSections && (config.showSectionRemoveButtons || (!isBuilder && isEditing)),
    hasClearData: config.showClearDataButton && hasSections && (!isBuilder || isSlotEditing),
    hasEditHint: config.inlineEditOnSelect && config.clickToEdit && !isEditing && hasSections,
    hasSlotRemover: isBuilder && hasDropZone,
    hasZoneRemover: !isBuilder && isEditing && !hasSections,
    isDateEditable:
      (Boolean(item.date) && config.showDueDateEditableIcon) || isSlotEditing || (isBuilder && hasDropZone),
    hasRemover: config.showRemoveButton && hasSections && !config.showClearDataButton,
    hasSuccessMark: item.showSuccessAlert ?? config.showSuccessAlert,
    hasIssueMark: item.showIssueAlert ?? config.showIssueAlert,
  };
}

export type ItemState = ReturnType<typeof readItemState>;

export function toChip(section: string | number | SectionChip): SectionChip {
  return typeof section === 'object' ? section : { id: section, label: String(section) };
}
