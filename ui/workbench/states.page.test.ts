import { testStates } from './testStates.tsx';

await testStates({ language: 'en', scheme: 'light', text: 100 });
