import { linksOfType, ReferenceHandler } from './referenceHandler.ts';

const SOURCES = [
  'a.noteref.noteref_biblioref',
  'a:is(.biblioref, .annoref)',
  linksOfType('biblioref'),
].join();

/** Works that the text points to. */
export class BiblioRefHandler extends ReferenceHandler {
  protected readonly kind = 'biblioref';
  protected readonly client = 'reference';

  register(): void {
    this.answerReferences(SOURCES);
  }
}
