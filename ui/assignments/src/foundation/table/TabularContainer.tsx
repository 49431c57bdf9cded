import Table from '@mui/material/Table';
import TableBody from '@mui/material/TableBody';
import TableCell from '@mui/material/TableCell';
import TableHead from '@mui/material/TableHead';
import TablePagination from '@mui/material/TablePagination';
import TableRow from '@mui/material/TableRow';
import TableSortLabel from '@mui/material/TableSortLabel';
import { type KeyboardEvent, type MouseEvent, useEffect, useEffectEvent, useState } from 'react';
import { useIntl } from 'react-intl';

import { useLibraryText, withLibraryTexts } from '../texts/LibraryTexts.tsx';
import { RowCheckbox } from './RowCheckbox.tsx';
import {
  listFilterValues,
  selectRows,
  type TableColumn,
  type TableRow as Row,
  type TableView,
} from './rows.ts';
import { useTableStyles } from './tableStyles.ts';
import { TableToolbar, type TableToolbarConfig } from './TableToolbar.tsx';
import { keyOf, useSelection } from './useSelection.ts';

const ROWS_ON_PAGE = 10;

interface TableConfig extends TableToolbarConfig {
  showPagination?: boolean;
  showTitle?: boolean;
  showCheckBox?: boolean;
  showColumnDivider?: boolean;
  showSelectionSummary?: boolean;
  tableClassName?: string;
  rowVariant?: 'card' | null;
}

export interface TabularContainerProps {
  title?: string;
  columns?: readonly TableColumn<never>[];
  data?: readonly Row[];
  config?: TableConfig;
  callback?: {
    handleDropButtonClick?: () => void;
    onHandleSearch?: (text: string) => void;
    onHandleFilter?: (value: string) => void;
  };
  textInfo?: { tooltip?: { selectionDisabled?: string; allItemsSelectionDisabled?: string } };
  onSelect?: (rows: Row[]) => void;
  /** Without it rows are no targets of their own. */
  onRowClick?: (row: Row, event: MouseEvent | KeyboardEvent) => void;
  /** The member of a row that, when true, keeps it from being selected. */
  selectionDisableName?: string;
  isRowDisabled?: (row: Row) => boolean | undefined;
  /** Called once, after the first drawing. */
  onInit?: () => void;
}

const NOTHING = 'Cannot delete: student work in progress';

/** A table to search, filter, sort, select in and page through. */
export const TabularContainer = withLibraryTexts(DataTable);

function DataTable(props: TabularContainerProps) {
  const { title = '', data = [], config = {}, callback = {}, onRowClick } = props;
  const columns = (props.columns ?? []) as readonly TableColumn[];
  const { classes, cx } = useTableStyles();
  const text = useLibraryText();
  const { locale } = useIntl();
  const [view, setView] = useState<TableView>({ search: '', filter: '', order: null });
  const [wantedPage, setPage] = useState(0);
  const selection = useSelection(data, props.onSelect);
  const init = useEffectEvent(() => props.onInit?.());
  useEffect(() => init(), []);

  const rows = selectRows(data, columns, view, locale);
  const lastPage = Math.max(0, Math.ceil(rows.length / ROWS_ON_PAGE) - 1);
  const page = Math.min(wantedPage, lastPage);
  const shown = config.showPagination ? rows.slice(page * ROWS_ON_PAGE, (page + 1) * ROWS_ON_PAGE) : rows;

  const change = (part: Partial<TableView>) => {
    setView({ ...view, ...part });
    setPage(0);
  };
  const isDisabled = (row: Row) => Boolean(props.isRowDisabled?.(row));
  const isLocked = (row: Row) =>
    isDisabled(row) ||
    (row as Readonly<Record<string, unknown>>)[props.selectionDisableName ?? 'isStarted'] === true;
  const selectable = rows.filter((row) => !isLocked(row));
  const refusals = props.textInfo?.tooltip;

  const sortBy = (column: number) => {
    const isAscending = view.order?.column === column && view.order.direction === 'asc';
    change({ order: { column, direction: isAscending ? 'desc' : 'asc' } });
  };
  const rowActions = (row: Row) => {
    if (!onRowClick || isDisabled(row)) return {};
    return {
      tabIndex: 0,
      onClick: (event: MouseEvent) => onRowClick(row, event),
      onKeyDown: (event: KeyboardEvent) => {
        if (event.key === 'Enter' && event.target === event.currentTarget) onRowClick(row, event);
      },
    };
  };

  return (
    <section className={classes.root} aria-label={title || undefined}>
      {config.showTitle && title && <h3 className={classes.title}>{title}</h3>}
      <TableToolbar
        config={config}
        search={view.search}
        onSearch={(search) => {
          change({ search });
          callback.onHandleSearch?.(search);
        }}
        filter={view.filter}
        filterValues={listFilterValues(data, columns)}
        onFilter={(filter) => {
          change({ filter });
          callback.onHandleFilter?.(filter);
        }}
        onButtonClick={callback.handleDropButtonClick}
      />
      {config.showSelectionSummary && selection.selected.length > 0 && (
        <output className={classes.summary}>
          {text('table.selected', { count: selection.selected.length, total: data.length })}
        </output>
      )}
      <div className={classes.scroller}>
        <Table
          aria-label={title || undefined}
          className={cx(classes.table, config.rowVariant === 'card' && classes.cards, config.tableClassName)}
        >
          <TableHead>
            <TableRow>
              {config.showCheckBox && (
                <TableCell padding="checkbox" className={classes.headCell}>
                  <RowCheckbox
                    label={text('table.selectAll')}
                    isChecked={selectable.length > 0 && selectable.every(selection.isSelected)}
                    isPartly={
                      selectable.some(selection.isSelected) && !selectable.every(selection.isSelected)
                    }
                    refusal={
                      selectable.length === 0 ? (refusals?.allItemsSelectionDisabled ?? NOTHING) : null
                    }
                    onChange={() => selection.toggle(selectable)}
                  />
                </TableCell>
              )}
              {columns.map((column, position) => {
                const direction = view.order?.column === position ? view.order.direction : undefined;
                return (
                  <TableCell
                    key={column.title}
                    sortDirection={direction}
                    className={cx(classes.headCell, config.showColumnDivider && classes.divided)}
                  >
                    {column.isSortable ? (
                      <TableSortLabel
                        active={Boolean(direction)}
                        direction={direction}
                        onClick={() => sortBy(position)}
                      >
                        {column.title}
                      </TableSortLabel>
                    ) : (
                      column.title
                    )}
                  </TableCell>
                );
              })}
            </TableRow>
          </TableHead>
          <TableBody>
            {shown.map((row) => (
              <TableRow
                key={String(keyOf(row))}
                aria-disabled={isDisabled(row) || undefined}
                className={cx(
                  classes.row,
                  config.rowVariant === 'card' && classes.cardRow,
                  onRowClick && !isDisabled(row) && classes.clickable,
                  isDisabled(row) && classes.disabled,
                )}
                {...rowActions(row)}
              >
                {config.showCheckBox && (
                  <TableCell padding="checkbox" className={classes.cell}>
                    <RowCheckbox
                      label={text('table.selectRow', { name: nameOf(row) })}
                      isChecked={selection.isSelected(row)}
                      refusal={isLocked(row) ? (refusals?.selectionDisabled ?? NOTHING) : null}
                      onChange={() => selection.toggle([row])}
                    />
                  </TableCell>
                )}
                {columns.map((column) => (
                  <TableCell
                    key={column.title}
                    className={cx(
                      classes.cell,
                      config.showColumnDivider && classes.divided,
                      column.cellClassName,
                    )}
                  >
                    {column.render(row)}
                  </TableCell>
                ))}
              </TableRow>
            ))}
            {rows.length === 0 && (
              <TableRow>
                <TableCell colSpan={columns.length + (config.showCheckBox ? 1 : 0)} className={classes.cell}>
                  {text('table.noRows')}
                </TableCell>
              </TableRow>
            )}
          </TableBody>
        </Table>
      </div>
      {config.showPagination && rows.length > ROWS_ON_PAGE && (
        <TablePagination
          component="div"
          className={classes.pages}
          count={rows.length}
          page={page}
          rowsPerPage={ROWS_ON_PAGE}
          rowsPerPageOptions={[]}
          showFirstButton
          showLastButton
          labelDisplayedRows={({ from, to, count }) => text('table.range', { from, to, count })}
          getItemAriaLabel={(kind) => text(`table.${kind}Page`)}
          onPageChange={(_event, next) => setPage(next)}
        />
      )}
    </section>
  );
}

/** What a row is called where it has no text of its own. */
function nameOf(row: Row): string {
  const { title, name } = row as { title?: string; name?: string };
  return title ?? name ?? '';
}
