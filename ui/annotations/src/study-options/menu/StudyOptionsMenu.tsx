import { moveFocus } from '@velmora/framework/keys';
import { type KeyboardEvent, useState } from 'react';

import { AnnotationUtil } from '../../library/index.ts';
import { HighlightIcon } from '../icons/HighlightIcon.tsx';
import { type TextId, useText } from '../texts/index.ts';
import { toThemeStyle } from '../theme/themeStyle.ts';
import { hasNoteText } from './annotationInHand.ts';
import { HighlightColorPicker } from './HighlightColorPicker.tsx';
import { InfoButton } from './InfoButton.tsx';
import { checkLimits, useMenuEntries } from './menuEntries.tsx';
import { menuRules } from './menuRules.ts';
import type { StudyOptionsMenuProps } from './studyOptionsMenuProps.ts';

import styles from './StudyOptionsMenu.module.css';

/** What can be done with selected words or a highlight. Every action is the content selector's. */
export function StudyOptionsMenu(props: StudyOptionsMenuProps) {
  const { annotation, themeProps, childIcons = {}, onTypeChange, onDelete } = props;
  const say = useText();
  const [infoIconType, setInfoIconType] = useState('');
  const { limit, areNotesFull } = checkLimits(props);
  const entries = useMenuEntries(props);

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

/** Up and down, as in any menu; the colours have the keys of a group of their own. */
export function moveBetweenEntries(event: KeyboardEvent<HTMLElement>): void {
  if (!event.key.startsWith('Arrow') || (event.target as Element).matches('input')) return;
  // Those to the sides would turn the book's pages.
  event.preventDefault();
  const buttons = event.currentTarget.querySelectorAll<HTMLElement>('li > button:enabled');
  moveFocus(event, { isRound: true }, [...buttons]);
}
