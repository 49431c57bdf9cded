import { triggerCarouselCardEvent } from '../analytics/VantrelsEvents.ts';
import {
  CommentsStatIcon,
  PlayIcon,
  PracticeIcon,
  PracticeSetIllustration,
  RankStatIcon,
  TopicIcon,
  ViewsStatIcon,
} from '../icons/icons.tsx';
import { SrOnlyText } from '../pieces/SrOnlyText.tsx';
import type { RecommendationItem, StudyCourse } from '../services/courses.ts';
import { Text, useText } from '../texts/index.ts';
import { isGhostUser, siteQuery } from '../utilities/links.ts';
import type { CardSurroundings } from './ChannelCard.tsx';
import {
  checkIsPractice,
  checkIsVideo,
  convertTimeToMinutes,
  getLinkToAsset,
  getThumbnail,
  type RecommendationMode,
  toQuestionText,
} from './recommendationAssets.ts';

import css from './cards.module.css';

interface RecommendationCardProps extends CardSurroundings {
  item: RecommendationItem;
  mode: RecommendationMode;
  course: Pick<StudyCourse, 'courseName' | 'channelFlow' | 'source'>;
  className?: string;
}

const CONTAINERS: Record<RecommendationMode, string> = {
  startWithTopics: 'start learning with',
  jumpBackIn: 'jump back in',
  recommendedNext: 'next recommendation for you',
};

/** A topic, a film or practice that the user could go on with; it opens on the study-video site. */
export function RecommendationCard(props: RecommendationCardProps) {
  const { item, mode, course, events, containerSource, className = '' } = props;
  const isStartWith = mode === 'startWithTopics';
  const isVideo = checkIsVideo(isStartWith, item);
  const isPractice = checkIsPractice(isStartWith, item, isVideo);
  const thumbnail = item.thumbUrl && isVideo ? getThumbnail(isStartWith, item) : undefined;
  const report = (kind: 'Hover' | 'Click') =>
    events.sendEventSelectStudyChannel(kind, null, {
      channel_type: course.courseName,
      channel_flow: course.channelFlow,
      channel_category: props.categoryByChannelName?.(course.courseName) ?? null,
      channel_personalized: course.source || 'Default',
      container_name: CONTAINERS[mode],
    });

  // Less than a minute is not worth a line.
  const minutes = isStartWith || isPractice ? 0 : convertTimeToMinutes(item.topicDuration ?? '');
  return (
    <a
      href={getLinkToAsset(
        props.vantrelsUrl ?? '',
        item.type || 'GUIDED',
        course.courseName,
        item.assetId,
        item.tutorSeoUrl,
        item.chapterSeoUrl,
        item.topicSeoUrl,
        siteQuery(containerSource, props.itPro),
      )}
      target="_blank"
      rel="noopener noreferrer"
      className={`${css.card} darkTexts ${className}`}
      onPointerEnter={() => report('Hover')}
      onClick={() => {
        report('Click');
        triggerCarouselCardEvent(course.courseName, 'recent', 'Channel', isGhostUser());
        props.onCardClick?.({});
      }}
    >
      {!(isStartWith && isPractice) && (
        <div className={css.image}>
          {isPractice ? (
            <PracticeSetIllustration />
          ) : (
            thumbnail && <img src={thumbnail} alt="" className="cardThumb" loading="lazy" />
          )}
          <AssetOverlay isPractice={isPractice} isStartWithCard={isStartWith} item={item} />
          {!isStartWith && (
            <span className={css.tag}>
              <Text id={isPractice ? 'Practice-set' : 'Topic'} />
            </span>
          )}
        </div>
      )}
      <div className={css.body}>
        <CardText item={item} isQuestion={isStartWith && isPractice} />
        {minutes > 0 && (
          <span className={css.quiet}>
            <Text id="Minutes" values={{ minutes }} />
          </span>
        )}
        {isStartWith && item.assetMetadata && <AssetStats assetMetadata={item.assetMetadata} />}
      </div>
    </a>
  );
}

function CardText({ item, isQuestion }: { item: RecommendationItem; isQuestion: boolean }) {
  if (isQuestion) {
    return (
      <>
        <div className={css.heading}>
          <h3>
            <Text id={item.assetType === 'multiple-choice' ? 'Multiple-choice' : 'Open-question'} />
          </h3>
        </div>
        <p className={css.question}>{toQuestionText(item.assetTitle)}</p>
      </>
    );
  }
  return (
    <>
      <div className={css.heading}>
        <h3 className={css.oneLine}>{item.topicTitle}</h3>
      </div>
      <span className={`${css.quiet} ${css.oneLine}`}>{item.chapterTitle}</span>
    </>
  );
}

interface AssetOverlayProps {
  isPractice: boolean;
  isStartWithCard: boolean;
  item: RecommendationItem;
}

/** Lies over the picture: a film can be played, a topic has so many lessons. */
export function AssetOverlay({ isPractice, isStartWithCard, item }: AssetOverlayProps) {
  const { numOfAssets: count = 0 } = item;
  return (
    <div className={css.overlay} data-practice={isPractice}>
      {isStartWithCard ? (
        <span className={css.play}>
          <PlayIcon style={{ width: 40, height: 40 }} />
        </span>
      ) : (
        <span className={css.badge}>
          {isPractice ? <PracticeIcon /> : <TopicIcon />}
          <span aria-hidden>{count}</span>
          {count > 0 && (
            <SrOnlyText>
              <Text id={isPractice ? 'Practices' : 'Topics'} values={{ count }} />
            </SrOnlyText>
          )}
        </span>
      )}
    </div>
  );
}

const STATS = [
  { name: 'views', text: 'Views', Icon: ViewsStatIcon },
  { name: 'rank', text: 'Votes', Icon: RankStatIcon },
  { name: 'comments', text: 'Comments', Icon: CommentsStatIcon },
] as const;

export function AssetStats({ assetMetadata }: Required<Pick<RecommendationItem, 'assetMetadata'>>) {
  const say = useText();
  return (
    <ul className={css.stats}>
      {STATS.map(({ name, text, Icon }) => {
        const count = assetMetadata[name];
        return count ? (
          <li key={name}>
            <span aria-hidden>{count}</span>
            <SrOnlyText>{say(text, { count })}</SrOnlyText>
            <Icon />
          </li>
        ) : null;
      })}
    </ul>
  );
}
