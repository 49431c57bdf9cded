import Box from '@mui/material/Box';
import { lazy, useEffect, useRef, useState } from 'react';
import { useNavigate, useSearchParams } from 'react-router';

import { classKey } from '../ClassRoom.ts';
import type { ClassTabProps } from '../tabs.table.ts';
import { AssignmentOverview } from './AssignmentOverview.tsx';
import { CreateMenu } from './CreateMenu.tsx';
import { FirstAssignment } from './FirstAssignment.tsx';
import { useChangedFacts } from './useAssignmentChanges.ts';
import { useShownPlace } from './useShownPlace.ts';
import { WAYS } from './ways.table.ts';

const AssignmentScreen = lazy(async () => ({
  default: (await import('./AssignmentScreen.tsx')).AssignmentScreen,
}));

/** The assignments of a class. What makes and changes them takes their place, under an address of its own. */
export function AssignmentsTab({ room, facts }: ClassTabProps) {
  const navigate = useNavigate();
  const [query] = useSearchParams();
  const address = `/classes/${classKey(room.book)}/assignments`;
  const way = WAYS.find(({ id }) => id === query.get('create'));
  const editedId = query.get('edit');
  const changed = useChangedFacts(room, facts);
  const known = changed.assignments.find(({ id }) => id === editedId);
  const [edited, setEdited] = useState(known);
  // Another device may have deleted it meanwhile: what is being written here can still be saved.
  const isStillWritten = !known && edited?.id === editedId;
  if (edited !== known && !isStillWritten) setEdited(known);
  const create = (id: string) => void navigate(`${address}?create=${id}`);
  const edit = (id: string) => void navigate(`${address}?edit=${encodeURIComponent(id)}`);

  const shown = query.toString();
  const current = useRef<string | null>(null);
  useEffect(() => {
    current.current = shown;
    return () => {
      current.current = null;
    };
  }, [shown]);
  // What has been saved late leads nobody back who has gone elsewhere meanwhile.
  const close = () => {
    if (current.current === shown) void navigate(address, { replace: true });
  };

  const place = useShownPlace(way?.id ?? edited?.id ?? '');
  const count = useRef(facts.assignments.length);
  useEffect(() => {
    // What had the focus was deleted with its row.
    const isLess = facts.assignments.length < count.current;
    if (isLess && document.activeElement === document.body) place.current?.focus({ preventScroll: true });
    count.current = facts.assignments.length;
  }, [facts.assignments, place]);

  const draw = () => {
    if (way) return <way.Screen room={room} facts={facts} onClose={close} />;
    if (edited) {
      const stored = facts.assignments.find(({ id }) => id === editedId);
      return (
        <AssignmentScreen room={room} facts={changed} assignment={edited} stored={stored} onClose={close} />
      );
    }
    if (facts.assignments.length === 0) return <FirstAssignment room={room} onChoose={create} />;
    return (
      <AssignmentOverview
        room={room}
        facts={changed}
        action={<CreateMenu onChoose={create} />}
        onEdit={edit}
      />
    );
  };
  return (
    <Box
      ref={place}
      tabIndex={-1}
      sx={{
        display: 'grid',
        alignContent: 'start',
        gap: 2,
        gridTemplateColumns: 'minmax(0, 1fr)',
        // What is still loading comes to the top of the window, too.
        minHeight: way || edited ? '85vh' : undefined,
        scrollMarginTop: '16px',
        outline: 'none',
      }}
    >
      {draw()}
    </Box>
  );
}
