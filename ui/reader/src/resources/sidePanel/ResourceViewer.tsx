import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Stack from '@mui/material/Stack';
import Typography from '@mui/material/Typography';
import { mediaComponents } from '@velmora/media/components';
import { Download } from 'lucide-react';
import { lazy, type ReactNode, Suspense } from 'react';
import { useIntl } from 'react-intl';

import { useBookSession } from '../../book/bookSession.ts';
import { WideDialog } from '../../parts/WideDialog.tsx';
import { Text } from '../texts/index.ts';
import type { OpeningView, ViewKind } from './openingView.ts';

const FilmCard = lazy(async () => ({ default: await mediaComponents.VideoPlayerPreviewComponent() }));
const FittingFilm = lazy(async () => ({ default: await mediaComponents.VideoResponsive() }));
const AudioPlayer = lazy(async () => ({ default: await mediaComponents.AudioPlayerComponent() }));

interface ResourceViewerProps {
  name: string;
  view: OpeningView;
  isOpen: boolean;
  onClose: () => void;
}

/** Shows a resource over the book. */
export function ResourceViewer({ name, view, isOpen, onClose }: ResourceViewerProps) {
  const isSmall = view.kind === 'sound' || view.kind === 'file';
  return (
    <WideDialog title={name} isOpen={isOpen} isSmall={isSmall} onClose={onClose}>
      {VIEWS[view.kind]({ ...view, name })}
    </WideDialog>
  );
}

const FILLING = { flex: 1, minHeight: 0, width: '100%', border: 0 } as const;

const VIEWS: Record<ViewKind, (view: OpeningView & { name: string }) => ReactNode> = {
  document: ({ address, name }) => <Box component="iframe" src={address} title={name} sx={FILLING} />,
  web: ({ address, name }) => (
    <Box
      component="iframe"
      src={address}
      title={name}
      // Pages of others may do all but lead the reader's window elsewhere.
      sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-downloads"
      allow="fullscreen *"
      sx={{ ...FILLING, bgcolor: '#fff' }}
    />
  ),
  picture: ({ address, name }) => (
    <Box
      component="img"
      src={address}
      alt={name}
      sx={{ ...FILLING, objectFit: 'contain', bgcolor: '#fff' }}
    />
  ),
  film: (view) => <Film {...view} />,
  sound: ({ address, name }) => (
    <Box sx={{ px: 3, pb: 3 }}>
      <Suspense>
        <Sound address={address} name={name} />
      </Suspense>
    </Box>
  ),
  file: ({ address, fileName }) => (
    <Stack spacing={2} sx={{ px: 3, pb: 3, alignItems: 'flex-start' }}>
      <Typography>
        <Text id="saveHint" />
      </Typography>
      <Button
        component="a"
        variant="contained"
        startIcon={<Download />}
        href={address}
        download={fileName}
        target="_blank"
        rel="noopener"
      >
        <Text id="saveCopy" />
      </Button>
    </Stack>
  ),
};

function Sound({ address, name }: { address: string; name: string }) {
  const { locale } = useIntl();
  const { style } = useBookSession();
  return <AudioPlayer url={address} title={name} hideTitle autoPlay locale={locale} theme={style.theme} />;
}

function Film({ address, name }: OpeningView & { name: string }) {
  const { locale } = useIntl();
  return (
    <Box className="film-of-resource" sx={{ ...FILLING, bgcolor: '#000' }}>
      <Suspense>
        <FittingFilm domToWatch=".film-of-resource">
          <FilmCard
            data={{ src: address, title: name, alt: '' }}
            videojs
            autoPlay
            fitToParent
            anonymous
            enableThumbnailInProgressBar
            locale={locale}
          />
        </FittingFilm>
      </Suspense>
    </Box>
  );
}
