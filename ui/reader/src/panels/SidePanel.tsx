import Box from '@mui/material/Box';
import IconButton from '@mui/material/IconButton';
import Typography from '@mui/material/Typography';
import { ErrorBoundary } from '@velmora/framework/page';
import { X } from 'lucide-react';
import { Suspense, useEffect, useEffectEvent } from 'react';

import { reportAction } from '../analytics/reportAction.ts';
import { useBookSession } from '../book/bookSession.ts';
import { useKeysInside } from '../keys/useKeysInside.ts';
import { useShortcuts } from '../keys/useShortcuts.ts';
import { PAGES_ID } from '../page/focusPage.ts';
import { BAR_HEIGHT } from '../page/pageStyle.ts';
import { PANEL_WIDTH, usePanels } from '../parts/usePanels.ts';
import { useText } from '../texts/index.ts';
import { SIDE_PANELS, type SidePanelRow } from './panels.table.tsx';
import { TypedAhead } from './TypedAhead.tsx';

/** The one place beside the text: docked where there is room for both, else a drawer over it. */
export function SidePanel() {
  const panels = usePanels();
  const { pages } = useBookSession();
  const row = SIDE_PANELS.find(({ id }) => id === panels.open);
  useShortcuts(
    Object.fromEntries(
      SIDE_PANELS.flatMap(({ id, shortcut }) => (shortcut ? [[shortcut, () => panels.show(id)]] : [])),
    ),
    pages,
  );
  useEffect(() => {
    if (!row) return undefined;
    const { open, close = 'drawerHide' } = row.events ?? {};
    if (open) reportAction(open);
    return () => reportAction(close);
  }, [row]);
  useEffect(() => {
    const waiting = requestIdleCallback(() => {
      // What fails now is loaded when it is opened.
      for (const { Panel } of SIDE_PANELS) if ('load' in Panel) Panel.load().catch(() => undefined);
    });
    return () => cancelIdleCallback(waiting);
  }, []);
  return row && <OpenPanel key={row.id} row={row} />;
}

/** Docked it narrows the pages, else it lies over them until they are used again. */
function OpenPanel({ row }: { row: SidePanelRow }) {
  const { close, giveWay, isDocked } = usePanels();
  const { pages } = useBookSession();
  const panel = useKeysInside();
  const leave = useEffectEvent(giveWay);
  useEffect(() => {
    const listeners = new AbortController();
    const places = [document.getElementById(PAGES_ID)!, ...pages.map((page) => page.document)];
    for (const place of places) place.addEventListener('pointerdown', () => leave(), listeners);
    return () => listeners.abort();
  }, [pages]);
  return (
    <Box
      ref={panel}
      component="aside"
      id="reader-panel"
      tabIndex={-1}
      aria-labelledby="reader-panel-title"
      onKeyDown={(event) => {
        if (event.key !== 'Escape' || event.defaultPrevented) return;
        event.preventDefault();
        close();
      }}
      sx={{
        display: 'flex',
        flexDirection: 'column',
        flex: 'none',
        width: PANEL_WIDTH,
        boxSizing: 'border-box',
        borderInlineEnd: '1px solid',
        borderColor: 'divider',
        bgcolor: 'background.paper',
        outline: 'none',
        // The lower bar lies over its end.
        ...(isDocked ? { pb: `${BAR_HEIGHT}px` } : OVER_PAGES),
      }}
    >
      <PanelContent row={row} />
    </Box>
  );
}

/** Behind what else stands beside the pages, and as if it took no room. */
const OVER_PAGES = {
  position: 'relative',
  zIndex: 'drawer',
  order: 1,
  marginInlineEnd: `calc(-1 * ${PANEL_WIDTH})`,
  marginBlockEnd: `${BAR_HEIGHT}px`,
  boxShadow: 8,
} as const;

function PanelContent({ row: { useLabel, Actions, Panel } }: { row: SidePanelRow }) {
  const { close } = usePanels();
  const say = useText();
  return (
    <>
      <Box
        sx={{
          display: 'flex',
          alignItems: 'center',
          flex: 'none',
          height: '3.5rem',
          pl: 2.5,
          pr: 1,
          borderBottom: '1px solid',
          borderColor: 'divider',
        }}
      >
        <Typography id="reader-panel-title" variant="h4" component="h2" sx={{ flex: 1 }}>
          {useLabel()}
        </Typography>
        <Suspense>{Actions && <Actions />}</Suspense>
        <IconButton aria-label={say('close')} onClick={close}>
          <X />
        </IconButton>
      </Box>
      <Box sx={{ flex: 1, minHeight: 0, overflow: 'hidden auto', scrollbarGutter: 'stable' }}>
        <ErrorBoundary
          fallback={
            <Typography role="alert" color="textSecondary" sx={{ p: 2.5 }}>
              {say('panelFailed')}
            </Typography>
          }
        >
          <Suspense fallback={<TypedAhead />}>
            <Panel />
          </Suspense>
        </ErrorBoundary>
      </Box>
    </>
  );
}
