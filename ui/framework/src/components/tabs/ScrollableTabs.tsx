import { type Theme, ThemeProvider } from '@mui/material/styles';
import Tabs, { type TabsProps } from '@mui/material/Tabs';

const withoutMotion = (theme: Theme): Theme => ({
  ...theme,
  motion: { ...theme.motion, reducedMotion: 'always' },
});

/**
 * Tabs with buttons that lead to those without room. They don't glide: on its way to the open tab, that would miss it
 * when the buttons appear and take some of the room.
 */
export function ScrollableTabs(props: TabsProps) {
  return (
    <ThemeProvider theme={withoutMotion}>
      <Tabs variant="scrollable" allowScrollButtonsMobile {...props} />
    </ThemeProvider>
  );
}
