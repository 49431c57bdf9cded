import type { Channel } from './channels.table.ts';
import { toSegment } from './toSegment.ts';

/** The steps through a topic: two films and a question. */
const STEPS = [
  { kind: 'concept', type: 'video-stream', duration: '4:35', title: (topic: string) => topic },
  {
    kind: 'example',
    type: 'video-stream',
    duration: '2:50',
    title: (topic: string) => `${topic}: an example`,
  },
  { kind: 'practice', type: 'multiple-choice', duration: undefined, title: (topic: string) => topic },
] as const;

const FILM = '{service}/library/books/waves/OPS/media/standing-wave.mp4';

interface Content {
  title: string;
  metadata: { views: number; rank: number; comments: number };
  /** Of a film. */
  url?: string;
  thumbUrl?: string;
  duration?: string;
  /** Of a question. */
  question?: { params: { rtext: string } };
}

interface Place {
  chapter: string;
  topic: string;
}

/** Films and questions of a channel, topic by topic. "{service}" stands for the service's origin. */
export function listAssets(channel: Channel) {
  return listTopics(channel).flatMap((place) =>
    STEPS.map((step, index) => toAsset(channel, place, step, index)),
  );
}

/** Those that suit a chapter of a book, whose titles may be numbered. Other chapters get the channel's first. */
export function listChapterAssets(channel: Channel, chapterName: string, topicName: string, most: number) {
  const all = listAssets(channel);
  const suits = (title: string, wanted: string) =>
    wanted !== '' && toSegment(wanted).endsWith(toSegment(title));
  const ofTopic = all.filter(({ locationData }) =>
    [chapterName, topicName].some((name) => suits(locationData.topicTitle, name)),
  );
  const ofChapter = all.filter(({ locationData }) =>
    [chapterName, topicName].some((name) => suits(locationData.chapterTitle, name)),
  );
  const found = [...new Set([...ofTopic, ...ofChapter])];
  return (found.length > 0 ? found : all).slice(0, most);
}

/** An entry of a course's recommendations. */
export function toRecommendation(channel: Channel, asset: ReturnType<typeof toAsset>) {
  const { chapterTitle, topicTitle } = asset.locationData;
  const isQuestion = asset.type === 'multiple-choice';
  return {
    assetId: asset.id,
    type: 'GUIDED',
    assetType: asset.type,
    assetContentType: asset.content_type,
    assetTitle: isQuestion ? asset.params.question?.params.rtext : asset.params.title,
    ...(isQuestion ? {} : { assetUrl: asset.params.url, thumbUrl: asset.params.thumbUrl }),
    chapterTitle,
    topicTitle,
    tutorSeoUrl: toSegment(channel.tutor ?? 'team'),
    chapterSeoUrl: toSegment(chapterTitle),
    topicSeoUrl: toSegment(topicTitle),
    topicDuration: asset.params.duration,
    numOfAssets: 3,
    assetMetadata: asset.params.metadata,
  };
}

export function toPracticeSet(channel: Channel, chapter: string) {
  return {
    assetId: `${channel.id}-${toSegment(chapter)}-exam`,
    type: 'EXAM_PREP',
    topicTitle: `Practice: ${chapter}`,
    chapterTitle: chapter,
    numOfAssets: 8,
  };
}

function listTopics({ chapters }: Channel): Place[] {
  return Object.entries(chapters).flatMap(([chapter, topics]) => topics.map((topic) => ({ chapter, topic })));
}

function toAsset(channel: Channel, { chapter, topic }: Place, step: (typeof STEPS)[number], index: number) {
  const id = `${channel.id}-${toSegment(topic)}-${index + 1}`;
  const path = [channel.id, 'learn', toSegment(chapter), toSegment(topic)].join('/');
  const question = `<p>What is true of this: <i>${topic.toLowerCase()}</i>?</p>`;
  const content: Content = {
    title: step.title(topic),
    metadata: { views: 120 + topic.length * 7, rank: topic.length % 9, comments: topic.length % 4 },
  };
  if (step.duration) {
    const thumbUrl = `{service}/vantrels/static/thumbs/${channel.id}/${index + 1}.svg`;
    Object.assign(content, { url: FILM, thumbUrl, duration: step.duration });
  } else {
    content.question = { params: { rtext: question } };
  }
  return {
    id,
    type: step.type,
    content_type: step.kind,
    vantrelsUrl: `/${path}#assetId=${id}`,
    params: content,
    locationData: { chapterTitle: chapter, topicTitle: topic, topicId: toSegment(topic) },
  };
}
