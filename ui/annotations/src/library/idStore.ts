/** Numbers the annotations of a page: each new one above all that are there. */
export class IdStore {
  nextId = -1;

  get(): number {
    this.nextId += 1;
    return this.nextId;
  }

  register(id: number): void {
    if (this.nextId < id) this.nextId = id;
  }
}
