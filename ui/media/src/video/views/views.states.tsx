import type { ComponentStates } from '@velmora/framework/components';
import { type ReactNode, useState } from 'react';

import { SectionHandler } from '../../controls/markup/sectionHandler.ts';
import { InteractiveMarkupParser } from '../../core/markup/interactiveMarkupParser.ts';
import { MediaTexts } from '../../core/MediaTexts.tsx';
import { sampleFilms } from '../../samples/films.ts';
import { AnnotationLink } from './AnnotationLinks.tsx';
import { CaptionStyleMenu } from './CaptionStyleMenu.tsx';
import { ChapterListMenu } from './ChapterListMenu.tsx';
import { PauseTimeForm } from './PauseTimeForm.tsx';
import { YouTubePlayerFrame } from './YouTubePlayerFrame.tsx';

const markup = InteractiveMarkupParser.parse(sampleFilms.lessonWithButtons.chapteringMarkup)!;
const nothing = () => undefined;

function Picture({ children }: { children: ReactNode }) {
  return (
    <MediaTexts>
      <div style={{ position: 'relative', maxWidth: 720, height: 400, background: '#0d2f52', color: '#fff' }}>
        {children}
      </div>
    </MediaTexts>
  );
}

function Chapters() {
  const [isOpen, setIsOpen] = useState(true);
  return (
    <ChapterListMenu
      menuList={new SectionHandler(markup, String).menuItems}
      jumpToAndPlay={nothing}
      fullScreenMode={false}
      open={isOpen}
      onToggle={setIsOpen}
    />
  );
}

export const componentStates: ComponentStates[] = [
  {
    component: 'On a film',
    states: {
      'its chapters': () => (
        <Picture>
          <Chapters />
        </Picture>
      ),
      'the style of its captions': () => (
        <Picture>
          <CaptionStyleMenu open fullScreenMode={false} onMenuClose={nothing} onStyleOjectUpdate={nothing} />
        </Picture>
      ),
      'a button for a pause, and a link': () => (
        <Picture>
          <PauseTimeForm
            chapteringMarkup={markup}
            pauseTimeHandler={nothing}
            fullScreenMode={false}
            getDuration={() => 140}
            videoLoaded
          />
          <AnnotationLink
            overlayAnnotateData={{ id: '_annotate_0', ...markup.navigation.annotates![0] }}
            show
            onClose={nothing}
          />
        </Picture>
      ),
    },
  },
  {
    component: 'YouTubePlayerFrame',
    states: {
      'before the first play': () => (
        <Picture>
          <YouTubePlayerFrame
            title="Four things to hear"
            duration={139_600}
            showVideoContent
            handleReplay={nothing}
            handlePlayPause={nothing}
            onClose={nothing}
          >
            <div />
          </YouTubePlayerFrame>
        </Picture>
      ),
    },
  },
];
