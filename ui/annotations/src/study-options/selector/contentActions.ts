import type { CopyOptions } from '../../library/index.ts';
import { ContentSelectorAnalytics } from '../analytics/contentSelectorAnalytics.ts';
import type { AnnotationInHand } from '../menu/annotationInHand.ts';
import type { ContentSelectorPopoverProps } from './contentSelectorProps.ts';
import { hideAnnotation, type Selector, type SelectorState } from './selector.ts';
import { readTranslation } from './translation.ts';

/** In milliseconds, for screen readers to take notice. */
const COPIED_NOTICE = 100;

export function handleCopy(selector: Selector): void {
  const { props, state, change } = selector;
  const copied = props.onChange.Copy(state.annotation, readCopyOptions(props));
  hideAnnotation(selector);
  if (!copied) return;
  change({ textCopied: true });
  setTimeout(() => change({ textCopied: false }), COPIED_NOTICE);
  ContentSelectorAnalytics.analyticsEventCopyClick({
    ...describe(selector),
    action: 'Copy',
    copiedText: copied.copyText,
  });
}

export function handleSearch(selector: Selector): void {
  const { selectedText = '' } = readContent(selector);
  hideAnnotation(selector);
  selector.props.onAnnotationSearch?.(selectedText);
}

export function handleLookUp(selector: Selector): void {
  const { selectedText = '' } = readContent(selector);
  hideAnnotation(selector);
  selector.props.onLookUp?.(selectedText);
}

export function handleTutor(selector: Selector): void {
  const annotation = readContent(selector);
  hideAnnotation(selector);
  selector.props.onTutorClick?.(annotation);
}

export function handleStartAudio(selector: Selector): void {
  const { props, state } = selector;
  if (props.isOnline === false) {
    props.showOfflinePopup?.();
    return;
  }
  // A tapped highlight tells itself where its narration begins.
  const tapped = state.annotation.char ? state.audioSelectionData : undefined;
  const { selectedText } = state.annotation;
  const content = tapped
    ? { highlight: tapped.highlight, selectedText }
    : props.onChange.Get({ tappedStartAudio: true });
  hideAnnotation(selector);
  if (!content) return;
  props.onStartAudioClick?.({ ...content.highlight, selectedText: content.selectedText });
  props.resetSelection?.();
  ContentSelectorAnalytics.analyticsEventStartAudio({ ...describe(selector), action: 'Start Audio Here' });
}

export function handleTranslate(selector: Selector): void {
  const { props } = selector;
  if (props.isOnline === false) {
    props.showOfflinePopup?.();
    return;
  }
  const annotation = readContent(selector);
  const { pageId, annotationClient, bookTitle, additionalGaData } = props;
  const { characterCount, ...translated } = readTranslation(annotation, props.translationLimit);
  ContentSelectorAnalytics.analyticsTranslateClick({
    event_action: 'Click Translate From Content Selector',
    event_label: null,
    content_id: pageId || null,
    character_count: characterCount,
    chapter_id: annotationClient.chapterId || null,
    textbook_name: bookTitle,
    ...additionalGaData,
  });
  hideAnnotation(selector);
  props.onTranslateClick?.(true, { ...annotation, ...translated });
  props.resetSelection?.();
}

/** What can't be done with the selection: a picture has no words to look for. */
export function findDisabledEntries(props: ContentSelectorPopoverProps): SelectorState['disabledEntries'] {
  const options = { ...readCopyOptions(props), disableClipboardCopy: true };
  const types = props.onChange.Copy({}, options)?.selectedContentTypes;
  if (!types) return {};
  const { image, ...written } = types;
  const isWordless = Object.values(written).every((isThere) => !isThere);
  return { copyDisable: isWordless && !image, disableSearch: isWordless, disableTranslate: isWordless };
}

function readCopyOptions(props: ContentSelectorPopoverProps): CopyOptions {
  return {
    copyMath: props.isCopyMathmlEnabled,
    copySnippet: props.isCopyCodeSnippetEnabled,
    copyImage: props.isCopyImageEnabled,
    copyTable: props.isCopyTableEnabled,
    copyLimit: props.copyTextLimit,
  };
}

/** The annotation in hand; a new selection with what the host reads there. */
function readContent({ props, state }: Selector): AnnotationInHand {
  const { annotation } = state;
  return annotation.char ? annotation : { ...annotation, ...props.onChange.Get() };
}

function describe({ props }: Selector) {
  return { pageId: props.pageId, client: props.annotationClient, extra: props.additionalGaData };
}
