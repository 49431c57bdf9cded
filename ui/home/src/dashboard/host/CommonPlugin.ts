import type { ShelfBook } from '@velmora/framework/books';
import { eventBus } from '@velmora/framework/bus';
import { dispatchGaEvent } from '@velmora/framework/reports';
import { getStore } from '@velmora/framework/stores';

import type { PopularCard } from '../model/heroRecord.ts';
import type { DashboardHost } from './DashboardHost.ts';

export interface PopularFilter {
  value: string;
  isActive: boolean;
}

/** Every group of channels. */
export const ALL_CHANNELS = 'All';

/** What the pieces of the home page share. */
export class CommonPlugin {
  private readonly host: DashboardHost;

  constructor(host: DashboardHost) {
    this.host = host;
  }

  /** Offers of the print edition, where the installation has any. */
  fetchPrintCompanionOffer?(book: ShelfBook): void;

  /** Reports the beginning of a visit. No script of others is loaded for it: this page reaches the user's files. */
  InitializePendo(isStarted: boolean, options: Record<string, unknown>): void {
    dispatchGaEvent('home_page', 'product_analytics', isStarted ? 'start' : 'stop', null, options);
  }

  /** Whether one of the user's books came with the test preparation. */
  isNestTestAccess(): boolean {
    return getStore('bookshelves')?.bookList.some(({ isNestTest }) => isNestTest === true) ?? false;
  }

  isAHNewUi(): boolean {
    return true;
  }

  showOfflineMessage = (): void => this.host.say('needsConnection');

  /** The user is on the study-video site now, and may come back with another course or plan. */
  handleChannelCardClick(): void {
    const refresh = () => {
      void this.host.fetchOwnChannels();
      eventBus.publish('ulmet_USER_PROFILE_REQUESTED', { userId: this.host.userId });
    };
    window.addEventListener('focus', refresh, { once: true });
  }

  setPopulatChannelFilter(filter: string): void {
    this.host.setState({ currentPopularChannelFilter: filter });
  }

  getPopularVantrelsFilterData(cards: readonly PopularCard[], current: string): PopularFilter[] {
    const groups = new Set(cards.flatMap(({ group }) => group ?? []));
    if (groups.size < 2) return [];
    return [ALL_CHANNELS, ...groups].map((value) => ({ value, isActive: value === current }));
  }

  /** The cards of the chosen group; all of them when that group has gone. */
  getSortedPopularVantrels(cards: readonly PopularCard[], filter: string): PopularCard[] {
    const chosen = cards.filter(({ group }) => group === filter);
    return chosen.length > 0 ? chosen : [...cards];
  }

  getPopularVantrelsConfig(): { showFilter: boolean } {
    return { showFilter: true };
  }
}
