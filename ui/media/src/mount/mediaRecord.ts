import { completeAddresses } from '@velmora/framework/content';

/** What a book may say of a medium: the name of a component and its properties. */
export interface MediaRecord {
  component: string;
  [property: string]: unknown;
}

/** Turns a value of a book's record into a property; nothing where the value doesn't fit. */
export type ReadValue = (value: unknown, base: string) => unknown;

const text: ReadValue = (value) => (typeof value === 'string' ? value : undefined);
const number: ReadValue = (value) => (Number.isFinite(value) ? value : undefined);
const flag: ReadValue = (value) => (typeof value === 'boolean' ? value : undefined);

/** Addresses are written relative to the record. */
const address: ReadValue = (value, base) => {
  const found = typeof value === 'string' ? URL.parse(value, base) : null;
  return found && /^https?:$/.test(found.protocol) ? found.href : undefined;
};

const list =
  (readItem: ReadValue): ReadValue =>
  (value, base) =>
    Array.isArray(value)
      ? value.map((item) => readItem(item, base)).filter((item) => item !== undefined)
      : undefined;

/** The known fields of a record, and those that `readOther` takes; nothing when one that it needs is missing. */
const record =
  (
    fields: Record<string, ReadValue>,
    needed: readonly string[] = [],
    readOther: ReadValue = () => undefined,
  ): ReadValue =>
  (value, base) => {
    if (typeof value !== 'object' || value === null) return undefined;
    const read = Object.fromEntries(
      Object.entries(value)
        .map(([name, field]) => {
          const readField = Object.hasOwn(fields, name) ? fields[name]! : readOther;
          return [name, readField(field, base)] as const;
        })
        .filter(([, field]) => field !== undefined),
    );
    return needed.every((name) => name in read) ? read : undefined;
  };

const either =
  (...readers: ReadValue[]): ReadValue =>
  (value, base) => {
    for (const read of readers) {
      const found = read(value, base);
      if (found !== undefined) return found;
    }
    return undefined;
  };

/** What shows the markup cleans it. */
const markup: ReadValue = (value, base) =>
  typeof value === 'string' ? completeAddresses(value, base) : undefined;

/** A text with markup, or its parts. */
const contentPart = record({ type: text, text: markup });
const track = record({ src: address, title: text, lang: text, trackKind: text }, ['src']);

/** What a publisher adds to the reports of a medium. */
const reportFields = record({}, [], either(text, number, flag));

export const readers = {
  text,
  number,
  flag,
  address,
  list,
  record,
  either,
  markup,
  contentPart,
  track,
  reportFields,
};
