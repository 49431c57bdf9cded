import Box from '@mui/material/Box';
import { drawText } from '@velmora/assignments/formulas';
import type { MountedWidget, WidgetProps } from '@velmora/assignments/practice-widget';
import { useLayoutEffect, useRef } from 'react';
import { useIntl } from 'react-intl';

interface PracticeWidgetProps<Name extends keyof WidgetProps> {
  name: Name;
  props: WidgetProps[Name];
}

/** The page's colours and faces, by the names that the widget reads. */
const THEME = {
  '--theme-accent': 'var(--velmora-palette-primary-main)',
  '--theme-accent-contrast': 'var(--velmora-palette-primary-contrastText)',
  '--theme-button-text': 'var(--velmora-palette-primary-main)',
  '--theme-graded-indicator-text': 'var(--velmora-palette-text-secondary)',
  '--theme-primary-text': 'var(--velmora-palette-text-primary)',
  '--theme-body-text': 'var(--velmora-palette-text-secondary)',
  '--theme-menu-background': 'var(--velmora-palette-surface-raised)',
};

/** A widget of the practice bundle, which has to be loaded by now. */
export function PracticeWidget<Name extends keyof WidgetProps>({ name, props }: PracticeWidgetProps<Name>) {
  const { locale } = useIntl();
  const place = useRef<HTMLDivElement>(null);
  const widget = useRef<MountedWidget<WidgetProps[Name]>>(undefined);
  const latest = useRef(props);

  useLayoutEffect(() => {
    latest.current = props;
    widget.current?.update(props);
  });
  useLayoutEffect(() => {
    // Each has an element of its own: what was drawn before is taken down a moment later.
    const element = place.current!.appendChild(document.createElement('div'));
    widget.current = window.McqWidget!.mount(element, name, { locale, drawText }, latest.current);
    const mounted = widget.current;
    return () => {
      widget.current = undefined;
      mounted.unmount();
      element.remove();
    };
  }, [name, locale]);
  return (
    <Box
      ref={place}
      sx={({ typography }) => ({ ...THEME, '--font-family-primary': String(typography.fontFamily) })}
    />
  );
}
