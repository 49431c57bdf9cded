import { toSharedAddress } from '@velmora/framework/connection';
import { isRecord } from '@velmora/framework/values';

import type { HighlightDescriptor } from '../library/index.ts';

/** The highlight with names for its pictures and films that every device understands. */
export function nameMedia<Highlight extends Partial<HighlightDescriptor>>(
  highlight: Highlight | undefined,
): Highlight | undefined {
  if (!highlight?.content) return highlight;
  const content = highlight.content.map((entry) => (entry.type === 'media' ? nameSources(entry) : entry));
  return { ...highlight, content };
}

/** A film has more than one: its poster and its texts lie in files of their own. */
function nameSources<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(nameSources) as Value;
  if (!isRecord(value)) return value;
  const members = Object.entries(value).map(([name, member]) => [
    name,
    name === 'src' && typeof member === 'string' ? toSharedAddress(member) : nameSources(member),
  ]);
  return Object.fromEntries(members) as Value;
}
