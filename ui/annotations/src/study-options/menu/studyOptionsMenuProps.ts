import type { ThemeProps } from '../theme/themeProps.table.ts';
import type { Badges, ChildIcons, HostLabels } from '../tools.table.ts';
import type { AnnotationInHand } from './annotationInHand.ts';

export interface AnnotationsCount {
  notesCount: number;
  flashcardsCount: number;
}

export interface StudyOptionsMenuProps extends HostLabels, Badges {
  annotation: AnnotationInHand;
  showHighlights?: boolean;
  showNote?: boolean;
  showFlashcard?: boolean;
  showSearch?: boolean;
  showDictionary?: boolean;
  showAudio?: boolean;
  showShare?: boolean;
  showCopy?: boolean;
  showTutor?: boolean;
  showTranslate?: boolean;
  showCustomizeMenu?: boolean;
  /** The annotation is a shared note. */
  isToggled?: boolean;
  copyDisable?: boolean;
  disableSearch?: boolean;
  disableTranslate?: boolean;
  disableStartAudio?: boolean;
  /** The user comes back from the customize dialog. */
  autofocusCustomizeMenu?: boolean;
  getAnnotationsCount?: () => AnnotationsCount | undefined;
  /** Notes, and flashcards, that a page takes. */
  annotationsLimit?: number | null;
  getServerId?: (id: number) => string | undefined;
  onTypeChange: (char: string) => void;
  onAdd: () => void;
  onCardOpen: () => void;
  onTutor: () => void;
  onStartAudio: () => void;
  onSearch: () => void;
  onTranslate?: () => void;
  onLookUp?: () => void;
  onCopyClick: () => void;
  onDelete: () => void;
  onShare: (isShared: boolean) => void;
  handleCustomMenu: () => void;
  themeProps: ThemeProps;
  childIcons?: ChildIcons;
}
