import IconButton from '@mui/material/IconButton';
import { dateTimeUtils, type TimeZoneOption } from '@velmora/framework/dates';
import type { ReactNode, Ref } from 'react';

import { TextTooltip } from '../blocks/tooltips.tsx';
import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { getDate } from '../utilities/texts.ts';
import { useCellStyles } from './cellStyles.ts';

export function TextTemplate({ text }: { text: ReactNode }) {
  const { classes } = useCellStyles();
  return <span className={classes.text}>{text}</span>;
}

export function ContentTemplate({ children, ref }: { children: ReactNode; ref?: Ref<HTMLDivElement> }) {
  const { classes } = useCellStyles();
  return (
    <div ref={ref} className={classes.row}>
      {children}
    </div>
  );
}

interface InfoProps {
  icon?: string | null;
  tooltip?: string | null;
}

/** An icon that says more when it is pointed at or focused. */
export function Info({ icon, tooltip }: InfoProps) {
  const { classes } = useCellStyles();
  if (!icon || !tooltip) return null;
  return (
    <TextTooltip tooltip={tooltip} placement="bottom-end">
      <IconButton
        className={classes.iconButton}
        aria-label={tooltip}
        onClick={(event) => event.stopPropagation()}
      >
        <LibraryIcon name={icon} size={16} />
      </IconButton>
    </TextTooltip>
  );
}

interface DateTemplateProps {
  date: string;
  time?: string | null;
  timeZoneOptions?: readonly TimeZoneOption[] | null;
  info?: InfoProps | null;
}

export function DateTemplate({ date, time, timeZoneOptions, info }: DateTemplateProps) {
  const { classes, cx } = useCellStyles();
  const clock = dateTimeUtils.formatDisplayTime(date, time);
  const zone = dateTimeUtils.getTzLabelFromOptions(dateTimeUtils.getBrowserTimezone(), timeZoneOptions);
  const lines = [getDate(date), clock && [clock, zone].filter(Boolean).join(' ')];
  return (
    <ContentTemplate>
      {info && <Info {...info} />}
      <div className={classes.column}>
        {lines.map(
          (line) =>
            line && (
              <span key={line} className={cx(classes.text, classes.small, classes.state)}>
                {line}
              </span>
            ),
        )}
      </div>
    </ContentTemplate>
  );
}
