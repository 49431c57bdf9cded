import { ErrorBoundary } from '@velmora/framework/page';
import { type ReactNode, useState } from 'react';

import { OutlineButton } from '../../plan/controls.tsx';
import { useText } from '../texts/index.ts';

import css from './player.module.css';

/** A film that fails says so in its place, and can be tried again. */
export function FilmBoundary({ children }: { children: ReactNode }) {
  const say = useText();
  const [attempt, setAttempt] = useState(0);
  return (
    <ErrorBoundary
      key={attempt}
      fallback={
        <div role="alert" className={css.failure}>
          <p>{say('Something-went-wrong')}</p>
          <OutlineButton onClick={() => setAttempt(attempt + 1)}>{say('Try-again')}</OutlineButton>
        </div>
      }
      onFailure={(error, { componentStack }) => console.error('A study video failed:', error, componentStack)}
    >
      {children}
    </ErrorBoundary>
  );
}
