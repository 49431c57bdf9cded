import { expect, test } from 'vitest';

import { startService } from '../service.ts';

test('lists the resources that are meant for the one who asks', async () => {
  const service = await startService();
  const list = async (userId: string) => {
    const token = service.identity.sessions.open(userId).access_token;
    const answer = await fetch(`${service.origin}/tarvik/api/books/1101/resources`, {
      headers: { appid: 'a', token },
    });
    return answer.text();
  };
  const forStudent = await list('5d1e7a0c4b9f4e21a1c0d3b2f4a60001');
  const forTeacher = await list('5d1e7a0c4b9f4e21a1c0d3b2f4a60002');
  expect(forStudent).toContain('Worksheet 2');
  for (const name of ['For instructors', 'Notes for the lessons', 'Answers to both worksheets']) {
    expect(forTeacher).toContain(name);
    expect(forStudent).not.toContain(name);
  }
  expect((await fetch(`${service.origin}/tarvik/api/books/1101/resources`)).status).toBe(403);
  await service.close();
});
