import { STATUS_COLORS, STATUS_TOKENS, type StatusColors } from './statusColors.table.ts';

/** What a badge of one status looks like. */
export interface StatusStyles {
  backgroundColor?: string;
  color?: string;
  dotColor?: string;
}

type StatusId = string | null | undefined;

/** The colours of a status. An unknown status has none, and a colour that a status lacks is absent. */
export const statusColorUtils = {
  default: STATUS_COLORS,
  getStatusColors,
  getAvailableStatusIds: () => Object.keys(STATUS_COLORS),
  getBackgroundColor: (id: StatusId) => getStatusColors(id).backgroundColor,
  getTextColor: (id: StatusId) => getStatusColors(id).textColor,
  getDotColor: (id: StatusId) => getStatusColors(id).dotColor,
  getProgressColor: (id: StatusId) => getStatusColors(id).progressColor,
  getBadgeTooltipColor: (id: StatusId) => getStatusColors(id).badgeTooltipColor,
  getCompletionTooltipTextColor: (id: StatusId) => getStatusColors(id).completionTextColor,
  /** Without a bullet there is no dot to colour. */
  getStatusStyles: (id: StatusId, { showBullet = true } = {}): StatusStyles => {
    const { backgroundColor, textColor, dotColor } = getStatusColors(id);
    // The ground is light in every theme, the text around it only in the dark one.
    const color = textColor ?? (backgroundColor && STATUS_TOKENS.color_text_primary);
    return { backgroundColor, color, dotColor: showBullet ? dotColor : undefined };
  },
};

function getStatusColors(id: StatusId): StatusColors {
  return (id && Object.hasOwn(STATUS_COLORS, id) && STATUS_COLORS[id]) || {};
}
