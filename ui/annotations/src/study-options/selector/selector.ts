import { eventManager } from '@velmora/framework/bus';

import type { HighlightDescriptor } from '../../library/index.ts';
import { AnnotationConstants } from '../../library/index.ts';
import { AnnotationPayloadUtil } from '../../notes/index.ts';
import type { AnnotationInHand } from '../menu/annotationInHand.ts';
import type { ToolSwitches } from '../tools.table.ts';
import type { ContentSelectorPopoverProps, DoneCallback, Point } from './contentSelectorProps.ts';

declare global {
  interface BusTopics {
    /** Notes have changed here: lists of them are to be read anew. */
    REFRESH_DRAWER: [change: { type: 'ADD' | 'EDIT'; payLoad: AnnotationInHand }];
  }
}

export interface SelectorState {
  /** The menu is open. */
  show: boolean;
  interactionPoint: Point;
  /** What was selected or tapped last. */
  annotation: AnnotationInHand;
  isHighlightOverlaps: boolean;
  /** The highlight that was tapped, with the place where its narration begins. */
  audioSelectionData?: { highlight: HighlightDescriptor };
  dialog?: 'note' | 'share' | 'flashcard' | 'customize';
  autofocusCustomizeMenu: boolean;
  switches: ToolSwitches;
  textCopied: boolean;
}

type Change = Partial<SelectorState> | ((before: SelectorState) => Partial<SelectorState>);

/** What the menu's actions work with. */
export interface Selector {
  readonly props: ContentSelectorPopoverProps;
  readonly state: SelectorState;
  readonly change: (changed: Change) => void;
}

export function hideAnnotation({ change }: Selector): void {
  change({ show: false, autofocusCustomizeMenu: false });
}

/** The keys go back to where the user reads. */
export function closeDialog({ props, change }: Selector): void {
  change({ dialog: undefined });
  props.focusPage?.();
}

/** What a new annotation carries besides the selection. */
export function stamp({ props }: Selector): AnnotationInHand {
  const { pageId, annotationClient: page } = props;
  const now = AnnotationPayloadUtil.getTime();
  return {
    offlineId: AnnotationPayloadUtil.getOfflineId(),
    createdTime: now,
    updatedTime: now,
    pageId,
    pageNo: page.pageNo,
    chapter: {
      contextualInfo: AnnotationPayloadUtil.getContextualInfo(page.chapterId, page.chapterTitle),
      pageTitle: page.pageTitle,
    },
    text: '',
  };
}

/** The same for one whose editor comes first: the selection may be gone when it is stored. */
export function describeSelection(selector: Selector): AnnotationInHand {
  const { highlight, selectedText } = selector.props.onChange.Get() ?? {};
  return { ...stamp(selector), highlight, selectedText };
}

/** For editors, which outlive the page: from here on the annotation goes by the id of its stored note. */
export function withStoredId({ props, state: { annotation } }: Selector): AnnotationInHand {
  const { id } = annotation;
  const noteId = typeof id === 'number' ? props.getServerId(id) : id;
  return { ...annotation, id: noteId ?? id, pageId: props.pageId };
}

/** Makes the annotation in hand, or changes it where it is one already. */
export function store(
  { props, change }: Selector,
  annotation: AnnotationInHand,
  report: (stored: AnnotationInHand) => void,
): void {
  const done: DoneCallback = (action, stored, pageId, serverId) => {
    const { ADD, EDIT } = AnnotationConstants.ANNOTATION_ACTION_TYPE;
    const type = action === 'Add' ? ADD : EDIT;
    eventManager.publish('REFRESH_DRAWER', { type, payLoad: { ...stored } });
    // From now on it can be changed, shared and deleted.
    change(({ annotation: inHand }) => {
      const isSame = inHand.offlineId === annotation.offlineId && inHand.id === undefined;
      return isSame ? { annotation: { ...inHand, id: serverId } } : {};
    });
    report({ ...stored, id: serverId, pageId });
  };
  if (annotation.id !== undefined) {
    props.onChange.Update(annotation, done);
    change({ annotation });
    return;
  }
  const created = props.onChange.Add(annotation, done);
  const { highlight, id, rect, selectedText } = { ...annotation, ...created };
  change({ annotation: { ...annotation, highlight, id, rect, selectedText } });
}
