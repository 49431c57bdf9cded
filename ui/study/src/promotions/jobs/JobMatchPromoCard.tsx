import type { JobMatchEventQueue } from '../../analytics/widgetQueues.ts';
import { getStaticBaseUrl } from '../../services/addresses.ts';
import { useText } from '../texts/index.ts';
import { type ReportedWidget, toEventValue } from '../useWidgetReports.ts';

import css from './jobs.module.css';

interface JobMatchPromoCardProps extends Pick<ReportedWidget, 'containerOrder'> {
  env: string;
  events: JobMatchEventQueue;
  currentSlide?: number;
  /** The site that matches students with jobs. */
  skeldUrl: string;
}

export function JobMatchPromoCard(props: JobMatchPromoCardProps) {
  const { env, events, currentSlide = 1, containerOrder, skeldUrl } = props;
  const say = useText();
  const report = () =>
    events.sendEventSelectJobMatch('Click', toEventValue(containerOrder), {
      // Reports are in English whatever the page speaks.
      language_name: 'Where might your degree take you?',
      carousel_order: String(currentSlide),
    });
  return (
    <div className={css.card}>
      <a
        className={css.cover}
        href={skeldUrl}
        target="_blank"
        rel="noopener noreferrer"
        aria-label={say('Velmora-jobs-opens-in-new-tab')}
        onClick={report}
      />
      <span className={css.picture}>
        <img alt="" src={`${getStaticBaseUrl(env)}components/jobmatch/degree-new.jpg`} />
      </span>
      <span className={css.cardTitle}>{say('Where-might-your-degree-take-you-2')}</span>
      <span className={css.subtitle}>{say('Match-to-job-and-internship-recommendations-youll')}</span>
    </div>
  );
}
