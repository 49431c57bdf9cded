import Typography from '@mui/material/Typography';
import { acceptedUntil, dueAt } from '@velmora/assignments/classes';
import { useState } from 'react';

import type { AssignedWork } from './practiceSteps.ts';
import { useText } from './texts/index.ts';

/** The assignment that asks, and until when answers count. */
export function DueLine({ work: { assignment, room } }: { work: AssignedWork }) {
  const say = useText();
  const [now] = useState(() => new Date());
  const due = dueAt(assignment);
  const end = acceptedUntil(assignment, room.settings);
  const when = () => {
    if (due >= now) return say('due', { date: due });
    if (!end) return say('late', { date: due });
    return end >= now ? say('lateUntil', { date: end }) : say('closed', { date: end });
  };
  return (
    <div>
      <Typography variant="subtitle2" component="h3" dir="auto">
        {assignment.title}
      </Typography>
      <Typography variant="body2" color="textSecondary">
        {when()}
      </Typography>
    </div>
  );
}
