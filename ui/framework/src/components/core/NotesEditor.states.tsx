import { useState } from 'react';

import type { ComponentStates } from '../componentStates.ts';
import type { NotesEditorProps } from './NotesEditor.tsx';
import { NotesEditor } from './NotesEditor.tsx';

const NOTE = 'Compare with the lecture: https://biology.example/week-3.\nAsk about the spindle.';

export const componentStates: ComponentStates = {
  component: 'NotesEditor',
  states: {
    note: () => <Sample value={NOTE} />,
    empty: () => <Sample />,
    'always a field': () => <Sample value={NOTE} isEditor />,
    disabled: () => <Sample value={NOTE} isDisabled />,
  },
};

function Sample({ value, ...properties }: NotesEditorProps) {
  const [note, setNote] = useState(value);
  return (
    <div style={{ maxWidth: 420 }}>
      <NotesEditor value={note} handleChange={({ target }) => setNote(target.value)} {...properties} />
    </div>
  );
}
