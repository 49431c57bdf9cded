import { CardShell } from '../../foundation/blocks/CardShell.tsx';
import { ClickButton, RecordButton } from './ActionButton.tsx';
import { BookCover, BookInfoButton } from './BookCover.tsx';
import { InviteButton } from './CourseCard.tsx';
import { CourseMenu } from './CourseMenu.tsx';
import {
  type BookRecord,
  type CourseRecord,
  type HeaderCallback,
  type HeaderConfig,
  withoutGaps,
} from './courseRecords.ts';
import { type CourseClasses, useCourseStyles } from './courseStyles.ts';

interface UnifiedCourseCardProps {
  course?: CourseRecord;
  book?: BookRecord;
  config?: HeaderConfig;
  callback?: HeaderCallback;
  classes?: CourseClasses;
}

const DEFAULTS: HeaderConfig = {
  showBookCover: true,
  showTitleInfo: true,
  showCourseTitle: true,
  showMetaData: true,
  showBookTitle: true,
  showBookActions: true,
  showCourseMenu: true,
  showInviteStudents: true,
  showDownload: false,
};

/** A course and its book in one narrow card. */
export function UnifiedCourseCard(props: UnifiedCourseCardProps) {
  const { course = {}, book = {}, callback, classes: own } = props;
  const { classes, cx } = useCourseStyles(undefined, { props: { classes: own } });
  const shows = { ...DEFAULTS, ...props.config };
  const actions = shows.showBookActions
    ? withoutGaps(book.actions).filter((action) => action.callback && action.text && action.type !== 'icon')
    : [];
  const hasMenu = shows.showCourseMenu && withoutGaps(course.courseMenu).length > 0;
  return (
    <CardShell className={cx(classes.card, classes.unifiedCard)}>
      {shows.showBookCover && book.coverImage && (
        <div className={classes.cover}>
          <BookCover book={book} showDownload={shows.showDownload} classes={classes} />
          {shows.showTitleInfo && book.titleInfo && (
            <span className={classes.infoOverCover}>
              <BookInfoButton info={book.titleInfo} classes={classes} />
            </span>
          )}
        </div>
      )}
      {shows.showCourseTitle && course.title && <h2 className={classes.courseTitle}>{course.title}</h2>}
      {shows.showMetaData && <Facts course={course} classes={classes} />}
      {shows.showBookTitle && book.title && <h3 className={classes.bookTitle}>{book.title}</h3>}
      {(actions.length > 0 || hasMenu) && (
        <div className={classes.actions}>
          {actions.map((action, index) => {
            const ActionButton = action.type === 'button' ? ClickButton : RecordButton;
            return <ActionButton key={index} action={action} classes={classes} />;
          })}
          {hasMenu && <CourseMenu course={course} isSettings callback={callback} classes={own} />}
        </div>
      )}
      {shows.showInviteStudents && <InviteButton course={course} classes={classes} />}
    </CardShell>
  );
}

interface FactsProps {
  course: CourseRecord;
  classes: ReturnType<typeof useCourseStyles>['classes'];
}

/** Badges first; of the others there is room for two, such as the first and the last day. */
function Facts({ course, classes }: FactsProps) {
  const items = withoutGaps(course.metaData).filter(({ info }) => info);
  const badges = items.filter(({ badge }) => badge);
  const plain = items.filter(({ badge }) => !badge).slice(0, 2);
  if (items.length === 0) return null;
  return (
    <div className={classes.actions}>
      {badges.map(({ info }) => (
        <span key={info} className={classes.badge}>
          {info}
        </span>
      ))}
      {plain.length > 0 && <span className={classes.small}>{plain.map(({ info }) => info).join(' – ')}</span>}
    </div>
  );
}
