import type { ShelfBook } from '@velmora/framework/books';
import { type FeatureFlags, getFeatureFlags } from '@velmora/framework/environment';
import { getStore, storeRegistry } from '@velmora/framework/stores';
import { glide } from '@velmora/framework/theme';
import { entriesBelow, findPagePlace, findPrintedPage } from '@velmora/pipeline/assets';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import type { ChannelRecord } from '@velmora/study/services';
import { makeAutoObservable, runInAction } from 'mobx';

import { InstructorDashboard } from '../../classes/InstructorDashboard.tsx';
import type { BookCommands } from '../../shelf/BookActions.tsx';
import { BOOK_ACTION, type BookAction } from '../model/hero.table.ts';
import { type DashboardStores, openDashboardStores } from '../stores/index.ts';
import { ALL_CHANNELS, CommonPlugin } from './CommonPlugin.ts';

export interface DashboardState {
  isReadyToRender: boolean;
  flags: Readonly<FeatureFlags>;
  currentPopularChannelFilter: string;
  /** Whether practice or films stand beside the contents. */
  activeTocAssetFlow: 'PRACTICE' | 'VIDEO';
  isBookshelfAndLocationFetched: boolean;
  isProductTokenFetched: boolean;
  isUserProfileFetched: boolean;
  hasExams: boolean | null;
  showCheckbox: boolean;
  isAssignmentsFetched: boolean;
  /** The question that the AI study tool is asked. */
  executeCommand: string;
  openAIStudy: boolean;
  /** What the user is told in passing. */
  message: PassingMessage | undefined;
}

interface PassingMessage {
  text: DashboardMessage;
  /** What is told again is news again. */
  number: number;
  isOpen: boolean;
}

export type DashboardMessage = 'needsConnection' | 'removeFailed' | 'noSuchPage';

/** The commands of the shelf; a book can also be opened at a page of its own. */
export interface ShelfCommands extends BookCommands {
  openAt: (book: CourseEntry, place: { pageId: string; fragment: string }) => void;
}

export interface DashboardPlugins {
  commonPlugin: CommonPlugin;
  instructorDashboardUtils: InstructorDashboard;
  /** Neither the school's card nor the AI study tool is part of this page. */
  schoolInfoPlugin?: { showSchoolInfoCard: boolean; getSchoolInfoData(): unknown };
  zorozuzuAIStudyToolPlugin?: {
    handleClickChatGptEvent(place: string): void;
    handleClickChatGptSendEvent(source: string): void;
  };
}

interface ClassStores {
  channelRemediationByBook?: { reset(): void };
  studentsRoster?: { resetStudentsRoster(): void };
  students?: { resetStudents(): void };
}

/** The home page as the dashboard's controller sees it: stores, state, plugins, and what the page itself does. */
export class DashboardHost {
  readonly userId: string;
  readonly props: DashboardStores & { classes: Record<'root' | 'content' | 'heroDashboard', string> };
  readonly plugins: DashboardPlugins;
  state: DashboardState = {
    isReadyToRender: true,
    flags: getFeatureFlags(),
    currentPopularChannelFilter: ALL_CHANNELS,
    activeTocAssetFlow: 'VIDEO',
    isBookshelfAndLocationFetched: false,
    isProductTokenFetched: false,
    isUserProfileFetched: false,
    hasExams: null,
    showCheckbox: false,
    isAssignmentsFetched: false,
    executeCommand: '',
    openAIStudy: false,
    message: undefined,
  };
  /** The shelf's commands as they are now: they change with the page around them. */
  commands!: ShelfCommands;

  constructor(userId: string) {
    this.userId = userId;
    const classes = { root: 'dashboard-root', content: 'dashboard-content', heroDashboard: 'dashboard-hero' };
    this.props = { ...openDashboardStores(userId), classes };
    this.plugins = {
      commonPlugin: new CommonPlugin(this),
      instructorDashboardUtils: new InstructorDashboard(),
    };
    makeAutoObservable(this, {
      userId: false,
      props: false,
      plugins: false,
      commands: false,
      assets: false,
      classStores: false,
    });
  }

  /** Stores of the classes, where there are any. */
  get classStores(): ClassStores {
    return Object.fromEntries(storeRegistry.getStores());
  }

  get assets() {
    return getStore('asset');
  }

  setState(changes: Partial<DashboardState>, onApplied?: () => void): void {
    runInAction(() => Object.assign(this.state, changes));
    onApplied?.();
  }

  say(text: DashboardMessage): void {
    const number = (this.state.message?.number ?? 0) + 1;
    this.setState({ message: { text, number, isOpen: true } });
  }

  /** The text stays while the message fades. */
  endMessage(): void {
    const { message } = this.state;
    if (message) this.setState({ message: { ...message, isOpen: false } });
  }

  onSeeAll(): void {
    document.querySelector('[data-title="library"]')?.scrollIntoView({ behavior: glide() });
  }

  async fetchOwnChannels(): Promise<void> {
    const { coursecollection } = this.props;
    this.noteChannels(coursecollection.channels);
    await coursecollection.fetchChannels(this.userId);
    this.noteChannels(coursecollection.channels);
  }

  /** Does what a button of the hero's book says. The page number stands in the book as it is printed. */
  handleBookClick(
    book: ShelfBook,
    action: BookAction,
    _courseId?: string | null,
    _assetId?: string | null,
    _chapterId?: string | null,
    _location?: string,
    place: { goToPageNo?: string | null; assignmentId?: string | null } = {},
  ): void {
    const entry = book as CourseEntry;
    if (action === BOOK_ACTION.OPEN) this.openBook(entry, place.goToPageNo);
    else if (action === BOOK_ACTION.DOWNLOAD) this.commands.download(entry);
    else if (action === BOOK_ACTION.CANCEL) this.commands.cancel(entry);
    else if (action === BOOK_ACTION.REMOVE) this.commands.remove(entry);
  }

  /** Opens the book at an entry of its contents, which the positions on each level name. */
  openChapter(book: ShelfBook, path: readonly number[]): void {
    const asset = getStore('asset')?.getCurrentAsset(book.id);
    let below = asset?.children ?? [];
    let node = below[-1];
    for (const position of path) {
      node = below[position - 1];
      below = node ? [...entriesBelow(node)] : [];
    }
    const place = asset && node && findPagePlace(asset.slates, node);
    if (place) this.commands.openAt(book as CourseEntry, place);
    else this.commands.open(book as CourseEntry);
  }

  /** The hero needs not ask again for what the tabs know. */
  private noteChannels(channels: readonly ChannelRecord[]): void {
    for (const channel of channels) this.props.herobanner.setChannel(channel);
  }

  private openBook(book: CourseEntry, page?: string | null): void {
    if (!page) {
      this.commands.open(book);
      return;
    }
    const asset = getStore('asset')?.getCurrentAsset(book.id);
    const place = asset && findPrintedPage(asset.slates, page);
    if (place) this.commands.openAt(book, place);
    else this.say('noSuchPage');
  }
}
