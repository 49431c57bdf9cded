import ClickAwayListener from '@mui/material/ClickAwayListener';
import Popper from '@mui/material/Popper';
import { eventBus } from '@velmora/framework/bus';
import { NotebookText, GalleryVerticalEnd } from 'lucide-react';
import { useEffect, useEffectEvent, useState } from 'react';

import {
  AnnotationConstants,
  AnnotationUtil,
  type LibraryTopics,
  type TransferredAnnotation,
} from '../../library/index.ts';
import { moveBetweenEntries } from '../menu/StudyOptionsMenu.tsx';
import type { Point, PointOrigin } from '../selector/contentSelectorProps.ts';
import { useText } from '../texts/index.ts';
import type { ThemeProps } from '../theme/themeProps.table.ts';
import { toThemeStyle } from '../theme/themeStyle.ts';
import { describeNote } from './describeNote.tsx';

import styles from './margin.module.css';

const { actions } = AnnotationUtil;

interface MarginNotesMenuProps {
  themeProps: ThemeProps;
  formatInteractionPoint: (point: Point, origin: PointOrigin) => Point;
  isOnline?: boolean;
  showOfflinePopup?: () => void;
  onSelection: (chosen: { annotation: TransferredAnnotation }) => void;
  onMarginIconClick: (annotationType: string, isGroup: boolean) => void;
  focusPage?: () => void;
}

type Opened = LibraryTopics['user-tapped-selection-menu'][0];

/** Lists the notes or flashcards that share one icon beside the text. */
export function MarginNotesMenu(props: MarginNotesMenuProps) {
  const { themeProps, formatInteractionPoint, isOnline, showOfflinePopup, onSelection, onMarginIconClick } =
    props;
  const { focusPage } = props;
  const say = useText();
  const [opened, setOpened] = useState<Opened>();
  const open = useEffectEvent(({ annotations, interactionPoint }: Opened) => {
    const { annotationType = '' } = annotations[0] ?? {};
    if (annotationType === AnnotationConstants.annotationTypes.flashcard && isOnline === false) {
      showOfflinePopup?.();
      return;
    }
    setOpened({ annotations, interactionPoint: formatInteractionPoint(interactionPoint, 'window') });
    onMarginIconClick(annotationType, true);
  });
  useEffect(() => {
    const removers = [
      eventBus.on(actions.TappedSelectionMenu, (event) => open(event)),
      eventBus.on(actions.MirratFrameEvent, ({ type, data }) => {
        if (type === actions.TappedSelectionMenu) open(data);
      }),
      eventBus.on(actions.PageClickIframe, () => setOpened(undefined)),
    ];
    return () => {
      for (const remove of removers) remove();
    };
  }, []);

  if (!opened) return null;
  const { interactionPoint, annotations } = opened;
  const isFlashcards = annotations[0]?.annotationType === AnnotationConstants.annotationTypes.flashcard;
  const Icon = isFlashcards ? GalleryVerticalEnd : NotebookText;
  return (
    <Popper
      open
      id="mouse-over-popover"
      role="presentation"
      className="contentSelectorPopover"
      onKeyDown={(event) => {
        moveBetweenEntries(event);
        if (event.key !== 'Escape') return;
        event.preventDefault();
        focusPage?.();
        setOpened(undefined);
      }}
      placement="right-start"
      anchorEl={{ getBoundingClientRect: () => new DOMRect(interactionPoint.left, interactionPoint.top) }}
      modifiers={[
        { name: 'offset', options: { offset: [0, 8] } },
        { name: 'preventOverflow', options: { altAxis: true, padding: 8 } },
      ]}
    >
      <ClickAwayListener onClickAway={() => setOpened(undefined)}>
        <nav
          aria-label={say(isFlashcards ? 'viewFlashcards' : 'viewNotes')}
          className={styles.marginMenu}
          style={toThemeStyle(themeProps)}
        >
          <ul id="selection-menu-list">
            {annotations.map((annotation) => (
              <li key={annotation.id}>
                <button
                  type="button"
                  onClick={() => {
                    setOpened(undefined);
                    onSelection({ annotation });
                  }}
                >
                  <Icon size={24} aria-hidden />
                  <span>{describeNote(annotation, say)}</span>
                </button>
              </li>
            ))}
          </ul>
        </nav>
      </ClickAwayListener>
    </Popper>
  );
}
