import type { ComponentStates } from '@velmora/framework/components';

import { LoginForm } from './LoginForm.tsx';

const draw = (knownEmail: string) => (
  <LoginForm
    knownEmail={knownEmail}
    resetAddress="https://velmora.example/password"
    onSignIn={() => new Promise(() => {})}
  />
);

export const componentStates: ComponentStates = {
  component: 'LoginForm',
  states: {
    'first sign-in': () => draw(''),
    'after the session has ended': () => draw('student@northfield.example'),
  },
};
