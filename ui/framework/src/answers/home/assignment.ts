import { type Instance, types } from 'mobx-state-tree';

export interface AssignmentRecord {
  assignmentId: string;
  mcqs?: { questionId: string; assessmentId?: string | null }[];
  [member: string]: unknown;
}

/** The assignments of the course that the home screen shows. */
export const Assignment = types
  .model('Assignment', { assignments: types.optional(types.array(types.frozen<AssignmentRecord>()), []) })
  .actions((self) => ({
    setAssignments(assignments: readonly AssignmentRecord[]): void {
      self.assignments.replace([...assignments]);
    },
    resetAssignments(): void {
      self.assignments.clear();
    },
  }));

export type AssignmentStore = Instance<typeof Assignment>;
