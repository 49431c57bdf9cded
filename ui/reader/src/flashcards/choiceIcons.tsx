import SvgIcon, { type SvgIconProps } from '@mui/material/SvgIcon';
import type { ReactNode } from 'react';

const GREY = '#6a7070';
const BLUE = '#047a9c';

export const EmptyCheckBoxIcon = drawIcon(
  18,
  <rect x="1" y="1" width="16" height="16" fill="none" stroke={GREY} strokeWidth="2" />,
);
export const CheckedCheckBoxIcon = drawIcon(
  18,
  <>
    <rect x="1" y="1" width="16" height="16" fill="none" stroke={BLUE} strokeWidth="2" />
    <rect x="4" y="4" width="10" height="10" fill={BLUE} />
  </>,
);
export const EmptyRadioIcon = drawIcon(20, <circle cx="10" cy="10" r="9" fill="none" stroke={GREY} />);
export const SelectedRadioIcon = drawIcon(
  20,
  <>
    <circle cx="10" cy="10" r="9" fill="none" stroke={BLUE} />
    <circle cx="10" cy="10" r="5" fill={BLUE} />
  </>,
);

function drawIcon(size: number, drawing: ReactNode) {
  return function ChoiceIcon(props: SvgIconProps) {
    return (
      <SvgIcon viewBox={`0 0 ${size} ${size}`} style={{ width: size, height: size }} {...props}>
        {drawing}
      </SvgIcon>
    );
  };
}
