import { addressOf, splitAddress, textOf } from '../handlers/elements.ts';
import type { PopupItem } from '../learningContext.ts';
import { Util } from '../util.ts';
import { linksOfType, ReferenceHandler } from './referenceHandler.ts';

const TERMS = `a.keyword, dfn.keyword, a.noteref, dfn.reminder, a dfn .keyword, ${linksOfType('glossref')}`;

/** Known by their own names. */
const UNLINKED_TERMS = 'a.keyword[id]:not([href]), dfn.keyword[id], dfn.reminder[id]';

/** Words that the glossary explains. */
export class GlossaryHandler extends ReferenceHandler {
  protected readonly kind = 'glossary';
  protected readonly client = 'glossary';

  register(): void {
    // A link that is chosen by a key doesn't name the word in it.
    this.answerReferences(`${TERMS}, a:has(dfn)`, (element) =>
      element.matches(TERMS) ? element : element.querySelector(TERMS),
    );
    this.withContext(({ clients }) => {
      if (document.querySelector(UNLINKED_TERMS)) void clients?.glossary.fetch();
    });
    this.answerClicks(UNLINKED_TERMS, (term) => {
      const item = this.getClient()?.get(this.toKey(term.id));
      if (item) this.show(term, item);
      return Boolean(item);
    });
  }

  /** A glossary knows its terms in small letters. */
  protected override toKey(id: string): string {
    return id.toLowerCase();
  }

  protected override show(term: Element, item: PopupItem): void {
    const { features } = Util.getLearningContext();
    if (!features?.showNewGlossaryPopUpVariantC?.() || term.matches('.noteref_footnote')) {
      super.show(term, item);
      return;
    }
    const [, fragment] = splitAddress(addressOf(term) ?? '');
    this.dispatcher.send('openFlashcardsViaAItutor', {
      id: this.toKey(fragment || term.id),
      term: textOf(term),
      definition: item.meaning,
    });
  }
}
