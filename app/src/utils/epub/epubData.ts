/** The attributes of an element as they are written. */
export type Attributes = Record<string, string>;

export interface ManifestItem extends Attributes {
  id: string;
  href: string;
}

export type SpineEntry = Attributes & { item: ManifestItem };

export interface TocEntry {
  label: string;
  href: string;
  filename: string;
  id?: string;
  subitems: false | TocEntry[];
  /** What heads the entry when that is no link; `label` is empty then. */
  heading?: string;
}

interface MediaOverlayPar {
  id: string;
  audio?: Attributes;
  text: Attributes;
  readingOrder: number;
  parentSeqIds: string[];
}

interface MediaOverlaySeq {
  id: string;
  'epub:textref'?: string;
  'epub:type'?: string;
  readingOrder: number;
  childSeqIds: (string | undefined)[];
  childParIds: (string | undefined)[];
}

export interface MediaOverlay {
  body: { pars: Record<string, MediaOverlayPar>; seqs: Record<string, MediaOverlaySeq> };
}

/** `META-INF/custom.json`, which the content production writes. */
export interface LayoutFile {
  height?: number;
  width?: number;
  versoStart?: number;
  [member: string]: unknown;
}

/** What an EPUB publication holds, as `open` of `EpubParserUtils` tells it. */
export interface EpubData {
  fileCount: number;
  easy: {
    primaryID: { name: string | null; value?: string; scheme: string | null };
    epubVersion: string;
    isEpub3: boolean;
    epub3NavHtml?: string;
    navMapHTML: string | null;
    tocJSON: TocEntry[];
    pageJSON: string[];
    /** Where each entry of the page list leads, as written. */
    pageTargets: string[];
    /** By the page's place in the linear spine; -1 holds that of a page outside it. */
    mediaOverlayJSON: Record<string, MediaOverlay>;
    mediaOverlayActiveClass?: string;
    /** By the id that the spine names; a page that it names again has a key of its own. */
    linearSpine: Map<string, SpineEntry>;
    /** Which way the pages are turned. */
    isRightToLeft: boolean;
    itemHashById: Map<string, ManifestItem>;
    itemHashByHref: Map<string, ManifestItem>;
    simpleMeta: Record<string, string | Attributes>[];
    epub3CoverId?: string;
    epub3NavId?: string;
    epub2CoverUrl: string | null;
    custom: LayoutFile | null;
  };
  paths: { opfPath: string; ncxPath: string; opsRoot: string };
  raw: {
    json: {
      prefixes: { opfPrefix: string; dcPrefix: string; ncxPrefix: string };
      container: Document;
      opf: Document;
      ncx: Document | Record<string, never>;
      nav?: Document;
    };
    xml: { opfXML: string; ncxXML: string };
  };
}
