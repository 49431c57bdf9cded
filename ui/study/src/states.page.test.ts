import { loadSampleEnvironment } from '../../../tests/support/sampleEnvironment.ts';
import { testStates } from '../../workbench/testStates.tsx';

await loadSampleEnvironment();
await testStates(import.meta.glob('./**/*.states.tsx'));
