import visuallyHidden from '@mui/utils/visuallyHidden';
import { dateTimeUtils } from '@velmora/framework/dates';
import { useIntl } from 'react-intl';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { useText } from '../texts/index.ts';
import { ItemButton } from './ItemButton.tsx';
import { useItemStyles } from './itemStyles.ts';
import type { AssignmentItem, AssignmentListTexts, ItemConfig } from './listItem.ts';
import { stopPress } from './stopPress.ts';

interface DateCellProps {
  item: AssignmentItem;
  config: ItemConfig;
  isEditable: boolean;
  textInfo: AssignmentListTexts;
  onPress: () => void;
}

/** The day on which an assignment is due, where it can be changed as a button. */
export function DateCell({ item, config, isEditable, textInfo, onPress }: DateCellProps) {
  const { classes, cx } = useItemStyles();
  const say = useText();
  const isMissing = !item.date && config.showAddDatePlaceholder;
  const content = isMissing ? (
    <>
      <LibraryIcon name="AddDateCalendarIcon" size={18} />
      {textInfo.addDateLabel ?? say('addDateLabel')}
    </>
  ) : (
    <>
      {isEditable && <LibraryIcon name="CaretUpIcon" size={12} className={classes.dateMark} />}
      <DateParts date={item.date} />
    </>
  );
  return (
    <div style={{ position: 'relative' }}>
      {/* One button with and without a day, which keeps the focus once there is one. */}
      {isMissing || (isEditable && item.date) ? (
        <button type="button" className={cx(classes.date, classes.dateButton)} onClick={stopPress(onPress)}>
          {!isMissing && (
            <span style={visuallyHidden}>{textInfo.dueDateModalTitle ?? say('editDueDate')} </span>
          )}
          {content}
        </button>
      ) : (
        <div className={classes.date}>{content}</div>
      )}
      {config.showDueDateExtensionInfo && item.hasDueDateExtension && item.date && (
        <ItemButton
          hasTooltip
          iconName="InfoIcon"
          size={16}
          label={textInfo.dueDateExtensionInfoTooltip ?? say('dueDateExtensionInfoTooltip')}
          className={classes.dateInfo}
        />
      )}
    </div>
  );
}

/** "MON", "Sep" and "5", one below the other; empty for what is no date. */
function DateParts({ date }: { date?: string }) {
  const { classes } = useItemStyles();
  const { locale, formatters } = useIntl();
  const day = dateTimeUtils.parseDate(date);
  const language = locale.startsWith('en') ? 'en-US' : locale;
  const write = (options: Intl.DateTimeFormatOptions) =>
    day ? formatters.getDateTimeFormat(language, options).format(day) : '';
  return (
    <span style={{ display: 'grid' }}>
      <span>{write({ weekday: 'short' }).toUpperCase()}</span>
      <span>{write({ month: 'short' })}</span>
      <span className={classes.day}>{day?.getDate()}</span>
    </span>
  );
}
