import { type AnnotationColor, AnnotationConstants } from './annotationConstants.table.ts';

export interface NoteType extends Pick<AnnotationColor, 'colorName' | 'lineColor' | 'colorTheme'> {
  id: number;
  text: string;
  /** Colour code. */
  color: string;
  /** By this letter the colour picker knows the type. */
  char: string;
  /** Colour code. */
  iconColor: string;
  showInOptions: boolean;
}

const { annotationColors } = AnnotationConstants;

export const AnnotationUtil = {
  /** By colour id. */
  formatAnnotationColors: annotationColors.map(({ colorName, colorCode, lineColor, colorTheme }) => ({
    colorName,
    colorCode,
    lineColor,
    colorTheme,
  })),

  /** Names under which the library speaks to its host and its popups. */
  actions: {
    Add: 'Add',
    Update: 'Update',
    Delete: 'Delete',
    Copy: 'Copy',
    NewSelection: 'user-finished-selection',
    TappedSelection: 'user-tapped-highlight',
    Remove: 'user-delete-annotation',
    Edit: 'Edit',
    Shared: 'shared',
    DrawerInteraction: 'drawer-interaction',
    BulkEdit: 'bulk-edit',
    ExecuteSearch: 'execute-search',
    Get: 'Get',
    TooltipHover: 'tooltip-hover',
    TappedFlashcard: 'user-tapped-flashcard',
    MirratFrameEvent: 'MirratFrameEvent',
    TappedSelectionHandle: 'user-tapped-annotator-handle',
    TappedSelectionMenu: 'user-tapped-selection-menu',
    ShowHide: 'show-hide-highlight',
    PageClickIframe: 'page-click-castrel-viewer',
  } as const,

  getTypes: (): NoteType[] => [
    createType(0, 'Main Ideas', 'M', true),
    createType(1, 'Questions', 'Q', true),
    createType(2, 'Observations', 'O', true),
    ...AnnotationUtil.getShareTypes(),
  ],
  getShareTypes: (): NoteType[] => [createType(3, 'From Instructor', 'I', false)],
  getFlashcardType: (): NoteType => createType(4, 'Flashcard', 'F', false),

  getTypeFromColor: (colorCode: string | undefined): NoteType =>
    AnnotationUtil.getTypes().find(({ color }) => color === colorCode) ?? AnnotationUtil.getFlashcardType(),
};

/** A type has the colour of the same id. */
function createType(id: number, text: string, char: string, showInOptions: boolean): NoteType {
  const { colorCode, colorName, lineColor, colorTheme } = annotationColors[id]!;
  return {
    id,
    text,
    color: colorCode,
    char,
    iconColor: colorCode,
    showInOptions,
    colorName,
    lineColor,
    colorTheme,
  };
}
