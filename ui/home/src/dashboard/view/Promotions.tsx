import Box from '@mui/material/Box';
import Dialog from '@mui/material/Dialog';
import DialogContent from '@mui/material/DialogContent';
import DialogTitle from '@mui/material/DialogTitle';
import IconButton from '@mui/material/IconButton';
import { env } from '@velmora/framework/environment';
import { getSignedIn } from '@velmora/framework/storage';
import { studyComponents } from '@velmora/study/components';
import { X } from 'lucide-react';
import { lazy, Suspense, useCallback, useId, useState } from 'react';

import { ErrorBoundary } from '../pieces/ErrorBoundary.tsx';
import { Text, useText } from '../texts/index.ts';

const LanguagesCarousel = lazy(async () => ({ default: await studyComponents.LanguagesCarousel() }));
const LanguagesCatalog = lazy(async () => ({ default: await studyComponents.LanguagesCatalog() }));
const JobMatchSection = lazy(async () => ({ default: await studyComponents.JobMatchSection() }));

/** What a student can do beside the course: learn a language, find a job. */
export function Promotions({ userId }: { userId: string }) {
  const say = useText();
  const titleId = useId();
  const [isOpen, setOpen] = useState(false);
  const getUserCallback = useCallback(() => ({ userId, token: getSignedIn().token ?? '' }), [userId]);
  const shared = { env: env.ENVIRONMENT, getUserCallback };
  const close = () => setOpen(false);
  return (
    <ErrorBoundary>
      <Suspense>
        <LanguagesCarousel {...shared} containerOrder={3} onSeeAllClick={() => setOpen(true)} />
        <Box sx={{ mt: 6 }}>
          <JobMatchSection {...shared} containerOrder={4} />
        </Box>
      </Suspense>
      <Dialog open={isOpen} onClose={close} maxWidth="lg" fullWidth aria-labelledby={titleId}>
        <DialogTitle id={titleId} variant="h3" sx={{ p: 3, pb: 1.5, pr: 8 }}>
          <Text id="languages" />
        </DialogTitle>
        <IconButton
          aria-label={say('close')}
          onClick={close}
          sx={{ position: 'absolute', top: 16, insetInlineEnd: 16 }}
        >
          <X />
        </IconButton>
        {/* As high as the window has room for, before the languages are there, too. */}
        <DialogContent sx={{ height: '100vh' }}>
          <Suspense>
            <LanguagesCatalog {...shared} />
          </Suspense>
        </DialogContent>
      </Dialog>
    </ErrorBoundary>
  );
}
