import { join } from 'node:path';

import { expect, test } from 'vitest';

import walls from './walls.mjs';

const root = join(import.meta.dirname, '..');

function judge(file: string, source: string, type = 'ImportDeclaration'): string {
  let fault = '';
  const report = ({ message }: { message: string }) => (fault = message);
  const visitors = walls.rules.walls.create({ filename: join(root, file), report });
  visitors[type as 'ImportDeclaration']({ type, source: { value: source } });
  return fault;
}

test.each([
  ['ui/home/src/shelf/x.ts', '@velmora/reader/screen'],
  ['ui/media/src/audio/x.ts', '@velmora/annotations/notes'],
  ['ui/new-library/src/x.ts', '@velmora/pipeline/assets'],
  ['ui/study/src/x.ts', '@velmora/assignments/foundation'],
  ['ui/media/src/x.ts', '@velmora/study/components'],
  ['ui/reader/src/page/x.ts', '../../../framework/src/platform/bus/index.ts'],
  ['ui/framework/src/texts/x.ts', '../components/index.ts'],
  ['ui/reader/src/frame/x.ts', 'react'],
  ['app/pages/x.ts', '../src/start/application.ts'],
  ['app/src/utils/pipeline/x.ts', '../../files/confinement.ts'],
  ['app/src/start/x.ts', '@velmora/framework/stores'],
  ['app/src/shell/x.ts', '../start/application.ts'],
  ['app/src/contract/x.ts', 'node:fs'],
])('%s is kept from %s', (file, source) => {
  expect(judge(file, source)).toContain('scripts/walls.mjs');
});

test.each([
  ['ui/home/src/shelf/x.ts', '@velmora/pipeline/downloads'],
  ['ui/new-library/src/x.ts', '@velmora/framework/texts'],
  ['ui/new-library/src/x.ts', 'react'],
  ['ui/study/src/x.ts', '@velmora/media/components'],
  ['ui/assignments/src/x.ts', '@velmora/study/components'],
  ['ui/reader/src/messages/x.ts', '../frame/frameApi.ts'],
  ['app/src/start/x.ts', '../shell/index.ts'],
])('%s may import %s', (file, source) => {
  expect(judge(file, source)).toBe('');
});

test('what is loaded later may lie above', () => {
  const [file, source] = ['ui/reader/src/page/x.ts', '../study/SelectByKeys.tsx'] as const;
  expect(judge(file, source)).toContain('below');
  expect(judge(file, source, 'ImportExpression')).toBe('');
});
