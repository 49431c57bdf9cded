import type { Route } from '../http.ts';
import { drawMark, drawPicture, drawTutor } from './pictures.ts';

/** Pictures of the study-video site, drawn when they are wanted. Their names say other things, as those of the real one. */
export function pictureRoutes(): Route[] {
  const draw = (path: string, picture: (name: string, seed: number) => string): Route => ({
    method: 'GET',
    path,
    answer: ({ params: { name = '', seed = '' } }) => ({
      headers: { 'content-type': 'image/svg+xml' },
      body: picture(name.replace(/\.\w+$/, ''), Number.parseInt(seed, 10) || 0),
    }),
  });
  return [
    draw('/vantrels/static/components/grid/images/:name', drawPicture),
    draw('/vantrels/static/thumbs/:name/:seed', drawPicture),
    draw('/vantrels/static/tutors/:name', drawTutor),
    draw('/vantrels/static/components/tavolin/:name', drawMark),
    draw('/plus/auth-home/media/images/:name', drawMark),
  ];
}
