import { useCallback, useState } from 'react';

import { useLegacyId } from '../../a11y/ids.ts';
import {
  JobMatchEventQueue,
  sendEventGetStartedJobMatch,
  sendEventUserSeesJobMatch,
} from '../../analytics/widgetQueues.ts';
import { DEFAULT_ENVIRONMENT } from '../../services/addresses.ts';
import type { Major } from '../../services/userAssets.ts';
import { getSkeldLink, isGhostUser, setUserVisitedSkeld } from '../../utilities/links.ts';
import { useText } from '../texts/index.ts';
import { describeFold, type ReportedWidget, toEventValue, useWidgetReports } from '../useWidgetReports.ts';
import { JobMatchPromoCard } from './JobMatchPromoCard.tsx';
import { MajorPicker } from './MajorPicker.tsx';
import { useJobMatch } from './useJobMatch.ts';

import css from './jobs.module.css';

export interface JobMatchSectionProps extends ReportedWidget {
  env?: string;
  title?: string;
}

/** Leads to the site that matches students with jobs, with what the student studies. */
export function JobMatchSection(props: JobMatchSectionProps) {
  const { env = DEFAULT_ENVIRONMENT, getUserCallback, containerOrder, trackingGlobalData } = props;
  const say = useText();
  const headingId = useLegacyId();
  const [events] = useState(() => new JobMatchEventQueue());
  const [selectedMajor, setSelectedMajor] = useState<Major>();
  const { majors, hasMajor, isVisited, noteVisit } = useJobMatch(env, getUserCallback);
  useWidgetReports(events, props);

  const order = toEventValue(containerOrder);
  const location = trackingGlobalData?.location_in_app as string | undefined;
  const reportFold = useCallback(
    (card: HTMLElement | null) => {
      if (!card) return;
      events.sendEventLoadJobMatchContainerAboveFold(describeFold(card), order);
      sendEventUserSeesJobMatch(isGhostUser(), location ?? 'JobMatch');
    },
    [events, order, location],
  );
  const link = getSkeldLink(env, selectedMajor?.id);

  const start = () => {
    events.sendEventSelectJobMatch('Click', order);
    const label = isVisited ? 'explore' : 'get_started';
    sendEventGetStartedJobMatch('Click on Job Match', label, isGhostUser(), location, selectedMajor?.id);
    const { userId, token } = getUserCallback?.() ?? {};
    if (userId && token) setUserVisitedSkeld(userId);
    noteVisit(Boolean(selectedMajor));
  };
  return (
    <section className={css.section} aria-labelledby={headingId}>
      <p className={css.title}>{props.title ?? say('Job-match')}</p>
      <div className={css.columns}>
        <div ref={reportFold} className={css.cardPlace}>
          <JobMatchPromoCard env={env} events={events} containerOrder={containerOrder} skeldUrl={link} />
        </div>
        <div className={css.pane}>
          <h2 id={headingId}>{say('Find-Internship-and-Job-opportunities')}</h2>
          <p>{say('Match-to-job-and-internship-recommendations-youll')}</p>
          {!hasMajor && (
            <MajorPicker majors={majors} selectedMajor={selectedMajor} setSelectedMajor={setSelectedMajor} />
          )}
          <a className={css.start} href={link} target="_blank" rel="noopener noreferrer" onClick={start}>
            {say(isVisited ? 'Explore' : 'Get-Started')}
          </a>
        </div>
      </div>
    </section>
  );
}
