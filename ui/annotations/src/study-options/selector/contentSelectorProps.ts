import type { ComponentType } from 'react';

import type {
  CopyOptions,
  CopyResult,
  HighlightDescriptor,
  LibraryAnnotation,
  SerializerOptions,
} from '../../library/index.ts';
import type { AnnotationClient } from '../analytics/contentSelectorAnalytics.ts';
import type { AnnotationInHand } from '../menu/annotationInHand.ts';
import type { AnnotationsCount } from '../menu/studyOptionsMenuProps.ts';
import type { ThemeProps } from '../theme/themeProps.table.ts';
import type {
  Badges,
  ChildIcons,
  CustomMenuOptions,
  DialogLabels,
  HostLabels,
  HostSwitches,
} from '../tools.table.ts';

export interface Point {
  top: number;
  left: number;
}

/** Points of selections and taps count from the start of the page, those of handles in its window. */
export type PointOrigin = 'page' | 'window';

export interface SelectedContent {
  highlight: HighlightDescriptor;
  selectedText?: string;
}

/** Told once a change is stored. */
export type DoneCallback = (
  action: 'Add' | 'Update',
  annotation: AnnotationInHand,
  pageId: string,
  serverId: string,
) => void;

/** The host keeps the annotations and knows what is selected. */
export interface AnnotationChanges {
  /** Makes an annotation of the selection. */
  Add: (annotation: AnnotationInHand, done: DoneCallback) => Partial<LibraryAnnotation> | undefined;
  Update: (annotation: AnnotationInHand, done: DoneCallback) => void;
  /** The host offers to take it back. */
  Delete: (annotation: AnnotationInHand) => void;
  /** Describes the selection. */
  Get: (config?: SerializerOptions) => SelectedContent | undefined;
  Copy: (annotation: AnnotationInHand, options: CopyOptions) => CopyResult | undefined;
}

export interface EditedNote {
  noteText: string;
  color?: string;
  /** Name of the colour that it had while nobody else saw it, for one that is shared. */
  privateColor?: string;
  /** With which it is shared. */
  courseId?: string;
}

export interface NotePopupProps {
  annotation: AnnotationInHand;
  /** It was opened to share the note. */
  isSharing: boolean;
  onSave: (note: EditedNote) => void;
  onDelete: () => void;
  onClosePopup: () => void;
}

export interface FlashcardPopupProps {
  annotation: AnnotationInHand;
  onSave: (flashcard: Record<string, unknown>) => void;
  onDelete: () => void;
  closeAction: () => void;
}

interface ChildComponents {
  NotePopupComponent: ComponentType<NotePopupProps>;
  FlashcardPopupComponent?: ComponentType<FlashcardPopupProps>;
}

/** Where a narration begins. */
export type AudioPosition = Partial<HighlightDescriptor> & { selectedText?: string };

/** What a host gives by `ContentSelectorContext`; as properties these have no effect. */
export interface ContentSelectorSettings extends HostLabels, DialogLabels, Badges {
  themeProps?: ThemeProps;
  childIcons?: ChildIcons;
  bookTitle?: string;
  getCustomMenuOptions?: () => CustomMenuOptions | null | undefined;
  setCustomMenuOptions?: (options: CustomMenuOptions) => void;
  onStartAudioClick?: (position: AudioPosition) => void;
  showTranslate?: boolean;
  onTranslateClick?: (isOpen: boolean, annotation: AnnotationInHand) => void;
  /** In characters, as is the next. */
  translationLimit?: number;
  copyTextLimit?: number;
  isCopyMathmlEnabled?: boolean;
  isCopyCodeSnippetEnabled?: boolean;
  isCopyImageEnabled?: boolean;
  isCopyTableEnabled?: boolean;
}

export interface ContentSelectorProps extends Omit<HostSwitches, 'showTranslate'> {
  /** "default", "sepia" or "dark". */
  theme?: string;
  /** "standard", "plus" or "brisel". */
  masterTheme?: string;
  showShare?: boolean;
  /** Ids of the courses with which the user can share a note. */
  shareCourses?: readonly string[];
  showDictionary?: boolean;
  showCustomizeMenu?: boolean;
  disableStartAudio?: boolean;
  annotationClient: AnnotationClient;
  pageId?: string;
  /** Every change closes the menu. */
  showAnnotation?: unknown;
  /** False without a network; what works without it leaves this out. */
  isOnline?: boolean;
  annotationsLimit?: number | null;
  /** Merged into every analytics event. */
  additionalGaData?: Record<string, unknown>;
  onChange: AnnotationChanges;
  /** Where in the reader's window a point of a page is seen. */
  formatInteractionPoint: (point: Point, origin: PointOrigin) => Point;
  getServerId: (id: number) => string | undefined;
  getAnnotationsCount?: () => AnnotationsCount | undefined;
  showOfflinePopup?: () => void;
  onAnnotationSearch?: (text: string) => void;
  onTutorClick?: (annotation: AnnotationInHand) => void;
  onLookUp?: (text: string) => void;
  /** Lets go of what is selected. */
  resetSelection?: () => void;
  /** The keys go back to the text. */
  focusPage?: () => void;
  /** The note belongs to somebody else. */
  isForeign?: (annotation: AnnotationInHand) => boolean;
  /** A note of somebody else was tapped: it is read, not changed. */
  onSharedNote?: (annotation: AnnotationInHand) => void;
  childComponents: ChildComponents;
}

/** The wrapper's properties and the settings of the context, with the theme found. */
export type ContentSelectorPopoverProps = ContentSelectorProps &
  ContentSelectorSettings & { themeProps: ThemeProps };
