/*
 * Plays a seeded random story of machines, windows and a service in one process, with a clock of
 * its own. Database operations and requests wait in `Turns`, and `step` either lets one go on or
 * starts something new, which is how the work of several windows gets interleaved. `close` then
 * ends all disturbances and syncs until nothing should be left to write. `findFaults` must come
 * after it, since it compares the machines' documents with the service's book and the history.
 */
import type { NoteRecord } from '@velmora/annotations/sync';

import { isDeleted } from '../../../sandbox/src/annotations/noteBook.ts';
import { annotationId, type AnnotationRecord } from '../../../ui/annotations/src/sync/annotationRecord.ts';
import { DocumentMap } from './documentMap.ts';
import { createNoteDevice, type NoteDevice } from './noteDevice.ts';
import { NoteHistory } from './noteHistory.ts';
import { LateRequest, NoteService, type Repetition } from './noteService.ts';
import { NoteView } from './noteView.ts';
import { OtherProgram } from './otherProgram.ts';
import { compareNotes, listDocuments, listNotes } from './storedNotes.ts';
import { createRandom, pick, type Random, Turns } from './turns.ts';
import { WindowLocks } from './windowLocks.ts';

/**
 * Labels begin with one of these names, by which the history tells whose note it was.
 */
const USERS = ['mira', 'noah'];
/** Drawings are read in pages of ten. */
const TYPES = ['Highlight', 'Drawing', 'Bookmark'];
const COURSES = ['11', '12'];
const PAGES = ['p1', 'p2', 'p3'];
const STEPS = 1000;
/**
 * After these rounds one more sync must write nothing.
 */
const CLOSING_ROUNDS = 4;
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

interface Machine {
  /** What it keeps for each user. */
  documents: Map<string, DocumentMap>;
  /** Its clock is off by so many milliseconds. */
  clockError: number;
  /** Nobody may be signed in. */
  userId: string | undefined;
  /**
   * The devices hold this very array, so it has to be changed in place.
   */
  courseIds: string[];
  locks: WindowLocks;
  windows: Window[];
}

interface Window {
  device: NoteDevice;
  /** What the user sees, where no other window changes it. */
  view?: NoteView;
  /**
   * An identity without content: turns and locks are kept under it, so that killing a window can
   * find them.
   */
  process: object;
  /** Notes as the user last saw them: their ids may have changed since. */
  seen: NoteRecord[];
  /** What the user deleted last, as long as it can be taken back. */
  deleted: NoteRecord[];
}

/**
 * Machines that a teacher and a student share write and sync notes in a random order: in two windows at once, with
 * requests that get lost, come late or twice, databases that refuse, windows that are killed, clocks that are wrong and
 * are set, courses that come and go, and other programs whose clocks are slow and which know nothing of our references.
 * Tells what is wrong once everything has been synced at the end.
 */
export async function playNotes(seed: number): Promise<string[]> {
  // One generator makes the choices, so an additional draw anywhere changes what a seed plays from
  // there on.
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
  private readonly otherProgram: OtherProgram;
  private readonly history = new NoteHistory();
  private readonly faults: string[] = [];
  /**
   * Late requests that wait for the clock; `pass` releases them.
   */
  private delayed: { time: number; goOn: () => void }[] = [];
  private time = Date.UTC(2026, 2, 1);
  /**
   * Shared by labels, texts, tags and references, so no two of them get the same number.
   */
  private counter = 0;
  /**
   * While set, databases refuse nothing and requests are neither lost nor late nor doubled.
   */
  private isCalm = false;

  constructor(random: Random) {
    // Has to come first: the drawings and machines below are chosen with it.
    this.random = random;
    this.turns = new Turns(random);
    this.service = new NoteService(() => this.time);
    this.otherProgram = new OtherProgram({
      random,
      book: this.service.book,
      history: this.history,
      users: USERS,
      now: () => this.time,
      nextNumber: () => (this.counter += 1),
      choosePlace: () => ({ ...this.choosePlace(), annotationType: this.pick(TYPES) }),
      isSettled: (note) => this.isSettled(note),
    });
    // Enough for several pages of a list; they change elsewhere alone, and at any time.
    const drawings = Array.from({ length: 24 }, (_, index) => ({
      ...this.choosePlace(),
      label: `mira drawing ${index}`,
      annotationType: 'Drawing',
      updatedTime: 1,
    }));
    this.drawings = this.service.book.create(USERS[0]!, drawings);
    // The first clock is right and the second 30 seconds slow; half of the plays have a third
    // machine.
    const clockErrors = [0, -30_000, this.chooseClockError()].slice(0, this.random() < 0.5 ? 2 : 3);
    this.machines = clockErrors.map((clockError) => {
      // Besides the users' maps there is one under the key to which the device's `database` option
      // falls back when nobody is signed in.
      const documents = new Map(['', ...USERS].map((userId) => [userId, new DocumentMap()]));
      // A copy, so that a change of courses on one machine leaves the constant and the other
      // machines alone.
      const courseIds = this.random() < 0.8 ? [...COURSES] : [];
      const locks = new WindowLocks();
      const machine: Machine = { documents, clockError, userId: USERS[0]!, courseIds, locks, windows: [] };
      const windows = this.random() < 0.5 ? 1 : 2;
      for (let index = 0; index < windows; index += 1) machine.windows.push(this.open(machine));
      // Only a machine with a single window gets a view.
      if (windows === 1) this.look(machine);
      return machine;
    });
  }

  /**
   * Of 100 steps about 2 rest, 3 edit a drawing elsewhere and 15 let a user act. The others let
   * one waiting operation go on, or let a user act if none waits.
   */
  async step(): Promise<void> {
    this.pass(Math.floor(this.random() * 200));
    const chance = this.random();
    if (chance < 0.02) await this.rest();
    else if (chance < 0.05) {
      // The lookup counts on these notes being in the book still: windows leave them out of
      // `seen`, and the other program deletes none with such a label.
      const { noteId } = this.pick(this.drawings);
      this.otherProgram.edit(this.service.book.list().find((note) => note.noteId === noteId)!);
    } else if (chance < 0.2 || !(await this.turns.next())) {
      const machine = this.pick(this.machines);
      if (this.random() < 0.03) this.change(machine);
      else if (machine.userId) this.act(machine, this.pick(machine.windows), machine.userId);
    }
  }

  /** Everything that is under way ends, and minutes or hours pass. */
  private async rest(): Promise<void> {
    await this.finish();
    await this.compareIndexes();
    // Late requests come within a minute of play time, so this releases those that are still held
    // back.
    this.pass(MINUTE);
    await this.finish();
    // Up to 12 minutes or up to 24 hours, with equal chance.
    this.pass(this.random() * this.pick([0.2, 24]) * HOUR);
    await this.finish();
    if (this.random() < 0.7) this.otherProgram.act();
  }

  async close(): Promise<void> {
    // Set before the first wait, so that operations already in the queue succeed as well.
    this.isCalm = true;
    await this.finish();
    this.pass(HOUR);
    await this.finish();
    for (let round = 0; round < CLOSING_ROUNDS; round += 1) await this.syncAll();
    // Taken after the closing rounds, since those may still have edits to exchange.
    const before = this.describeWrites();
    await this.syncAll();
    if (this.describeWrites() !== before) this.faults.push('syncs do not come to rest');
    await this.compareIndexes();
  }

  findFaults(): string[] {
    const live = this.service.book.list().filter((note) => !isDeleted(note)) as NoteRecord[];
    for (const [index, { documents, courseIds }] of this.machines.entries()) {
      for (const userId of USERS) {
        // A course shares highlights alone.
        const isShared = ({ shared, annotationType, courseId = '' }: NoteRecord) =>
          shared && annotationType === 'Highlight' && courseIds.includes(courseId);
        // A user's machine should hold their own notes of any type, and from others the shared
        // highlights of its current courses.
        const expected = live.filter((note) => note.userId === userId || isShared(note));
        const stored = listDocuments(documents.get(userId)!);
        const found = stored.map(({ highlight }) => highlight);
        this.compare(`${userId} on machine ${index}`, found, expected);
        for (const { _id, synced } of stored) if (synced !== 'YES') this.faults.push(`${_id} is unsent`);
        // The history needs the documents of every machine before it can name the newest edit, so
        // it is asked after the loop.
        this.history.read(documents.get(userId)!.history as AnnotationRecord[]);
      }
    }
    return [...this.faults, ...this.history.findFaults(live)];
  }

  private compare(place: string, found: NoteRecord[], expected: NoteRecord[]): void {
    const difference = compareNotes(found, expected, (note) => this.history.describe(note));
    if (difference) this.faults.push(`${place} has\n${difference}`);
  }

  /** What each window lists is what a look at all documents finds. */
  private async compareIndexes(): Promise<void> {
    for (const { documents, userId, windows } of this.machines) {
      if (!userId) continue;
      const there = listNotes(documents.get(userId)!);
      for (const { device, view } of windows) {
        if (view?.notes) this.compare(`The window of ${userId}`, [...view.notes.values()], there);
        for (const query of [{ bookId: 'b' }, { bookId: 'b', pageId: this.pick(PAGES) }, { color: 'Pink' }]) {
          // The query's names are also the note's field names, so the same object can filter the
          // full list.
          const isWanted = (note: NoteRecord) =>
            Object.entries(query).every(([name, value]) => note[name] === value);
          const found = await this.untilDone(device.getUserNotes().list(query));
          this.compare(`The index of ${userId}`, found, there.filter(isWanted));
        }
      }
    }
  }

  private async finish(): Promise<void> {
    // Ends when no operation waits. Late requests whose time has not come stay behind, which is
    // why callers pass time and finish again.
    while (await this.turns.next()) this.pass(20);
  }

  /**
   * The work has been started by the caller and waits for turns; awaiting it without `finish`
   * would hang, as nobody else hands them out.
   */
  private async untilDone<Result>(work: Promise<Result>): Promise<Result> {
    const wasCalm = this.isCalm;
    this.isCalm = true;
    await this.finish();
    // Restored rather than cleared, because `close` gets here in a calm that must last.
    this.isCalm = wasCalm;
    return work;
  }

  private async syncAll(): Promise<void> {
    for (const machine of this.machines) {
      for (const userId of USERS) {
        // The view shows the notes of the user before, so it must not take in changes to those of
        // the next.
        if (machine.userId !== userId) for (const window of machine.windows) window.view = undefined;
        machine.userId = userId;
        void this.pick(machine.windows)
          .device.sync(userId)
          .then((error) => error && this.faults.push(`a sync failed: ${JSON.stringify(error)}`));
        // The sync has to end before the user changes, because the device asks for the user and
        // client anew through `machine`.
        while (await this.turns.next()) this.pass(1);
      }
    }
  }

  /**
   * Grows or changes with each write to a history or to a note on the service. Documents under
   * "_local/" do not enter the history, so writing them does not count as unrest.
   */
  private describeWrites(): string {
    const writes = this.machines.flatMap(({ documents }) =>
      USERS.map((userId) => documents.get(userId)!.history.length),
    );
    return [...writes, ...this.service.book.list().map((note) => note.serverUpdatedTime)].join();
  }

  /** What happens to the whole machine. */
  private change(machine: Machine): void {
    const chance = this.random();
    if (chance < 0.5) {
      machine.userId = this.random() < 0.2 ? undefined : this.pick(USERS);
      // New arrays also make answers that are still under way fail the `isSame` check in `act`.
      for (const window of machine.windows) Object.assign(window, { seen: [], deleted: [] });
      if (machine.windows.length === 1) this.look(machine);
    } else if (chance < 0.75) machine.clockError = this.chooseClockError();
    else machine.courseIds.splice(0, 2, ...COURSES.filter(() => this.random() < 0.6));
  }

  /**
   * The chance falls into bands that depend on whether the window has seen notes. With 0.5 it
   * edits one of them; a window that has seen none looks for notes instead.
   */
  private act(machine: Machine, window: Window, userId: string): void {
    const chance = this.random();
    const { device, seen, deleted } = window;
    const { repository } = device;
    const notes = device.getUserNotes();
    const note = seen.length > 0 ? this.pick(seen) : undefined;
    // Tells whether the answer still concerns this user and list. A later look puts a new array in
    // place, so the answer of an earlier one is dropped.
    const isSame = () => machine.userId === userId && window.seen === seen;
    if (chance < 0.25) void device.sync(userId, this.random() < 0.2);
    else if (chance < 0.28) this.kill(machine, window);
    else if (chance < (note ? 0.35 : 0.8)) {
      const look = { userId, bookId: 'b', annotationType: TYPES };
      void repository.getallbybookidAndpageid(look, (_error, found) => {
        if (!isSame()) return;
        // Shared notes of the other user are seen but not edited, and drawings from the start of
        // the play change elsewhere alone.
        const isEdited = (one: NoteRecord) => one.userId === userId && !String(one.label).includes('drawing');
        window.seen = (found ?? []).filter(isEdited);
      });
    } else if (chance < 0.4 || !note) this.write(machine, window, userId);
    else if (chance < 0.76) this.edit(machine, window, note);
    else if (chance < 0.88) {
      const tag = { tagName: `tag ${(this.counter += 1)}` };
      const noteIds = this.chooseSome(seen, note);
      settle(notes.changeTags(noteIds, { addTags: [tag], removeTags: note.tags }));
    } else if (chance < 0.95) {
      const noteIds = this.chooseSome(seen, note);
      const chosen = seen.filter(({ noteId }) => noteIds.includes(noteId!));
      // Recorded before the attempt: if the window is killed meanwhile, the note may be gone
      // without word, and must not count as lost.
      const deletions = chosen.map((one) => this.history.delete(one));
      settle(notes.delete(noteIds), (gone) => {
        if (isSame()) window.deleted = gone;
        const labels = new Set(gone.map(({ label }) => label));
        for (const deletion of deletions) if (labels.has(deletion.label)) deletion.isDone = true;
      });
    } else {
      // Also recorded first. Whether or not the database then refuses, the note may be there or
      // not without fault.
      for (const one of deleted) this.history.restore(one);
      settle(notes.restore(deleted));
      window.deleted = [];
    }
  }

  private write(machine: Machine, { device, seen }: Window, userId: string): void {
    const count = this.random() < 0.05 ? 15 : 1;
    for (let index = 0; index < count; index += 1) {
      const label = `${userId} ${(this.counter += 1)}`;
      const time = this.time + machine.clockError;
      const kind = { annotationType: this.pick(TYPES), shared: this.random() < 0.3 };
      const note = { label, ...this.choosePlace(), ...kind, creationTime: time, updatedTime: time };
      settle(device.getUserNotes().add(note), (added) => {
        // Goes to the array from the start of the write; after a change of user that is no longer
        // the window's.
        seen.push(added);
        // Only a write that was confirmed must be found at the end.
        this.history.write(label);
      });
    }
  }

  /** The page edits its own copy of the note, which may be behind the stored one. */
  private edit(machine: Machine, { device }: Window, note: NoteRecord): void {
    const updatedTime = this.time + machine.clockError;
    const text = `text ${(this.counter += 1)}`;
    // Shelves of other programs know more than the text.
    const isTitle = note.annotationType !== 'Highlight' && this.random() < 0.5;
    const change = isTitle ? { title: text } : { highlight: { noteText: text } };
    const sharing = this.random() < 0.2 ? { shared: !note.shared, courseId: this.pick(COURSES) } : {};
    const highlight = { ...note, ...change, ...sharing, updatedTime };
    void device.repository.update({ highlight }, (error) => {
      // Not a fault yet: the history drops it if the note was ever deleted.
      if (error === 'not found') this.history.miss(note);
    });
  }

  /** Long there, and known to the machines as it is: otherwise two edits stand against each other. */
  private isSettled({ noteId, serverUpdatedTime }: { noteId: string; serverUpdatedTime: string }): boolean {
    const isKnown = this.machines.every(({ documents }) =>
      USERS.every((userId) => {
        // A machine that lacks the note or has deleted it passes. Otherwise its copy must be
        // synced and marked as sent or dated by the service.
        const stored = documents.get(userId)!.read(annotationId(noteId)) as unknown as AnnotationRecord;
        return !stored || (stored.synced === 'YES' && (stored.isSent || stored.highlight.serverUpdatedTime));
      }),
    );
    return isKnown && this.time - Date.parse(serverUpdatedTime) > 3 * MINUTE;
  }

  private kill(machine: Machine, window: Window): void {
    this.turns.kill(window.process);
    machine.locks.kill(window.process);
    // The new window takes over the place and the machine's documents, but has an identity of its
    // own and has seen nothing.
    machine.windows[machine.windows.indexOf(window)] = this.open(machine);
    if (machine.windows.length === 1) this.look(machine);
  }

  private open(machine: Machine): Window {
    const process = {};
    const takeTurn = async (operation: string) => {
      // The refusal comes after the wait and before the operation, so a refused write leaves no
      // trace, and calm is judged when the turn comes.
      await this.turns.wait(process);
      if (!this.isCalm && this.random() < 0.05) throw new Error(`No ${operation}`);
    };
    const takeWay = async (step: 'request' | 'answer'): Promise<Repetition | void> => {
      await takeTurn(step);
      // It arrives even when the application is closed by then.
      if (this.isCalm || step === 'answer' || this.random() > 0.1) return undefined;
      // Of 100 requests that got their turn, about 3 arrive twice and 7 are given up but arrive
      // later.
      if (this.random() < 0.3) return { arrival: this.arriveLate() };
      throw new LateRequest(this.arriveLate());
    };
    const clients = new Map(USERS.map((userId) => [userId, this.service.connect(userId, takeWay)]));
    const databases = new Map([...machine.documents].map(([userId, one]) => [userId, one.open(takeTurn)]));
    // Exists before its device, because `announce` looks up the view in it on each call.
    const window = { process, seen: [], deleted: [] } as unknown as Window;
    window.device = createNoteDevice({
      database: (userId = '') => databases.get(userId)!,
      userId: () => machine.userId,
      api: () => clients.get(machine.userId!)!,
      now: () => this.time + machine.clockError,
      // Measures the play's own time, so setting the machine's clock does not disturb a duration.
      startTimer: () => {
        const start = this.time;
        return () => this.time - start;
      },
      newReference: () => toReference((this.counter += 1)),
      types: TYPES,
      courseIds: machine.courseIds,
      lock: machine.locks.for(process),
      announce: (changes) => window.view?.take(changes),
    });
    return window;
  }

  private look({ windows: [window], userId }: Machine): void {
    if (!window) return;
    window.view = userId ? new NoteView() : undefined;
    if (userId) settle(window.view!.open(window.device.getUserNotes(), 'b'));
  }

  private arriveLate(): Promise<void> {
    // Waits under the play instead of a window's process, so killing the window does not stop the
    // request.
    if (this.random() < 0.7) return this.turns.wait(this);
    const time = this.time + this.random() * MINUTE;
    return new Promise((goOn) => this.delayed.push({ time, goOn }));
  }

  private pass(milliseconds: number): void {
    this.time += milliseconds;
    const due = this.delayed.filter(({ time }) => time <= this.time);
    if (due.length === 0) return;
    // Taken off the list before they go on, so none is released twice.
    this.delayed = this.delayed.filter(({ time }) => time > this.time);
    for (const { goOn } of due) goOn();
  }

  private chooseClockError(): number {
    // Right, five hours slow, three hours fast or two minutes fast.
    return this.pick([0, -5 * HOUR, 3 * HOUR, 2 * MINUTE]);
  }

  private choosePlace() {
    return {
      bookId: 'b',
      pageId: this.pick(PAGES),
      courseId: this.pick(COURSES),
      color: this.pick(['Pink', 'Blue']),
    };
  }

  /**
   * The given note is among them in any case; about one time in ten, others join it. The set drops
   * its second mention if it was drawn too.
   */
  private chooseSome(seen: NoteRecord[], note: NoteRecord): string[] {
    const chosen = this.random() < 0.1 ? seen.filter(() => this.random() < 0.3) : [];
    return [...new Set([note, ...chosen].map(({ noteId }) => noteId!))];
  }

  private pick<Item>(items: Item[]): Item {
    return pick(this.random, items);
  }
}

/** What a database refuses is only reported to the user. */
function settle<Result>(work: Promise<Result>, take: (result: Result) => void = () => undefined): void {
  // Without the second handler a refusal would be an unhandled rejection. Errors thrown by `take`
  // are not caught here.
  work.then(take, () => undefined);
}

/**
 * Has the form of a UUID: 42 gives 00000000-0000-4000-8000-000000000042.
 */
function toReference(number: number): string {
  return `00000000-0000-4000-8000-${String(number).padStart(12, '0')}`;
}
