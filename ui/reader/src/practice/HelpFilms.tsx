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
      {/* Two in a row, however many the window has room for. */}
      <Box sx={{ p: 3, pt: 1, overflow: 'auto', '& > div > div': { width: 'max(50% - 8px, 12rem)' } }}>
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
