import type { MessageId } from '../pieces/messages.ts';
import { useMessage } from '../pieces/WidgetContext.tsx';
import { countChecks } from '../question/answers.ts';
import type { AttemptRecord, OptionRecord } from '../widgetContract.ts';
import { HelperCard, type HelpAction } from './HelperCard.tsx';
import { HELP_KINDS, type HelpKind } from './helpKinds.table.ts';
import { LockedHelperCard } from './LockedHelperCard.tsx';
import { findUnlockLevel, type HelpConfiguration, listHelp } from './offeredHelp.ts';

interface HelperCardListProps extends HelpConfiguration {
  questionId: string | number;
  questionLabelId: string;
  attempts: readonly AttemptRecord[];
  options: readonly OptionRecord[];
  isHelpUnlocked?: boolean;
  forceHelpUnlocked?: boolean;
  onRereadRelevantText?: (mediaType: string) => void;
  onWatchRelatedVideo: () => void;
  onAskAIStudyTool: () => void;
}

const MEDIA_TEXTS: Readonly<Record<string, { label: MessageId; a11yLabel: MessageId } | undefined>> = {
  text: { label: 'mcqWidget.mediaTypeText', a11yLabel: 'mcqWidget.helperCard.actionReviewText' },
  image: { label: 'mcqWidget.mediaTypeImage', a11yLabel: 'mcqWidget.helperCard.actionReviewImage' },
  video: { label: 'mcqWidget.mediaTypeVideo', a11yLabel: 'mcqWidget.helperCard.actionReviewVideo' },
};

const ICON = { width: 20, height: 20 };

/** What helps with a question: a card more with each wrong answer. */
export function HelperCardList({
  questionId,
  questionLabelId,
  attempts,
  options,
  isHelpUnlocked,
  forceHelpUnlocked = false,
  onRereadRelevantText,
  onWatchRelatedVideo,
  onAskAIStudyTool,
  ...configuration
}: HelperCardListProps) {
  const say = useMessage();
  const kinds = listHelp(configuration);
  if (kinds.length === 0) return null;
  const level = findUnlockLevel(attempts, options, isHelpUnlocked === true || forceHelpUnlocked);
  const { hasCorrect } = countChecks(attempts, options);
  const isVideoLoading = configuration.isModuleDataLoaded !== true;

  const single = (id: MessageId, onClick: () => void): HelpAction[] => [
    { label: say(id), a11yLabel: say(id), onClick },
  ];
  const mediaTypes = [...new Set(configuration.evidence?.map(({ mediaType }) => mediaType))];
  const actions: Record<HelpKind, HelpAction[]> = {
    reading: mediaTypes.map((type) => {
      const texts = MEDIA_TEXTS[type];
      return {
        label: texts ? say(texts.label) : type,
        a11yLabel: texts ? say(texts.a11yLabel) : type,
        onClick: () => onRereadRelevantText?.(type),
      };
    }),
    video: isVideoLoading ? [] : single('mcqWidget.helperCard.watchVideoButton', onWatchRelatedVideo),
    ai: single('mcqWidget.askAIStudyTool', onAskAIStudyTool),
  };
  return (
    <div className="helper-cards-container">
      {kinds.map((kind, unlockIndex) => {
        const { title, description, descriptionCorrect, Icon } = HELP_KINDS[kind];
        const unlockAttemptThreshold = unlockIndex + 1;
        const shared = {
          cardId: `mcq-${questionId}-helper-${kind}`,
          cardIndex: unlockIndex + 1,
          totalCards: kinds.length,
          questionLabelId,
          title: say(title),
        };
        return level >= unlockAttemptThreshold ? (
          <HelperCard
            key={kind}
            {...shared}
            icon={<Icon {...ICON} />}
            description={say(hasCorrect ? descriptionCorrect : description)}
            isLoading={kind === 'video' && isVideoLoading}
            actions={actions[kind]}
          />
        ) : (
          <LockedHelperCard key={kind} {...shared} unlockIndex={unlockIndex} />
        );
      })}
    </div>
  );
}
