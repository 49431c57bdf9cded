import Collapse from '@mui/material/Collapse';
import { type CSSProperties, type ReactNode, useId, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';

interface CollapsibleCardProps {
  title: ReactNode;
  /** Before the caret. */
  right?: ReactNode;
  children?: ReactNode;
  /** Opens the card at first, and when it becomes true later on. */
  defaultExpanded?: boolean;
  onToggle?: (isExpanded: boolean) => void;
  style?: CSSProperties;
  cardStyle?: CSSProperties;
  className?: string;
  headerStyle?: CSSProperties;
  contentStyle?: CSSProperties;
  backgroundColor?: string;
  caretColor?: string;
}

const useStyles = makeStyles({ name: 'CollapsibleCard' })({
  header: {
    ...commonStyleHelpers().buttonReset,
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    borderRadius: 4,
  },
  right: { display: 'flex', alignItems: 'center', gap: 8 },
  caret: { transition: 'transform 150ms' },
  open: { transform: 'rotate(180deg)' },
  content: { paddingTop: 12 },
});

/** A card that shows its content when its head is pressed. */
export function CollapsibleCard(props: CollapsibleCardProps) {
  const { defaultExpanded = false, backgroundColor, onToggle } = props;
  const { classes, cx } = useStyles();
  const contentId = useId();
  const [isExpanded, setIsExpanded] = useState(defaultExpanded);
  const [lastDefault, setLastDefault] = useState(defaultExpanded);
  if (lastDefault !== defaultExpanded) {
    setLastDefault(defaultExpanded);
    if (defaultExpanded) setIsExpanded(true);
  }
  const toggle = () => {
    setIsExpanded(!isExpanded);
    onToggle?.(!isExpanded);
  };
  return (
    <div
      className={props.className}
      style={{ ...(backgroundColor && { background: backgroundColor }), ...props.style, ...props.cardStyle }}
    >
      <button
        type="button"
        className={classes.header}
        style={props.headerStyle}
        aria-expanded={isExpanded}
        aria-controls={contentId}
        onClick={toggle}
      >
        {props.title}
        <span className={classes.right}>
          {props.right}
          <LibraryIcon
            name="CaretDownIcon"
            size={20}
            className={cx(classes.caret, isExpanded && classes.open)}
            style={{ color: props.caretColor }}
          />
        </span>
      </button>
      <Collapse in={isExpanded} id={contentId}>
        <div className={classes.content} style={props.contentStyle}>
          {props.children}
        </div>
      </Collapse>
    </div>
  );
}
