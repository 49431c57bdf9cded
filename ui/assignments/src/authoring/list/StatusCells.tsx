import { statusColorUtils } from '@velmora/framework/assignments';

import { ProgressBarWidget, type ProgressSegment } from '../../foundation/blocks/ProgressBarWidget.tsx';
import { HtmlTooltip } from '../../foundation/blocks/tooltips.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { StatusTemplate } from '../../foundation/table/statusCells.tsx';
import { useText } from '../texts/index.ts';
import { useItemStyles } from './itemStyles.ts';
import type { AssignmentItem, AssignmentListTexts, ItemConfig, TooltipSegment } from './listItem.ts';

interface StatusCellsProps {
  item: AssignmentItem;
  config: ItemConfig;
  textInfo: AssignmentListTexts;
}

/** How an assignment stands: whether students see it, else how far they are with it. */
export function StatusCells({ item, config, textInfo }: StatusCellsProps) {
  const { classes, cx } = useItemStyles();
  const say = useText();
  if (config.showPublishStatus) {
    return (
      <div className={classes.publishing}>
        {item.publishStatusIcon ?? (
          <LibraryIcon name={item.publishStatusIconName || 'EyeSlashIcon'} size={18} />
        )}
        {item.publishStatusLabel || textInfo.notPublishedLabel || say('notPublishedLabel')}
      </div>
    );
  }
  const { progressSegments = [], progressTooltipSegments = [], topics = [] } = item;
  const listed = progressTooltipSegments.length > 0 ? progressTooltipSegments : progressSegments;
  return (
    <>
      {config.showProgressBar && progressSegments.length > 0 && (
        <HtmlTooltip
          arrow
          placement="bottom"
          title={<StatusTemplate showBullet isPercentage={false} segments={listed.map(toListed)} />}
        >
          <div className={classes.progress}>
            <ProgressBarWidget height={6} segments={progressSegments} />
          </div>
        </HtmlTooltip>
      )}
      {/* Its place stays without topics, so that the bars of all rows stand in line. */}
      {config.showTopics && (
        <div className={classes.topics}>
          {topics.map((topic) => (
            <span key={topic} className={cx(classes.chip, classes.topic)}>
              {topic}
            </span>
          ))}
        </div>
      )}
    </>
  );
}

function toListed(segment: TooltipSegment): ProgressSegment {
  const { displayValue, tooltipColor, value, type } = segment;
  return {
    ...segment,
    value: (displayValue ?? value) as number,
    color: tooltipColor ?? (type ? statusColorUtils.getCompletionTooltipTextColor(type) : segment.color),
  };
}
