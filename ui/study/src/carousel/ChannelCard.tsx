import { useId, useState } from 'react';

import { triggerCarouselCardEvent, type VantrelsEvents } from '../analytics/VantrelsEvents.ts';
import { ChevronRightIcon } from '../icons/icons.tsx';
import { getStaticBaseUrl, getVantrelsUrl } from '../services/addresses.ts';
import { CourseSourceTypes, type StudyCourse } from '../services/courses.ts';
import { Text, useText } from '../texts/index.ts';
import { getChannelLink, isGhostUser } from '../utilities/links.ts';

import css from './cards.module.css';

/** What all cards of a carousel share. */
export interface CardSurroundings {
  env?: string;
  itPro?: boolean;
  /** Told to the study-video site as the place from which its visitor comes. */
  containerSource?: string;
  /** Base address of the study-video site. */
  vantrelsUrl?: string;
  openLinkInNewTab?: boolean;
  darkTexts?: boolean;
  /** The group of a course, by its name. */
  categoryByChannelName?: (courseName: string) => string | null;
  events: VantrelsEvents;
  onCardClick?: (card: { channelId?: string }) => void;
}

export interface ChannelCardProps extends StudyCourse, CardSurroundings {
  currentSlide?: number;
  isFocusable?: boolean;
  className?: string;
}

/** The home page that reports its cards by itself. */
const HOME_PAGE = 'plusAuthHP';

/** A study-video course, which opens on its site. */
export function ChannelCard(props: ChannelCardProps) {
  const { courseName, title, tutor, actions, source, comingSoon, disabled = false, env } = props;
  const { isFocusable = true, darkTexts = false, openLinkInNewTab, className = '' } = props;
  const say = useText();
  const countsId = useId();
  const [isLeaving, setLeaving] = useState(false);
  const [isOpen, setOpen] = useState(false);
  const isOff = disabled || comingSoon;
  const report = (kind: 'Hover' | 'Click') => reportCard(kind, props);
  const leave = () => setLeaving(!openLinkInNewTab);
  const target = openLinkInNewTab ? { target: '_blank', rel: 'noopener noreferrer' } : { target: '_self' };
  const name = [tutor?.name, title].filter(Boolean).join(' ');

  const open = () => {
    if (disabled) return;
    report('Click');
    if (comingSoon) return;
    props.onCardClick?.({ channelId: courseName });
    leave();
  };

  return (
    <div
      className={[css.card, className, darkTexts && 'darkTexts', disabled && 'disabled']
        .filter(Boolean)
        .join(' ')}
      role={disabled ? 'group' : undefined}
      aria-disabled={disabled || undefined}
      onPointerEnter={() => report('Hover')}
      onPointerLeave={() => setOpen(false)}
    >
      <div className={css.image}>
        <img
          src={`${getStaticBaseUrl(env)}components/grid/images/${encodeURIComponent(courseName)}.jpg`}
          alt=""
          className="cardThumb"
          loading="lazy"
        />
        {source && (
          <span className={css.tag}>
            <Text id={source === CourseSourceTypes.RECENT ? 'Recent' : 'Recommended'} />
          </span>
        )}
        {isLeaving && <div className={css.loading} />}
      </div>
      <div className={css.body}>
        <div className={css.heading}>
          {tutor && <img src={tutor.image} alt="" loading="lazy" />}
          <h3>
            <a
              href={
                isOff
                  ? undefined
                  : getChannelLink(courseName, props.vantrelsUrl, props.containerSource, props.itPro)
              }
              {...target}
              // Without an address it is none to the browser.
              role={isOff ? 'link' : undefined}
              tabIndex={isFocusable ? 0 : -1}
              aria-label={say(disabled ? 'Course' : 'View-course', { name })}
              aria-describedby={countsId}
              aria-disabled={isOff || undefined}
              className={css.link}
              onClick={open}
            >
              {title}
            </a>
          </h3>
        </div>
        {tutor && (
          <span className={css.quiet}>
            <Text id="Learn-with" values={{ name: tutor.name }} />
          </span>
        )}
        <ul id={countsId} className={`${css.counts} ${css.quiet}`}>
          {comingSoon && (
            <li>
              <Text id="Coming-soon" />
            </li>
          )}
          {actions?.map(({ number, text }) => (
            <li key={text}>{`${number} ${text}`}</li>
          ))}
        </ul>
        {!isOff && (
          <PopularTopics
            {...props}
            isOpen={isOpen}
            onToggle={() => setOpen(!isOpen)}
            onOpenTopic={() => {
              report('Click');
              leave();
            }}
          />
        )}
      </div>
    </div>
  );
}

interface PopularTopicsProps extends ChannelCardProps {
  isOpen: boolean;
  onToggle: () => void;
  onOpenTopic: () => void;
}

function PopularTopics(props: PopularTopicsProps) {
  const { popularTopics, env, openLinkInNewTab, isFocusable = true, isOpen, onToggle, onOpenTopic } = props;
  const listId = useId();
  if (!popularTopics?.length) return null;
  return (
    <div className={css.topics}>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={listId}
        tabIndex={isFocusable ? 0 : -1}
        onClick={onToggle}
      >
        <Text id="Popular-topics" />
        <ChevronRightIcon />
      </button>
      <div id={listId} className={css.fold} data-open={isOpen}>
        <div>
          <ul>
            {popularTopics.map(({ topicTitle, url }) => (
              <li key={url}>
                <a
                  href={getVantrelsUrl(env) + url}
                  target={openLinkInNewTab ? '_blank' : '_self'}
                  rel="noopener noreferrer"
                  onClick={onOpenTopic}
                >
                  {topicTitle}
                </a>
              </li>
            ))}
          </ul>
        </div>
      </div>
    </div>
  );
}

function reportCard(kind: 'Hover' | 'Click', props: ChannelCardProps): void {
  const { courseName, source, comingSoon, currentSlide, containerSource, events } = props;
  events.sendEventSelectStudyChannel(kind, currentSlide === undefined ? null : String(currentSlide), {
    channel_type: courseName,
    channel_flow: props.channelFlow,
    channel_category: props.categoryByChannelName?.(courseName) ?? null,
    channel_personalized: source || 'Default',
    asset_title: comingSoon ? 'Coming Soon' : 'Go to Channel',
    container_name: 'vantrels',
  });
  if (kind === 'Click' && containerSource === HOME_PAGE) {
    const cardKind = source ? 'other_book_mapping' : 'other_non_book_mapping';
    triggerCarouselCardEvent(courseName, cardKind, 'Channel', isGhostUser());
  }
}
