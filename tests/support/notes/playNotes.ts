import type { NoteRecord } from '@velmora/annotations/sync';

import { isDeleted } from '../../../sandbox/src/annotations/noteBook.ts';
import { annotationId, type AnnotationRecord } from '../../../ui/annotations/src/sync/annotationRecord.ts';
import { DocumentMap } from './documentMap.ts';
import { createNoteDevice, type NoteDevice } from './noteDevice.ts';
import { NoteHistory } from './noteHistory.ts';
import { LateRequest, NoteService } from './noteService.ts';
import { createRandom, type Random, Turns } from './turns.ts';

const USERS = ['mira', 'noah'];
/** Drawings are read in pages of ten. */
const TYPES = ['Highlight', 'Drawing', 'Bookmark'];
const COURSE = '11';
const PLACE = { bookId: 'b', courseId: COURSE };
const STEPS = 1000;
const CLOSING_ROUNDS = 3;
const HOUR = 3_600_000;

interface Machine {
  /** What it keeps for each user. */
  documents: Map<string, DocumentMap>;
  /** Its clock is off by so many milliseconds. */
  clockError: number;
  userId: string;
  device: NoteDevice;
  process: object;
  /** Notes as the user last saw them: their ids may have changed since. */
  seen: NoteRecord[];
  /** What the user deleted last, as long as it can be taken back. */
  deleted: NoteRecord[];
}

/**
 * Two machines, which a teacher and a student share, write and sync notes in a random order, with requests that get
 * lost or come late, databases that refuse, applications that are killed and another program whose clock is slow.
 * Tells what is wrong once everything has been synced at the end.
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
  private readonly drawings: { noteId: string }[];
  private readonly machines: Machine[];
  private readonly history = new NoteHistory();
  private readonly faults: string[] = [];
  private time = Date.UTC(2026, 2, 1);
  private counter = 0;
  private isCalm = false;

  constructor(random: Random) {
    this.random = random;
    this.turns = new Turns(random);
    this.service = new NoteService(() => this.time);
    // Enough for several pages of a list; they change elsewhere alone, and at any time.
    const drawings = Array.from({ length: 24 }, (_, index) => ({
      ...PLACE,
      label: `mira drawing ${index}`,
      annotationType: 'Drawing',
      updatedTime: 1,
    }));
    this.drawings = this.service.book.create(USERS[0]!, drawings);
    this.machines = [0, -30_000].map((clockError) => {
      const documents = new Map(['', ...USERS].map((userId) => [userId, new DocumentMap()]));
      const machine = { documents, clockError, userId: USERS[0]!, seen: [], deleted: [] };
      return this.start(machine as unknown as Machine);
    });
  }

  async step(): Promise<void> {
    this.time += Math.floor(this.random() * 200);
    const chance = this.random();
    if (chance < 0.02) await this.rest();
    else if (chance < 0.05) {
      const { noteId } = this.pick(this.drawings);
      this.writeElsewhere(this.service.book.list().find((note) => note.noteId === noteId) as NoteRecord);
    } else if (chance < 0.2 || !(await this.turns.next())) this.act(this.pick(this.machines));
  }

  /** Everything that is under way ends, and minutes or hours pass. */
  private async rest(): Promise<void> {
    while (await this.turns.next()) this.time += 20;
    this.time += this.random() * this.pick([0.2, 24]) * HOUR;
    if (this.random() < 0.5) this.editElsewhere();
  }

  async close(): Promise<void> {
    this.isCalm = true;
    while (await this.turns.next());
    for (let round = 0; round < CLOSING_ROUNDS; round += 1) await this.syncAll();
    const before = this.describeWrites();
    await this.syncAll();
    if (this.describeWrites() !== before) this.faults.push('syncs do not come to rest');
  }

  findFaults(): string[] {
    const live = this.service.book.list().filter((note) => !isDeleted(note)) as NoteRecord[];
    for (const [index, { documents }] of this.machines.entries()) {
      for (const userId of USERS) {
        // A course shares highlights alone.
        const expected = live.filter(
          (note) => note.userId === userId || (note.shared && note.annotationType === 'Highlight'),
        );
        const stored = listDocuments(documents.get(userId)!);
        this.compare(`${userId} on machine ${index}`, stored, expected);
        for (const { _id, synced } of stored) if (synced !== 'YES') this.faults.push(`${_id} is unsent`);
        this.history.read(documents.get(userId)!.history as AnnotationRecord[]);
      }
    }
    return [...this.faults, ...this.history.findFaults(live)];
  }

  private compare(place: string, stored: AnnotationRecord[], expected: NoteRecord[]): void {
    const describe = (notes: NoteRecord[]) =>
      notes
        .map((note) => `${note.noteId} ${this.history.describe(note)}`)
        .toSorted()
        .join('\n');
    const [found, wanted] = [describe(stored.map(({ highlight }) => highlight)), describe(expected)];
    if (found !== wanted) this.faults.push(`${place} has\n${found}\ninstead of\n${wanted}`);
  }

  private async syncAll(): Promise<void> {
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

  private describeWrites(): string {
    const writes = this.machines.flatMap(({ documents }) =>
      USERS.map((userId) => documents.get(userId)!.history.length),
    );
    return [...writes, ...this.service.book.list().map((note) => note.serverUpdatedTime)].join();
  }

  private act(machine: Machine): void {
    const chance = this.random();
    const { device, userId, seen } = machine;
    const { repository } = device;
    const notes = device.getUserNotes();
    const note = seen.length > 0 ? this.pick(seen) : undefined;
    if (chance < 0.25) void device.sync(userId);
    else if (chance < 0.28) this.kill(machine);
    else if (chance < 0.3) {
      machine.userId = this.pick(USERS);
      machine.seen = [];
      machine.deleted = [];
    } else if (chance < (note ? 0.35 : 0.8)) {
      const look = { userId, bookId: 'b', annotationType: TYPES };
      void repository.getallbybookidAndpageid(look, (_error, found) => {
        if (machine.device !== device || machine.userId !== userId) return;
        const isEdited = (one: NoteRecord) => one.userId === userId && !String(one.label).includes('drawing');
        machine.seen = (found ?? []).filter(isEdited);
      });
    } else if (chance < 0.4 || !note) this.write(machine);
    else if (chance < 0.76) this.edit(machine, note);
    else if (chance < 0.88) {
      const tag = { tagName: `tag ${(this.counter += 1)}` };
      settle(notes.changeTags([note.noteId!], { addTags: [tag], removeTags: note.tags }));
    } else if (chance < 0.95) {
      const deletion = this.history.delete(note);
      settle(notes.delete([note.noteId!]), (deleted) => {
        if (machine.userId === userId && machine.device === device) machine.deleted = deleted;
        if (deleted.length > 0) deletion.isDone = true;
      });
    } else {
      const [restored] = machine.deleted;
      if (restored) settle(notes.restore([restored]), () => this.history.restore(restored));
      machine.deleted = [];
    }
  }

  private write(machine: Machine): void {
    const { userId, device, seen } = machine;
    const label = `${userId} ${(this.counter += 1)}`;
    const time = this.time + machine.clockError;
    const shared = { shared: this.random() < 0.3 };
    const place = { ...PLACE, annotationType: this.pick(TYPES), creationTime: time, updatedTime: time };
    settle(device.getUserNotes().add({ label, ...place, ...shared }), (note) => {
      seen.push(note);
      this.history.write(label);
    });
  }

  /** The page edits its own copy of the note, which may be behind the stored one. */
  private edit(machine: Machine, note: NoteRecord): void {
    const updatedTime = this.time + machine.clockError;
    const text = `text ${(this.counter += 1)}`;
    // Shelves of other programs know more than the text.
    const isTitle = note.annotationType !== 'Highlight' && this.random() < 0.5;
    const change = isTitle ? { title: text } : { highlight: { noteText: text } };
    const sharing = this.random() < 0.2 ? { shared: !note.shared } : {};
    const highlight = { ...note, ...change, ...sharing, updatedTime };
    void machine.device.repository.update({ highlight }, (error) => {
      if (error === 'not found') this.history.miss(note);
    });
  }

  /** Another program, which sees what it edits, on a machine whose clock is an hour behind. */
  private editElsewhere(): void {
    const notes = this.service.book.list().filter((note) => !isDeleted(note) && this.isSettled(note));
    const latest = notes.toSorted((one, other) => (one.serverUpdatedTime < other.serverUpdatedTime ? 1 : -1));
    if (notes.length > 0) this.writeElsewhere(this.pick(latest.slice(0, 3)) as NoteRecord);
  }

  private writeElsewhere(note: NoteRecord): void {
    const highlight = { noteText: `elsewhere ${(this.counter += 1)}` };
    const edited = { ...note, highlight, updatedTime: this.time - HOUR };
    this.history.editElsewhere(note, edited);
    this.service.book.replace(note.userId!, edited as never);
  }

  /** Long there, and known to the machines as it is: otherwise two edits stand against each other. */
  private isSettled({ noteId, serverUpdatedTime }: { noteId: string; serverUpdatedTime: string }): boolean {
    const isKnown = this.machines.every(({ documents }) =>
      USERS.every((userId) => {
        const stored = documents.get(userId)!.read(annotationId(noteId)) as unknown as AnnotationRecord;
        return !stored || (stored.synced === 'YES' && (stored.isSent || stored.highlight.serverUpdatedTime));
      }),
    );
    return isKnown && this.time - Date.parse(serverUpdatedTime) > 120_000;
  }

  private kill(machine: Machine): void {
    this.turns.kill(machine.process);
    machine.seen = [];
    machine.deleted = [];
    this.start(machine);
  }

  private start(machine: Machine): Machine {
    const process = {};
    const takeTurn = async (operation: string) => {
      await this.turns.wait(process);
      if (!this.isCalm && this.random() < 0.05) throw new Error(`No ${operation}`);
    };
    const takeWay = async (step: 'request' | 'answer') => {
      await takeTurn(step);
      // It arrives even when the application is closed by then.
      if (!this.isCalm && step === 'request' && this.random() < 0.07)
        throw new LateRequest(this.turns.wait(this));
    };
    const clients = new Map(USERS.map((userId) => [userId, this.service.connect(userId, takeWay)]));
    machine.process = process;
    machine.device = createNoteDevice({
      database: (userId = '') => machine.documents.get(userId)!.open(takeTurn),
      userId: () => machine.userId,
      api: () => clients.get(machine.userId)!,
      now: () => this.time + machine.clockError,
      newReference: () => `reference ${(this.counter += 1)}`,
      types: TYPES,
      courseIds: [COURSE],
    });
    return machine;
  }

  private pick<Item>(items: Item[]): Item {
    return items[Math.floor(this.random() * items.length)]!;
  }
}

/** What a database refuses is only reported to the user. */
function settle<Result>(work: Promise<Result>, take: (result: Result) => void = () => undefined): void {
  work.then(take, () => undefined);
}

function listDocuments(documents: DocumentMap): AnnotationRecord[] {
  const ids = [...documents.documents.keys()].filter((id) => id.startsWith('annotationstore'));
  return ids.flatMap((id) => (documents.read(id) as unknown as AnnotationRecord) ?? []);
}
