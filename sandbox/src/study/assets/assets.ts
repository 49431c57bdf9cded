import type { Channel } from '../channels.table.ts';
import { toSegment } from '../toSegment.ts';
import { type ChannelFilm, EXAMPLES, EXPLANATIONS } from './films.table.ts';
import { type PracticeQuestion, QUESTIONS } from './questions.table.ts';

/** The steps through a topic: two films and a question. */
const STEPS = [
  { kind: 'concept', films: EXPLANATIONS, title: (topic: string) => topic },
  { kind: 'example', films: EXAMPLES, title: (topic: string) => `${topic}: an example` },
  { kind: 'practice', title: (topic: string) => topic },
] as const;

interface MarkedUp {
  params: { rtext: string };
}

interface Content {
  title: string;
  metadata: { views: number; rank: number; comments: number };
  /** Films have these three. */
  url?: string;
  thumbUrl?: string;
  duration?: string;
  /** Questions have these two. */
  question?: MarkedUp;
  answers?: { answer: MarkedUp & { id: string } }[];
}

interface Place {
  chapter: string;
  topic: string;
  /** The topic's place in its channel. */
  index: number;
}

/** Films and questions of a channel, topic by topic. "{service}" stands for the service's origin. */
export function listAssets(channel: Channel) {
  return listTopics(channel).flatMap((place) =>
    STEPS.map((step, index) => toAsset(channel, place, step, index)),
  );
}

/** The captions of one of a channel's films. */
export function findCaptions(channel: Channel, assetId: string): string | undefined {
  const url = listAssets(channel).find(({ id }) => id === assetId)?.params.url;
  return [...EXPLANATIONS, ...EXAMPLES].find((film) => film.url === url && film.captions)?.captions;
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
  const isQuestion = asset.params.question !== undefined;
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
  return Object.entries(chapters)
    .flatMap(([chapter, topics]) => topics.map((topic) => ({ chapter, topic })))
    .map((place, index) => ({ ...place, index }));
}

function toAsset(channel: Channel, place: Place, step: (typeof STEPS)[number], stepIndex: number) {
  const { chapter, topic, index } = place;
  const id = `${channel.id}-${toSegment(topic)}-${stepIndex + 1}`;
  const path = [channel.id, 'learn', toSegment(chapter), toSegment(topic)].join('/');
  const film = 'films' in step ? step.films[index % step.films.length] : undefined;
  const question = QUESTIONS[topic] ?? { text: `What do you know of this: <i>${topic}</i>?` };
  const content: Content = {
    title: step.title(topic),
    metadata: { views: 120 + topic.length * 7, rank: topic.length % 9, comments: topic.length % 4 },
    ...(film ? describeFilm(film, `${channel.id}/${stepIndex + 1}`) : describeQuestion(question)),
  };
  return {
    id,
    type: film?.type ?? (question.answers ? 'multiple-choice' : 'simple-questions'),
    content_type: step.kind,
    vantrelsUrl: `/${path}#assetId=${id}`,
    params: content,
    ...(channel.tutor && film
      ? { creator: { name: channel.tutor, thumb: `{service}/vantrels/static/tutors/${channel.id}.svg` } }
      : {}),
    locationData: { chapterTitle: chapter, topicTitle: topic, topicId: toSegment(topic) },
  };
}

function describeFilm({ url, duration }: ChannelFilm, picture: string): Partial<Content> {
  return { url, duration, thumbUrl: `{service}/vantrels/static/thumbs/${picture}.svg` };
}

function describeQuestion({ text, answers, picture }: PracticeQuestion): Partial<Content> {
  const image = picture
    ? `<p><img src="{service}/library/books/waves/OPS/images/${picture.file}" alt="${picture.alt}"></p>`
    : '';
  return {
    question: { params: { rtext: `<p>${text}</p>${image}` } },
    answers: answers
      ?.map((answer, index) => ({ answer: { id: `answer-${index + 1}`, params: { rtext: answer } } }))
      // The right one isn't always the first.
      .toSorted((one, other) => one.answer.params.rtext.localeCompare(other.answer.params.rtext)),
  };
}
