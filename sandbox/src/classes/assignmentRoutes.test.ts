import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Service, startService } from '../service.ts';
import type { Assignment, ClassRecord } from './classRecord.ts';

const ROOM = '/instructor/api/classes/phys-110/1101-book';

let service: Service;

beforeAll(async () => {
  service = await startService();
});

afterAll(() => service.close());

async function ask<Answer>(
  path: string,
  sent?: object,
  method = 'POST',
  role: 'instructor' | 'student' = 'instructor',
) {
  const { id } = service.identity.accounts.findByRole(role)!.profile;
  const headers = { authorization: `Bearer ${service.identity.sessions.open(id).access_token}` };
  const body = sent && JSON.stringify(sent);
  const answer = await fetch(`${service.origin}${ROOM}${path}`, {
    headers,
    body,
    method: sent ? method : 'GET',
  });
  return { status: answer.status, body: (await answer.json()) as Answer };
}

test('makes all changes of a request or none', async () => {
  const { assignments: before } = (await ask<ClassRecord>('')).body;
  const [begun, later] = [before[0]!, before.at(-1)!];
  const added: Assignment = { ...later, id: 'new', title: 'More strings' };

  const refusals = [
    { save: [added, { ...added, id: 'odd', date: '2026-13-01' }] },
    { save: [added, { ...added, id: 'odd', timeZone: 'Moon' }] },
    { save: [{ ...added, textbookCoverage: { ...added.textbookCoverage, pages: 'all' } }] },
    { save: [added], remove: [begun.id] },
    { save: [added, { ...begun, textbookCoverage: later.textbookCoverage }] },
  ];
  const statuses = [];
  for (const changes of refusals) statuses.push((await ask('/assignments', changes)).status);
  expect(statuses).toEqual([400, 400, 400, 409, 409]);
  expect((await ask<ClassRecord>('')).body.assignments).toEqual(before);

  // Sent twice, as after a lost answer.
  const changes = { save: [added, { ...begun, title: 'Ropes' }], remove: [later.id] };
  await ask('/assignments', changes);
  const { body } = await ask<Assignment[]>('/assignments', changes);
  expect(body.map(({ title }) => title)).toEqual([
    'Ropes',
    ...before.slice(1, -1).map(({ title }) => title),
    'More strings',
  ]);
  expect((await ask('/assignments', changes, 'POST', 'student')).status).toBe(403);
});

test('shows students what is open by now', async () => {
  const list = async () => (await ask<ClassRecord>('', undefined, 'GET', 'student')).body.assignments.length;
  const all = await list();
  await ask('/settings', { assignmentAvailability: 'ONE_WEEK_BEFORE' }, 'PUT');
  expect(await list()).toBe(all - 2);
});
