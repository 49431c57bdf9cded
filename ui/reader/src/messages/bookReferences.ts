import { toPageAddress } from '@velmora/framework/connection';

import type { OpenBook } from '../book/openBook.ts';
import type { PopupItem, ReferenceClient } from '../frame/learningContext.ts';
import { describeReference } from '../frame/references/describeReference.ts';
import { readDocument } from '../words/readDocument.ts';

/** Books in most languages call the file so. */
const GLOSSARY = /glos/i;

/** Explanations from the book's own files: its glossary, its notes and its list of sources. */
export class BookReferences implements ReferenceClient {
  private readonly folder: string;
  private readonly glossary: readonly string[];
  private readonly readings = new Map<string, Promise<void>>();
  private readonly documents = new Map<string, Document>();

  constructor({ base, details }: OpenBook) {
    const toAddress = (stored: string) => new URL(toPageAddress(stored), location.href).href;
    this.folder = toAddress(base);
    this.glossary = details.pagePlaylist
      .filter(({ href }) => GLOSSARY.test(href))
      .map(({ uri }) => toAddress(uri));
  }

  /** A file that can't be read explains nothing, and links to it are followed. */
  async fetch(address?: string): Promise<void> {
    if (address === undefined) await Promise.all(this.glossary.map((one) => this.fetch(one)));
    if (!address?.startsWith(this.folder)) return;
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
