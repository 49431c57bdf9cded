import { createContext, useContext } from 'react';

import { findThemeProps } from '../theme/themeStyle.ts';
import { ContentSelectorPopover } from './ContentSelectorPopover.tsx';
import type { ContentSelectorProps, ContentSelectorSettings } from './contentSelectorProps.ts';

/** What stands around the book gives the study tools their settings. */
export const ContentSelectorContext = createContext<{
  contentSelectorContext?: ContentSelectorSettings;
} | null>(null);

/** The study tools of the open book: a menu beside what was selected or tapped, and all that it opens. */
export function ContentSelector(props: ContentSelectorProps) {
  const settings = useContext(ContentSelectorContext)?.contentSelectorContext;
  const themeProps = settings?.themeProps ?? findThemeProps(props.masterTheme, props.theme);
  return <ContentSelectorPopover {...props} {...settings} themeProps={themeProps} />;
}
