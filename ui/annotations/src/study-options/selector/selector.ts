import { eventBus } from '@velmora/framework/bus';

import type { HighlightDescriptor } from '../../library/index.ts';
import { AnnotationConstants } from '../../library/index.ts';
import { AnnotationPayloadUtil } from '../../notes/index.ts';
import type { AnnotationInHand } from '../menu/annotationInHand.ts';
import type { StudyOptionsMenuProps } from '../menu/studyOptionsMenuProps.ts';
import type { ToolSwitches } from '../tools.table.ts';
import type { ContentSelectorPopoverProps, DoneCallback, Point } from './contentSelectorProps.ts';

declare global {
  interface BusTopics {
    /** Notes have changed here: lists of them are to be read anew. */
    REFRESH_DRAWER: [change: { type: 'ADD' | 'EDIT'; payLoad: AnnotationInHand }];
  }
}

/** What is being written. It stays as it is while other words are selected. */
export interface OpenEditor {
  kind: 'note' | 'flashcard';
  annotation: AnnotationInHand;
  /** It was opened to share the note. */
  isSharing?: boolean;
}

export interface SelectorState {
  /** The menu is open. */
  show: boolean;
  interactionPoint: Point;
  /** What was selected or tapped last. */
  annotation: AnnotationInHand;
  editor?: OpenEditor;
  isHighlightOverlaps: boolean;
  /** Shown in the menu, but of no use for what is selected. */
  disabledEntries: Pick<StudyOptionsMenuProps, 'copyDisable' | 'disableSearch' | 'disableTranslate'>;
  /** The highlight that was tapped, with the place where its narration begins. */
  audioSelectionData?: { highlight: HighlightDescriptor };
  isCustomMenuOpen: boolean;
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

export function hideAnnotation({ props, change }: Selector): void {
  // The entry that has the keys goes with the menu.
  if (document.activeElement?.closest('#content-selector-popover')) props.focusPage?.();
  change({ show: false, autofocusCustomizeMenu: false });
}

/** Unless another one has been opened meanwhile. */
export function closeEditor({ change }: Selector, editor: OpenEditor): void {
  change((before) => (before.editor === editor ? { editor: undefined } : {}));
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

/** A new annotation with what is selected, for an editor: the selection may be gone when it is stored. */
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

/** Makes an annotation, or changes it where it is one already. Answers it as far as it is known at once. */
export function store(
  { props }: Selector,
  given: AnnotationInHand,
  onStored: (stored: AnnotationInHand) => void,
): AnnotationInHand {
  // One that was tapped doesn't name its page.
  const annotation = { pageId: props.pageId, ...given };
  const done: DoneCallback = (action, stored, pageId, serverId) => {
    const { ADD, EDIT } = AnnotationConstants.ANNOTATION_ACTION_TYPE;
    const type = action === 'Add' ? ADD : EDIT;
    eventBus.publish('REFRESH_DRAWER', { type, payLoad: { ...stored } });
    onStored({ ...stored, id: serverId, pageId });
  };
  if (annotation.id !== undefined) {
    props.onChange.Update(annotation, done);
    return annotation;
  }
  const created = props.onChange.Add(annotation, done);
  const { highlight, id, rect, selectedText } = { ...annotation, ...created };
  return { ...annotation, highlight, id, rect, selectedText };
}
