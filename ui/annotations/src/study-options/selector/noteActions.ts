import { AnnotationConstants, AnnotationUtil, type NoteType } from '../../library/index.ts';
import { AnnotationPayloadUtil } from '../../notes/index.ts';
import { ContentSelectorAnalytics } from '../analytics/contentSelectorAnalytics.ts';
import type { AnnotationInHand } from '../menu/annotationInHand.ts';
import type { EditedNote } from './contentSelectorProps.ts';
import {
  closeDialog,
  describeSelection,
  hideAnnotation,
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
  store(selector, colored, (stored) =>
    report(selector, isNew ? 'Create Highlight' : 'Edit Highlight', stored, type.colorName),
  );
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
  selector.change({ show: false, dialog: 'note', annotation });
  const action = annotation.text ? 'Initiate Edit Content Note' : 'Initiate Create Content Note';
  report(selector, action, annotation);
}

/** The editor closes once the note is stored. The colour tells whether it is shared. */
export function handleSave(selector: Selector, { noteText, color, courseId }: EditedNote): void {
  const { annotation } = selector.state;
  const type = noteTypes.find((one) => one.color === color) ?? defaultType;
  const shareable = type.colorName === BLUE_COLOR;
  const edited: AnnotationInHand = {
    ...annotation,
    text: noteText,
    color: type.color,
    char: type.char,
    shareable,
    courseId: courseId ?? annotation.courseId,
    updatedTime: AnnotationPayloadUtil.getTime(),
  };
  store(selector, edited, (stored) => {
    closeDialog(selector);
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
    change({ show: false, dialog: 'share', annotation: withStoredId(selector) });
    return;
  }
  const type = isShared ? noteTypes.at(-1) : defaultType;
  hideAnnotation(selector);
  handleSave(selector, {
    noteText: state.annotation.text ?? '',
    color: type?.color,
    courseId: shareCourses[0],
  });
}

export function handleDeleteAnnotation({ props, state, change }: Selector): void {
  change({ show: false, dialog: undefined });
  if (state.annotation.id !== undefined) props.onChange.Delete(state.annotation);
}

function report({ props }: Selector, action: string, annotation: AnnotationInHand, label?: string): void {
  const { annotationClient: client, additionalGaData: extra } = props;
  ContentSelectorAnalytics.analyticsEventAnnotation({ action, annotation, label, client, extra });
}
