import { useState } from 'react';

import { selectRows, type TableColumn, type TableRow, type TableView } from './rows.ts';

const ROWS_ON_PAGE = 10;

/** What of a table's rows is on the screen, and in which order. Another search or order begins at the first page. */
export function useTableView<Row extends TableRow>(
  data: readonly Row[],
  columns: readonly TableColumn<Row>[],
  language: string,
  isPaged: boolean,
) {
  const [view, setView] = useState<TableView>({ search: '', filter: '', order: null });
  const [wantedPage, setPage] = useState(0);
  const rows = selectRows(data, columns, view, language);
  const lastPage = Math.max(0, Math.ceil(rows.length / ROWS_ON_PAGE) - 1);
  // Rows may have gone since the page was chosen.
  const page = Math.min(wantedPage, lastPage);
  const change = (part: Partial<TableView>) => {
    setView({ ...view, ...part });
    setPage(0);
  };
  return {
    view,
    rows,
    shown: isPaged ? rows.slice(page * ROWS_ON_PAGE, (page + 1) * ROWS_ON_PAGE) : rows,
    page,
    setPage,
    rowsOnPage: ROWS_ON_PAGE,
    search: (search: string) => change({ search }),
    filter: (filter: string) => change({ filter }),
    sortBy: (column: number) => {
      const isAscending = view.order?.column === column && view.order.direction === 'asc';
      change({ order: { column, direction: isAscending ? 'desc' : 'asc' } });
    },
  };
}
