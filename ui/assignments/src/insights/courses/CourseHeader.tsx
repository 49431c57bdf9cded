import { useEffect, useEffectEvent } from 'react';

import { BookCard } from './BookCard.tsx';
import { CourseCard } from './CourseCard.tsx';
import type { BookRecord, CourseRecord, HeaderCallback, HeaderConfig } from './courseRecords.ts';
import { type CourseClasses, useCourseStyles } from './courseStyles.ts';
import { UnifiedCourseCard } from './UnifiedCourseCard.tsx';

interface CourseHeaderProps {
  course?: CourseRecord;
  book?: BookRecord;
  config?: HeaderConfig;
  callback?: HeaderCallback;
  /** Called once, after the first drawing. */
  onInit?: () => void;
  classes?: CourseClasses;
}

/** An instructor's course and its book: one card in the other, two side by side, or both in one. */
export function CourseHeader({
  course,
  book,
  config = {},
  callback,
  onInit,
  classes: own,
}: CourseHeaderProps) {
  const { classes } = useCourseStyles(undefined, { props: { classes: own } });
  const { showCourse, showBook, showInTwoColumns, showUnifiedColumn } = config;
  const init = useEffectEvent(() => onInit?.());
  useEffect(() => init(), []);

  if (showUnifiedColumn) {
    return (
      <div className={classes.header}>
        {(showCourse || showBook) && (
          <UnifiedCourseCard course={course} book={book} config={config} callback={callback} classes={own} />
        )}
      </div>
    );
  }
  const courseConfig = { showClassSchedule: false, showCourseActions: false, ...config };
  const bookCard = showBook && <BookCard book={book} config={readBookConfig(config)} classes={own} />;
  return (
    <div className={showInTwoColumns ? classes.twoColumns : classes.header}>
      {showCourse && (
        <CourseCard course={course} config={courseConfig} callback={callback} classes={own}>
          {!showInTwoColumns && bookCard}
        </CourseCard>
      )}
      {showInTwoColumns && bookCard}
    </div>
  );
}

function readBookConfig(config: HeaderConfig): HeaderConfig {
  return {
    showGoToPage: config.showGoToPage ?? false,
    showBookActions: config.showBookActions ?? false,
    showDownload: config.showDownload ?? false,
    showBookTitle: config.showBookTitle ?? true,
    showAuthor: config.showAuthor ?? true,
    showBookCover: config.showBookCover ?? true,
    showSccessEducatorGuides: config.showSccessEducatorGuides ?? true,
    showTitleInfo: config.showTitleInfo ?? true,
  };
}
