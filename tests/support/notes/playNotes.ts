import type { NoteRecord } from '@velmora/annotations/sync';

import { isDeleted } from '../../../sandbox/src/annotations/noteBook.ts';
import type { AnnotationRecord } from '../../../ui/annotations/src/sync/annotationRecord.ts';
import { DocumentMap } from './documentMap.ts';
import { createNoteDevice, type NoteDevice } from './noteDevice.ts';
import { NoteService } from './noteService.ts';
import { createRandom, type Random, Turns } from './turns.ts';

const USERS = ['mira', 'noah'];
const TYPES = ['Highlight', 'Bookmark'];
const COURSE = '11';
const STEPS = 250;
const CLOSING_ROUNDS = 4;

interface Machine {
  documents: DocumentMap;
  /** Its clock is off by so many milliseconds. */
  clockError: number;
  userId: string;
  device: NoteDevice;
  process: object;
  /** Notes as the user last saw them: their ids may have changed since. */
  seen: NoteRecord[];
}

/**
 * Two machines, which two users share, write and sync notes in a random order, with requests and answers that
 * get lost, databases that refuse and applications that are killed. Tells what is wrong once everything has been synced at the end.
 */
export async function playNotes(seed: number): Promise<string[]> {
  const play = new Play(createRandom(seed));
  for (let step = 0; step < STEPS; step += 1) await play.step();
  await play.close();
  return play.findFaults();
}

class Play {
  private readonly random: Random;
  private readonly turns: Turns;
  private readonly service: NoteService;
  private readonly machines: Machine[];
  private readonly written = new Set<string>();
  private readonly deleted = new Set<string>();
  private readonly faults: string[] = [];
  private time = 1_000_000;
  private counter = 0;
  private isCalm = false;

  constructor(random: Random) {
    this.random = random;
    this.turns = new Turns(random);
    this.service = new NoteService(() => this.time);
    this.machines = [0, -30].map((clockError) => {
      const machine = { documents: new DocumentMap(), clockError, userId: USERS[0]!, seen: [] };
      return this.start(machine as unknown as Machine);
    });
  }

  async step(): Promise<void> {
    this.time += Math.floor(this.random() * 3);
    const machine = this.pick(this.machines);
    if (this.random() < 0.8) await this.turns.next();
    else this.act(machine);
  }

  async close(): Promise<void> {
    this.isCalm = true;
    while (await this.turns.next());
    for (let round = 0; round < CLOSING_ROUNDS; round += 1) {
      for (const machine of this.machines) {
        for (const userId of USERS) {
          machine.userId = userId;
          void machine.device
            .sync(userId)
            .then((error) => error && this.faults.push(`a sync failed: ${JSON.stringify(error)}`));
          while (await this.turns.next()) this.time += 1;
        }
      }
    }
  }

  findFaults(): string[] {
    const newest = this.findNewest();
    const live = this.service.book.list().filter((note) => !isDeleted(note)) as NoteRecord[];
    const expected = live.map(describe).toSorted();
    for (const [index, { documents: stored }] of this.machines.entries()) {
      const notes = [...stored.documents.keys()]
        .filter((id) => id.startsWith('annotationstore'))
        .flatMap((id) => (stored.read(id) as unknown as AnnotationRecord) ?? []);
      const found = notes.map(({ highlight }) => describe(highlight)).toSorted();
      if (found.join('\n') !== expected.join('\n')) {
        this.faults.push(`machine ${index} has\n${found.join('\n')}\nthe service\n${expected.join('\n')}`);
      }
      for (const { _id, synced } of notes) if (synced !== 'YES') this.faults.push(`${_id} is unsent`);
    }

    const labels = live.map(({ label }) => String(label));
    if (new Set(labels).size < labels.length) this.faults.push(`a note came twice: ${labels.join()}`);
    for (const label of this.written) {
      if (!labels.includes(label) && !this.deleted.has(label)) this.faults.push(`${label} is lost`);
    }
    for (const note of live) {
      const label = String(note.label);
      const isNewest = newest.get(label)?.includes(describeContent(note));
      if (!isNewest && !this.deleted.has(label)) this.faults.push(`${label} lost an edit`);
      if (!label.startsWith(note.userId!)) this.faults.push(`${label} went to ${note.userId}`);
    }
    return this.faults;
  }

  /** What each note held at its latest time; two edits may share it. */
  private findNewest(): Map<string, string[]> {
    const newest = new Map<string, { time: number; contents: string[] }>();
    const documents = this.machines.flatMap(({ documents: { history } }) => history as AnnotationRecord[]);
    for (const { highlight } of documents) {
      const label = highlight && String(highlight.label);
      if (!label) continue;
      const time = Number(highlight.updatedTime);
      const known = newest.get(label);
      if (known?.time === time) known.contents.push(describeContent(highlight));
      else if (!known || known.time < time)
        newest.set(label, { time, contents: [describeContent(highlight)] });
    }
    return new Map([...newest].map(([label, { contents }]) => [label, contents]));
  }

  private act(machine: Machine): void {
    const chance = this.random();
    const { device, userId, seen } = machine;
    const { repository } = device;
    const now = this.time + machine.clockError;
    const note = seen.length > 0 ? this.pick(seen) : undefined;
    if (chance < 0.3) void device.sync(userId);
    else if (chance < 0.35) this.kill(machine);
    else if (chance < 0.37) {
      machine.userId = this.pick(USERS);
      machine.seen = [];
    } else if (chance < 0.47) {
      const look = { userId, bookId: 'b', annotationType: TYPES };
      void repository.getallbybookidAndpageid(look, (_error, notes) => {
        if (machine.device === device && machine.userId === userId) machine.seen = notes ?? [];
      });
    } else if (chance < (seen.length < 4 ? 0.7 : 0.53) || !note) this.write(machine, now);
    else if (chance < 0.87) {
      const highlight = { ...note, highlight: { noteText: `text ${(this.counter += 1)}` }, updatedTime: now };
      void repository.update({ highlight }, (error) => this.checkEdit(note, error));
    } else if (chance < 0.95) {
      const [addTags, removeTags] = [
        [{ tagName: this.pick(['x', 'y']) }],
        [{ tagName: this.pick(['x', 'y']) }],
      ];
      void repository.updateAll([note.noteId!], userId, false, { addTags, removeTags }, () => undefined);
    } else {
      this.deleted.add(String(note.label));
      void repository.markAsDeleted({ annotationsId: note.noteId }, () => undefined);
    }
  }

  private write(machine: Machine, now: number): void {
    const { userId, device, seen } = machine;
    const label = `${userId} ${(this.counter += 1)}`;
    const annotationType = this.pick(TYPES);
    const shared = this.random() < 0.3;
    const place = { userId, bookId: 'b', courseId: COURSE, shared };
    const highlight = { label, ...place, annotationType, creationTime: now, updatedTime: now };
    void device.repository.create({ highlight }, (error, record) => {
      if (error || !record) return;
      seen.push(record.highlight);
      this.written.add(label);
    });
  }

  private checkEdit({ label }: NoteRecord, error: unknown): void {
    if (error === 'not found' && !this.deleted.has(String(label)))
      this.faults.push(`${String(label)} was not found`);
  }

  private kill(machine: Machine): void {
    this.turns.kill(machine.process);
    machine.seen = [];
    this.start(machine);
  }

  private start(machine: Machine): Machine {
    const process = {};
    const takeTurn = async (operation: string) => {
      await this.turns.wait(process);
      if (!this.isCalm && this.random() < 0.1) throw new Error(`No ${operation}`);
    };
    machine.process = process;
    machine.device = createNoteDevice({
      database: machine.documents.open(takeTurn),
      userId: () => machine.userId,
      api: () => this.service.connect(machine.userId, takeTurn),
      now: () => this.time + machine.clockError,
      newReference: () => `reference ${(this.counter += 1)}`,
      types: [...TYPES, `SharedNote_${COURSE}`],
    });
    return machine;
  }

  private pick<Item>(items: Item[]): Item {
    return items[Math.floor(this.random() * items.length)]!;
  }
}

function describe(note: NoteRecord): string {
  return [note.noteId, note.label, describeContent(note)].join(' | ');
}

function describeContent({ tags, highlight }: NoteRecord): string {
  const names = tags?.map((tag) => tag.tagName).toSorted() ?? [];
  return `${highlight?.noteText} ${names.join('+')}`;
}
