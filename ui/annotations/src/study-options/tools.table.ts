/*
 * Describes each study tool in one row of `STUDY_TOOLS`, so that menu, customize dialog and stored
 * choice can be driven from the same data. The interfaces above the table list the property names
 * that the host and the user's settings use, and a row points at them by name. `StudyTool` types
 * these pointers with `keyof`, so a misspelt or removed name fails to compile. The names differ
 * between the records, which is why each row spells them out.
 */
import {
  BookAudio,
  Copy,
  Languages,
  type LucideIcon,
  NotebookPen,
  Search,
  GalleryVerticalEnd,
} from 'lucide-react';
import type { ReactNode } from 'react';

import { AnnotationConstants } from '../library/index.ts';
import type { TextId } from './texts/index.ts';

/** Which tools the user wants in the menu. */
export interface ToolSwitches {
  isHighlightEnabled: boolean;
  isTutorEnabled: boolean;
  /**
   * Kept by the host as `isNewNoteEnabled`.
   */
  isNoteEnabled: boolean;
  isFlashcardEnabled: boolean;
  isCopyEnabled: boolean;
  /**
   * Kept by the host as `isStartAudiobookEnabled`.
   */
  isAudioBookEnabled: boolean;
  isSearchEnabled: boolean;
  isTranslateEnabled: boolean;
}

/** The switches as the host keeps them. */
export interface CustomMenuOptions {
  /**
   * These members are optional, unlike those of `ToolSwitches`, so a reader of them must settle
   * what a missing one means.
   */
  isHighlightEnabled?: boolean;
  isTutorEnabled?: boolean;
  /**
   * The counterpart of `isSearchEnabled`; the `search` row joins the two.
   */
  isSearchSelectionEnabled?: boolean;
  /**
   * The counterpart of `isFlashcardEnabled`, with a capital C in the middle that the other lacks.
   */
  isNewFlashCardEnabled?: boolean;
  isNewNoteEnabled?: boolean;
  isStartAudiobookEnabled?: boolean;
  isTextCopyEnabled?: boolean;
  /**
   * The counterpart of `isTranslateEnabled`.
   */
  isTranslationEnabled?: boolean;
}

/** Whether the reader has a tool at all. */
export interface HostSwitches {
  /**
   * Governs two tools, highlights and notes: both rows name it as their `hostSwitch`, so without
   * it neither is offered by the host.
   */
  showHighlights?: boolean;
  showTutor?: boolean;
  showFlashcard?: boolean;
  showCopy?: boolean;
  showAudio?: boolean;
  showSearch?: boolean;
  showTranslate?: boolean;
}

/** Wording of the host in place of our own. */
export interface HostLabels {
  labelHighlight?: string;
  labelTutor?: string;
  labelNewNote?: string;
  labelFlashCard?: string;
  labelCopy?: string;
  labelAudiobook?: string;
  labelSearchSelection?: string;
  labelTranslate?: string;
  /**
   * Belongs to no row of the table, as customizing is not itself a tool.
   */
  labelCustomizeMenu?: string;
}

/** Texts of the host for the customize dialog. */
export interface DialogLabels {
  labelCustomMenuHighlight?: string;
  labelCustomMenuTutor?: string;
  labelCustomMenuNewEditNote?: string;
  labelCustomMenuFlashCard?: string;
  labelCustomMenuCopy?: string;
  labelCustomMenuAudiobook?: string;
  labelCustomMenuSearch?: string;
  /**
   * The one name shared with `HostLabels`: the `translate` row uses it for both the menu and the
   * dialog, so one wording serves in both places.
   */
  labelTranslate?: string;
}

/** Which tools the menu marks as new. */
export interface Badges {
  /**
   * Highlight and audio have no member here, and their rows leave `badge` out.
   */
  showNewTutorBadge?: boolean;
  showNewNoteBadge?: boolean;
  showNewFlashcardBadge?: boolean;
  showCopyBadge?: boolean;
  showSearchBadge?: boolean;
  showTranslateNewBadge?: boolean;
}

/** Drawings of the host in place of our own. */
export interface ChildIcons {
  /**
   * There is no drawing for the tutor, whose row has neither `childIcon` nor `Icon`.
   */
  AnnotationHighlightIcon?: ReactNode;
  AnnotationNewNoteIcon?: ReactNode;
  AnnotationCreateFlashcardIcon?: ReactNode;
  AnnotationCopyIcon?: ReactNode;
  AnnotationAudioIcon?: ReactNode;
  AnnotationSearchIcon?: ReactNode;
  AnnotationTranslateIcon?: ReactNode;
  /**
   * This and `closeIcon` are not tied to a tool; no row refers to them.
   */
  InfoIcon?: ReactNode;
  closeIcon?: ReactNode;
}

/**
 * A row of the table. Code that walks the rows must expect `badge`, `childIcon` and `Icon` to be
 * absent.
 */
export interface StudyTool {
  /**
   * Where the user's choice is found in `ToolSwitches`; `storedField` names the same choice in the
   * host's record. Translating between the two goes by this pair, for example `isCopyEnabled` and
   * `isTextCopyEnabled`.
   */
  userSwitch: keyof ToolSwitches;
  storedField: keyof CustomMenuOptions;
  /** By this key the customize dialog tells which switch was used. */
  menuKey: string;
  /** Name of the form field in that dialog. */
  switchName: string;
  /**
   * Several tools may name the same switch, so it can't serve as a key for a tool.
   */
  hostSwitch: keyof HostSwitches;
  /** Reported when the user switches the tool on or off. */
  analyticsAction: string;
  /**
   * Our own wording, by its id in the texts; `label` names the host's member that can stand in its
   * place.
   */
  text: TextId;
  label: keyof HostLabels;
  /** In the customize dialog, where it stands for the new and the existing. */
  dialogText: TextId;
  /**
   * The host's counterpart to `dialogText`, looked up in `DialogLabels` and not in `HostLabels`.
   */
  dialogLabel: keyof DialogLabels;
  badge?: keyof Badges;
  childIcon?: keyof ChildIcons;
  /** Absent for the two that are drawn in colours of their own. */
  Icon?: LucideIcon;
}

/**
 * Six of the eight menu keys...
 */
const {
  CUSTOM_HIGHLIGHT_MENU,
  CUSTOM_TUTOR_MENU,
  CUSTOM_EDITNOTE_MENU,
  CUSTOM_FLASHCARD_MENU,
  CUSTOM_AUDIOBOOK_MENU,
  CUSTOM_SEARCH_MENU,
  CUSTOM_TRANSLATE_MENU,
} = AnnotationConstants;

/** The study tools that a user can choose, in the order of the menu. */
export const STUDY_TOOLS = {
  highlight: {
    userSwitch: 'isHighlightEnabled',
    storedField: 'isHighlightEnabled',
    menuKey: CUSTOM_HIGHLIGHT_MENU,
    switchName: 'switchHighlight',
    hostSwitch: 'showHighlights',
    analyticsAction: 'Toggle CS Highlight On/Off',
    text: 'Highlight',
    label: 'labelHighlight',
    dialogText: 'Highlight',
    dialogLabel: 'labelCustomMenuHighlight',
    childIcon: 'AnnotationHighlightIcon',
  },
  tutor: {
    userSwitch: 'isTutorEnabled',
    storedField: 'isTutorEnabled',
    menuKey: CUSTOM_TUTOR_MENU,
    switchName: 'switchTutor',
    hostSwitch: 'showTutor',
    analyticsAction: 'Toggle',
    text: 'tutor',
    label: 'labelTutor',
    dialogText: 'tutor',
    dialogLabel: 'labelCustomMenuTutor',
    badge: 'showNewTutorBadge',
  },
  note: {
    userSwitch: 'isNoteEnabled',
    storedField: 'isNewNoteEnabled',
    menuKey: CUSTOM_EDITNOTE_MENU,
    switchName: 'switchNewEditNote',
    hostSwitch: 'showHighlights',
    analyticsAction: 'Toggle CS New Note On/Off',
    text: 'newNote',
    label: 'labelNewNote',
    dialogText: 'newEditNote',
    dialogLabel: 'labelCustomMenuNewEditNote',
    badge: 'showNewNoteBadge',
    childIcon: 'AnnotationNewNoteIcon',
    Icon: NotebookPen,
  },
  flashcard: {
    userSwitch: 'isFlashcardEnabled',
    storedField: 'isNewFlashCardEnabled',
    menuKey: CUSTOM_FLASHCARD_MENU,
    switchName: 'switchFlashcard',
    hostSwitch: 'showFlashcard',
    analyticsAction: 'Toggle CS New Flashcard On/Off',
    text: 'newFlashcard',
    label: 'labelFlashCard',
    dialogText: 'newEditFlashcard',
    dialogLabel: 'labelCustomMenuFlashCard',
    badge: 'showNewFlashcardBadge',
    childIcon: 'AnnotationCreateFlashcardIcon',
    Icon: GalleryVerticalEnd,
  },
  copy: {
    userSwitch: 'isCopyEnabled',
    storedField: 'isTextCopyEnabled',
    menuKey: 'customCopyMenu',
    switchName: 'switchCopy',
    hostSwitch: 'showCopy',
    analyticsAction: 'Toggle CS Copy On/Off',
    text: 'copy',
    label: 'labelCopy',
    dialogText: 'copy',
    dialogLabel: 'labelCustomMenuCopy',
    badge: 'showCopyBadge',
    childIcon: 'AnnotationCopyIcon',
    Icon: Copy,
  },
  audio: {
    userSwitch: 'isAudioBookEnabled',
    storedField: 'isStartAudiobookEnabled',
    menuKey: CUSTOM_AUDIOBOOK_MENU,
    switchName: 'switchAudiobook',
    hostSwitch: 'showAudio',
    analyticsAction: 'Toggle CS Start Audio Here On/Off',
    text: 'startAudio',
    label: 'labelAudiobook',
    dialogText: 'startAudio',
    dialogLabel: 'labelCustomMenuAudiobook',
    childIcon: 'AnnotationAudioIcon',
    Icon: BookAudio,
  },
  search: {
    userSwitch: 'isSearchEnabled',
    storedField: 'isSearchSelectionEnabled',
    menuKey: CUSTOM_SEARCH_MENU,
    switchName: 'switchSearch',
    hostSwitch: 'showSearch',
    analyticsAction: 'Toggle CS Search Selection On/Off',
    text: 'searchSelection',
    label: 'labelSearchSelection',
    dialogText: 'searchSelection',
    dialogLabel: 'labelCustomMenuSearch',
    badge: 'showSearchBadge',
    childIcon: 'AnnotationSearchIcon',
    Icon: Search,
  },
  translate: {
    userSwitch: 'isTranslateEnabled',
    storedField: 'isTranslationEnabled',
    menuKey: CUSTOM_TRANSLATE_MENU,
    switchName: 'switchTranslate',
    hostSwitch: 'showTranslate',
    analyticsAction: 'Toggle CS Translate On/Off',
    text: 'translate',
    label: 'labelTranslate',
    dialogText: 'translate',
    dialogLabel: 'labelTranslate',
    badge: 'showTranslateNewBadge',
    childIcon: 'AnnotationTranslateIcon',
    Icon: Languages,
  },
} as const satisfies Record<string, StudyTool>;

/**
 * The union of the row names. It stays exact because the table uses `satisfies`; a plain
 * `Record<string, StudyTool>` annotation would widen it to string.
 */
export type StudyToolName = keyof typeof STUDY_TOOLS;
