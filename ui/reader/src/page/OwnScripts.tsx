import Chip from '@mui/material/Chip';
import { toRunningAddress } from '@velmora/framework/connection';
import { Play, Undo2 } from 'lucide-react';
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';

import { type OpenPage, useBookSession } from '../book/bookSession.ts';
import { useText } from '../texts/index.ts';
import { PAGE_SANDBOX } from './pageSandbox.ts';
import { writeRunningTheme } from './pageThemes.ts';
import type { PageToolProps } from './pageToolProps.ts';

/**
 * Lets a page run that needs scripts of its own, if the user wants it: on a host of its own, where the reader's
 * tools don't reach it either.
 */
export function OwnScripts({ page, isShown }: PageToolProps) {
  const { scriptedUri } = page.item;
  const [isRunning, setRunning] = useState(false);
  const button = useRef<HTMLDivElement>(null);
  const say = useText();
  if (!scriptedUri || !isShown) return null;
  return (
    <>
      {isRunning && <RunningPage address={toRunningAddress(scriptedUri)} plain={page} starter={button} />}
      <Chip
        ref={button}
        size="small"
        icon={isRunning ? <Undo2 size="1rem" /> : <Play size="1rem" />}
        label={say(isRunning ? 'endScripts' : 'runScripts')}
        onClick={() => setRunning(!isRunning)}
        sx={{
          position: 'absolute',
          // Pages begin with a heading, close below the edge in narrow windows.
          top: 2,
          height: 28,
          insetInlineEnd: 24,
          zIndex: 1,
          bgcolor: 'background.paper',
          boxShadow: 4,
          '&:hover': { bgcolor: 'background.paper' },
        }}
      />
    </>
  );
}

interface RunningPageProps {
  address: string;
  plain: OpenPage;
  /** Hands its keys to the page. */
  starter: RefObject<HTMLElement | null>;
}

/** Takes the place of the plain page, in its size and colours. */
function RunningPage({ address, plain, starter }: RunningPageProps) {
  const { document, frame } = plain;
  const { theme } = useBookSession().style;
  const running = useRef<HTMLIFrameElement>(null);
  const colour = useEffectEvent(() => {
    const pageTheme = writeRunningTheme(document, theme);
    running.current!.contentWindow?.postMessage({ pageTheme }, '*');
  });
  useEffect(() => colour(), [theme]);
  useEffect(() => {
    let isNew = true;
    const answer = ({ source, data }: MessageEvent<{ awaitsTheme?: boolean; hasTheme?: boolean } | null>) => {
      const element = running.current;
      if (!element || source !== element.contentWindow) return;
      if (data?.awaitsTheme) colour();
      if (!data?.hasTheme) return;
      // Given any sooner, the browser would send the keys back here, whatever is pressed later.
      if (isNew && element.ownerDocument.activeElement === starter.current) element.focus();
      // It may tell so again and again, and has no right to the keys that are at the button by then.
      isNew = false;
    };
    window.addEventListener('message', answer);
    return () => window.removeEventListener('message', answer);
  }, [starter]);
  useEffect(() => {
    const copySize = () => {
      const { width, height, transform, transformOrigin } = frame.style;
      Object.assign(running.current!.style, { width, height, transform, transformOrigin });
    };
    copySize();
    const observer = new MutationObserver(copySize);
    observer.observe(frame, { attributeFilter: ['style'] });
    return () => observer.disconnect();
  }, [frame]);
  return (
    <iframe
      ref={running}
      src={address}
      title={frame.title}
      sandbox={PAGE_SANDBOX}
      allow="autoplay *; fullscreen *"
      style={{ position: 'absolute', top: 0, left: 0, border: 0, background: '#fff', colorScheme: 'light' }}
    />
  );
}
