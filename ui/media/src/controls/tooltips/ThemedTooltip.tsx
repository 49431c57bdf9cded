import type { CSSProperties, ReactElement, ReactNode } from 'react';

import type { MediaTheme } from '../place/themes.ts';
import { MediaTooltip, type MediaTooltipProps, type TooltipSkin } from './MediaTooltip.tsx';

export interface ThemedTooltipProps {
  children: ReactElement<{ disabled?: boolean }>;
  title: ReactNode;
  arrow?: boolean;
  placement?: MediaTooltipProps['placement'];
  customStyles?: CSSProperties;
  theme?: MediaTheme;
}

const PADDING = '6px 12px';
const skins: Record<MediaTheme, TooltipSkin> = {
  default: { paper: '#354A53', ink: '#FFF', padding: PADDING },
  dark: { paper: '#D0E6F2', ink: '#081E27', padding: PADDING },
  sepia: { paper: '#58402A', ink: '#F9EED2', padding: PADDING },
};

/** A tooltip in the colours of a theme that its user names. */
export function ThemedTooltip({ children, title, customStyles, theme, ...bubble }: ThemedTooltipProps) {
  if (children.props.disabled) return children;
  return (
    <MediaTooltip {...bubble} value={title} textStyle={customStyles} skin={skins[theme ?? 'default']}>
      {children}
    </MediaTooltip>
  );
}
