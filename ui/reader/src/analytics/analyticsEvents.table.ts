import type { AnalyticsEvent } from '@velmora/framework/analytics';

/** A field that is left out, which is not the same as an empty one. */
const NONE = undefined;

type Field = string | null | typeof NONE;

/** Name, category, action, label and value of each event of the reader, by what the user does. */
const EVENTS = {
  clearallrecentlocations: [
    'clearallrecentlocations',
    'History',
    'Clear All Recent Locations',
    'Clear All Recent Locations',
    'Clear All Recent Locations',
  ],
  launchTOC: ['launchTOC', 'TOC', 'Launch TOC', 'Launch from: Navigation', 'TOC'],
  socialevent: ['socialevent', 'Social', 'Click Entry Point', '', null],
  launchHome: ['launchHome', 'Home', 'launch home', 'Launch from: Navigation', 'Home'],
  audioevent: ['audioevent', 'Audio Book', 'Launch Audiobook', null, null],
  launchScrubber: ['launchScrubber', 'Scrubber', 'Launch scrubber', 'Launch from: Navigation', 'Scrubber'],
  LaunchSearch: ['LaunchSearch', 'Search', 'Launch Search', 'Launch from: Navigation', 'Search'],
  vantrelsevent: ['vantrelsevent', 'Vantrels', 'Launch Vantrels Miniplayer', null, null],
  ereaderevent: ['ereaderevent', 'eReader', 'eReader AB Test Experience', NONE, NONE],
  flashcardevent: ['flashcardevent', 'Flashcard', 'Launch Flashcard', 'Launch from: Navigation', null],
  notebookevent: ['notebookevent', 'Notebook', 'Launch Notebook', null, null],
  scrubberHistory: ['scrubber', 'Scrubber', 'Navigate Via Recent History Icon', NONE, null],
  scrubberBookmark: ['scrubber', 'Scrubber', 'Navigate Via Bookmark', NONE, null],
  scrubberForward: ['scrubber', 'Scrubber', 'Forward', NONE, null],
  scrubberBackward: ['scrubber', 'Scrubber', 'Backward', NONE, null],
  scrubberGoToPage: ['scrubber', 'Scrubber', 'Navigate Via Page Number', NONE, null],
  goToPage: ['navigation', 'Navigation', 'Enter Page Number', NONE, null],
  removeAllBookmark: ['tocbookmarks', 'TOC - Bookmarks', 'Remove All Bookmark', NONE, null],
  removeBookmark: ['tocbookmarks', 'TOC - Bookmarks', 'Remove Individual Bookmark', NONE, null],
  undoRemoveBookmark: ['tocbookmarks', 'TOC - Bookmarks', 'Undo Remove Bookmark', NONE, null],
  navigateTopage: ['toccontentsnavigation', 'TOC - Contents', 'Navigate to Page', NONE, NONE],
  addBookmark: ['tocbookmarks', 'TOC - Bookmarks', 'Add Bookmark', NONE, null],
  navigateRecentBookmark: ['tochistorynavigation', 'TOC - History', 'Navigate From Recent TOC', NONE, null],
  preferenceClose: [
    'displaypreference_close',
    'Display Preferences',
    'Close Display Preferences Menu',
    null,
    null,
  ],
  preferenceOpen: [
    'displaypreference_open',
    'Display Preferences',
    'Launch Display Preferences Menu',
    null,
    null,
  ],
  drawerHide: ['drawerevent', 'Drawer', 'Hide Drawer', 'Hide', 'Hide'],
  audiobookClose: ['audioevent', 'Audio Book', 'Close Playlist', 'Close', 'Close'],
  studyClose: ['flashcardevent', 'Flashcard', NONE, 'X', null],
  drawerNotebookExpand: ['notebookevent', 'Notebook', 'Resize Window', 'Resize Type: Expand', 'Expand'],
  contentSelectorEventSearch: [
    'contentselectorevent',
    'Content Selector',
    'Execute eReader Search from Content Selector',
    'pageId',
    NONE,
  ],
  contentChannelIconEvent: [
    'contentselectorevent',
    'Content Selector',
    'Open Miniplayer from Content Margin',
    NONE,
    NONE,
  ],
  contentChannelIconEventClick: [
    'contentselectorevent',
    'Content Selector',
    'Open Miniplayer from Content Margin',
    NONE,
    NONE,
  ],
  drawerExpandedMenu: ['drawerevent', 'Drawer', 'Expand Drawer', 'Expand Menu Options', 'Expand'],
  BOT_EVENTS: [NONE, 'GPT', NONE, NONE, NONE],
  dismisssearch: ['dismisssearch', 'Content Search', 'Close eReader Search', 'X', null],
  'Content Selector': ['contentselectorevent', 'Content Selector', 'AI Generated Response', NONE, null],
} as const satisfies Record<
  string,
  [event: Field, category: string, action: Field, label: Field, value: Field]
>;

export type ReaderAction = keyof typeof EVENTS;

export const AnalyticsEvents = Object.fromEntries(
  Object.entries(EVENTS).map(([name, [event, category, action, label, value]]) => {
    const fields = {
      event_name: event,
      event,
      event_category: category,
      event_action: action,
      event_label: label,
      event_value: value,
    };
    return [name, Object.fromEntries(Object.entries(fields).filter(([, field]) => field !== NONE))];
  }),
) as Readonly<Record<ReaderAction, AnalyticsEvent>>;
