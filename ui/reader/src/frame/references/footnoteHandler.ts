import { linksOfType, ReferenceHandler } from './referenceHandler.ts';

const NOTES = [
  '.lc_ec_aside',
  'a.noteref:is(.noteref_footnote, .noteref_opener, .noteref_rearnote, .noteref_footnote_symboled)',
  'a:is(.noteref_footnote, .noteref_endnote)',
  linksOfType('noteref'),
].join();

/** Notes at the end of the page, of the chapter or of the book. */
export class FootnoteHandler extends ReferenceHandler {
  protected readonly kind = 'footnotes';
  protected readonly client = 'reference';

  register(): void {
    this.answerReferences(NOTES);
  }
}
