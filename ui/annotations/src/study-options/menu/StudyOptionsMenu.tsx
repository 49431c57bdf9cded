import { BookA, Settings2, Share2, Trash2 } from 'lucide-react';
import { type KeyboardEvent, type ReactNode, type SyntheticEvent, useState } from 'react';

import { AnnotationConstants, AnnotationUtil } from '../../library/index.ts';
import { HighlightIcon } from '../icons/HighlightIcon.tsx';
import { TutorIcon } from '../icons/TutorIcon.tsx';
import { type TextId, useText } from '../texts/index.ts';
import type { ThemeProps } from '../theme/themeProps.table.ts';
import { toThemeStyle } from '../theme/themeStyle.ts';
import {
  type Badges,
  type ChildIcons,
  type HostLabels,
  STUDY_TOOLS,
  type StudyTool,
  type StudyToolName,
} from '../tools.table.ts';
import { type AnnotationInHand, hasNoteText } from './annotationInHand.ts';
import { HighlightColorPicker } from './HighlightColorPicker.tsx';
import { InfoButton } from './InfoButton.tsx';
import { menuRules } from './menuRules.ts';

import styles from './StudyOptionsMenu.module.css';

export interface AnnotationsCount {
  notesCount: number;
  flashcardsCount: number;
}

export interface StudyOptionsMenuProps extends HostLabels, Badges {
  annotation: AnnotationInHand;
  showHighlights?: boolean;
  showNote?: boolean;
  showFlashcard?: boolean;
  showSearch?: boolean;
  showDictionary?: boolean;
  showAudio?: boolean;
  showShare?: boolean;
  showCopy?: boolean;
  showTutor?: boolean;
  showTranslate?: boolean;
  showCustomizeMenu?: boolean;
  /** The annotation is a shared note. */
  isToggled?: boolean;
  copyDisable?: boolean;
  disableSearch?: boolean;
  disableTranslate?: boolean;
  disableStartAudio?: boolean;
  /** The user comes back from the customize dialog. */
  autofocusCustomizeMenu?: boolean;
  getAnnotationsCount?: () => AnnotationsCount | undefined;
  /** Notes, and flashcards, that a page takes. */
  annotationsLimit?: number | null;
  getServerId?: (id: number) => string | undefined;
  onTypeChange: (char: string) => void;
  onAdd: (event: SyntheticEvent) => void;
  onCardOpen: (event: SyntheticEvent) => void;
  onTutor: (event: SyntheticEvent) => void;
  onStartAudio: (event: SyntheticEvent) => void;
  onSearch: (event: SyntheticEvent) => void;
  onTranslate?: (event: SyntheticEvent) => void;
  onLookUp?: (event: SyntheticEvent) => void;
  onCopyClick: (event: SyntheticEvent, isFromMenu: boolean) => void;
  onDelete: () => void;
  onShare: (isShared: boolean) => void;
  handleCustomMenu: (event: SyntheticEvent) => void;
  themeProps: ThemeProps;
  childIcons?: ChildIcons;
}

interface Entry {
  key: string;
  isShown: boolean | undefined;
  text: string;
  icon: ReactNode;
  isDisabled?: boolean;
  /** Why it is disabled. */
  reason?: TextId;
  isNew?: boolean;
  hasFocus?: boolean;
  choose?: (event: SyntheticEvent) => void;
}

/** What can be done with selected words or a highlight. Every action is the content selector's. */
export function StudyOptionsMenu(props: StudyOptionsMenuProps) {
  const { annotation, themeProps, childIcons = {}, onTypeChange, onDelete } = props;
  const say = useText();
  const [infoIconType, setInfoIconType] = useState('');
  const { limit, areNotesFull, areFlashcardsFull } = checkLimits(props);
  const entries = useEntries(props, areNotesFull, areFlashcardsFull);

  const explain = (reason: TextId) => {
    const isFull = reason === 'tooManyHighlightsAndNotes' || reason === 'tooManyFlashcards';
    return isFull ? `${say(reason)}. ${say('pageLimit', { limit })}` : say(reason);
  };
  const info = (key: string, reason: TextId | undefined) =>
    reason && (
      <InfoButton
        message={explain(reason)}
        icon={childIcons.InfoIcon}
        themeProps={themeProps}
        isOpen={infoIconType === key}
        onToggle={(isOpen) => setInfoIconType(isOpen ? key : '')}
      />
    );

  return (
    <ul aria-label={say('studyOptionsPopup')} className={styles.annList} style={toThemeStyle(themeProps)}>
      {menuRules.showHiglight(props) && (
        <li className={styles.annListItem}>
          <fieldset
            aria-label={props.labelHighlight ?? say('highlightColors')}
            aria-disabled={areNotesFull}
            className={styles.annListItemHighlight}
            data-disabled={areNotesFull || undefined}
          >
            <span className={styles.annListItemIcon}>
              {childIcons.AnnotationHighlightIcon ?? (
                <HighlightIcon
                  color={themeProps.bgIconColor}
                  lineColor={annotation.color ?? themeProps.bgIconColor}
                />
              )}
            </span>
            <span className={styles.annListTypography}>{props.labelHighlight ?? say('Highlight')}</span>
            <HighlightColorPicker
              types={AnnotationUtil.getTypes()}
              selected={annotation.char}
              isToggled={props.isToggled}
              highlightWithNotes={hasNoteText(annotation)}
              disableHighlightNote={areNotesFull}
              onChange={onTypeChange}
              onDelete={onDelete}
              themeProps={themeProps}
            />
          </fieldset>
          {info('Highlight', areNotesFull ? 'tooManyHighlightsAndNotes' : undefined)}
        </li>
      )}
      {entries.map(({ key, text, icon, isDisabled, reason, isNew, hasFocus, choose }) => (
        <li key={key} className={styles.annListItem} data-disabled={isDisabled || undefined}>
          <button
            type="button"
            disabled={isDisabled}
            onClick={choose}
            // Its dialog has just closed.
            // oxlint-disable-next-line jsx-a11y/no-autofocus
            autoFocus={hasFocus}
          >
            <span className={styles.annListItemIcon}>{icon}</span>
            <span className={styles.annListTypography}>{text}</span>
            {isNew && <span className={styles.annListTypographyIntroText}>{say('new')}</span>}
          </button>
          {info(key, reason)}
        </li>
      ))}
    </ul>
  );
}

function useEntries(
  props: StudyOptionsMenuProps,
  areNotesFull: boolean,
  areFlashcardsFull: boolean,
): Entry[] {
  const { annotation, disableStartAudio, disableTranslate, childIcons = {} } = props;
  const say = useText();
  const hasNote = Boolean(annotation.highlight?.noteText);
  const isFlashcard = Boolean(annotation.id !== undefined && annotation.annotationType === 'flashcard');
  const tool = (name: Exclude<StudyToolName, 'highlight'>, entry: Partial<Entry>): Entry => {
    const { text, label, badge, childIcon, Icon }: StudyTool = STUDY_TOOLS[name];
    return {
      key: name,
      isShown: false,
      text: props[label] ?? say(text),
      icon: (childIcon && childIcons[childIcon]) ?? (Icon ? <Icon size={18} aria-hidden /> : <TutorIcon />),
      isNew: badge && props[badge],
      ...entry,
    };
  };

  const entries: Entry[] = [
    tool('tutor', { isShown: props.showTutor, choose: props.onTutor }),
    tool('note', {
      isShown: menuRules.showNoteCreateEdit(props),
      ...(hasNote && { text: say('editNote') }),
      isDisabled: areNotesFull,
      reason: areNotesFull ? 'tooManyHighlightsAndNotes' : undefined,
      choose: props.onAdd,
    }),
    tool('flashcard', {
      isShown: menuRules.showFlashcardCreateEdit(props),
      ...(isFlashcard && { text: say('editFlashcard') }),
      isDisabled: areFlashcardsFull,
      reason: areFlashcardsFull ? 'tooManyFlashcards' : undefined,
      choose: props.onCardOpen,
    }),
    tool('copy', {
      isShown: props.showCopy,
      isDisabled: props.copyDisable,
      choose: (event) => props.onCopyClick(event, true),
    }),
    tool('audio', {
      isShown: props.showAudio,
      isDisabled: disableStartAudio,
      reason: disableStartAudio ? 'disableStartAudio' : undefined,
      choose: props.onStartAudio,
    }),
    tool('search', {
      isShown: menuRules.showSearch(props),
      isDisabled: props.disableSearch,
      choose: props.onSearch,
    }),
    {
      key: 'dictionary',
      isShown: props.showDictionary,
      text: say('dictionaryLookup'),
      icon: <BookA size={18} aria-hidden />,
      choose: props.onLookUp,
    },
    {
      key: 'delete',
      isShown: menuRules.showDelete(props),
      text: say('deleteHighlightAndNote'),
      icon: <Trash2 size={18} aria-hidden />,
      choose: props.onDelete,
    },
    {
      key: 'share',
      isShown: menuRules.showShare(props),
      text: say(annotation.shareable ? 'unShare' : 'share'),
      icon: <Share2 size={18} aria-hidden />,
      choose: () => props.onShare(!annotation.shareable),
    },
    tool('translate', {
      isShown: props.showTranslate,
      isDisabled: disableTranslate,
      reason: disableTranslate ? 'disableTranslate' : undefined,
      choose: props.onTranslate,
    }),
    {
      key: 'customize',
      isShown: props.showCustomizeMenu,
      text: props.labelCustomizeMenu ?? say('customizeMenu'),
      icon: <Settings2 size={18} aria-hidden />,
      hasFocus: props.autofocusCustomizeMenu,
      choose: props.handleCustomMenu,
    },
  ];
  return entries.filter(({ isShown }) => isShown);
}

function checkLimits({ annotationsLimit, getAnnotationsCount }: StudyOptionsMenuProps) {
  const limit = annotationsLimit ?? AnnotationConstants.annotationsLimit ?? Number.POSITIVE_INFINITY;
  const { notesCount = 0, flashcardsCount = 0 } = getAnnotationsCount?.() ?? {};
  return { limit, areNotesFull: notesCount >= limit, areFlashcardsFull: flashcardsCount >= limit };
}

/** Up and down, as in any menu; the colours have the keys of a group of their own. */
export function moveBetweenEntries(event: KeyboardEvent<HTMLElement>): void {
  const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
  if (!step || (event.target as Element).matches('input')) return;
  const buttons = [...event.currentTarget.querySelectorAll<HTMLButtonElement>('li > button:enabled')];
  const place = buttons.indexOf(event.target as HTMLButtonElement);
  buttons.at((place + step) % buttons.length)?.focus();
  event.preventDefault();
}
