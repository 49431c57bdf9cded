import Box from '@mui/material/Box';
import { useNavigate, useSearchParams } from 'react-router';

import { classKey } from '../ClassRoom.ts';
import type { ClassTabProps } from '../tabs.table.ts';
import { AssignmentTable } from './AssignmentTable.tsx';
import { CreateMenu } from './CreateMenu.tsx';
import { FirstAssignment } from './FirstAssignment.tsx';
import { WAYS } from './ways.table.ts';

/** The assignments of a class. What makes and changes them takes their place, under an address of its own. */
export function AssignmentsTab({ room, facts }: ClassTabProps) {
  const navigate = useNavigate();
  const [query] = useSearchParams();
  const address = `/classes/${classKey(room.book)}/assignments`;
  const way = WAYS.find(({ id }) => id === query.get('create'));
  const choose = (id: string) => void navigate(`${address}?create=${id}`);

  if (way)
    return <way.Screen room={room} facts={facts} onClose={() => void navigate(address, { replace: true })} />;
  if (facts.assignments.length === 0 && WAYS.length > 0) return <FirstAssignment onChoose={choose} />;
  return (
    <Box sx={{ display: 'grid', gap: 2 }}>
      <Box sx={{ justifySelf: 'end' }}>{WAYS.length > 0 && <CreateMenu onChoose={choose} />}</Box>
      <AssignmentTable facts={facts} />
    </Box>
  );
}
