import { EventProvider } from '@velmora/framework/analytics';
import { getLocalIsoTime } from '@velmora/framework/values';

import type { EventFields } from './DataLayerQueue.ts';

type Text = string | null;
type Engine = (record: EventFields) => void;

/** Reports what the user does with the study videos. It disturbs nobody when that fails. */
export class VantrelsEvents {
  private globalData: EventFields = {};
  private engine: Engine | undefined;
  private readonly category: string;

  constructor(isJobMatch = false) {
    this.category = isJobMatch ? 'JobMatch' : 'Vantrels';
  }

  updateEventGlobalData(fields?: EventFields | null): void {
    this.globalData = { ...this.globalData, ...fields };
  }

  updateAdditionalTrackingEngines(engine?: Engine): void {
    this.engine = engine;
  }

  getGlobalData(): EventFields {
    return this.globalData;
  }

  sendEventLoadStudyContainerAboveFold(fold: string, order: Text, extra?: EventFields): void {
    this.report('Load Study Container Above Fold', fold, order, extra);
  }

  sendEventLoadITproContainerAboveFold(fold: string, order: Text): void {
    this.report('Load ITpro Container Above Fold', fold, order);
  }

  sendEventSelectChannelCategory(filter: string, order: Text): void {
    this.report('Select Channel Category', filter, order);
  }

  sendEventSelectStudyChannel(kind: string, page: Text, fields?: EventFields): void {
    this.report('Select Study Channel', kind, page, fields);
  }

  sendEventClickChannelContainerCarousel(direction: string, page: Text): void {
    this.report('Click Channel Container Carousel', direction, page);
  }

  sendEventClickSeeAllChannelContainerLink(label: string, order: Text): void {
    this.report('Click See All Channel Container Link', label, order);
  }

  sendEventPlayerSelectVideo(label: string, fields?: EventFields): void {
    this.report('Player Select Video', label, null, fields);
  }

  sendEventVideoPlaying(fields?: EventFields): void {
    this.report('Video Playing', null, null, fields);
  }

  sendEventWatchedTime(label: string, fields?: EventFields): void {
    this.report('Watched Time', label, null, fields);
  }

  sendEventAssetComplete(label: string, fields?: EventFields): void {
    this.report('Asset Complete', label, null, fields);
  }

  sentClickAssetBookmarkEvent(label: string, fields?: EventFields): void {
    this.report('Click Asset Bookmark', label, null, fields);
  }

  sendEventVoteOnStudyAsset(newVote: number, pressedVote: number, fields?: EventFields): void {
    this.report('Vote On Study Asset', String(newVote), String(pressedVote), fields);
  }

  sendEventSelectVideo(label: string, fields?: EventFields): void {
    this.report('Select Video', label, null, fields);
  }

  private report(action: string, label: Text, value: Text, fields?: EventFields): void {
    const record = {
      ...this.globalData,
      event_value: value,
      ...fields,
      ...describe(this.category, action, label),
    };
    deliver(record, this.engine);
  }
}

let shared: VantrelsEvents | undefined;

/** The recorder of pieces that are given none. */
export const VantrelsEventFactory = { getInstance: (): VantrelsEvents => (shared ??= new VantrelsEvents()) };

export function triggerCarouselCardEvent(
  courseName: string,
  cardKind: 'recent' | 'other_book_mapping' | 'other_non_book_mapping',
  contentKind: string,
  isGhostAccount: boolean,
): void {
  deliver({
    ...describe('Auth Home', 'Click Vantrels Card', cardKind),
    channel_id: courseName,
    content_type: contentKind,
    is_ghost_account: isGhostAccount,
  });
}

export function triggerSectionViewEvent(
  section: 'recommended' | 'other',
  contentKind: string,
  isGhostAccount: boolean,
): void {
  deliver({
    ...describe('Auth Home', 'View Vantrels Section', section),
    content_type: contentKind,
    is_ghost_account: isGhostAccount,
  });
}

export function triggerExamPrepEvent(
  action: string,
  step: string,
  locationInApp: Text | undefined,
  channelId: string | undefined,
  extra?: EventFields,
): void {
  deliver({
    ...describe('Exam Prep', action, step),
    location_in_app: locationInApp ?? null,
    channel_id: channelId ?? null,
    ...extra,
  });
}

function describe(category: string, action: string, label: Text): EventFields {
  return {
    event: 'vantrelsevent',
    event_category: category,
    event_action: action,
    event_label: label,
    transaction_local_dt: getLocalIsoTime(),
  };
}

function deliver(record: EventFields, engine?: Engine): void {
  try {
    EventProvider.getEventManager().dispatch({ ...record });
    engine?.(record);
  } catch (error) {
    console.warn('A report was not sent:', error);
  }
}
