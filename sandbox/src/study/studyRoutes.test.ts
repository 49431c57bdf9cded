import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Service, startService } from '../index.ts';

let service: Service;

beforeAll(async () => {
  service = await startService();
});

afterAll(async () => {
  await service.close();
});

async function signIn(
  name: string,
): Promise<(path: string, method?: string, body?: object) => Promise<Response>> {
  const body = new URLSearchParams({ username: `${name}@northfield.example`, password: `sample-${name}` });
  const answer = await fetch(`${service.origin}/v1/orielapi/login/webtoken`, { method: 'POST', body });
  const { data } = (await answer.json()) as { data: { access_token: string } };
  const headers = { authorization: `Bearer ${data.access_token}` };
  return (path, method = 'GET', sent) =>
    fetch(service.origin + path, { method, headers, body: JSON.stringify(sent) });
}

test('suits films to a chapter of a book, whatever its number', async () => {
  const ask = await signIn('student');
  const query = new URLSearchParams({ chapterName: '2 Sound', subChapterName: '', maxAssets: '4' });
  const answer = await ask(`/vantrels/api/v1/channels/physics/recommendations?${query}`);
  const { assets } = (await answer.json()) as { assets: { locationData: { chapterTitle: string } }[] };
  expect(assets.map(({ locationData }) => locationData.chapterTitle)).toEqual(Array(4).fill('Sound'));
});

test('keeps a removed course away from its user alone', async () => {
  const [student, other] = await Promise.all(['student', 'pack'].map(signIn));
  const own = '/vantrels/api/v1/channels/own';
  await student!(`${own}/calculus`, 'DELETE');
  expect(await (await student!(own)).json()).toEqual([]);
  expect(await (await other!(own)).json()).toHaveLength(1);
});

test('shows a confirmed plan by either door, to its student alone', async () => {
  const [student, other] = await Promise.all(['student', 'pack'].map(signIn));
  const exams = [{ name: 'Midterm', date: '2027-03-09', chapters_seq: '1,2' }];
  const plan = { exams, textbookId: 'vantrels:physics:waves-1' };
  for (const _ of ['saved', 'saved again']) await student!('/section-manager/user/exams/bulk', 'POST', plan);

  const address = '/vantrels/api/v1/users/5d1e7a0c4b9f4e21a1c0d3b2f4a60001/courses/physics/exams';
  const chapters = ['Waves', 'Sound'].map((title) => expect.objectContaining({ title }) as object);
  expect(await (await student!(address)).json()).toEqual([
    expect.objectContaining({ name: 'Midterm', chapters }),
  ]);
  expect(await (await other!('/section-manager/user/exams')).json()).toEqual([]);
  expect((await other!(address)).status).toBe(403);
});

test('tells the contents of a book by either of its ids', async () => {
  const ask = await signIn('student');
  const contents = await Promise.all(
    ['1101', '1101-book'].map(async (id) => (await ask(`/dravel/api/contenttoc/v2/assets/${id}`)).json()),
  );
  expect(contents[0]).toMatchObject({
    productId: '1101',
    children: { length: expect.any(Number) as number },
  });
  expect(contents[1]).toEqual(contents[0]);
});
