import { createFilterOptions } from '@mui/material/Autocomplete';
import { CircleCheck } from 'lucide-react';
import type { ReactNode, SyntheticEvent } from 'react';

import type { StylesOf } from '../plan/stylesOf.ts';
import { useText } from '../plan/texts/index.ts';
import { ComboBox } from './ComboBox.tsx';
import { ErrorMessage, FieldItem } from './fields.tsx';

import css from './review.module.css';

/** The last entry of each list, for those who don't find their own. */
export interface NotFound {
  notFound: true;
}

export const NOT_FOUND: NotFound = { notFound: true };

export type PickerStyles = StylesOf<
  'fieldItem' | 'fieldContent' | 'errorMessage' | 'combobox' | 'optionField'
>;

interface ListPickerProps<Item> {
  label: string;
  placeholder: string;
  required?: boolean;
  items: readonly Item[];
  value: Item | NotFound | null;
  keyOf: (item: Item) => string | undefined;
  /** In the field once it is chosen; what is typed is looked for in it. */
  labelOf: (item: Item) => string;
  groupOf?: (item: Item) => string;
  drawRow?: (item: Item) => ReactNode;
  /** In the field once it is chosen, and in the list. */
  notFound: { label: string; row: string };
  isMissing: boolean;
  onChoose: (event: SyntheticEvent, item: Item | NotFound) => void;
  styles?: PickerStyles;
}

const isNotFound = (option: unknown): option is NotFound =>
  typeof option === 'object' && option !== null && 'notFound' in option;

/** A list to choose from, and a line above it while nothing is chosen. */
export function ListPicker<Item extends object>(props: ListPickerProps<Item>) {
  const { items, value, keyOf, labelOf, groupOf, drawRow, notFound, isMissing, styles = {} } = props;
  const say = useText();
  const filter = createFilterOptions<Item | NotFound>();
  return (
    <FieldItem withError={isMissing} style={styles.fieldItem}>
      <CircleCheck aria-hidden className={css.found} data-missing={isMissing} />
      <div className={css.fieldContent} style={styles.fieldContent}>
        {isMissing && (
          <ErrorMessage style={styles.errorMessage}>
            {say('We-couldnt-find-this-information-in-your-syllabus')}
          </ErrorMessage>
        )}
        <ComboBox<Item | NotFound>
          label={props.label}
          isLabelShown
          placeholder={props.placeholder}
          required={props.required}
          withError={isMissing}
          styles={styles.combobox}
          options={[...items, NOT_FOUND]}
          // Nothing is chosen at first, which the type leaves out.
          value={value as Item | NotFound}
          getOptionLabel={(option) => (isNotFound(option) ? notFound.label : labelOf(option))}
          getOptionKey={(option) => (isNotFound(option) ? '' : (keyOf(option) ?? labelOf(option)))}
          isOptionEqualToValue={(option, chosen) =>
            isNotFound(option) || isNotFound(chosen)
              ? isNotFound(option) && isNotFound(chosen)
              : keyOf(option) === keyOf(chosen)
          }
          groupBy={groupOf && ((option) => (isNotFound(option) ? '' : groupOf(option)))}
          filterOptions={(options, state) => [
            ...filter(
              options.filter((option) => !isNotFound(option)),
              state,
            ),
            NOT_FOUND,
          ]}
          renderOption={({ key, ...row }, option) => (
            <li key={key} {...row} style={styles.optionField}>
              {isNotFound(option) ? notFound.row : (drawRow ?? labelOf)(option)}
            </li>
          )}
          onChange={(event, chosen) => props.onChoose(event, chosen)}
        />
      </div>
    </FieldItem>
  );
}
