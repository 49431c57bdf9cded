import Box from '@mui/material/Box';
import { DashboardCard } from '@velmora/assignments/foundation';
import type { ReactNode } from 'react';

interface InsightPageProps {
  title: string;
  subTitle?: string;
  onBack: () => void;
  children: ReactNode;
}

/** A titled ground for cards, with the way back. */
export function InsightPage({ title, subTitle, onBack, children }: InsightPageProps) {
  return (
    <Box sx={{ '& .insight-ground': { background: 'light-dark(#efeef7, #262438)' } }}>
      <DashboardCard
        title={title}
        subTitle={subTitle}
        config={{ showBackNav: true }}
        onBackNavClick={onBack}
        classes={{ root: 'insight-ground' }}
      >
        <Box sx={{ display: 'grid', gap: 3 }}>{children}</Box>
      </DashboardCard>
    </Box>
  );
}
