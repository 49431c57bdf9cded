import { followInBook } from '../handlers/crossRefHandler.ts';
import { addressOf, findTarget, splitAddress } from '../handlers/elements.ts';
import { FrameHandler } from '../handlers/frameHandler.ts';
import type { LearningContext, PopupItem, ReferenceClient } from '../learningContext.ts';
import { Util } from '../util.ts';
import { describeReference } from './describeReference.ts';
import { type PopupKind, showReferencePopup } from './showReferencePopup.ts';

/** Links whose targets are explained beside them. Where there is nothing to tell, they are followed. */
export abstract class ReferenceHandler extends FrameHandler {
  protected abstract readonly kind: PopupKind;
  protected abstract readonly client: keyof NonNullable<LearningContext['clients']>;

  /** `findLink` names the link for an element that was clicked. */
  protected answerReferences(
    selector: string,
    findLink = (element: Element): Element | null => element,
  ): void {
    this.readAhead(selector);
    this.answerClicks(selector, (element) => {
      const link = findLink(element);
      const address = link && addressOf(link);
      if (!address || new URL(address).origin !== location.origin) return false;
      const target = findTarget(address);
      const item = target && describeReference(target, document.baseURI);
      if (item) this.show(link, item);
      else if (!target && this.getClient()) void this.look(link, address);
      else return false;
      return true;
    });
  }

  protected show(link: Element, item: PopupItem): void {
    showReferencePopup(this.dispatcher, this.kind, link, item);
  }

  protected getClient(): ReferenceClient | undefined {
    return Util.getLearningContext().clients?.[this.client];
  }

  /** The id by which the client knows what an element's id names. */
  protected toKey(id: string): string {
    return id;
  }

  /** Another document may still be on its way. */
  private async look(link: Element, address: string): Promise<void> {
    const [path, fragment] = splitAddress(address);
    const client = this.getClient()!;
    await client.fetch(path);
    const item = fragment ? client.get(this.toKey(fragment), path) : undefined;
    if (item) this.show(link, item);
    else followInBook(this.dispatcher, address);
  }

  /** Has other documents read to which such links lead, as soon as the reader can. */
  private readAhead(selector: string): void {
    this.withContext(({ clients }) => {
      const addresses = [...document.querySelectorAll(selector)].flatMap((link) => addressOf(link) ?? []);
      const documents = new Set(addresses.map((address) => splitAddress(address)[0]));
      documents.delete(splitAddress(document.URL)[0]);
      for (const address of documents) void clients?.[this.client].fetch(address);
    });
  }

  /** Now, and as soon as the reader has told it. */
  protected withContext(read: (context: LearningContext) => void): void {
    read(Util.getLearningContext());
    this.dispatcher.on('context', ({ data }) => data && read(data));
  }
}

/** Many books name the kind of a link and give it no class; pages that are no XML keep the prefix in the name. */
export function linksOfType(...types: string[]): string {
  return types
    .flatMap((type) => [`[role="doc-${type}"]`, `[*|type~="${type}"]`, String.raw`[epub\:type~="${type}"]`])
    .join();
}
