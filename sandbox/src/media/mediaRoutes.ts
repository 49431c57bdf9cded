import { SERVED_MEDIA, type ServedMedium, withOrigin } from '../../library/index.ts';
import type { Route, ServiceReply, ServiceRequest } from '../http.ts';
import { allowReading } from '../library/sendLibraryFile.ts';
import { renderVideoSitePage } from './videoSitePage.ts';

/** What players ask of the media server, of the service for video packages, and of the video site. */
export function mediaRoutes(): Route[] {
  const describe = (request: ServiceRequest, id = ''): ServiceReply => {
    const headers = allowReading(request);
    const medium = SERVED_MEDIA.find((one) => one.id === id);
    if (!medium) return { status: 404, headers, body: { message: `No such medium: ${id}` } };
    return { headers, body: withOrigin(medium, request.origin) };
  };
  return [
    {
      method: 'GET',
      path: '/assets/_pmd.true/:id',
      answer: (request) => {
        const reply = describe(request, request.params.id);
        const wanted = request.query.get('mimeType');
        if (reply.status || !wanted) return reply;
        // One file of the medium, in place of its description.
        const location = findFile(reply.body as ServedMedium, wanted);
        return { status: location ? 302 : 404, headers: { ...reply.headers, ...(location && { location }) } };
      },
    },
    {
      method: 'GET',
      path: '/API/PackageExtractor/v1.0/ExtractVideo',
      answer: (request) => describe(request, request.query.get('Package') ?? ''),
    },
    {
      // The video site's player page.
      method: 'GET',
      path: '/embed/:id',
      answer: (request) => {
        const reply = describe(request, request.params.id);
        if (reply.status) return reply;
        const medium = reply.body as { title: string; src: string };
        return { body: renderVideoSitePage(medium, request.query.get('autoplay') === '1') };
      },
    },
    {
      // The medium itself.
      method: 'GET',
      path: '/assets/:id',
      answer: (request) => {
        const reply = describe(request, request.params.id);
        if (reply.status) return reply;
        const { src } = reply.body as { src: string };
        return { status: 302, headers: { ...reply.headers, location: src } };
      },
    },
  ];
}

function findFile(medium: ServedMedium, mimeType: string): string | undefined {
  const files: Record<string, string | undefined> = {
    mpeg4: medium.src,
    vtt: medium.transcript?.[0]?.src,
    jpg: medium.thumbnail?.src,
  };
  return files[mimeType];
}
