import { testStates } from './testStates.tsx';

await testStates({ language: 'fr', scheme: 'light', text: 200 });
