import { useLayoutEffect, useRef } from 'react';

import { studyFilms } from './studyFilms.ts';

/** Shows the films where they are, for as long as the panel is open. */
export function FilmsPanel() {
  const panel = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    panel.current!.append(studyFilms.place);
    studyFilms.use();
    return () => studyFilms.place.remove();
  }, []);
  return <div ref={panel} />;
}
