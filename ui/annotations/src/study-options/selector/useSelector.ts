/*
 * Holds the state of the selection menu and connects it to the event bus. Selections and taps run
 * through `showAnnotation`, which either opens the menu or passes a foreign annotation to the
 * host. Handles beside the text skip the menu and go straight to the card or note handlers. The
 * bus is subscribed once on mount, so the handlers are effect events, which see the latest props
 * and state.
 */
import { eventBus } from '@velmora/framework/bus';
import { useEffect, useEffectEvent, useState } from 'react';

import { AnnotationConstants, AnnotationUtil, type LibraryTopics } from '../../library/index.ts';
import { ContentSelectorAnalytics } from '../analytics/contentSelectorAnalytics.ts';
import type { AnnotationInHand } from '../menu/annotationInHand.ts';
import { findDisabledEntries } from './contentActions.ts';
import type { ContentSelectorPopoverProps, Point } from './contentSelectorProps.ts';
import { handleCardOpen } from './flashcardActions.ts';
import { handleAdd } from './noteActions.ts';
import { hideAnnotation, type Selector, type SelectorState } from './selector.ts';
import { getDefaultUserPreference, getUserPreference } from './toolChoice.ts';

const { actions } = AnnotationUtil;

/** Opens the menu where the user selects or taps something, and the notes behind the handles of the text. */
export function useSelector(props: ContentSelectorPopoverProps) {
  const [state, setState] = useState<SelectorState>({
    show: false,
    interactionPoint: { top: 0, left: 0 },
    annotation: {},
    isHighlightOverlaps: false,
    disabledEntries: {},
    isCustomMenuOpen: false,
    autofocusCustomizeMenu: false,
    switches: getDefaultUserPreference(),
    textCopied: false,
  });
  // Merges into the state before it, so changes made one after another in the same render don't
  // undo each other. Keys that are left out keep their old value.
  const change: Selector['change'] = (changed) =>
    setState((before) => ({ ...before, ...(typeof changed === 'function' ? changed(before) : changed) }));
  const selector: Selector = { props, state, change };
  const hide = useEffectEvent(() => hideAnnotation(selector));

  // Foreign is a shareable annotation while sharing is off, or one that the host itself declares
  // so.
  const isForeign = (annotation: AnnotationInHand) =>
    Boolean((annotation.shareable && !props.showShare) || props.isForeign?.(annotation));

  const showAnnotation = (found: Partial<SelectorState> & { annotation: AnnotationInHand }, point: Point) => {
    // A foreign annotation must leave before the state is set, or the menu would open with tools
    // for it.
    if (isForeign(found.annotation)) {
      hideAnnotation(selector);
      props.onSharedNote?.(found.annotation);
      return;
    }
    const isHighlightOverlaps = found.isHighlightOverlaps ?? false;
    // The order of the spread matters: the empty `disabledEntries` clears what an earlier
    // selection left, unless `found` brings entries of its own. The lines after `found` can't be
    // overruled by it.
    change({
      disabledEntries: {},
      ...found,
      isHighlightOverlaps,
      show: hasTools(props, isHighlightOverlaps),
      interactionPoint: props.formatInteractionPoint(point, 'page'),
      autofocusCustomizeMenu: false,
      switches: props.showCustomizeMenu
        ? getUserPreference(props.getCustomMenuOptions?.())
        : getDefaultUserPreference(),
    });
  };

  /** The icon beside the text, or an entry of the list that stands for several. */
  const handleAnnotaionIconClick = (tapped: AnnotationInHand, isFromMenu = false) => {
    const annotation = withLetter(tapped);
    const { annotationType = '' } = annotation;
    // An entry picked from the list isn't a click on a margin icon and isn't reported as one.
    if (!isFromMenu) triggerAnalyticsMarginIconClick(annotationType, false);
    // A state change would show only in the next render, so the handlers get a copy of the
    // selector that already carries the tapped annotation.
    const tappedSelector = { ...selector, state: { ...state, annotation } };
    if (isForeign(annotation)) props.onSharedNote?.(annotation);
    else if (annotationType === AnnotationConstants.annotationTypes.flashcard) handleCardOpen(tappedSelector);
    else handleAdd(tappedSelector);
  };

  const triggerAnalyticsMarginIconClick = (annotationType: string, isGroup: boolean) => {
    // Whatever isn't a flashcard is reported as a note, also an annotation without a type.
    const isFlashcard = annotationType === AnnotationConstants.annotationTypes.flashcard;
    ContentSelectorAnalytics.analyticsEventMarginIconClick({
      action: isGroup ? 'Open List From Margin Icon' : 'Open From Margin Icon',
      label: isFlashcard ? 'Flashcard' : 'Note',
      pageId: props.pageId,
      client: props.annotationClient,
      extra: props.additionalGaData,
    });
  };

  // A new selection starts from an empty annotation. `audioSelectionData` is named as undefined on
  // purpose: left out, the merge in `change` would keep that of the last tap.
  const takeSelection = useEffectEvent((selection: LibraryTopics['user-finished-selection'][0]) =>
    showAnnotation(
      {
        annotation: {},
        audioSelectionData: undefined,
        isHighlightOverlaps: selection.hasOverlapp,
        disabledEntries: findDisabledEntries(props),
      },
      selection.interactionPoint,
    ),
  );
  const takeTap = useEffectEvent((tap: LibraryTopics['user-tapped-highlight'][0]) => {
    if (!props.showHighlights) return;
    const { annotation, audioSelectionData, location } = tap;
    showAnnotation(
      { annotation: withLetter(annotation), audioSelectionData },
      { top: location.pageY, left: location.pageX },
    );
  });
  // The bus handlers pass the annotation alone, so `isFromMenu` stays false and the click is
  // reported.
  const takeHandle = useEffectEvent(handleAnnotaionIconClick);
  /** Other words may come from elsewhere while the menu is open: a colour that is chosen there must leave them. */
  const takeWords = useEffectEvent(({ changed }: BusTopics['NOTES_CHANGED'][0]) => {
    // A numeric id is turned into the server's before the search, because the changed notes are
    // compared by `noteId`.
    const { id } = state.annotation;
    const noteId = typeof id === 'number' ? props.getServerId(id) : id;
    const note = noteId && changed.find((one) => one.noteId === noteId);
    if (!note) return;
    const { noteText = '' } = note.highlight ?? {};
    // The id is compared again inside the update, as the menu may have moved to another annotation
    // by then; the empty object then changes nothing.
    change(({ annotation }) => {
      const highlight = { ...annotation.highlight, noteText };
      return annotation.id === id ? { annotation: { ...annotation, text: noteText, highlight } } : {};
    });
  });

  // The empty dependency list keeps one subscription for the life of the component. Each `on`
  // gives back its remover, and all are called on unmount.
  useEffect(() => {
    const removers = [
      eventBus.on(actions.NewSelection, (selection) => takeSelection(selection)),
      eventBus.on(actions.TappedSelection, (tap) => takeTap(tap)),
      eventBus.on(actions.TappedSelectionHandle, ({ annotation }) => takeHandle(annotation)),
      eventBus.on(actions.MirratFrameEvent, ({ type, data }) => {
        // Events from the frame come wrapped with their type; only handle taps are taken from
        // them.
        if (type === actions.TappedSelectionHandle) takeHandle(data.annotation);
      }),
      eventBus.on(actions.PageClickIframe, () => hide()),
      eventBus.on('NOTES_CHANGED', (changes) => takeWords(changes)),
    ];
    return () => {
      for (const remove of removers) remove();
    };
  }, []);
  // Runs on mount and at each change of `showAnnotation`, whether it turns on or off.
  useEffect(() => hide(), [props.showAnnotation]);

  return { selector, handleAnnotaionIconClick, triggerAnalyticsMarginIconClick };
}

/** The user's own choice of tools doesn't count: the menu also leads to it. */
function hasTools(props: ContentSelectorPopoverProps, isHighlightOverlaps: boolean): boolean {
  // Highlighting counts only where no highlight overlaps: if `showHighlights` is the one switch
  // that is on, an overlapping selection gives false and the menu stays closed.
  const { showHighlights, showTutor, showFlashcard, showCopy, showAudio, showSearch } = props;
  const others = [props.showDictionary, props.showCustomizeMenu, props.showTranslate];
  return [
    showHighlights && !isHighlightOverlaps,
    showTutor,
    showFlashcard,
    showCopy,
    showAudio,
    showSearch,
    ...others,
  ].some(Boolean);
}

/**
 * Returns a copy with `char` derived from the colour; the annotation passed in is left as it was.
 */
function withLetter(annotation: AnnotationInHand): AnnotationInHand {
  return { ...annotation, char: AnnotationUtil.getTypeFromColor(annotation.color).char };
}
