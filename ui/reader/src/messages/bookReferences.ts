import { toPageAddress } from '@velmora/framework/connection';

import type { OpenBook } from '../book/openBook.ts';
import type { PopupItem, ReferenceClient } from '../frame/learningContext.ts';
import { describeReference } from '../frame/references/describeReference.ts';
import { readDocument } from '../words/readDocument.ts';

/** Explanations from the book's own files: its glossary, its notes and its list of sources. */
export class BookReferences implements ReferenceClient {
  private readonly folder: string;
  private readonly readings = new Map<string, Promise<void>>();
  private readonly documents = new Map<string, Document>();

  constructor({ base }: OpenBook) {
    this.folder = new URL(toPageAddress(base), location.href).href;
  }

  /** A file that can't be read explains nothing, and links to it are followed. */
  async fetch(address: string): Promise<void> {
    if (!address.startsWith(this.folder)) return;
    const reading = this.readings.get(address) ?? this.read(address);
    this.readings.set(address, reading);
    await reading;
  }

  get(id: string, address?: string): PopupItem | undefined {
    for (const [path, page] of this.documents) {
      const target = !address || path === address ? findById(page, id) : undefined;
      if (target) return describeReference(target, path);
    }
    return undefined;
  }

  private async read(address: string): Promise<void> {
    try {
      this.documents.set(address, await readDocument(address));
    } catch (error) {
      console.warn('Notes or terms of the book can’t be read:', error);
    }
  }
}

/** Terms are asked for in small letters, whatever the book writes. */
function findById(page: Document, id: string): Element | undefined {
  const wanted = id.toLowerCase();
  return (
    page.getElementById(id) ??
    [...page.querySelectorAll('[id]')].find((one) => one.id.toLowerCase() === wanted)
  );
}
