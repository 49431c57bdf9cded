import { testStates } from './testStates.tsx';

await testStates({ language: 'ar', scheme: 'dark', text: 100 });
