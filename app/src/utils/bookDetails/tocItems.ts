import type { AssetNode } from '../assets/assetRecord.ts';
import { lastSegmentOf } from '../assets/pageIds.ts';
import type { TocItem } from './bookDetails.ts';

/** The table of contents without its dividers between parts, as the reader takes it. */
export function toTocItems(nodes: AssetNode[], toPageId: (link: string) => string): TocItem[] {
  const toItem = (node: AssetNode, level: number): TocItem => {
    const link = node.href || node.uri || '';
    const nested = node.items ?? node.children ?? node.content ?? [];
    return {
      children: nested.map((below) => toItem(below, Number(node.level) + 1)),
      id: toPageId(link),
      label: node.title || node.label,
      urn: lastSegmentOf(link),
      level,
      ...(link ? { href: link, url: link } : {}),
      ...(node.audio ? { audio: node.audio, audioTTSMetadata: node.audioTTSMetadata } : {}),
    };
  };
  return nodes.filter((node) => !node.part).map((node) => toItem(node, 1));
}
