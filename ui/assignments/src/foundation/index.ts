export { statusColorUtils } from '@velmora/framework/assignments';
export { dateTimeUtils } from '@velmora/framework/dates';

export { CustomToast } from './alerts/CustomToast.tsx';
export { InlineActionAlert } from './alerts/InlineActionAlert.tsx';
export { PublishButton } from './alerts/PublishButton.tsx';
export { GridContainer, GridItem } from './blocks/Grid.tsx';
export { PillButton } from './blocks/PillButton.tsx';
export { ProgressBarWidget, type ProgressSegment } from './blocks/ProgressBarWidget.tsx';
export { HtmlTooltip } from './blocks/tooltips.tsx';
export { ConfirmationCard } from './cards/ConfirmationCard.tsx';
export { CustomModal, CustomModal as PreferenceSettingModal } from './cards/CustomModal.tsx';
export { DashboardCard } from './cards/DashboardCard.tsx';
export { InfoDialog } from './cards/InfoDialog.tsx';
export { EmptyStateCard, EmptyStateCard as WelcomeCard } from './cards/EmptyStateCard.tsx';
export type { TextbookCoverage } from './contents/coverage.ts';
export { coverageDuplicationUtils } from './contents/coverageDuplicationUtils.ts';
export type { TocNode } from './contents/tocNode.ts';
export { CustomTabs, type TabDescription } from './controls/CustomTabs.tsx';
export { parseCourseDay } from './dates/days.ts';
export { DynamicToggle } from './controls/DynamicToggle.tsx';
export { LabeledOptionsMenu } from './controls/LabeledOptionsMenu.tsx';
export { SearchBox } from './controls/SearchBox.tsx';
export { SegmentedTabs } from './controls/SegmentedTabs.tsx';
export { loadMathMlDependencies } from './formulas/loadMathMlDependencies.ts';
export { quoteText } from './formulas/markdown.ts';
export { RosterAccessActiveIcon, RosterAccessInactiveIcon } from './icons/drawings.tsx';
export { DropdownTemplate } from './table/DropdownTemplate.tsx';
export type { TableColumn } from './table/rows.ts';
export {
  BadgeTemplate,
  ComprehensionTemplate,
  ProgressTemplate,
  StatusTemplate,
} from './table/statusCells.tsx';
export { TabularContainer } from './table/TabularContainer.tsx';
export { ContentTemplate, DateTemplate, Info, TextTemplate } from './table/textCells.tsx';
export { Percent } from './texts/Percent.tsx';
export { OverviewTemplate, TextChipTemplate } from './table/titleCells.tsx';
export { AssignmentsContainer } from './texts/LibraryTexts.tsx';
export { dalvoUtils } from './utilities/dalvoUtils.ts';
export { validationUtils } from './validation/validationUtils.ts';
