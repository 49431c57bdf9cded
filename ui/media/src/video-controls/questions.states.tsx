import type { ComponentStates } from '@velmora/framework/components';
import { useState } from 'react';

import { FullView } from '../controls/fullView/FullView.tsx';
import { InteractiveMarkupParser } from '../core/markup/interactiveMarkupParser.ts';
import { MediaTexts } from '../core/MediaTexts.tsx';
import { sampleFilms } from '../samples/films.ts';
import { VideoJsPlayer } from '../video/core/VideoJsPlayer.tsx';
import { Skin0View } from './Skin0View.tsx';

const { src, title, chapteringMarkup } = sampleFilms.lessonWithQuestions;
const markup = InteractiveMarkupParser.parse(chapteringMarkup);
/** Others are answered on the picture. */
const questions = markup?.navigation.conceptchecks?.filter(({ answers }) => answers?.[0]?.answerLabel) ?? [];

/** Asks the film's questions on demand, in the order of the film. */
function AskingFilm() {
  const [isFull, setIsFull] = useState(false);
  return (
    <MediaTexts>
      <FullView
        isOpen={isFull}
        onLeave={() => setIsFull(false)}
        style={{ maxWidth: 960, aspectRatio: '16 / 9' }}
      >
        <VideoJsPlayer
          url={src}
          title={title}
          chapteringMarkup={markup}
          embeddedMode
          enableChapteringMenu
          enableChapteringScreenButtons
          enableOnscreenButtons
          enableChapteringPauseTime
          enableChapteringAnnotation
          enableChapteringAnnotationMessageOverlay
          enableTranscripts
          fullScreenMode={isFull}
          onFullScreen={() => setIsFull(!isFull)}
        >
          {(view) => (
            <Skin0View
              {...view}
              childrenElement={
                <div style={{ display: 'flex', gap: 8, padding: 8 }}>
                  {questions.map((conceptcheck, index) => (
                    <button
                      key={conceptcheck.starttime}
                      type="button"
                      onClick={() => view.launchQuiz({ conceptcheck, quizTime: conceptcheck.starttime })}
                    >
                      Ask question {index + 1}
                    </button>
                  ))}
                </div>
              }
            />
          )}
        </VideoJsPlayer>
      </FullView>
    </MediaTexts>
  );
}

export const componentStates: ComponentStates = {
  component: 'Film with questions',
  states: { 'to be asked': () => <AskingFilm /> },
};
