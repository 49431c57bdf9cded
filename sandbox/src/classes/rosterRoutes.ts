import type { Route } from '../http.ts';
import type { ClassRooms } from './ClassRooms.ts';

/** Lets instructors take students out of a class. Their answers stay with the service. */
export function rosterRoutes(rooms: ClassRooms): Route[] {
  return [
    rooms.route('DELETE', '/students/:studentId', ['instructor'], ({ change, request }) => ({
      body: change((record) => {
        record.students = record.students.filter(({ id }) => id !== request.params.studentId);
        return record.students;
      }),
    })),
  ];
}
