interface ThemedColor {
  color: string;
  lineColor: string;
}

export interface AnnotationColor {
  id: number;
  colorName: string;
  anotherName?: string;
  colorCode: string;
  lineColor: string;
  colorTheme: Record<Theme, ThemedColor>;
}

export type Theme = 'default' | 'dark' | 'sepia';

const TRANSPARENT: ThemedColor = { color: 'transparent', lineColor: 'transparent' };

/** Highlighted text has one colour in every theme; on dark pages its line is as bright as that. */
function brightColor(id: number, colorName: string, color: string, lineColor: string): AnnotationColor {
  const light = { color, lineColor };
  const dark = { color, lineColor: color };
  return { id, colorName, colorCode: color, lineColor, colorTheme: { default: light, sepia: light, dark } };
}

const annotationColors: readonly AnnotationColor[] = [
  brightColor(0, 'Yellow', '#f4d97b', '#eea42e'),
  { ...brightColor(1, 'Green', '#01cbb7', '#00796d'), anotherName: 'Teal' },
  brightColor(2, 'Pink', '#ffa7d1', '#e5067c'),
  brightColor(3, 'Blue', '#31d0fd', '#007899'),
  {
    id: 4,
    colorName: 'Nocolor',
    colorCode: 'transparent',
    lineColor: 'transparent',
    colorTheme: { default: TRANSPARENT, sepia: TRANSPARENT, dark: TRANSPARENT },
  },
  {
    id: 5,
    colorName: 'Grey',
    colorCode: '#edf1fb',
    lineColor: '#a9b8d6',
    colorTheme: {
      default: { color: '#edf1fb', lineColor: '#a9b8d6' },
      sepia: { color: '#e0dfd5', lineColor: '#2d374a' },
      dark: { color: '#5c616a', lineColor: '#cfdaf0' },
    },
  },
];

export const AnnotationConstants = {
  notesVersion: '4.0',
  previousNotesVersion: '3.0',
  addNoteText: 'Add note',
  editNoteText: 'Edit note',
  annotationTypes: {
    bookmark: 'Bookmark',
    highlight: 'Highlight',
    customNote: 'CustomNote',
    flashcard: 'flashcard',
    translate: 'translate',
    startAudio: 'startAudio',
  },
  REFRESH_DRAWER: 'REFRESH_DRAWER',
  OPEN_DRAWER: 'OPEN_DRAWER',
  REFRESH_ANNOTATIONS: 'REFRESH_ANNOTATIONS',
  INITIATE_CHATBOT: 'INITIATE_CHATBOT',
  /** The colour of notes that an instructor shares. */
  BLUE_COLOR: 'Blue',
  CUSTOM_HIGHLIGHT_MENU: 'customHighlightMenu',
  CUSTOM_EDITNOTE_MENU: 'customEditNoteMenu',
  CUSTOM_AUDIOBOOK_MENU: 'customAudiobookMenu',
  CUSTOM_SEARCH_MENU: 'customSearchMenu',
  CUSTOM_TUTOR_MENU: 'customTutorMenu',
  CUSTOM_FLASHCARD_MENU: 'customFlashcardMenu',
  CUSTOM_TRANSLATE_MENU: 'customTranslateMenu',
  ANNOTATION_ACTION_TYPE: {
    ADD: 'ADD',
    EDIT: 'EDIT',
    DELETE: 'DELETE',
    UNDO: 'UNDO',
    DELETE_CLICKED: 'DELETE_CLICKED',
    SHARE: 'SHARE',
    UPDATEID: 'UPDATEID',
    REFRESH_DECK: 'REFRESH_DECK',
    REMOVE_DECK: 'REMOVE_DECK',
    REMOVE_CARD: 'REMOVE_CARD',
  },
  annotationColors,
  annotationIconColors: {
    default: { iconBgColor: '#E8EEFA', iconTextColor: '#05112A' },
    sepia: { iconBgColor: '#EDEBDF', iconTextColor: '#05112A' },
    dark: { iconBgColor: '#2A2A2E', iconTextColor: '#F7F9FD' },
  },
  /** The first one stands in for any other name. */
  THEMES: ['default', 'dark', 'sepia'],
  MASTER_THEMES: ['standard', 'plus', 'brisel'],
  /** In characters, as is the next. */
  copyLimit: 1500,
  translationLimit: 1500,
  viewerContentTypes: {
    tessik: 'TESSIK',
    mirrat: 'MIRRAT',
    castrel: 'EPUB3',
    epub: 'EPUB',
    pdf: 'PDF',
    spdf: 'SPDF',
  },
  /** In milliseconds. */
  DELETE_TIMEOUT: 4000,
  NOTE: 'note',
  /** Notes, and flashcards, that a page takes. Pages in frames have a limit of their own. */
  annotationsLimit: null,
  frameAnnotationsLimit: 100,
} as const;

export function toTheme(name: string | undefined): Theme {
  return AnnotationConstants.THEMES.find((theme) => theme === name) ?? AnnotationConstants.THEMES[0];
}
