import TableCell from '@mui/material/TableCell';
import TableRow from '@mui/material/TableRow';
import type { KeyboardEvent, MouseEvent, ReactNode } from 'react';

import type { TableColumn, TableRow as Row } from './rows.ts';
import { useTableStyles } from './tableStyles.ts';

interface TableLineProps {
  row: Row;
  columns: readonly TableColumn[];
  isCard?: boolean;
  isDisabled?: boolean;
  hasDividers?: boolean;
  checkbox?: ReactNode;
  /** Without it the line is no target of its own. */
  onClick?: (row: Row, event: MouseEvent | KeyboardEvent) => void;
}

/** One row of a table, which a click or Enter chooses. */
export function TableLine({
  row,
  columns,
  isCard,
  isDisabled,
  hasDividers,
  checkbox,
  onClick,
}: TableLineProps) {
  const { classes, cx } = useTableStyles();
  const choose = isDisabled ? undefined : onClick;
  return (
    <TableRow
      aria-disabled={isDisabled || undefined}
      className={cx(
        classes.row,
        isCard && classes.cardRow,
        choose && classes.clickable,
        isDisabled && classes.disabled,
      )}
      {...(choose && {
        tabIndex: 0,
        onClick: (event: MouseEvent) => choose(row, event),
        onKeyDown: (event: KeyboardEvent) => {
          if (event.key === 'Enter' && event.target === event.currentTarget) choose(row, event);
        },
      })}
    >
      {checkbox && (
        <TableCell padding="checkbox" className={classes.cell}>
          {checkbox}
        </TableCell>
      )}
      {columns.map(({ title, render, cellClassName }) => (
        <TableCell key={title} className={cx(classes.cell, hasDividers && classes.divided, cellClassName)}>
          {render(row)}
        </TableCell>
      ))}
    </TableRow>
  );
}
