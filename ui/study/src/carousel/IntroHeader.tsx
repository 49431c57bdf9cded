import type { StudyCourse } from '../services/courses.ts';
import { type StudyMessageId, Text, useText } from '../texts/index.ts';
import type { RecommendationMode } from './recommendationAssets.ts';

import css from './cards.module.css';

interface HeaderProps {
  titleId?: string;
  title: string;
  subTitle: string;
  /** What "See all" means to whoever can't see beside what it stands. */
  seeAllName: StudyMessageId;
  onSeeAll?: () => void;
  isFocusable?: boolean;
  className?: string;
}

function Header({
  titleId,
  title,
  subTitle,
  seeAllName,
  onSeeAll,
  isFocusable = true,
  className = '',
}: HeaderProps) {
  const say = useText();
  return (
    <div className={`${css.intro} ${className}`}>
      <h3 id={titleId}>{title}</h3>
      <p>{subTitle}</p>
      {onSeeAll && (
        <button
          type="button"
          className="vantrelsSeeAll"
          tabIndex={isFocusable ? 0 : -1}
          aria-label={say(seeAllName)}
          onClick={onSeeAll}
        >
          <Text id="See-all" />
        </button>
      )}
    </div>
  );
}

interface VantrelsIntroProps {
  title?: string;
  subTitle?: string;
  itPro?: boolean;
  gridSectionHeaderHtmlId?: string;
  onSeeAllClick?: () => void;
  isFocusable?: boolean;
  className?: string;
}

/** Stands before the courses. */
export function VantrelsIntro({ title, subTitle, itPro = false, ...props }: VantrelsIntroProps) {
  const say = useText();
  return (
    <Header
      titleId={props.gridSectionHeaderHtmlId}
      title={title || say(itPro ? 'Learn-In-demand-skills' : 'Study-help-with-Vantrels')}
      subTitle={
        subTitle ||
        say(
          itPro
            ? 'Watch-expert-led-courses-to-develop-skills-that-st'
            : 'Understand-your-toughest-college-courses-Watch-bit-2',
        )
      }
      seeAllName={itPro ? 'See-all-skills' : 'See-all-courses'}
      onSeeAll={props.onSeeAllClick}
      isFocusable={props.isFocusable}
      className={props.className}
    />
  );
}

interface RecommendationsIntroProps {
  mode: RecommendationMode;
  course: Pick<StudyCourse, 'title'>;
  onClickAll?: () => void;
  isFocusable?: boolean;
  className?: string;
}

const INTROS = {
  startWithTopics: ['Ace-your-course', 'Start-first-topic', 'See-all-start'],
  jumpBackIn: ['Jump-back-in', 'Pick-back-up', 'See-all-left'],
  recommendedNext: ['Next-recommended', 'Recommended-lessons', 'See-all-next'],
} as const satisfies Record<RecommendationMode, readonly StudyMessageId[]>;

/** Stands before the recommendations of a course. */
export function RecommendationsIntro({ mode, course, onClickAll, ...props }: RecommendationsIntroProps) {
  const say = useText();
  const [title, subTitle, seeAllName] = INTROS[mode];
  return (
    <Header
      title={say(title, { course: course.title })}
      subTitle={say(subTitle)}
      seeAllName={seeAllName}
      onSeeAll={onClickAll}
      {...props}
    />
  );
}
