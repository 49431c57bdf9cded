import { testStates } from '../../workbench/testStates.tsx';

await testStates(import.meta.glob('./**/*.states.tsx'));
