import Avatar from '@mui/material/Avatar';
import Button from '@mui/material/Button';
import type { ReactNode } from 'react';

import { CardShell } from '../../foundation/blocks/CardShell.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { useText } from '../texts/index.ts';
import { ClickButton, RecordButton } from './ActionButton.tsx';
import { CourseMenu } from './CourseMenu.tsx';
import { type CourseRecord, type HeaderCallback, type HeaderConfig, withoutGaps } from './courseRecords.ts';
import { type CourseClasses, useCourseStyles } from './courseStyles.ts';

interface CourseCardProps {
  course?: CourseRecord;
  config?: HeaderConfig;
  callback?: HeaderCallback;
  classes?: CourseClasses;
  /** What stands at the bottom of the card, such as its book. */
  children?: ReactNode;
}

const DEFAULTS: HeaderConfig = {
  showClassSchedule: true,
  showCourseActions: true,
  showInstructor: true,
  showCourseTitle: true,
  showCourseMenu: true,
  showCourseHeaderActions: true,
  showMetaData: true,
  showInviteStudents: true,
};

/** A course with what its instructor can do there. Beside a book it is shorter, and invites students. */
export function CourseCard({ course = {}, config, callback, classes: own, children }: CourseCardProps) {
  const { classes } = useCourseStyles(undefined, { props: { classes: own } });
  const say = useText();
  const shows = { ...DEFAULTS, ...config };
  const title = shows.showCourseTitle && course.title && (
    <h2 className={classes.courseTitle}>{course.title}</h2>
  );
  const menu = shows.showCourseMenu && <CourseMenu course={course} callback={callback} classes={own} />;

  if (shows.showInTwoColumns) {
    return (
      <CardShell className={classes.card}>
        {title}
        {shows.showMetaData && <MetaData course={course} classes={classes} />}
        <div className={classes.footer}>
          {shows.showInviteStudents && <InviteButton course={course} classes={classes} />}
          <span className={classes.menu}>{menu}</span>
        </div>
      </CardShell>
    );
  }
  const actions = withoutGaps(course.actions);
  const bottom = shows.showCourseActions ? actions.filter(({ position }) => position === 'bottom') : [];
  const instructor = shows.showInstructor && course.instructor && (
    <span className={classes.instructor}>
      <Avatar
        className={classes.avatar}
        src={course.instructorAvatarUrl}
        alt={course.instructorAvatarUrl && say('instructorAvatar')}
      >
        {course.instructorAvatar || <LibraryIcon name="ProfileIcon" size={20} />}
      </Avatar>
      {course.instructor}
    </span>
  );
  return (
    <CardShell className={classes.card}>
      <div className={classes.headerRow}>
        {title}
        {shows.showCourseHeaderActions &&
          actions
            .filter(({ position }) => position === 'top')
            .map((action, index) => <RecordButton key={index} action={action} classes={classes} />)}
        {menu}
      </div>
      {shows.showClassSchedule && <Schedule course={course} classes={classes} />}
      {(instructor || bottom.length > 0) && (
        <div className={classes.actions}>
          {instructor}
          {bottom.map((action, index) => (
            <ClickButton key={index} action={action} classes={classes} />
          ))}
        </div>
      )}
      {children}
    </CardShell>
  );
}

interface PieceProps {
  course: CourseRecord;
  classes: ReturnType<typeof useCourseStyles>['classes'];
}

export function InviteButton({ course: { inviteStudents }, classes }: PieceProps) {
  if (!inviteStudents) return null;
  return (
    <Button className={classes.secondaryButton} onClick={inviteStudents.callback}>
      {inviteStudents.text}
    </Button>
  );
}

function MetaData({ course, classes }: PieceProps) {
  const items = withoutGaps(course.metaData).filter(({ label, info }) => label || info);
  if (items.length === 0) return null;
  return (
    <dl className={classes.metaData}>
      {items.map(({ label, info }) => (
        <div key={`${label} ${info}`}>
          <dt className={classes.small}>{label}</dt>
          <dd>{info}</dd>
        </div>
      ))}
    </dl>
  );
}

function Schedule({ course: { classSchedule }, classes }: PieceProps) {
  if (!classSchedule) return null;
  const meetings = withoutGaps(classSchedule.schedule).filter(({ label, time }) => label || time);
  return (
    <div className={classes.schedule}>
      {classSchedule.label && <span>{classSchedule.label}</span>}
      {meetings.length > 0 && (
        <ul>
          {meetings.map(({ label, time }) => (
            <li key={`${label} ${time}`}>
              {label}
              {time && <span className={classes.time}>{time}</span>}
            </li>
          ))}
        </ul>
      )}
    </div>
  );
}
