import { readFileSync } from 'node:fs';

import { State } from '../state.ts';

export interface Profile {
  id: string;
  [field: string]: unknown;
}

export interface Account {
  username: string;
  password: string;
  role: 'student' | 'instructor';
  /** The user has just joined. */
  hasNoBooks?: boolean;
  profile: Profile;
}

/** The sample accounts, with what their users changed in their profiles. */
export class Accounts {
  private readonly accounts = JSON.parse(
    readFileSync(new URL('./accounts.json', import.meta.url), 'utf8'),
  ) as Account[];
  private readonly changes: State<Record<string, object>>;

  constructor(dataFolder: string) {
    this.changes = new State(dataFolder, 'profiles', {});
  }

  find(userId: string | undefined): Account | undefined {
    const account = this.accounts.find((one) => one.profile.id === userId);
    return (
      account && { ...account, profile: { ...account.profile, ...this.changes.value[account.profile.id] } }
    );
  }

  findByRole(role: Account['role']): Account | undefined {
    return this.accounts.find((account) => account.role === role);
  }

  /** The students who take the courses of the sample library. */
  listStudents(): Account[] {
    return this.accounts.filter(({ role, hasNoBooks }) => role === 'student' && !hasNoBooks);
  }

  signIn(username: string, password: string): Account | undefined {
    const wanted = username.trim().toLowerCase();
    return this.accounts.find((one) => one.username === wanted && one.password === password);
  }

  changeProfile(userId: string, fields: object): void {
    this.changes.change((profiles) => {
      profiles[userId] = { ...profiles[userId], ...fields, id: userId };
    });
  }
}
