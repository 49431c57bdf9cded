import { isPDF, type ShelfBook } from '@velmora/framework/books';
import { getRoleFromBookshelf, getSubchapterName, isServerSideEnabled } from '@velmora/framework/bookshelf';
import { getStore } from '@velmora/framework/stores';
import { isEmpty } from '@velmora/framework/values';
import { type AssetNode, entriesBelow } from '@velmora/pipeline/assets';
import type { ChannelChapter, ChannelChapters, ChannelTopic } from '@velmora/study/services';

import { TOC_ID_SEPARATOR } from '../model/hero.table.ts';
import type { TocEntry } from '../model/heroRecord.ts';
import { HeroRecords } from './HeroRecords.ts';

interface ContentsRoot {
  id?: string;
  title?: string;
  children: readonly AssetNode[];
}

/** The contents of the hero's book or channel. */
export class HeroContents extends HeroRecords {
  /** The channel's topic that the user studied last; empty as long as there is none. */
  userChannelRecentTopic: Partial<ChannelTopic> = {};
  /** Id of the chapter that was read last, in the contents that were built last. */
  userLastVisitedId: string | undefined;

  setTableOfContentData(): void {
    const book = this.findHeroBook();
    if (!book) return;
    const asset = this.findContents(book);
    if (!asset) return;
    const { herobanner } = this.context.props;
    const known = herobanner.tableOfContents?.chapterId || book.last_location_read_id || '';
    const currentId = known.split(TOC_ID_SEPARATOR, 1)[0] ?? '';
    // Another book may have no such chapter.
    this.userLastVisitedId = undefined;
    const data = this.tocTraverseToMapUniqueId({ ...asset, title: book.title }, currentId);
    herobanner.setTableOfContents({ data, chapterId: this.userLastVisitedId ?? currentId });
  }

  tocTraverseToMapUniqueId({ id = '', title, children }: ContentsRoot, currentId = ''): TocEntry {
    return { id, title, children: this.listShown(children, '', currentId) };
  }

  constructTree(node: AssetNode, path: string, currentId: string): TocEntry {
    const id = `${node.id}${TOC_ID_SEPARATOR}${path}`;
    if (node.id === currentId) this.userLastVisitedId = id;
    return {
      id,
      title: node.title ?? node.label,
      children: this.listShown(entriesBelow(node), `${path}.`, currentId),
    };
  }

  setChannelTOCData({ userRecentTopicId, chapters }: ChannelChapters): void {
    const children = chapters
      .filter(({ topics }) => topics?.length)
      .map((chapter) => this.constructChannelTOC(chapter, userRecentTopicId));
    const first = chapters.find(({ topics }) => topics?.length)?.topics?.[0];
    const hasRecent = userRecentTopicId && !isEmpty(this.userChannelRecentTopic);
    const topic = hasRecent ? this.userChannelRecentTopic : first;
    this.context.props.herobanner.setTableOfContents({
      data: { id: '', children },
      chapterId: topic?.id ?? null,
      chapterTitle: topic?.title ?? null,
      isVariant2: true,
    });
  }

  constructChannelTOC({ id, title, topics = [] }: ChannelChapter, recentTopicId?: string | null): TocEntry {
    const recent = topics.find((topic) => topic.id === recentTopicId);
    if (recent) this.userChannelRecentTopic = recent;
    return { id, title, children: topics.map((topic) => ({ ...topic, children: [] })) };
  }

  setTableOfContentError(): void {
    this.context.props.herobanner.setTableOfContents({ isTOCFetchFailed: true });
  }

  /** Titles of the chapter at hand and of the section in it, by which films and questions are found. */
  getChapterDetails(): { chapterName: string; subChapterName: string } {
    const { parentChapterTitle, chapterTitle, chapterId, data } =
      this.context.props.herobanner.tableOfContents ?? {};
    const chapter = data?.children.find(({ id }) => id === chapterId);
    const firstSection = parentChapterTitle ? undefined : chapter?.children[0]?.title;
    // Before that the title asks to choose a chapter, in the language of its time.
    const isRead = Boolean(this.findHeroBook()?.last_location_read);
    return {
      chapterName: parentChapterTitle || (isRead && chapterTitle) || '',
      subChapterName: firstSection ?? getSubchapterName(),
    };
  }

  private findContents(book: ShelfBook) {
    const assets = getStore('asset');
    if (!isPDF(book.product_model)) return assets?.getCurrentAsset(book.product_id);
    const isServerSide = isServerSideEnabled(book);
    const showAudio = book['showAudio'] === true;
    return assets?.getAssetTocPdf(null, getRoleFromBookshelf(book), isServerSide, showAudio, book.product_id);
  }

  /** Hidden entries go with all below them, but keep their numbers. */
  private listShown(nodes: readonly AssetNode[], path: string, currentId: string): TocEntry[] {
    return nodes.flatMap((node, index) =>
      node.display === false ? [] : this.constructTree(node, `${path}${index + 1}`, currentId),
    );
  }
}
