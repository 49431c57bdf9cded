import Box from '@mui/material/Box';
import Tab from '@mui/material/Tab';
import Tabs from '@mui/material/Tabs';
import { CONSTANTS } from '@velmora/framework/constants';
import { type ReactNode, useId, useState } from 'react';

import { useText } from '../texts/index.ts';
import { Assets } from './AssetsPanel.tsx';
import type { HeroDashboardProps } from './heroProps.ts';
import { SIDE_PANEL } from './panelStyles.ts';

interface StudyPanelProps extends HeroDashboardProps {
  exams: ReactNode;
}

/** The exams take what room there is. */
const EXAMS_ROOM = { '--exams-height': 0 };

const PARTS = ['assets', 'exams'] as const;
type Part = (typeof PARTS)[number];

/** Who looks at exams goes on with them in the next course, or when the network is back. */
let lastChosen: Part = 'assets';

/** What the channel offers beside the book: its films and practice, and the exams that they prepare for. */
export function StudyPanel({ exams, ...props }: StudyPanelProps) {
  // Films go with the chapters of a book.
  if (props.bannerType === CONSTANTS.BANNER_TYPE.CHANNEL) {
    return <Box sx={{ ...SIDE_PANEL, ...EXAMS_ROOM }}>{exams}</Box>;
  }
  return <StudyTabs {...props} exams={exams} />;
}

function StudyTabs({ exams, ...props }: StudyPanelProps) {
  const say = useText();
  const id = useId();
  const [part, setPart] = useState(lastChosen);
  return (
    <Box sx={{ ...SIDE_PANEL, paddingTop: { xs: 1, lg: 1.5 } }}>
      <Tabs
        value={part}
        onChange={(_, next: Part) => {
          lastChosen = next;
          setPart(next);
        }}
        aria-label={say('studyPanel')}
        sx={{ flex: 'none', marginBottom: 1.5, marginInlineStart: -1 }}
      >
        {PARTS.map((name) => (
          <Tab
            key={name}
            value={name}
            id={`${id}-${name}-tab`}
            aria-controls={`${id}-${name}`}
            label={say(name)}
            sx={{ textTransform: 'none', minWidth: 0, paddingInline: 1, typography: 'h5' }}
          />
        ))}
      </Tabs>
      <Box
        key={part}
        role="tabpanel"
        id={`${id}-${part}`}
        aria-labelledby={`${id}-${part}-tab`}
        sx={{ flex: 1, display: 'flex', flexDirection: 'column', minHeight: 0, ...EXAMS_ROOM }}
      >
        {part === 'exams' ? exams : <Assets {...props} />}
      </Box>
    </Box>
  );
}
