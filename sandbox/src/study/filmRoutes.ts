import { SERVED_MEDIA } from '../../library/index.ts';
import type { Route, ServiceReply } from '../http.ts';
import { allowReading } from '../library/sendLibraryFile.ts';
import { findCaptions } from './assets/assets.ts';
import { findChannel } from './channelRecords.ts';

const MISSING: ServiceReply = { status: 404, body: { message: 'The film has none' } };

/** What players ask for besides the films of the study-video site: captions and sections. */
export function filmRoutes(api: string): Route[] {
  return [
    {
      method: 'GET',
      path: '/vantrels/static/courses/:channelId/transcripts/:name',
      answer: (request) => {
        const { channelId, name = '' } = request.params;
        const channel = findChannel(channelId);
        const captions = channel && findCaptions(channel, name.replace(/\.vtt$/, ''));
        if (!captions) return { ...MISSING, headers: allowReading(request) };
        const location = `${request.origin}/library/books/waves/OPS/media/${captions}`;
        return { status: 302, headers: { ...allowReading(request), location } };
      },
    },
    {
      method: 'GET',
      path: `${api}/videos/:id/markup`,
      answer: () => {
        const body = SERVED_MEDIA.find(({ id }) => id === 'lesson-film')?.chapteringMarkup;
        return { headers: { 'content-type': 'application/xml' }, body };
      },
    },
  ];
}
