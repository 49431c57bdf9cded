import { endsBefore, type ReadingPlace } from '../book/readingPlace.ts';
import { readDocumentText } from '../words/documentText.ts';

const LONGEST = 120;

/** What is read at the place, for the list of bookmarks. */
export function readWordsAt(page: Document, place: ReadingPlace | undefined): string {
  const { text, nodes } = readDocumentText(page.body);
  const range = page.createRange();
  const first = nodes.find(({ node }) => {
    range.selectNodeContents(node);
    return node.data.trim() && !endsBefore(range, place);
  });
  const words = text.slice(first?.start).replaceAll(/\s+/g, ' ').trim();
  return words.length > LONGEST ? `${words.slice(0, LONGEST).replace(/\s\S*$/, '')}…` : words;
}
