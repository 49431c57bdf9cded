import type { Route } from '../http.ts';
import { drawFlag, drawLogo, drawRoads } from './languagePictures.ts';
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
    draw('/vantrels/static/components/flags/:name', drawFlag),
    draw('/vantrels/static/components/jobmatch/:name', drawRoads),
    draw('/vantrels/static/components/vantrelswidget/:name', drawLogo),
    draw('/plus/auth-home/media/images/:name', drawMark),
  ];
}
