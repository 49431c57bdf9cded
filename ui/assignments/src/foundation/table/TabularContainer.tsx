import Table from '@mui/material/Table';
import TableBody from '@mui/material/TableBody';
import TableCell from '@mui/material/TableCell';
import TablePagination from '@mui/material/TablePagination';
import TableRow from '@mui/material/TableRow';
import { type KeyboardEvent, type MouseEvent, useEffect, useEffectEvent } from 'react';
import { useIntl } from 'react-intl';

import { useLibraryText, withLibraryTexts } from '../texts/LibraryTexts.tsx';
import { RowCheckbox } from './RowCheckbox.tsx';
import { listFilterValues, type TableColumn, type TableRow as Row } from './rows.ts';
import { TableHeadings } from './TableHeadings.tsx';
import { TableLine } from './TableLine.tsx';
import { useTableStyles } from './tableStyles.ts';
import { TableToolbar, type TableToolbarConfig } from './TableToolbar.tsx';
import { useSelection } from './useSelection.ts';
import { useTableView } from './useTableView.ts';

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
  onRowClick?: (row: Row, event: MouseEvent | KeyboardEvent) => void;
  /** The member of a row that, when true, keeps it from being selected. */
  selectionDisableName?: string;
  isRowDisabled?: (row: Row) => boolean | undefined;
  /** Called once, after the first drawing. */
  onInit?: () => void;
}

const REFUSAL = 'Cannot delete: student work in progress';

/** A table to search, filter, sort, select in and page through. */
export const TabularContainer = withLibraryTexts(DataTable);

function DataTable(props: TabularContainerProps) {
  const { title = '', data = [], config = {}, callback = {}, selectionDisableName = 'isStarted' } = props;
  const columns = (props.columns ?? []) as readonly TableColumn[];
  const { classes, cx } = useTableStyles();
  const text = useLibraryText();
  const { locale } = useIntl();
  const table = useTableView(data, columns, locale, Boolean(config.showPagination));
  const selection = useSelection(data, props.onSelect);
  const init = useEffectEvent(() => props.onInit?.());
  useEffect(() => init(), []);

  const isDisabled = (row: Row) => Boolean(props.isRowDisabled?.(row));
  const isLocked = (row: Row) =>
    isDisabled(row) || (row as Readonly<Record<string, unknown>>)[selectionDisableName] === true;
  const selectable = table.rows.filter((row) => !isLocked(row));
  const chosen = selectable.filter(selection.isSelected).length;
  const refusals = props.textInfo?.tooltip;

  return (
    <section className={classes.root} aria-label={title || undefined}>
      {config.showTitle && title && <h3 className={classes.title}>{title}</h3>}
      <TableToolbar
        config={config}
        search={table.view.search}
        onSearch={(search) => {
          table.search(search);
          callback.onHandleSearch?.(search);
        }}
        filter={table.view.filter}
        filterValues={listFilterValues(data, columns)}
        onFilter={(filter) => {
          table.filter(filter);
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
          <TableHeadings
            columns={columns}
            order={table.view.order}
            onSort={table.sortBy}
            hasDividers={config.showColumnDivider}
            checkbox={
              config.showCheckBox && (
                <RowCheckbox
                  label={text('table.selectAll')}
                  isChecked={chosen > 0 && chosen === selectable.length}
                  isPartly={chosen > 0 && chosen < selectable.length}
                  refusal={selectable.length === 0 ? (refusals?.allItemsSelectionDisabled ?? REFUSAL) : null}
                  onChange={() => selection.toggle(selectable)}
                />
              )
            }
          />
          <TableBody>
            {table.shown.map((row, position) => (
              <TableLine
                key={(row as { id?: string | number }).id ?? position}
                row={row}
                columns={columns}
                isCard={config.rowVariant === 'card'}
                isDisabled={isDisabled(row)}
                hasDividers={config.showColumnDivider}
                onClick={props.onRowClick}
                checkbox={
                  config.showCheckBox && (
                    <RowCheckbox
                      label={text('table.selectRow', { name: nameOf(row) })}
                      isChecked={selection.isSelected(row)}
                      refusal={isLocked(row) ? (refusals?.selectionDisabled ?? REFUSAL) : null}
                      onChange={() => selection.toggle([row])}
                    />
                  )
                }
              />
            ))}
            {table.rows.length === 0 && (
              <TableRow>
                <TableCell colSpan={columns.length + (config.showCheckBox ? 1 : 0)} className={classes.cell}>
                  {text('table.noRows')}
                </TableCell>
              </TableRow>
            )}
          </TableBody>
        </Table>
      </div>
      {config.showPagination && table.rows.length > table.rowsOnPage && (
        <TablePagination
          component="div"
          className={classes.pages}
          count={table.rows.length}
          page={table.page}
          rowsPerPage={table.rowsOnPage}
          rowsPerPageOptions={[]}
          showFirstButton
          showLastButton
          labelDisplayedRows={({ from, to, count }) => text('table.range', { from, to, count })}
          getItemAriaLabel={(kind) => text(`table.${kind}Page`)}
          onPageChange={(_event, next) => table.setPage(next)}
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
