export const assignmentSettingsFormDefaultConfig = {
  showAlertBanner: true,
  showFormActions: true,
  showCancelButton: true,
  showSaveButton: true,
  showGradebookInfoModal: true,
  disableAllFields: false,
  /** Save waits for a value that differs from the loaded ones. */
  requireDirtyToSave: false,
  showGradebookSection: true,
  showGradebookSectionTitle: true,
  showGradebookInfoButton: true,
  showRawScoreOption: true,
  showEqualWeightingOption: true,
  showEqualWeightingBaseValue: true,
  showDueDatesSection: true,
  showDueDatesSectionTitle: true,
  showDefaultDueTimeField: true,
  showCourseTimeZoneField: true,
  showLateWorkSection: true,
  showLateWorkSectionTitle: true,
  showAllowLateWorkCheckbox: true,
  showLateWorkRuleRow: true,
  showLateWorkPercentField: true,
  showLateWorkDeadlineField: true,
  showLateWorkCustomDateField: true,
  showAvailabilitySection: true,
  showAvailabilitySectionTitle: true,
  showAvailabilityField: true,
  showSelectCheckIcon: true,
};

export type AssignmentSettingsConfig = typeof assignmentSettingsFormDefaultConfig;

export function mergeAssignmentSettingsConfig(
  config: Partial<AssignmentSettingsConfig> = {},
): AssignmentSettingsConfig {
  return { ...assignmentSettingsFormDefaultConfig, ...config };
}

/** What is seen of the form: a part only with its section, a section only with something in it. */
export function resolveAssignmentSettingsVisibility(config: Partial<AssignmentSettingsConfig> = {}) {
  const merged = mergeAssignmentSettingsConfig(config);
  const has = (...keys: (keyof AssignmentSettingsConfig)[]) => keys.every((key) => Boolean(merged[key]));
  const gradebook =
    has('showGradebookSection') && (has('showRawScoreOption') || has('showEqualWeightingOption'));
  const dueDates =
    has('showDueDatesSection') && (has('showDefaultDueTimeField') || has('showCourseTimeZoneField'));
  const ruleRow =
    has('showLateWorkRuleRow') && (has('showLateWorkPercentField') || has('showLateWorkDeadlineField'));
  const lateWork =
    has('showLateWorkSection') &&
    (has('showAllowLateWorkCheckbox') || ruleRow || has('showLateWorkCustomDateField'));
  const availability = has('showAvailabilitySection', 'showAvailabilityField');
  return {
    showAlertBanner: has('showAlertBanner'),
    showFormActions: has('showFormActions'),
    showGradebookInfoModal: has('showGradebookInfoModal'),
    disableAllFields: has('disableAllFields'),
    showCancelButton: has('showCancelButton', 'showFormActions'),
    showSaveButton: has('showSaveButton', 'showFormActions'),
    isGradebookSectionVisible: gradebook,
    isGradebookSectionTitleVisible: gradebook && has('showGradebookSectionTitle'),
    isGradebookInfoButtonVisible: gradebook && has('showGradebookInfoButton'),
    isRawScoreOptionVisible: gradebook && has('showRawScoreOption'),
    isEqualWeightingOptionVisible: gradebook && has('showEqualWeightingOption'),
    isEqualWeightingBaseValueVisible:
      gradebook && has('showEqualWeightingOption', 'showEqualWeightingBaseValue'),
    isDueDatesSectionVisible: dueDates,
    isDueDatesSectionTitleVisible: dueDates && has('showDueDatesSectionTitle'),
    isDefaultDueTimeFieldVisible: dueDates && has('showDefaultDueTimeField'),
    isCourseTimeZoneFieldVisible: dueDates && has('showCourseTimeZoneField'),
    isLateWorkSectionVisible: lateWork,
    isLateWorkSectionTitleVisible: lateWork && has('showLateWorkSectionTitle'),
    isAllowLateWorkCheckboxVisible: lateWork && has('showAllowLateWorkCheckbox'),
    isLateWorkRuleRowVisible: lateWork && ruleRow,
    isLateWorkPercentFieldVisible: lateWork && ruleRow && has('showLateWorkPercentField'),
    isLateWorkDeadlineFieldVisible: lateWork && ruleRow && has('showLateWorkDeadlineField'),
    isLateWorkCustomDateFieldVisible: lateWork && has('showLateWorkCustomDateField'),
    isAvailabilitySectionVisible: availability,
    isAvailabilitySectionTitleVisible: availability && has('showAvailabilitySectionTitle'),
    isAvailabilityFieldVisible: availability,
  };
}

export type AssignmentSettingsVisibility = ReturnType<typeof resolveAssignmentSettingsVisibility>;

/** The keys of the visible sections, from top to bottom. */
export function getVisibleSections(config: Partial<AssignmentSettingsConfig> = {}): string[] {
  const visibility = resolveAssignmentSettingsVisibility(config);
  const sections: [string, boolean][] = [
    ['gradebook', visibility.isGradebookSectionVisible],
    ['dueDates', visibility.isDueDatesSectionVisible],
    ['lateWork', visibility.isLateWorkSectionVisible],
    ['availability', visibility.isAvailabilitySectionVisible],
  ];
  return sections.filter(([, isVisible]) => isVisible).map(([key]) => key);
}
