import { eventManager } from '@velmora/framework/bus';

import type { HighlightDescriptor } from '../../library/index.ts';
import { AnnotationConstants } from '../../library/index.ts';
import { AnnotationPayloadUtil } from '../../notes/index.ts';
import type { AnnotationInHand } from '../menu/annotationInHand.ts';
import type { ToolSwitches } from '../tools.table.ts';
import type { ContentSelectorPopoverProps, Point } from './contentSelectorProps.ts';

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
  dialog?: 'note' | 'flashcard' | 'customize';
  autofocusCustomizeMenu: boolean;
  switches: ToolSwitches;
  textCopied: boolean;
}

/** What the menu's actions work with. */
export interface Selector {
  readonly props: ContentSelectorPopoverProps;
  readonly state: SelectorState;
  readonly change: (changed: Partial<SelectorState>) => void;
}

export function hideAnnotation({ change }: Selector): void {
  change({ show: false, autofocusCustomizeMenu: false });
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

/** Creates the annotation in hand, or changes it where it is one already. */
export function store(
  { props, change }: Selector,
  annotation: AnnotationInHand,
  report: (stored: AnnotationInHand) => void,
): void {
  const done = (
    action: 'Add' | 'Update',
    stored: AnnotationInHand,
    pageId: string,
    serverId: string,
  ): void => {
    const { ADD, EDIT } = AnnotationConstants.ANNOTATION_ACTION_TYPE;
    eventManager.publish('REFRESH_DRAWER', {
      type: action === 'Add' ? ADD : EDIT,
      payLoad: { ...stored },
    });
    report({ ...stored, id: serverId, pageId });
    // The menu now offers what needs a stored note.
    change({});
  };
  if (annotation.id !== undefined) {
    props.onChange.Update(annotation, done);
    change({ annotation });
    return;
  }
  const { highlight, id, rect, selectedText } = props.onChange.Add(annotation, done) ?? {};
  change({ annotation: { ...annotation, ...(id !== undefined && { highlight, id, rect, selectedText }) } });
}
