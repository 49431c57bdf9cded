import type { ReactNode } from 'react';

import { buildRegex, testText } from '../utilities/texts.ts';

export type TableRow = object;

type Fields = string | readonly string[];

export interface TableColumn<Row extends TableRow = TableRow> {
  title: string;
  render: (row: Row) => ReactNode;
  /** The members of a row that the column shows. */
  field?: Fields;
  /** The search field looks in `primarySearchFields`, else in `field`. */
  primarySearch?: boolean;
  primarySearchFields?: Fields;
  /** The filter offers the values of `secondarySearchFields`, else of `field`. */
  secondarySearch?: boolean;
  secondarySearchFields?: Fields;
  isSortable?: boolean;
  /** The members to sort by, one after the other; otherwise `field`. */
  sort?: readonly string[];
  cellClassName?: string;
}

export interface TableOrder {
  /** Position of the column. */
  column: number;
  direction: 'asc' | 'desc';
}

export interface TableView {
  search: string;
  /** One of `listFilterValues`; empty for all rows. */
  filter: string;
  order: TableOrder | null;
}

/** The rows that a table shows, in their order. */
export function selectRows<Row extends TableRow>(
  rows: readonly Row[],
  columns: readonly TableColumn<Row>[],
  { search, filter, order }: TableView,
  language: string,
): Row[] {
  const expression = buildRegex(search);
  const searched = fieldsOf(columns, 'primarySearch', 'primarySearchFields');
  const filtered = fieldsOf(columns, 'secondarySearch', 'secondarySearchFields');
  const found = rows.filter(
    (row) =>
      (!expression || readTexts(row, searched).some((text) => testText(expression, text))) &&
      (!filter || readTexts(row, filtered).includes(filter)),
  );
  const column = order && columns[order.column];
  return column ? sortRows(found, column, order.direction, language) : found;
}

export function listFilterValues<Row extends TableRow>(
  rows: readonly Row[],
  columns: readonly TableColumn<Row>[],
): string[] {
  const fields = fieldsOf(columns, 'secondarySearch', 'secondarySearchFields');
  return [...new Set(rows.flatMap((row) => readTexts(row, fields)))].filter(Boolean);
}

function sortRows<Row extends TableRow>(
  rows: readonly Row[],
  column: TableColumn<Row>,
  direction: TableOrder['direction'],
  language: string,
): Row[] {
  const fields = column.sort ?? [column.field ?? []].flat();
  const collator = new Intl.Collator(language, { numeric: true });
  const sign = direction === 'asc' ? 1 : -1;
  const isMissing = (value: unknown) => value === null || value === undefined || value === '';
  return rows.toSorted((one, other) => {
    for (const field of fields) {
      const [a, b] = [read(one, field), read(other, field)];
      // What a row lacks comes last in both directions.
      if (isMissing(a) !== isMissing(b)) return isMissing(a) ? 1 : -1;
      const difference =
        typeof a === 'number' && typeof b === 'number' ? a - b : collator.compare(toText(a), toText(b));
      if (difference !== 0) return sign * difference;
    }
    return 0;
  });
}

function fieldsOf<Row extends TableRow>(
  columns: readonly TableColumn<Row>[],
  flag: 'primarySearch' | 'secondarySearch',
  fields: 'primarySearchFields' | 'secondarySearchFields',
): string[] {
  return columns.filter((column) => column[flag]).flatMap((column) => column[fields] ?? column.field ?? []);
}

function readTexts(row: TableRow, fields: readonly string[]): string[] {
  return fields.flatMap((field) => [read(row, field)].flat().map(toText));
}

function read(row: TableRow, field: string): unknown {
  return (row as Readonly<Record<string, unknown>>)[field];
}

function toText(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}
