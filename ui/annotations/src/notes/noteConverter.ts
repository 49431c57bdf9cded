import {
  AnnotationConstants,
  AnnotationUtil,
  type HighlightDescriptor,
  type LibraryAnnotation,
  type TransferredAnnotation,
} from '../library/index.ts';
import { type NoteRecord, toMilliseconds } from '../sync/annotationRecord.ts';
import { AnnotationPayloadUtil } from './annotationPayloadUtil.ts';
import { quotedWords } from './highlightWords.ts';
import { nameMedia } from './nameMedia.ts';

/** The page whose annotations are converted. Its id tells it: printed numbers repeat, or are missing. */
export interface NotePage {
  bookId: string;
  pageId: string;
  /** The course with which a note is shared that names none. */
  courseId?: string;
}

/** One that is still to be made in a page has no id there. */
interface StorableAnnotation extends Partial<Omit<TransferredAnnotation, 'highlight'>> {
  highlight?: object;
}

/** Numbers a page's annotations: `config.idStore` of the library in that page. */
interface IdSource {
  get(): number;
}

/**
 * Turns the annotations of one page into stored notes and back. Pages know their annotations by whole numbers,
 * colour codes and `text`; stored notes have ids and colours with names, and their text in the highlight.
 */
export class NoteConverter {
  private readonly page: NotePage;
  private readonly ids: IdSource;
  private readonly serverIds = new Map<number, string>();
  private readonly internalIds = new Map<string, number>();
  private readonly owners = new Map<number, string | undefined>();

  constructor(page: NotePage, ids: IdSource) {
    this.page = page;
    this.ids = ids;
  }

  toAnnotation(note: NoteRecord): LibraryAnnotation {
    const { noteId = '', highlight: stored, color, annotationType, pageNo, shared, flashcard, data } = note;
    const id = this.getInternalId(noteId) ?? this.ids.get();
    this.storeServerId(id, noteId);
    this.owners.set(id, note.userId);
    const { noteText = '', selectedText: _words, ...highlight } = stored as unknown as StoredHighlight;
    return {
      id,
      selectedText: quotedWords(note),
      color: toColorCode(color),
      text: noteText,
      shareable: shared ?? false,
      courseId: note.courseId,
      highlight: { ...highlight, noteText },
      chapter: {
        contextualInfo: note.contextualInfo,
        pageTitle: (data as { title?: string } | undefined)?.title,
      },
      pageNo,
      offlineId: note.offlineId as number | undefined,
      createdTime: toMilliseconds(note.creationTime),
      updatedTime: toMilliseconds(note.updatedTime),
      flashcard: flashcard as LibraryAnnotation['flashcard'],
      annotationType,
    };
  }

  /** Names only what the annotation has, so that an edit leaves the rest of the stored note as it is. */
  toNote(annotation: StorableAnnotation): NoteRecord {
    const { id, selectedText, color, text, shareable, highlight, chapter, annotationType } = annotation;
    const { bookId, pageId } = this.page;
    const note: NoteRecord = {
      noteId: id === undefined ? undefined : this.getServerId(id),
      bookId,
      pageId,
      pageNo: annotation.pageNo,
      annotationType,
      sourceType: 'highlight',
      color: color && (AnnotationPayloadUtil.getColorName(color) || color),
      noteType: color && AnnotationUtil.getTypeFromColor(color).text,
      highlight: { ...nameMedia(highlight), selectedText, noteText: text ?? '' },
      shared: shareable,
      courseId: shareable ? (annotation.courseId ?? this.page.courseId) : undefined,
      offlineId: annotation.offlineId,
      creationTime: annotation.createdTime,
      updatedTime: annotation.updatedTime,
      contextualInfo: chapter?.contextualInfo,
      data: chapter && { title: chapter.pageTitle ?? '' },
      flashcard: annotation.flashcard,
    };
    return Object.fromEntries(Object.entries(note).filter(([, value]) => value !== undefined));
  }

  /** The id of an annotation's stored note, once there is one. */
  getServerId(id: number): string | undefined {
    return this.serverIds.get(id);
  }

  /** Whose note it is; unknown for one that was just made here. */
  getOwner(id: number): string | undefined {
    return this.owners.get(id);
  }

  getInternalId(noteId: string): number | undefined {
    return this.internalIds.get(noteId);
  }

  /** For a new annotation when its note is stored, and for every one whose note gets another id. */
  storeServerId(id: number, noteId: string): void {
    this.internalIds.delete(this.serverIds.get(id) ?? '');
    this.serverIds.set(id, noteId);
    this.internalIds.set(noteId, id);
  }
}

type StoredHighlight = HighlightDescriptor & { noteText?: string; selectedText?: string };

/** Other devices may write a colour's other name, or its code. */
function toColorCode(name: string | undefined): string | undefined {
  const wanted = name?.toLowerCase();
  const color = AnnotationConstants.annotationColors.find(
    ({ colorName, anotherName }) =>
      colorName.toLowerCase() === wanted || anotherName?.toLowerCase() === wanted,
  );
  return color?.colorCode ?? wanted;
}
