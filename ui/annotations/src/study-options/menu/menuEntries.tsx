import { BookA, Settings2, Share2, Trash2 } from 'lucide-react';
import type { ReactNode } from 'react';

import { AnnotationConstants } from '../../library/index.ts';
import { TutorIcon } from '../icons/TutorIcon.tsx';
import { type TextId, useText } from '../texts/index.ts';
import { STUDY_TOOLS, type StudyTool, type StudyToolName } from '../tools.table.ts';
import { menuRules } from './menuRules.ts';
import type { StudyOptionsMenuProps } from './studyOptionsMenuProps.ts';

export interface Entry {
  key: string;
  isShown: boolean | undefined;
  text: string;
  icon: ReactNode;
  isDisabled?: boolean;
  /** Why it is disabled. */
  reason?: TextId;
  isNew?: boolean;
  hasFocus?: boolean;
  choose?: () => void;
}

/** The entries below the colours, in their order. */
export function useMenuEntries(props: StudyOptionsMenuProps): Entry[] {
  const { areNotesFull, areFlashcardsFull } = checkLimits(props);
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
      choose: props.onCopyClick,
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

/** Changing what is there already needs no room. */
export function checkLimits({ annotation, annotationsLimit, getAnnotationsCount }: StudyOptionsMenuProps) {
  const limit = annotationsLimit ?? AnnotationConstants.annotationsLimit ?? Number.POSITIVE_INFINITY;
  const { notesCount = 0, flashcardsCount = 0 } = getAnnotationsCount?.() ?? {};
  return {
    limit,
    areNotesFull: notesCount >= limit && !annotation.char,
    areFlashcardsFull: flashcardsCount >= limit && annotation.annotationType !== 'flashcard',
  };
}
