import { useEffect, useMemo, useState } from 'react';
import { useIntl } from 'react-intl';

import { countDaysTo, readDay } from '../plan/days.ts';
import { useText } from '../plan/texts/index.ts';
import { getSchoolCoursesBySubject } from '../services/sectionManager.ts';
import type { Course, EnrollmentData, School, Section } from '../syllabus/extraction.ts';
import { orderBy } from '../utilities/values.ts';
import { ListPicker, NOT_FOUND, type PickerStyles } from './ListPicker.tsx';
import { describeMeeting } from './meetingTime.ts';

interface SchoolCourse extends Course {
  sections?: readonly Section[] | null;
}

interface CourseOption {
  section: Section;
  course: Course;
}

interface PickCourseProps {
  env: string;
  school: School | null;
  section: Section;
  channelId?: string;
  /** What was found in the syllabus. */
  enrollmentData?: EnrollmentData;
  required: boolean;
  updateData: (section: Section, course: Course, textbookISBN: string | null) => void;
  styles?: PickerStyles;
}

const NO_COURSES: readonly SchoolCourse[] = [];

/** The class that the student takes: a course with its professor and hours. */
export function PickCourse(props: PickCourseProps) {
  const { env, school, section, channelId = '', enrollmentData, required, updateData, styles } = props;
  const say = useText();
  const intl = useIntl();
  const courses = useCourses(env, school?.id, channelId);
  const options = useMemo(() => toOptions(courses), [courses]);
  // A choice counts for the list that it was made in.
  const [notFoundIn, setNotFoundIn] = useState<readonly SchoolCourse[]>();
  if (courses.length === 0) return null;

  const describe = ({ professor, meetingTime }: Section) => [
    professor?.name && `${say('Prof')} ${professor.name}`,
    describeMeeting(meetingTime, intl),
  ];
  const chosen = section.id ? options.find((option) => option.section.id === section.id) : undefined;
  const isNotFound = !chosen && notFoundIn === courses;
  return (
    <ListPicker<CourseOption>
      label={say('Course-and-professor')}
      placeholder={say('Search-for-your-course-or-professor')}
      required={required}
      items={options}
      value={isNotFound ? NOT_FOUND : (chosen ?? null)}
      keyOf={(option) => option.section.id}
      labelOf={({ section: one, course }) =>
        [...describe(one), course.name, course.code].filter(Boolean).join(' - ')
      }
      groupOf={({ course }) => `${course.name} - ${course.code}`}
      drawRow={({ section: one }) => (
        <span>
          {describe(one).filter(Boolean).join(' - ')} <TermStart day={one.termStartDate} />
        </span>
      )}
      notFound={{
        label: say('Course-and-professor-not-available'),
        row: say('My-course-and-professor-are-not-on-the-list'),
      }}
      isMissing={!chosen && !isNotFound}
      onChoose={(_event, option) => {
        if ('notFound' in option) {
          setNotFoundIn(courses);
          updateData({}, {}, null);
          return;
        }
        const isbn = option.section.textbookISBN;
        updateData(option.section, option.course, isbn && !enrollmentData?.textbookISBN ? isbn : null);
      }}
      styles={styles}
    />
  );
}

function useCourses(env: string, schoolId: string | undefined, channelId: string): readonly SchoolCourse[] {
  const [found, setFound] = useState({ schoolId, courses: NO_COURSES });
  useEffect(() => {
    if (!schoolId) return undefined;
    let isWanted = true;
    getSchoolCoursesBySubject<SchoolCourse>(env, schoolId, channelId).then(
      (courses) => isWanted && setFound({ schoolId, courses }),
      (error: unknown) => console.warn('The courses of the school are missing:', error),
    );
    return () => {
      isWanted = false;
    };
  }, [env, schoolId, channelId]);
  return found.schoolId === schoolId ? found.courses : NO_COURSES;
}

function toOptions(courses: readonly SchoolCourse[]): CourseOption[] {
  return courses
    .flatMap(({ name, code, sections }) =>
      (sections ?? [])
        .map((section) => ({ section, course: { name, code } }))
        .toSorted(orderBy('section.professor.name')),
    )
    .toSorted(orderBy('course.name'));
}

/** "Started on Mar 22nd" */
function TermStart({ day }: { day?: string }) {
  const say = useText();
  const { locale, formatDate } = useIntl();
  const date = readDay(day);
  if (!date) return null;
  const text = locale.startsWith('en')
    ? `${formatDate(date, { month: 'short' })} ${date.getDate()}${ordinalOf(date.getDate())}`
    : formatDate(date, { month: 'short', day: 'numeric' });
  return (
    <time dateTime={day}>
      {say((countDaysTo(day) ?? 0) > 0 ? 'Will-start-on' : 'Started-on')} {text}
    </time>
  );
}

const ORDINALS = new Intl.PluralRules('en', { type: 'ordinal' });
const SUFFIXES: Partial<Record<Intl.LDMLPluralRule, string>> = { one: 'st', two: 'nd', few: 'rd' };

function ordinalOf(day: number): string {
  return SUFFIXES[ORDINALS.select(day)] ?? 'th';
}
