import { AnnotationConstants, AnnotationUtil, type NoteType } from '../../library/index.ts';
import { AnnotationPayloadUtil } from '../../notes/index.ts';
import { ContentSelectorAnalytics } from '../analytics/contentSelectorAnalytics.ts';
import type { AnnotationInHand } from '../menu/annotationInHand.ts';
import type { EditedNote } from './contentSelectorProps.ts';
import {
  closeEditor,
  describeSelection,
  hideAnnotation,
  type OpenEditor,
  type Selector,
  stamp,
  store,
  withStoredId,
} from './selector.ts';

const { annotationTypes, BLUE_COLOR } = AnnotationConstants;
const noteTypes = AnnotationUtil.getTypes() as [NoteType, ...NoteType[]];
const [defaultType] = noteTypes;

/** Gives the selection, or the highlight that it is already, the colour of this letter. */
export function handleTypeChange(selector: Selector, char: string): void {
  const { annotation } = selector.state;
  const type = noteTypes.find((one) => one.char === char) ?? defaultType;
  const isNew = !annotation.char;
  const colored: AnnotationInHand = {
    ...annotation,
    ...(isNew
      ? { ...stamp(selector), annotationType: annotationTypes.highlight }
      : { updatedTime: AnnotationPayloadUtil.getTime() }),
    char: type.char,
    color: type.color,
    ...(type.colorName !== BLUE_COLOR && { shareable: false }),
  };
  const inHand = store(selector, colored, (stored) => {
    // From now on it can be changed, shared and deleted.
    selector.change(({ annotation: before }) =>
      before.id === undefined && before.offlineId === colored.offlineId
        ? { annotation: { ...before, id: stored.id } }
        : {},
    );
    report(selector, isNew ? 'Create Highlight' : 'Edit Highlight', stored, type.colorName);
  });
  selector.change({ annotation: inHand });
}

/** Opens the editor. What is selected becomes a highlight only when a note is saved. */
export function handleAdd(selector: Selector): void {
  const { color, char } = defaultType;
  const annotation: AnnotationInHand =
    selector.state.annotation.id === undefined
      ? {
          ...describeSelection(selector),
          color,
          char,
          annotationType: annotationTypes.highlight,
          shareable: false,
        }
      : withStoredId(selector);
  selector.change({ show: false, editor: { kind: 'note', annotation } });
  const action = annotation.text ? 'Initiate Edit Content Note' : 'Initiate Create Content Note';
  report(selector, action, annotation);
}

/** The editor closes once the note is stored. */
export function handleSave(selector: Selector, editor: OpenEditor, note: EditedNote): void {
  saveNote(selector, editor.annotation, note, () => closeEditor(selector, editor));
}

/** The colour tells whether a note is shared. */
function saveNote(
  selector: Selector,
  annotation: AnnotationInHand,
  { noteText, color, privateColor, courseId = annotation.courseId }: EditedNote,
  onStored?: () => void,
): void {
  const type = noteTypes.find((one) => one.color === color) ?? defaultType;
  const shareable = type.colorName === BLUE_COLOR;
  const before = noteTypes.find(({ color: one }) => one === annotation.color);
  // Only its own colour tells how a note is to look that is taken back.
  const kept = privateColor ?? (annotation.shareable ? undefined : before?.colorName);
  const ownColor = shareable && kept ? { privateColor: kept } : {};
  const edited: AnnotationInHand = {
    ...annotation,
    text: noteText,
    highlight: annotation.highlight && { ...annotation.highlight, ...ownColor, noteText },
    color: type.color,
    char: type.char,
    shareable,
    courseId,
    updatedTime: AnnotationPayloadUtil.getTime(),
  };
  store(selector, edited, (stored) => {
    onStored?.();
    const isShareChange = annotation.id !== undefined && Boolean(annotation.shareable) !== shareable;
    if (isShareChange) report(selector, 'Edit Note Share', stored, shareable ? 'Share' : 'Unshare');
    else report(selector, annotation.text ? 'Edit Note' : 'Create Note', stored);
  });
}

/** Where the book belongs to several courses, the editor asks with which one. */
export function handleShare(selector: Selector, isShared: boolean): void {
  const { props, state, change } = selector;
  const { shareCourses = [] } = props;
  if (isShared && shareCourses.length > 1) {
    const annotation = withStoredId(selector);
    change({ show: false, editor: { kind: 'note', annotation, isSharing: true } });
    return;
  }
  hideAnnotation(selector);
  const { text: noteText = '', highlight } = state.annotation;
  const type = isShared
    ? noteTypes.at(-1)
    : noteTypes.find(({ colorName }) => colorName === highlight?.privateColor);
  saveNote(selector, state.annotation, { noteText, color: type?.color, courseId: shareCourses[0] });
}

export function handleDeleteAnnotation(selector: Selector, annotation: AnnotationInHand): void {
  hideAnnotation(selector);
  if (annotation.id !== undefined) selector.props.onChange.Delete(annotation);
}

function report({ props }: Selector, action: string, annotation: AnnotationInHand, label?: string): void {
  const { annotationClient: client, additionalGaData: extra } = props;
  ContentSelectorAnalytics.analyticsEventAnnotation({ action, annotation, label, client, extra });
}
