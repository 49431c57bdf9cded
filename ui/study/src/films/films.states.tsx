import type { ComponentStates } from '@velmora/framework/components';
import type { ReactNode } from 'react';

import { VantrelsProvider } from '../provider/VantrelsProvider.tsx';
import { AssetActions } from './actions/AssetActions.tsx';
import { AssetInfo } from './actions/AssetInfo.tsx';
import { VantrelsVideoCard, type VantrelsVideoCardProps } from './card/VantrelsVideoCard.tsx';
import { LoadingPlace } from './player/LoadingPlace.tsx';
import { VantrelsPracticeCard, type VantrelsPracticeCardProps } from './practice/VantrelsPracticeCard.tsx';
import { SAMPLE_FILM, SAMPLE_OPEN_QUESTION, SAMPLE_QUESTION } from './sampleAssets.ts';
import { StudyAssetCards } from './StudyAssetCards.tsx';

const USER = { userId: '', token: '' };

const inChannel = (children: ReactNode, width = 340) => (
  <VantrelsProvider channelId="physics" user={USER}>
    <div style={{ width }}>{children}</div>
  </VantrelsProvider>
);
const film = (config: VantrelsVideoCardProps['config'] = {}, props: Partial<VantrelsVideoCardProps> = {}) =>
  inChannel(<VantrelsVideoCard asset={SAMPLE_FILM} config={config} {...props} />);
const question = (props: Partial<VantrelsPracticeCardProps> = {}) =>
  inChannel(<VantrelsPracticeCard asset={SAMPLE_QUESTION} headingLevel={3} {...props} />);
const MENU = [{ name: 'Hide this one', onClick: () => {} }];

export const componentStates: ComponentStates[] = [
  {
    component: 'VantrelsVideoCard',
    states: {
      'leads to its page': () => film(),
      'plays in its place': () => film({ inlineVideoPlayer: true }),
      'shows the first seconds to a pointer': () =>
        film({ enableHoverPreview: true, useNativeVideoPlayer: true }),
      'with a menu and all counts': () => film({ hideComments: false, hideVotes: false }, { menu: MENU }),
      'pressed, but without a page': () => film({ disableRedirect: true, hideMetadata: true }),
    },
  },
  {
    component: 'VantrelsPracticeCard',
    states: {
      'to be read': () => question(),
      'with a menu': () => question({ menu: MENU }),
      'without answers to choose from': () => question({ asset: SAMPLE_OPEN_QUESTION }),
    },
  },
  {
    component: 'VantrelsVideo',
    states: {
      loading: () => inChannel(<LoadingPlace />),
      'what stands under a film': () =>
        inChannel(
          <>
            <AssetInfo
              tutor={SAMPLE_FILM.creator}
              title={SAMPLE_FILM.params?.title}
              metadata={SAMPLE_FILM.params?.metadata}
            />
            <AssetActions asset={SAMPLE_FILM} />
          </>,
        ),
    },
  },
  {
    component: 'StudyAssetCards',
    // Here questions can be answered.
    states: {
      'beside a text': () => (
        <div style={{ width: 340 }}>
          <StudyAssetCards env="stage" channelId="physics" assets={[SAMPLE_FILM, SAMPLE_QUESTION]} />
        </div>
      ),
    },
  },
];
