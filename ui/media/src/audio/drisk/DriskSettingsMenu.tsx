/*
 * Shows a popover that moves between a first page of entries and two pages of choices for captions
 * and transcript. The page is local state, while the chosen tracks and the playlist switch belong
 * to the caller and change through callbacks. Choosing a track or switching the playlist leaves
 * the popover open; it closes by its close button or when the Popover itself asks for it.
 */
import Popover from '@mui/material/Popover';
import { Captions, Check, ChevronLeft, ChevronRight, FileText, ListMusic, X } from 'lucide-react';
import { type ReactNode, useState } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import type { Choice } from '../../controls/menus/ChoiceMenu.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { AudioTooltip, type TooltipStyle } from '../../controls/tooltips/AudioTooltip.tsx';
import { useMediaText } from '../../core/MediaTexts.tsx';

import menu from '../../controls/menus/menus.module.css';
import css from './DriskSettingsMenu.module.css';

/** Shown as written, in every language. */
type Page = 'Settings' | 'Captions Language' | 'Transcript Language';

/**
 * Generic over the caption type, so that the change callback gets the caller's full option back
 * and not just its title.
 */
export interface DriskSettingsMenuProps<Caption extends Choice> {
  anchorEl: Element | null;
  open: boolean;
  handleMoreOptionsClose: () => void;
  tooltipStyle: TooltipStyle;
  applyThemeClasses: string;
  isAudioPlaylistAvailable: boolean;
  audioPlaylistOpened: boolean;
  /**
   * Called without a value: the caller flips the state and returns it through audioPlaylistOpened.
   */
  handleAudioPlaylist: () => void;
  /** In both lists "None" comes first; without them there is no entry. */
  captionOptions?: readonly Caption[];
  /**
   * Compared with the option titles; null selects the first entry.
   */
  captionLanguage: string | null;
  onCaptionLanguageChange: (option: Caption) => void;
  transcriptOptions?: readonly Choice[];
  selectedTranscript?: string;
  /**
   * Unlike the captions callback, this one gets only the title, "None" included.
   */
  openTranscript: (title: string) => void;
}

/** Captions, transcript and playlist in one place, for phones. */
export function DriskSettingsMenu<Caption extends Choice>(props: DriskSettingsMenuProps<Caption>) {
  const { anchorEl, open, tooltipStyle, applyThemeClasses, captionOptions, transcriptOptions } = props;
  const text = useMediaText();
  // Outlives a closing, because the settings button keeps this component mounted with open set to
  // false.
  const [page, setPage] = useState<Page>('Settings');
  // Going back to the first page here makes the next opening start there and not on the page last
  // visited.
  const close = () => {
    props.handleMoreOptionsClose();
    setPage('Settings');
  };
  // Falls back to the first entry, which is "None" by the rule above: with null and the titles
  // None and English, None is shown as the value and ticked. Without options it stays undefined.
  const caption = props.captionLanguage ?? captionOptions?.[0]?.title;
  const transcript = props.selectedTranscript ?? transcriptOptions?.[0]?.title;

  // The record type demands an entry for each page name, so a new page fails to compile until it
  // is added here. The values are functions, so only the page on show is built.
  const pages: Record<Page, () => ReactNode> = {
    Settings: () => (
      <>
        {props.isAudioPlaylistAvailable && (
          <AudioTooltip value={text('DriskPlaylist')} tooltipStyle={tooltipStyle}>
            <button
              type="button"
              role="switch"
              aria-checked={props.audioPlaylistOpened}
              className={joinClasses(menu.item, 'setting-menu-auto-replay')}
              onClick={props.handleAudioPlaylist}
            >
              <ListMusic aria-hidden size={20} />
              <span className={css.label}>{text('DriskPlaylist')}</span>
              <span className={css.switch} />
            </button>
          </AudioTooltip>
        )}
        {captionOptions && (
          <PageEntry
            icon={<Captions aria-hidden size={20} />}
            label={text('captions')}
            value={caption}
            onClick={() => setPage('Captions Language')}
          />
        )}
        {transcriptOptions && (
          <PageEntry
            icon={<FileText aria-hidden size={20} />}
            label={text('Transcript')}
            value={transcript}
            onClick={() => setPage('Transcript Language')}
          />
        )}
      </>
    ),
    'Captions Language': () => (
      <Choices options={captionOptions ?? []} selected={caption} onChoose={props.onCaptionLanguageChange} />
    ),
    'Transcript Language': () => (
      <Choices
        options={transcriptOptions ?? []}
        selected={transcript}
        onChoose={({ title }) => props.openTranscript(title)}
      />
    ),
  };
  // The popover's top right corner is placed at the anchor's right edge, 60 pixels below its top.
  // The page name serves as both the heading and the accessible label of the paper, and the back
  // button is left out on the first page.
  return (
    <Popover
      open={open}
      anchorEl={anchorEl}
      onClose={close}
      anchorOrigin={{ vertical: 60, horizontal: 'right' }}
      transformOrigin={{ vertical: 'top', horizontal: 'right' }}
      className={applyThemeClasses}
      // The theme gives menus this level, but not in pages of books.
      style={{ zIndex: 1300 }}
      slotProps={{ paper: { className: css.paper, 'aria-label': page } }}
    >
      <header className={css.header}>
        {page !== 'Settings' && (
          <AudioTooltip value={text('Back')} tooltipStyle={tooltipStyle}>
            <IconButton size={32} aria-label="Back" onClick={() => setPage('Settings')}>
              <ChevronLeft aria-hidden size={20} />
            </IconButton>
          </AudioTooltip>
        )}
        <span className={css.heading}>{page}</span>
        <AudioTooltip value={text('Close')} tooltipStyle={tooltipStyle}>
          <IconButton size={32} aria-label="Close settings" onClick={close}>
            <X aria-hidden size={20} />
          </IconButton>
        </AudioTooltip>
      </header>
      <div className={joinClasses(css.divider, 'settings-menu-divider')} />
      {pages[page]()}
    </Popover>
  );
}

/**
 * An entry that leads to another page, with the present choice shown beside its label.
 */
interface PageEntryProps {
  icon: ReactNode;
  label: string;
  value?: string;
  onClick: () => void;
}

function PageEntry({ icon, label, value, onClick }: PageEntryProps) {
  return (
    <button type="button" className={menu.item} onClick={onClick}>
      {icon}
      <span className={css.label}>{label}</span>
      <span className={css.value}>{value}</span>
      <ChevronRight aria-hidden size={16} />
    </button>
  );
}

interface ChoicesProps<Option extends Choice> {
  options: readonly Option[];
  /**
   * Matched against titles; undefined leaves all options unmarked.
   */
  selected?: string;
  onChoose: (option: Option) => void;
}

/**
 * Renders one button for each option and an empty page for an empty list. It keeps no selection
 * itself, so the tick moves only when the caller passes a new selected title.
 */
function Choices<Option extends Choice>({ options, selected, onChoose }: ChoicesProps<Option>) {
  return options.map((option, index) => {
    // Since only titles are compared, options that share a title are marked together.
    const isSelected = option.title === selected;
    return (
      <button
        // Tracks may share a title.
        key={`${index} ${option.title}`}
        type="button"
        aria-pressed={isSelected}
        className={joinClasses(menu.item, isSelected && 'selected')}
        onClick={() => onChoose(option)}
      >
        <span className={menu.mark}>{isSelected && <Check aria-hidden size={16} />}</span>
        {option.title}
      </button>
    );
  });
}
