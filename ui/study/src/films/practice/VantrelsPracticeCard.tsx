import { withoutSecrets } from '@velmora/framework/logging';
import { type MouseEvent, useEffect, useRef, useState } from 'react';

import type { StudyAsset } from '../../assets/studyAsset.ts';
import { OptionsMenu, type OptionsMenuEntry } from '../../pieces/OptionsMenu.tsx';
import type { StylesOf } from '../../plan/stylesOf.ts';
import { useUserAssetContext } from '../../provider/UserAssetProvider.tsx';
import { useVantrelsContext } from '../../provider/VantrelsProvider.tsx';
import { setAssetAnswer } from '../../services/userAssets.ts';
import { getAssetAddress } from '../siteAddress.ts';
import { SiteLink } from '../SiteLink.tsx';
import { useText } from '../texts/index.ts';
import { AnswerButton, type HoverStyles } from './AnswerButton.tsx';
import { AnswerOptions } from './AnswerOptions.tsx';
import { MathHtml } from './MathHtml.tsx';

import css from './practice.module.css';

const MULTIPLE_CHOICE = 'multiple-choice';

export interface VantrelsPracticeCardProps {
  asset: StudyAsset;
  /** Told to the study-video site as the place from which its visitor comes. */
  source?: string;
  config?: {
    /** Answers can be chosen here. */
    playMode?: boolean;
    cardHeadText?: string;
    linkText?: string;
    buttonText?: string;
  };
  classes?: StylesOf<
    | 'root'
    | 'cardHeadWrapper'
    | 'cardHeadTitleStyles'
    | 'contentWrapper'
    | 'questionTitle'
    | 'multipleChoiceContainer'
    | 'optionContainer'
    | 'optionText'
    | 'optionLetter'
    | 'channelLinkStyles'
    | 'channelLinkIconStyles'
  > & { buttonContainer?: HoverStyles; buttonLabel?: HoverStyles };
  /** From 1 on the card's header is a heading of that level. */
  headingLevel?: number;
  menu?: readonly OptionsMenuEntry[];
  onAnswerSelect?: () => void;
  onSeeAnswerClick?: (
    given: { assetId: string; answerId: string },
    address: string,
    event: MouseEvent,
  ) => void;
  onSeeInVantrelsLinkClick?: (address: string, event: MouseEvent) => void;
}

/** One practice question. What is right, its page on the study-video site tells. */
export function VantrelsPracticeCard(props: VantrelsPracticeCardProps) {
  const { asset, config = {}, classes = {}, headingLevel = 0, menu = [] } = props;
  const { playMode = false } = config;
  const say = useText();
  const { env, channelId, initProvider } = useVantrelsContext();
  useEffect(() => {
    if (playMode) initProvider();
  }, [playMode, initProvider]);

  const address = getAssetAddress(asset, env, props.source);
  const isChoice = asset.type === MULTIPLE_CHOICE;
  return (
    <div className={css.card} style={classes.root}>
      <div className={css.head} style={classes.cardHeadWrapper}>
        <span
          {...(headingLevel > 0 ? { role: 'heading', 'aria-level': headingLevel } : {})}
          className={css.caption}
          style={classes.cardHeadTitleStyles}
        >
          {config.cardHeadText ?? say('Problem')}
        </span>
        {menu.length > 0 && <OptionsMenu options={menu} ariaLabel={say('practice-card-options')} />}
      </div>
      <div className={css.content} style={classes.contentWrapper}>
        <MathHtml
          id="question-title"
          markup={asset.params?.question?.params?.rtext}
          className={css.question}
          style={classes.questionTitle}
        />
        {isChoice && (
          // Another question, and another way to use it, begins without an answer.
          <Choice key={`${asset.id} ${playMode}`} {...props} address={address} channelId={channelId} />
        )}
        {(!isChoice || !playMode) && address && (
          <SiteLink
            address={address}
            text={config.linkText ?? say('See-in-Korvath')}
            className={css.link}
            classes={classes}
            onClick={props.onSeeInVantrelsLinkClick}
          />
        )}
      </div>
    </div>
  );
}

interface ChoiceProps extends VantrelsPracticeCardProps {
  address: string;
  channelId: string;
}

function Choice({ asset, config = {}, classes = {}, address, channelId, ...props }: ChoiceProps) {
  const { playMode = false } = config;
  const say = useText();
  const [selected, setSelected] = useState<string>();
  const { userAssetMetadata } = useUserAssetContext();
  const giveAnswer = useAnswer(asset.id);
  return (
    <>
      <AnswerOptions
        answers={asset.params?.answers ?? []}
        given={playMode ? userAssetMetadata?.[asset.id]?.answerId : undefined}
        selected={selected}
        classes={classes}
        onSelect={
          playMode
            ? (answerId) => {
                setSelected(answerId);
                props.onAnswerSelect?.();
              }
            : undefined
        }
      />
      {playMode && (
        <AnswerButton
          href={address}
          aria-label={say('View-answer', { channel: channelId })}
          isWaiting={selected === undefined}
          container={classes.buttonContainer}
          label={classes.buttonLabel}
          onClick={(event) => {
            // Without a page of its own, the question still takes the answer.
            if (!address) event.preventDefault();
            if (selected === undefined) return;
            giveAnswer(selected);
            props.onSeeAnswerClick?.({ assetId: asset.id, answerId: selected }, address, event);
          }}
        >
          {config.buttonText ?? say('View-answer-in-channel')}
        </AnswerButton>
      )}
    </>
  );
}

/** Each question is answered once. It counts as answered when the service has it. */
function useAnswer(assetId: string) {
  const { env, channelId, userConfig } = useVantrelsContext();
  const { userAssetMetadata, updateAssetMetadata } = useUserAssetContext();
  const isOnItsWay = useRef(false);
  return (answerId: string) => {
    const { token } = userConfig ?? {};
    if (!token || isOnItsWay.current || userAssetMetadata?.[assetId]?.completed) return;
    isOnItsWay.current = true;
    setAssetAnswer(env, token, channelId, assetId, answerId)
      .then(({ success }) => success && updateAssetMetadata(assetId, { answerId, completed: true }))
      .catch((error: unknown) => console.warn('An answer wasn’t saved:', withoutSecrets(error)))
      .finally(() => (isOnItsWay.current = false));
  };
}
