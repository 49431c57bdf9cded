import { Utilities } from '@velmora/framework/utilities';
import type { ReactNode } from 'react';

import type { ChapterSection, ConceptCheck, InteractiveMarkup } from '../../core/markup/interactiveMarkup.ts';
import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';

/** A point of the film that the seek bar marks. */
export interface VideoMarker {
  markerClass: 'line-marker' | 'circle' | 'diamond';
  type?: 'section';
  /** Position in the markup's list. */
  sectionIndex?: number;
  title?: string;
  /** In the film's seconds. */
  time: number;
  /** Repeats from section to section. */
  id: string;
  data: { section?: ChapterSection; conceptcheck?: ConceptCheck; external?: boolean; handler?: () => void };
}

/** A section with the examples in it. */
export interface SectionMarker extends VideoMarker {
  /** Where the next section with a time begins; the last one ends with the film. */
  endTime?: number;
  children: VideoMarker[];
}

export interface ChapterMenuItem {
  markerClass: 'line-marker';
  title: ReactNode;
  time: number;
  id: string;
  data: { section: ChapterSection };
}

type FormatMessage = (id: MediaMessageId) => string;
/** Gives the film's time in seconds. */
type GetTime = () => number;

/** What the markup's sections are for the seek bar, the chapter menu and the ways from section to section. */
export class SectionHandler {
  sections: SectionMarker[] | false = false;
  markers: VideoMarker[] = [];
  menuItems: ChapterMenuItem[] | false = false;
  #markup: InteractiveMarkup | null;
  #text: FormatMessage;

  constructor(markup: InteractiveMarkup | null, formatMessage: FormatMessage) {
    this.#markup = markup;
    this.#text = formatMessage;
    this.#prepare();
  }

  updateValues(markup: InteractiveMarkup | null, formatMessage: FormatMessage): void {
    this.#markup = markup;
    this.#text = formatMessage;
    this.sections = false;
    this.menuItems = false;
    this.#prepare();
  }

  isSectionsAvailable = (): boolean => Boolean(this.#markup?.navigation?.sections?.length);

  getSections = (): ChapterSection[] | false =>
    this.isSectionsAvailable() && this.#markup!.navigation.sections!;

  getTotalNumberOfSections = (): number | false => this.#list().length || false;

  /** From 1; false before the first section. */
  getCurrentSectionIndex = (getTime: GetTime): number | false => {
    if (typeof getTime !== 'function') return false;
    const time = getTime();
    return this.#starts().findLastIndex((start) => start !== false && start <= time) + 1 || false;
  };

  /** From 0; the list's length when no section is left. */
  getNearestNextSectionIndex = (getTime: GetTime): number | false => {
    if (!this.isSectionsAvailable() || typeof getTime !== 'function') return false;
    const time = getTime();
    const starts = this.#starts();
    const next = starts.findIndex((start) => start !== false && start >= time);
    return next < 0 ? starts.length : next;
  };

  /** Index from 0. */
  getSectionTimestampByIndex = (index: number): number | false => this.#starts()[index] ?? false;

  /** Index from 0. */
  getSectionNameByIndex = (index: number): string | false => this.#list()[index]?.name || false;

  getNextSectionTimestamp = (getTime: GetTime): number | false => {
    const next = this.getCurrentSectionIndex(getTime) || this.getNearestNextSectionIndex(getTime);
    return next !== false && this.getSectionTimestampByIndex(next);
  };

  /** Where the section before the current one begins; false in the first. */
  getPrevSectionTimestamp = (getTime: GetTime): number | false => {
    const current = this.getCurrentSectionIndex(getTime);
    return current !== false && this.getSectionTimestampByIndex(current - 2);
  };

  prepareSectionList(): void {
    const sections = this.#timed().map(({ section, index, times }) => ({
      ...this.#markSection(section, index, times[0]!),
      ...(section.endtimestamp && { endTime: Utilities.convert24ToSeconds(section.endtimestamp) }),
      children: this.#markExamples(section, times),
    }));
    if (sections.length > 0) this.sections = sections;
  }

  plotSectionsMarker(): void {
    this.markers = this.#timed().flatMap(({ section, index, times }) => [
      this.#markSection(section, index, times[0]!),
      ...this.#markExamples(section, times),
    ]);
  }

  prepareChapterMenu(): void {
    this.menuItems =
      this.isSectionsAvailable() &&
      this.#timed().map(({ section, times }) => ({
        markerClass: 'line-marker',
        title: section.name ? Utilities.textFromContent(section.name) : this.#text('Section'),
        time: times[0]!,
        id: 'menu_0',
        data: { section },
      }));
  }

  #prepare(): void {
    this.prepareSectionList();
    this.plotSectionsMarker();
    this.prepareChapterMenu();
  }

  #list(): readonly (ChapterSection | undefined)[] {
    return this.getSections() || [];
  }

  /** Where each section begins; false for one without times, which counts all the same. */
  #starts(): (number | false)[] {
    return this.#list().map((section) => {
      const start = section?.timestamps?.[0];
      return start !== undefined && Utilities.convert24ToSeconds(start);
    });
  }

  #timed() {
    return this.#list().flatMap((section, index) =>
      section?.timestamps?.length
        ? { section, index, times: section.timestamps.map(Utilities.convert24ToSeconds) }
        : [],
    );
  }

  #markSection(section: ChapterSection, sectionIndex: number, time: number): VideoMarker {
    return {
      markerClass: 'line-marker',
      type: 'section',
      sectionIndex,
      title: section.name || this.#text('Section'),
      time,
      id: 'int_0',
      data: { section },
    };
  }

  #markExamples(section: ChapterSection, times: readonly number[]): VideoMarker[] {
    return times.slice(1).map((time, index) => ({
      markerClass: 'circle',
      title: `${this.#text('Example')} ${index + 1}`,
      time,
      id: `int_${index + 1}`,
      data: { section },
    }));
  }
}
