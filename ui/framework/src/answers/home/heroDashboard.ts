/** The part of the home screen's active course tab that others read. */
export interface ActiveCourseTab {
  channelMappingType?: string | null;
}

/** Set by the home screen whenever the active course tab changes; null while none is active. */
export const HeroDashboardController = { activeCourseTab: null as ActiveCourseTab | null };
