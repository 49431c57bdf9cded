import { linksOfType, ReferenceHandler } from './referenceHandler.ts';

const SOURCES = [
  'a.noteref.noteref_biblioref',
  'a:is(.biblioref, .annoref, .noteref_rearnote, .noteref_endnote)',
  linksOfType('biblioref'),
].join();

/** Works that the text points to, and notes that the book lists with them. */
export class BiblioRefHandler extends ReferenceHandler {
  protected readonly kind = 'biblioref';
  protected readonly client = 'reference';

  register(): void {
    this.answerReferences(SOURCES);
  }
}
