import TableCell from '@mui/material/TableCell';
import TableHead from '@mui/material/TableHead';
import TableRow from '@mui/material/TableRow';
import TableSortLabel from '@mui/material/TableSortLabel';
import type { ReactNode } from 'react';

import type { TableColumn, TableOrder } from './rows.ts';
import { useTableStyles } from './tableStyles.ts';

interface TableHeadingsProps {
  columns: readonly TableColumn[];
  order: TableOrder | null;
  onSort: (column: number) => void;
  hasDividers?: boolean;
  /** Selects all rows. */
  checkbox?: ReactNode;
}

export function TableHeadings({ columns, order, onSort, hasDividers, checkbox }: TableHeadingsProps) {
  const { classes, cx } = useTableStyles();
  return (
    <TableHead>
      <TableRow>
        {checkbox && (
          <TableCell padding="checkbox" className={classes.headCell}>
            {checkbox}
          </TableCell>
        )}
        {columns.map(({ title, isSortable }, position) => {
          const direction = order?.column === position ? order.direction : undefined;
          return (
            <TableCell
              key={title}
              sortDirection={direction}
              className={cx(classes.headCell, hasDividers && classes.divided)}
            >
              {isSortable ? (
                <TableSortLabel
                  active={Boolean(direction)}
                  direction={direction}
                  onClick={() => onSort(position)}
                >
                  {title}
                </TableSortLabel>
              ) : (
                title
              )}
            </TableCell>
          );
        })}
      </TableRow>
    </TableHead>
  );
}
