import { addressOf, splitAddress, textOf } from '../handlers/elements.ts';
import { Util } from '../util.ts';
import { linksOfType, ReferenceHandler } from './referenceHandler.ts';
import { showReferencePopup } from './showReferencePopup.ts';

const TERMS = `a.keyword, dfn.keyword, a.noteref, dfn.reminder, a dfn .keyword, ${linksOfType('glossref')}`;

/** Words that the glossary explains. */
export class GlossaryHandler extends ReferenceHandler {
  protected readonly client = 'glossary';

  register(): void {
    this.readAhead(TERMS);
    // A link that is chosen by a key doesn't name the word in it.
    this.answerClicks(`${TERMS}, a:has(dfn)`, (element) => {
      const term = element.matches(TERMS) ? element : element.querySelector(TERMS);
      if (!term) return false;
      const address = addressOf(term);
      const linked = this.explain(address);
      const item = linked ?? (term.id ? this.getClient()?.get(term.id) : undefined);
      if (!item) return false;
      const { features } = Util.getLearningContext();
      if (features?.showNewGlossaryPopUpVariantC?.() && !term.matches('.noteref_footnote')) {
        const id = (linked ? splitAddress(address!)[1] : term.id).toLowerCase();
        const { meaning: definition } = item;
        this.dispatcher.send('openFlashcardsViaAItutor', { id, term: textOf(term), definition });
      } else {
        showReferencePopup(this.dispatcher, 'glossary', term, item);
      }
      return true;
    });
  }
}
