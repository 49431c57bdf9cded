import { listAssets, toPracticeSet, toRecommendation } from './assets/assets.ts';
import { type Channel, CHANNELS } from './channels.table.ts';
import { toSegment } from './toSegment.ts';

const SITE = '{service}/store/channels';

export function findChannel(id: string | undefined): Channel | undefined {
  return CHANNELS.find((channel) => channel.id === id);
}

/** A channel as the home screen asks for it. */
export function toChannelRecord({ id, title, hasExams = false }: Channel) {
  return {
    channelId: id,
    title,
    thumbnailUrl: pictureOf(id),
    url: `${SITE}/${id}`,
    learnUrl: `${SITE}/${id}/learn`,
    exploreUrl: `${SITE}/${id}/explore`,
    aiTutorUrl: `${SITE}/${id}/ai-tutor`,
    showExams: hasExams,
    isMostRelated: true,
  };
}

export function toPopularEntry(channel: Channel) {
  const { thumbnailUrl: thumbnail, isMostRelated: _, ...record } = toChannelRecord(channel);
  return { type: 'channel', details: { ...record, thumbnail, group: channel.group } };
}

export function listChapters({ id, chapters }: Channel) {
  return Object.entries(chapters).map(([title, topics]) => ({
    id: toSegment(title),
    title,
    topics: topics.map((topic) => ({
      id: toSegment(topic),
      title: topic,
      url: `/${id}/learn/${toSegment(title)}/${toSegment(topic)}`,
    })),
  }));
}

/** The course list of the carousel. Whoever is signed in has begun a course and goes on with it. */
export function listCourses(isPersonal: boolean, withRecommendations: boolean) {
  return {
    courses: CHANNELS.map((channel) => toCourse(channel, isPersonal, withRecommendations)),
    groups: ['Science', 'Mathematics', 'Language'].map((name) => ({
      name,
      vantrels: CHANNELS.filter(({ group }) => group === name).map(({ id }) => id),
    })),
  };
}

/** What somebody who hasn't begun yet might start with. */
export function listFirstSteps(channel: Channel, most: number) {
  return listAssets(channel)
    .slice(0, most)
    .map((asset) => toRecommendation(channel, asset));
}

const RECENT = 'physics';

function toCourse(channel: Channel, isPersonal: boolean, withRecommendations: boolean) {
  const { id, title, tutor, comingSoon, chapters } = channel;
  const topics = listChapters(channel).flatMap((chapter) => chapter.topics);
  const isRecent = isPersonal && id === RECENT;
  return {
    courseName: id,
    title,
    channelFlow: 'learn',
    ...(comingSoon ? { comingSoon } : {}),
    ...(tutor ? { tutor: { name: tutor, image: `{service}/vantrels/static/tutors/${id}.svg` } } : {}),
    actions: comingSoon
      ? []
      : [
          { number: topics.length * 2, text: 'videos' },
          { number: topics.length, text: 'questions' },
        ],
    popularTopics: topics.slice(0, 3).map((topic) => ({ topicTitle: topic.title, url: topic.url })),
    ...(isRecent ? { source: 'Recent' } : {}),
    ...(isRecent && withRecommendations
      ? {
          recommendations: {
            // One film stands for its topic.
            jumpBackIn: listAssets(channel)
              .filter(
                ({ locationData: { topicTitle } }, place, all) =>
                  all.findIndex((other) => other.locationData.topicTitle === topicTitle) === place,
              )
              .slice(0, Object.keys(chapters).length)
              .map((asset) => toRecommendation(channel, asset)),
            recommendedNext: Object.keys(chapters).map((chapter) => toPracticeSet(channel, chapter)),
          },
        }
      : {}),
  };
}

function pictureOf(id: string): string {
  return `{service}/vantrels/static/components/grid/images/${id}.jpg`;
}
