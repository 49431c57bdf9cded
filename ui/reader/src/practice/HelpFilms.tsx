import Box from '@mui/material/Box';
import { RemediationContainer, type useRemediation } from '@velmora/assignments/insights';
import type { StudyAsset } from '@velmora/study/services';
import { useIntl } from 'react-intl';

import { WideDialog } from '../parts/WideDialog.tsx';

interface HelpFilmsProps {
  title: string;
  films: readonly StudyAsset[];
  remediation: ReturnType<typeof useRemediation>;
  onClose: () => void;
}

/** The films about a section. */
export function HelpFilms({ title, films, remediation, onClose }: HelpFilmsProps) {
  const { locale } = useIntl();
  const { channelId, env, getUserCallback } = remediation;
  return (
    <WideDialog title={title} isOpen isSmall onClose={onClose}>
      <Box sx={{ p: 3, pt: 1, overflow: 'auto' }}>
        <RemediationContainer
          locale={locale}
          asset={films}
          showOnly="video"
          channelId={channelId}
          env={env}
          getUserCallback={getUserCallback}
        />
      </Box>
    </WideDialog>
  );
}
