import type { ImageContent, MathContent, Urns, VideoContent } from '../highlightContent.ts';
import { closestEmbeddedVideo, closestFigure, readFormula } from '../page/contentElements.ts';
import type { Piece } from '../page/contentWalk.ts';
import { getResourceNode, getUrnValues } from '../page/resourceAnchors.ts';
import { getSeenPieces } from '../page/seenPieces.ts';
import type { WorkingEntry } from './entryShapes.ts';

export interface ContentOptions {
  root: Element;
  ignoredItems: string;
  hasImages: boolean;
  /** The page's elements have names of their own, which the entries carry. */
  hasUrns: boolean;
  mathSchema: string;
}

/** Reads a passage: its texts paragraph by paragraph, and the formulas, pictures and films between them. */
export function readContent(range: Range, options: ContentOptions): WorkingEntry[] {
  const entries: WorkingEntry[] = [];
  let run: { text: string; node?: Text; block?: Element } = { text: '' };

  const addText = () => {
    if (run.node) {
      const text = run.text.replaceAll(/\s{2,}/g, ' ');
      entries.push({
        ...findPlace(run.node, options),
        type: 'text',
        content: { text, ...findUrns(run.node, options) },
      });
    }
    run = { text: '' };
  };

  for (const piece of getSeenPieces(range)) {
    if (piece.kind === 'text') {
      if (closestEmbeddedVideo(piece.node)) continue;
      const block = getResourceNode(piece.node, options.ignoredItems, options.root);
      if (block !== run.block) addText();
      const text = (piece.isNewLine ? '\n' : '') + piece.node.data.slice(piece.from, piece.to);
      run = { text: run.text + text, node: run.node ?? (text.trim() ? piece.node : undefined), block };
      continue;
    }
    const entry = describeElement(piece, options);
    if (!entry) continue;
    addText();
    entries.push({ ...findPlace(piece.node, options), ...entry });
  }
  addText();
  return entries;
}

function describeElement(piece: Exclude<Piece, { kind: 'text' }>, options: ContentOptions) {
  const urns = findUrns(piece.node, options);
  if (piece.kind === 'mathml') {
    return { type: 'mathml' as const, content: { ...describeFormula(piece.node, options), ...urns } };
  }
  if (piece.kind === 'closed' || !options.hasImages) return undefined;
  const content =
    piece.kind === 'image' ? describeImage(piece.node as HTMLImageElement) : describeVideo(piece.node);
  return { type: 'media' as const, content: { ...content, ...urns } };
}

function findPlace(node: Node, { root, ignoredItems }: ContentOptions) {
  const block = getResourceNode(node, ignoredItems, root);
  const figure = closestFigure(node);
  if (figure) return { block, figure, isLabel: block.classList.contains('Label'), isCredit: false };
  const isCredit = block.classList.contains('Credit');
  return {
    block,
    figure: isCredit ? closestFigure(block.previousElementSibling) : null,
    isLabel: false,
    isCredit,
  };
}

function findUrns(node: Node, { hasUrns, root, ignoredItems }: ContentOptions): { urns?: Urns } {
  return hasUrns ? { urns: getUrnValues(getResourceNode(node, ignoredItems, root)) } : {};
}

function describeFormula(formula: Element, { mathSchema }: ContentOptions): MathContent {
  const { source, math } = readFormula(formula);
  const readNumber = (name: string) => Number.parseFloat(math?.getAttribute(name) ?? '') || 0;
  return {
    schema: mathSchema,
    text: source,
    fallbackImage: {
      id: '',
      type: 'mathml',
      alt: math?.getAttribute('alttext') ?? '',
      src: math?.getAttribute('altimg') ?? '',
      height: readNumber('altimg-height'),
      width: readNumber('altimg-width'),
    },
  };
}

/** Without the texts around the medium, which come later. */
const NO_TEXTS = { label: '', title: '', displayTitle: [], caption: '', credit: '' };

function describeImage({ src, alt, height, width }: HTMLImageElement): ImageContent {
  return {
    id: '',
    type: 'image',
    src,
    alt,
    height,
    width,
    thumbnail: { id: '', type: 'image', src, alt },
    ...NO_TEXTS,
  };
}

/** A player may not have made its film yet. */
function describeVideo(film: Element): VideoContent {
  const video = film.matches('video')
    ? (film as HTMLVideoElement)
    : (film.querySelector('video') ?? document.createElement('video'));
  const tracks = [...video.querySelectorAll('track')];
  return {
    id: '',
    type: 'video',
    src: [...video.querySelectorAll('source')].at(-1)?.src ?? video.src,
    alt: '',
    anonymous: video.crossOrigin === 'anonymous',
    transcript: tracks.map(({ srclang, src, label, kind }) => ({
      lang: srclang,
      type: 'transcript',
      src,
      title: label,
      trackKind: kind,
    })),
    thumbnail: { id: '', type: 'image', src: video.poster, height: '', width: '' },
    ...NO_TEXTS,
  };
}
