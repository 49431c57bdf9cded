import type { StudyAsset } from '../../assets/studyAsset.ts';
import type { StylesOf } from '../../plan/stylesOf.ts';
import { VideoStats, type VideoStatsProps } from './VideoStats.tsx';

import css from './info.module.css';

export interface AssetInfoProps {
  tutor?: StudyAsset['creator'];
  title?: string;
  metadata?: VideoStatsProps['metadata'];
  config?: { creatorNameOnly?: boolean; hideTitle?: boolean; hideTutor?: boolean; hideStats?: boolean };
  classes?: StylesOf<'avatar' | 'title' | 'tutorName'> & { stats?: VideoStatsProps['statsStyles'] };
}

/** Who made a study video, and what it is called. */
export function AssetInfo({ tutor, title, metadata, config = {}, classes = {} }: AssetInfoProps) {
  const name = tutor && !config.hideTutor && getTutorName(tutor.name, config.creatorNameOnly);
  return (
    <div className={css.info}>
      {tutor?.thumb && !config.hideTutor && (
        <img src={tutor.thumb} alt="" className={css.avatar} style={classes.avatar} />
      )}
      <div className={css.column}>
        {title && !config.hideTitle && (
          <h3 className={css.title} style={classes.title}>
            {title}
          </h3>
        )}
        {name && (
          <span className={css.tutor} style={classes.tutorName}>
            {name}
          </span>
        )}
        {metadata && !config.hideStats && <VideoStats metadata={metadata} statsStyles={classes.stats} />}
      </div>
    </div>
  );
}

/** The first name alone, where there is one. */
export function getTutorName(name = '', isFirstOnly = false): string {
  return (isFirstOnly && name.split(' ', 1)[0]) || name;
}
