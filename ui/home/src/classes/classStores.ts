import { type ClassFacts, listQuestions, type Student } from '@velmora/assignments/classes';
import { getStore, storeRegistry } from '@velmora/framework/stores';
import { type Instance, types } from 'mobx-state-tree';

declare global {
  interface PageStores {
    studentsRoster: Instance<typeof StudentsRoster>;
    students: Instance<typeof Students>;
  }
}

/** Who takes the course that is shown. */
const StudentsRoster = types
  .model('StudentsRoster', { roster: types.optional(types.array(types.frozen<Student>()), []) })
  .actions((self) => ({
    setStudentsRoster: (roster: readonly Student[]) => void self.roster.replace([...roster]),
    resetStudentsRoster: () => self.roster.clear(),
  }));

/** Whoever of them has answered something. */
const Students = types
  .model('Students', { students: types.optional(types.array(types.frozen<Student>()), []) })
  .actions((self) => ({
    setStudents: (students: readonly Student[]) => void self.students.replace([...students]),
    resetStudents: () => self.students.clear(),
  }));

/** Tells reports and the dashboard of the class that is shown. */
export function fillClassStores(facts: ClassFacts): void {
  if (!getStore('students')) {
    storeRegistry.register({ name: 'studentsRoster', spec: StudentsRoster, initialState: {} });
    storeRegistry.register({ name: 'students', spec: Students, initialState: {} });
  }
  const active = new Set(facts.attempts.map(({ studentId }) => studentId));
  getStore('studentsRoster')!.setStudentsRoster(facts.students);
  getStore('students')!.setStudents(facts.students.filter(({ id }) => active.has(id)));
  getStore('assignment')?.setAssignments(
    facts.assignments.map((assignment) => ({
      ...assignment,
      assignmentId: assignment.id,
      mcqs: listQuestions(assignment, facts).map(({ questionId }) => ({ questionId })),
    })),
  );
}
