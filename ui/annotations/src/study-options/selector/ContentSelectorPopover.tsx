import ClickAwayListener from '@mui/material/ClickAwayListener';
import Popper from '@mui/material/Popper';

import { CustomizeMenuDialog } from '../customize/CustomizeMenuDialog.tsx';
import { MarginNotesMenu } from '../margin/MarginNotesMenu.tsx';
import { NoteHoverTooltip } from '../margin/NoteHoverTooltip.tsx';
import { moveBetweenEntries, StudyOptionsMenu } from '../menu/StudyOptionsMenu.tsx';
import { useText } from '../texts/index.ts';
import {
  handleCopy,
  handleLookUp,
  handleSearch,
  handleStartAudio,
  handleTranslate,
  handleTutor,
} from './contentActions.ts';
import type { ContentSelectorPopoverProps } from './contentSelectorProps.ts';
import { coverSecondPress } from './coverSecondPress.ts';
import { closeCustomMenu, handleCustomMenuChange } from './customizeActions.ts';
import { handleCardOpen, handleSaveCard } from './flashcardActions.ts';
import {
  handleAdd,
  handleDeleteAnnotation,
  handleSave,
  handleShare,
  handleTypeChange,
} from './noteActions.ts';
import { closeEditor, hideAnnotation, type OpenEditor } from './selector.ts';
import { useSelector } from './useSelector.ts';

import './contentSelector.css';

/** Draws the menu, and what it has opened. */
export function ContentSelectorPopover(props: ContentSelectorPopoverProps) {
  const { themeProps, childComponents, formatInteractionPoint, isOnline, showOfflinePopup } = props;
  const { NotePopupComponent, FlashcardPopupComponent } = childComponents;
  const { selector, handleAnnotaionIconClick, triggerAnalyticsMarginIconClick } = useSelector(props);
  const { state, change } = selector;
  const { annotation, switches, interactionPoint, editor, isCustomMenuOpen } = state;
  const say = useText();
  const canHighlight = props.showHighlights && !state.isHighlightOverlaps;

  const remove = (opened: OpenEditor) => {
    closeEditor(selector, opened);
    handleDeleteAnnotation(selector, opened.annotation);
  };

  return (
    <div className="contentSelectorWidget">
      {state.show && !isCustomMenuOpen && (
        <Popper
          open
          id="content-selector-popover"
          role="presentation"
          className="contentSelectorPopover"
          onKeyDown={(event) => {
            moveBetweenEntries(event);
            if (event.key !== 'Escape') return;
            // What else is open stays open.
            event.preventDefault();
            hideAnnotation(selector);
          }}
          placement="bottom-start"
          anchorEl={{
            getBoundingClientRect: () => new DOMRect(interactionPoint.left, interactionPoint.top),
          }}
          modifiers={[
            // The line that was selected last stays readable.
            { name: 'offset', options: { offset: [0, 14] } },
            { name: 'preventOverflow', options: { altAxis: true, padding: 8 } },
          ]}
        >
          <ClickAwayListener mouseEvent="onMouseDown" onClickAway={() => hideAnnotation(selector)}>
            <nav ref={coverSecondPress} className="contentSelector contentSelectorWrapper">
              <StudyOptionsMenu
                {...props}
                {...state.disabledEntries}
                annotation={annotation}
                isToggled={annotation.shareable}
                showHighlights={canHighlight && switches.isHighlightEnabled}
                showNote={canHighlight && switches.isNoteEnabled}
                showFlashcard={props.showFlashcard && switches.isFlashcardEnabled}
                showSearch={props.showSearch && switches.isSearchEnabled}
                showTutor={props.showTutor && switches.isTutorEnabled}
                showCopy={props.showCopy && switches.isCopyEnabled}
                showAudio={props.showAudio && switches.isAudioBookEnabled}
                showTranslate={props.showTranslate && switches.isTranslateEnabled}
                autofocusCustomizeMenu={state.autofocusCustomizeMenu}
                onTypeChange={(char) => handleTypeChange(selector, char)}
                onAdd={() => handleAdd(selector)}
                onCardOpen={() => handleCardOpen(selector)}
                onTutor={() => handleTutor(selector)}
                onStartAudio={() => handleStartAudio(selector)}
                onSearch={() => handleSearch(selector)}
                onLookUp={() => handleLookUp(selector)}
                onTranslate={() => handleTranslate(selector)}
                onCopyClick={() => handleCopy(selector)}
                onDelete={() => handleDeleteAnnotation(selector, annotation)}
                onShare={(isShared) => handleShare(selector, isShared)}
                handleCustomMenu={() => change({ isCustomMenuOpen: true })}
              />
            </nav>
          </ClickAwayListener>
        </Popper>
      )}
      {state.textCopied && (
        <div role="alert" className="highlightHelperText">
          {say('textCopied')}
        </div>
      )}
      {editor?.kind === 'note' && props.showHighlights && (
        <NotePopupComponent
          annotation={editor.annotation}
          isSharing={editor.isSharing ?? false}
          onSave={(note) => handleSave(selector, editor, note)}
          onDelete={() => remove(editor)}
          onClosePopup={() => closeEditor(selector, editor)}
        />
      )}
      {editor?.kind === 'flashcard' && props.showFlashcard && FlashcardPopupComponent && (
        <FlashcardPopupComponent
          annotation={editor.annotation}
          onSave={(flashcard) => handleSaveCard(selector, editor, flashcard)}
          onDelete={() => remove(editor)}
          closeAction={() => closeEditor(selector, editor)}
        />
      )}
      <NoteHoverTooltip themeProps={themeProps} formatInteractionPoint={formatInteractionPoint} />
      <MarginNotesMenu
        {...{ themeProps, formatInteractionPoint, isOnline, showOfflinePopup }}
        focusPage={props.focusPage}
        onSelection={({ annotation: chosen }) => handleAnnotaionIconClick(chosen, true)}
        onMarginIconClick={triggerAnalyticsMarginIconClick}
      />
      {isCustomMenuOpen && props.showCustomizeMenu && (
        <CustomizeMenuDialog
          {...props}
          {...switches}
          onCustomMenuChange={(event, key) => handleCustomMenuChange(selector, event, key)}
          closeCustomMenu={() => closeCustomMenu(selector)}
        />
      )}
    </div>
  );
}
