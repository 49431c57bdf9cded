import { AnnotationConstants, AnnotationUtil } from '../../library/index.ts';
import { AnnotationPayloadUtil } from '../../notes/index.ts';
import { ContentSelectorAnalytics } from '../analytics/contentSelectorAnalytics.ts';
import type { AnnotationInHand } from '../menu/annotationInHand.ts';
import type { EditedNote } from './contentSelectorProps.ts';
import { hideAnnotation, type Selector, stamp, store } from './selector.ts';

const { annotationTypes, BLUE_COLOR } = AnnotationConstants;

/** Gives the selection, or the highlight that it is already, the colour of this letter. */
export function handleTypeChange(selector: Selector, char: string): void {
  const { annotation } = selector.state;
  const type = AnnotationUtil.getTypes().find((one) => one.char === char);
  if (!type) return;
  const [shareType] = AnnotationUtil.getShareTypes();
  const colored: AnnotationInHand = {
    ...annotation,
    ...(annotation.char
      ? { updatedTime: AnnotationPayloadUtil.getTime() }
      : { ...stamp(selector), annotationType: annotationTypes.highlight }),
    char,
    color: type.color,
    ...(type.color !== shareType?.color && { shareable: false }),
  };
  const action = annotation.char ? 'Edit Highlight' : 'Create Highlight';
  store(selector, colored, (stored) => reportNote(selector, action, stored, type.colorName));
}

/** Opens the editor. A new selection becomes a highlight only when its note is saved. */
export function handleAdd(selector: Selector): void {
  const { props, state, change } = selector;
  const isEdit = Boolean(state.annotation.text);
  let { annotation } = state;
  if (!isEdit && annotation.id === undefined) {
    const [{ color, char }] = AnnotationUtil.getTypes() as [
      ReturnType<typeof AnnotationUtil.getFlashcardType>,
    ];
    const content = props.onChange('Get');
    annotation = {
      ...stamp(selector),
      color,
      char,
      shareable: false,
      annotationType: annotationTypes.highlight,
      ...(content && { highlight: content.highlight, selectedText: content.selectedText }),
    };
  }
  change({ show: false, dialog: 'note', annotation });
  const { id } = annotation;
  const named = {
    ...annotation,
    pageId: props.pageId,
    id: (typeof id === 'number' && props.getServerId(id)) || id,
  };
  reportNote(selector, isEdit ? 'Initiate Edit Content Note' : 'Initiate Create Content Note', named);
}

export function handleSave(selector: Selector, { noteText, color }: EditedNote): void {
  const { annotation } = selector.state;
  const [defaultType] = AnnotationUtil.getTypes();
  const type = AnnotationUtil.getTypes().find((one) => one.color === color) ?? defaultType!;
  const shareable = type.colorName === BLUE_COLOR;
  const isNew = !annotation.text;
  const wasShared = annotation.shareable;
  const edited: AnnotationInHand = {
    ...annotation,
    text: noteText,
    color: type.color,
    char: type.char,
    shareable,
    updatedTime: AnnotationPayloadUtil.getTime(),
  };
  store(selector, edited, (stored) => {
    // A note that the service doesn't know yet is shared with it, not by a change.
    const isShareChange =
      wasShared !== undefined && stored.shareable !== undefined && wasShared !== stored.shareable;
    if (isShareChange)
      reportNote(selector, 'Edit Note Share', stored, stored.shareable ? 'Share' : 'Unshare');
    else reportNote(selector, isNew ? 'Create Note' : 'Edit Note', stored);
  });
  selector.change({ show: false, dialog: undefined });
}

/** The colour tells what is shared. */
export function handleShare(selector: Selector, isShared: boolean): void {
  const [shareType] = AnnotationUtil.getShareTypes();
  const [defaultType] = AnnotationUtil.getTypes();
  const { text = '' } = selector.state.annotation;
  handleSave(selector, { noteText: text, color: (isShared ? shareType : defaultType)?.color });
}

export function handleDeleteAnnotation(selector: Selector): void {
  const { annotation } = selector.state;
  hideAnnotation(selector);
  selector.change({ dialog: undefined, annotation: {} });
  if (annotation.id !== undefined) selector.props.onChange('Delete', annotation);
}

function reportNote({ props }: Selector, action: string, annotation: AnnotationInHand, label?: string): void {
  ContentSelectorAnalytics.analyticsEventAnnotation({
    action,
    annotation,
    label,
    client: props.annotationClient,
    extra: props.additionalGaData,
  });
}
