import type { PopperProps } from '@mui/material/Popper';
import Tooltip, { type TooltipProps } from '@mui/material/Tooltip';
import type { ReactElement } from 'react';
import { makeStyles } from 'tss-react/mui';

import { tokens } from '../styles/tokens.ts';

const SHADOW = [
  `0 1px 2px ${tokens.color_elevation_alpha_04}`,
  `0 4px 8px ${tokens.color_elevation_alpha_08}`,
  `0 8px 24px ${tokens.color_elevation_alpha_12}`,
].join(', ');
/** Lists that scroll would cut off what stands in them. */
const UNCLIPPED = { strategy: 'fixed' } as const;
const BORDER = `1px solid ${tokens.cardBorderColor}`;
const arrow = { color: tokens.cardBgColor, '&::before': { border: BORDER } };

const useTextStyles = makeStyles({ name: 'TextTooltip' })({
  tooltip: {
    display: 'flex',
    flexDirection: 'column',
    padding: '4px 8px',
    borderRadius: 4,
    border: BORDER,
    background: tokens.cardBgColor,
    boxShadow: SHADOW,
    color: tokens.color_text_primary,
    fontSize: tokens.fontSize14,
    lineHeight: tokens.lineHeight22,
  },
  arrow,
});

interface TextTooltipProps {
  /** The anchor, which has a name of its own: the tooltip only describes it. */
  children: ReactElement;
  tooltip?: string | null;
  placement?: TooltipProps['placement'];
  showTooltip?: boolean;
  popperProps?: Partial<PopperProps> | null;
}

export function TextTooltip({
  children,
  tooltip,
  placement = 'bottom',
  showTooltip = true,
  popperProps,
}: TextTooltipProps) {
  const { classes } = useTextStyles();
  const title = (showTooltip && tooltip) || '';
  // Without a text there is a tooltip, too: an anchor that had to move in the tree would lose the focus.
  return (
    <Tooltip
      title={title}
      disableHoverListener={!title}
      arrow
      describeChild
      placement={placement}
      classes={classes}
      slotProps={{ popper: { popperOptions: UNCLIPPED, ...popperProps } }}
    >
      {children}
    </Tooltip>
  );
}

const useHtmlStyles = makeStyles({ name: 'HtmlTooltip' })({
  popper: { '&[data-popper-placement*="bottom"] .MuiTooltip-arrow': { top: 1 } },
  tooltip: { maxWidth: 220, padding: 0, background: 'transparent', boxShadow: SHADOW },
  arrow: { ...arrow, fontSize: 14 },
});

/** For content that draws a frame of its own, such as a list of states, and can be moved through. */
export function HtmlTooltip({ classes: own, ...props }: TooltipProps) {
  const { classes } = useHtmlStyles(undefined, { props: { classes: own } });
  return <Tooltip disableInteractive={false} {...props} classes={classes} />;
}
