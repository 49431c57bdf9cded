import type { ComponentStates } from '@velmora/framework/components';

import { StreamedAnswerView } from './StreamedAnswerView.tsx';

const ANSWER = `<p><strong>pitch</strong>: How high or low a note sounds. <a class="citationlink" href="a">1</a></p>
<h4>In this book</h4><ul><li>Each octave doubles the frequency. <a class="citationlink" href="b">2</a></li>
<li>A string that is twice as long sounds an octave lower. <a class="citationlink" href="c">3</a></li></ul>`;

export const componentStates: ComponentStates[] = [
  {
    component: 'StreamedAnswerView',
    states: {
      'at its start': () => <StreamedAnswerView isStreamingMode />,
      'on its way': () => <StreamedAnswerView isStreamingMode summaryData={ANSWER.slice(0, 150)} />,
      complete: () => <StreamedAnswerView isStreamingMode summaryData={ANSWER} streamStatus="done" />,
    },
  },
];
