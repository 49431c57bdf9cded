import MenuList from '@mui/material/MenuList';
import Popover from '@mui/material/Popover';
import { dateTimeUtils } from '@velmora/framework/dates';
import { type KeyboardEvent, useRef, useState } from 'react';
import { useIntl } from 'react-intl';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { CustomDatePanel, type CustomDateTexts } from './CustomDatePanel.tsx';
import {
  renderSettingsMenuItem,
  type SettingsOption,
  type SettingsSelectConfig,
  useSelectStyles,
} from './settingsMenu.tsx';
import { LATE_WORK_DEADLINE_TYPE } from './settingsValues.ts';

interface LateWorkDeadlineSelectProps {
  value?: string;
  options?: readonly SettingsOption[];
  /** The committed date of the option "CUSTOM". */
  customDateValue?: string;
  disabled?: boolean;
  className?: string;
  /** Without it the option "CUSTOM" isn't offered. */
  showCustomDatePanel?: boolean;
  config?: SettingsSelectConfig;
  textInfo?: CustomDateTexts;
  /** Names the select. */
  ariaLabel?: string;
  hasError?: boolean;
  errorId?: string;
  onDeadlineChange?: ((type: string) => void) | null;
  onCustomDateChange?: ((date: string) => void) | null;
  onCustomDateApply?: ((date: string) => void) | null;
}

const { CUSTOM } = LATE_WORK_DEADLINE_TYPE;

const useStyles = makeStyles({ name: 'LateWorkDeadlineSelect' })({
  trigger: {
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    padding: '0 12px',
    border: `1px solid ${tokens.disabledInputBoxColor}`,
    color: 'inherit',
    font: 'inherit',
    textAlign: 'start',
    cursor: 'pointer',
    '&:focus-visible': { outline: `2px solid ${tokens.secondaryButtonFocusColor}`, outlineOffset: 1 },
    '&:disabled': { cursor: 'not-allowed' },
  },
  invalid: { border: `2px solid ${tokens.swatchDanger}` },
  // The panel below the entries is never cut off.
  paper: { minWidth: rem(280), maxHeight: 'none', overflow: 'visible' },
});

/** Until when late work is accepted: one of the options, or a day that is typed or picked. */
export function LateWorkDeadlineSelect(props: LateWorkDeadlineSelectProps) {
  const { value = '', options = [], customDateValue = '', disabled = false, className = '' } = props;
  const { showCustomDatePanel = true, config = {}, textInfo = {} } = props;
  const { classes: select, cx } = useSelectStyles();
  const { classes } = useStyles();
  const { locale } = useIntl();
  const trigger = useRef<HTMLButtonElement>(null);
  // The moment at which the menu opened is the earliest for a day; nothing while it is closed.
  const [openedAt, setOpenedAt] = useState<Date | null>(null);
  const [isCustom, setIsCustom] = useState(false);

  const offered = showCustomDatePanel ? options : options.filter((option) => option.value !== CUSTOM);
  const shown = isCustom ? CUSTOM : value;
  const open = () => {
    setOpenedAt(new Date());
    setIsCustom(value === CUSTOM && showCustomDatePanel);
  };
  const close = () => {
    setOpenedAt(null);
    setIsCustom(false);
  };
  const choose = (type: string) => {
    if (type === CUSTOM) {
      setIsCustom(true);
      return;
    }
    props.onDeadlineChange?.(type);
    close();
  };
  const apply = (date: string) => {
    props.onDeadlineChange?.(CUSTOM);
    props.onCustomDateChange?.(date);
    props.onCustomDateApply?.(date);
    close();
  };
  const leaveByTab = (event: KeyboardEvent) => {
    // From the entries the keys go on into the panel, where there is one.
    if (event.key !== 'Tab' || isCustom) return;
    event.preventDefault();
    close();
  };

  return (
    <div className={cx(select.root, className)}>
      <button
        ref={trigger}
        type="button"
        // The list of a select can't hold the panel.
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
        role="combobox"
        aria-haspopup="listbox"
        aria-expanded={openedAt !== null}
        aria-controls={openedAt ? 'late-work-deadlines' : undefined}
        aria-label={props.ariaLabel}
        aria-invalid={props.hasError || undefined}
        aria-describedby={props.errorId}
        disabled={disabled}
        className={cx(select.select, classes.trigger, props.hasError && classes.invalid)}
        onClick={open}
      >
        {describeValue(shown, customDateValue, offered, options, locale)}
        <LibraryIcon name="DropdownCaretDownIcon" size={16} />
      </button>
      <Popover
        open={openedAt !== null}
        anchorEl={() => trigger.current}
        onClose={close}
        anchorOrigin={{ vertical: 'bottom', horizontal: 'left' }}
        transformOrigin={{ vertical: 'top', horizontal: 'left' }}
        // Within a landmark, as the theme has all menus.
        slotProps={{ root: { role: 'region' }, paper: { className: cx(select.paper, classes.paper) } }}
      >
        <MenuList
          id="late-work-deadlines"
          // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
          role="listbox"
          aria-label={props.ariaLabel}
          autoFocusItem={!isCustom}
          onKeyDown={leaveByTab}
        >
          {offered.map((option) =>
            renderSettingsMenuItem(
              option,
              shown,
              select,
              {
                role: 'option',
                'aria-selected': option.value === shown,
                onClick: () => choose(option.value),
              },
              config.showSelectedCheckIcon !== false,
            ),
          )}
        </MenuList>
        {isCustom && openedAt && (
          <CustomDatePanel
            value={customDateValue}
            earliest={openedAt}
            disabled={disabled}
            textInfo={textInfo}
            onApply={apply}
          />
        )}
      </Popover>
    </div>
  );
}

/** A committed day is shown as it is, also where days are no longer offered. */
function describeValue(
  shown: string,
  customDate: string,
  offered: readonly SettingsOption[],
  options: readonly SettingsOption[],
  locale: string,
): string {
  const labelIn = (list: readonly SettingsOption[]) => list.find((option) => option.value === shown)?.label;
  if (shown !== CUSTOM) return labelIn(offered) ?? shown;
  const day = dateTimeUtils.parseDate(customDate);
  const language = locale.startsWith('en') ? 'en-US' : locale;
  return (
    day?.toLocaleDateString(language, { month: 'short', day: 'numeric', year: 'numeric' }) ??
    labelIn(options) ??
    ''
  );
}
