import { useId } from 'react';

import { PillButton } from '../blocks/PillButton.tsx';
import { LabeledOptionsMenu } from '../controls/LabeledOptionsMenu.tsx';
import { SearchBox } from '../controls/SearchBox.tsx';
import { useLibraryText } from '../texts/LibraryTexts.tsx';
import { useTableStyles } from './tableStyles.ts';

export interface TableToolbarConfig {
  showSearch?: boolean;
  showButton?: boolean;
  searchPlaceholder?: string;
  searchLabel?: string;
  /** What the filter chooses by; without it there is none. */
  filterByText?: string;
  /** Label of the table's action button. */
  inviteStudentsText?: string;
}

interface TableToolbarProps {
  config: TableToolbarConfig;
  search: string;
  onSearch: (text: string) => void;
  filter: string;
  filterValues: readonly string[];
  onFilter: (value: string) => void;
  onButtonClick?: () => void;
}

/** What stands over a table: search, filter and action. */
export function TableToolbar({ config, filter, ...props }: TableToolbarProps) {
  const { classes } = useTableStyles();
  const text = useLibraryText();
  const labelId = useId();
  const { showSearch, showButton, filterByText, searchLabel, inviteStudentsText = '' } = config;
  if (!showSearch && !filterByText && !showButton) return null;
  const all = text('table.all');
  return (
    <div className={classes.toolbar}>
      {showSearch && (
        <div className={classes.search}>
          {searchLabel && (
            <span id={labelId} aria-hidden className={classes.searchLabel}>
              {searchLabel}
            </span>
          )}
          <SearchBox
            value={props.search}
            label={searchLabel}
            placeholder={config.searchPlaceholder}
            onChange={props.onSearch}
          />
        </div>
      )}
      {filterByText && (
        <LabeledOptionsMenu
          startIconName="SortIcon"
          endIconName="CaretDownIcon"
          buttonLabel={text('table.filter', { name: filterByText, choice: filter || all })}
          value={filter}
          options={['', ...props.filterValues].map((value) => ({ value, label: value || all }))}
          onSelect={({ value }) => props.onFilter(value)}
        />
      )}
      {showButton && <PillButton onClick={props.onButtonClick}>{inviteStudentsText}</PillButton>}
    </div>
  );
}
