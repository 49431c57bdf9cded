import type { MouseEvent, ReactNode } from 'react';

/** A button of a course or a book. Without a callback it is never drawn. */
export interface CourseAction {
  /** Where a course card has it. */
  position?: 'top' | 'bottom';
  type?: 'icon' | 'button';
  text?: string;
  iconName?: string;
  icon?: ReactNode;
  /** Marks it with a dot. */
  showHotspot?: boolean;
  /** Buttons at the top hand over their own record, all others the click. */
  callback?: (sent: CourseAction | MouseEvent) => void;
}

export interface CourseMenuEntry {
  label: string;
  callback?: (entry: CourseMenuEntry) => void;
  /** Draws a line below it. */
  divider?: boolean;
}

interface TextButton {
  text?: string;
  callback?: (event: MouseEvent) => void;
}

type Listed<Item> = readonly (Item | null | undefined)[];

export interface CourseRecord {
  title?: string;
  metaData?: Listed<{ label?: string; info?: string; badge?: boolean | string }>;
  actions?: Listed<CourseAction>;
  courseMenu?: Listed<CourseMenuEntry>;
  inviteStudents?: TextButton;
  classSchedule?: { label?: string; schedule?: Listed<{ label?: string; time?: string }> };
  instructor?: string;
  instructorAvatarUrl?: string;
  /** Initials, where there is no picture. */
  instructorAvatar?: string;
  textInfo?: { settingsLabel?: string };
}

/** The button after the title, and the download behind the cover. */
export interface TitleInfo {
  tooltip?: string;
  callback?: () => void;
  showHotspot?: boolean;
  /** Per cent. */
  progress?: number;
  /** "EXTRACTING" and "COMPLETED" are known. */
  status?: string;
  onCancelClick?: () => void;
  onBookClick?: (event: MouseEvent) => void;
}

export interface BookRecord {
  title?: string;
  author?: string;
  coverImage?: string;
  titleInfo?: TitleInfo;
  goToPage?: {
    label?: string;
    placeholder?: string;
    value?: string;
    maxLength?: number;
    callback?: (text: string) => void;
  };
  actions?: Listed<CourseAction>;
  accessEducatorGuides?: TextButton;
}

export interface HeaderCallback {
  /** The menu of the course was opened. */
  handleMenuOpenChange?: () => void;
}

/** What of a course and its book is shown. */
export interface HeaderConfig {
  showCourse?: boolean;
  showBook?: boolean;
  showInTwoColumns?: boolean;
  showUnifiedColumn?: boolean;
  showClassSchedule?: boolean;
  showCourseActions?: boolean;
  showInstructor?: boolean;
  showCourseTitle?: boolean;
  showCourseMenu?: boolean;
  showCourseHeaderActions?: boolean;
  showMetaData?: boolean;
  showInviteStudents?: boolean;
  showGoToPage?: boolean;
  showBookActions?: boolean;
  showBookTitle?: boolean;
  showAuthor?: boolean;
  showBookCover?: boolean;
  /** Spelt so by hosts. */
  showSccessEducatorGuides?: boolean;
  showTitleInfo?: boolean;
  showDownload?: boolean;
}

/** Those entries of a host's list that can be drawn. */
export function withoutGaps<Item>(items: Listed<Item> | undefined): Item[] {
  return (items ?? []).filter((item): item is Item => item !== null && item !== undefined);
}
