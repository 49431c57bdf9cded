import { addressOf, findTarget, splitAddress } from '../handlers/elements.ts';
import { FrameHandler } from '../handlers/frameHandler.ts';
import type { LearningContext, PopupItem, ReferenceClient } from '../learningContext.ts';
import { Util } from '../util.ts';
import { describeReference } from './describeReference.ts';
import { type PopupKind, showReferencePopup } from './showReferencePopup.ts';

/** Links whose targets are explained beside them. Where there is nothing to tell, they are followed. */
export abstract class ReferenceHandler extends FrameHandler {
  protected abstract readonly client: keyof NonNullable<LearningContext['clients']>;

  /** Has other documents read to which such links lead, as soon as the reader can. */
  protected readAhead(selector: string): void {
    const read = ({ clients }: LearningContext) => {
      const addresses = [...document.querySelectorAll(selector)].flatMap((link) => addressOf(link) ?? []);
      const documents = new Set(addresses.map((address) => splitAddress(address)[0]));
      documents.delete(splitAddress(document.URL)[0]);
      for (const address of documents) void clients?.[this.client].fetch(address);
    };
    read(Util.getLearningContext());
    this.dispatcher.on<LearningContext>('context', ({ data }) => data && read(data));
  }

  protected answerReferences(selector: string, kind: PopupKind): void {
    this.readAhead(selector);
    this.answerClicks(selector, (link) => {
      const item = this.explain(addressOf(link));
      if (item) showReferencePopup(this.dispatcher, kind, link, item);
      return Boolean(item);
    });
  }

  protected explain(address = ''): PopupItem | undefined {
    const target = findTarget(address);
    if (target) return describeReference(target, document.baseURI);
    const [path, fragment] = splitAddress(address);
    return fragment ? this.getClient()?.get(fragment, path) : undefined;
  }

  protected getClient(): ReferenceClient | undefined {
    return Util.getLearningContext().clients?.[this.client];
  }
}

/** Many books name the kind of a link and give it no class; pages that are no XML keep the prefix in the name. */
export function linksOfType(...types: string[]): string {
  return types
    .flatMap((type) => [`[role="doc-${type}"]`, `[*|type~="${type}"]`, String.raw`[epub\:type~="${type}"]`])
    .join();
}
