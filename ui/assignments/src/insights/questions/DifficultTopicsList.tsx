import ButtonBase from '@mui/material/ButtonBase';
import { makeStyles } from 'tss-react/mui';

import { tokens } from '../../foundation/styles/tokens.ts';

/** A topic that somebody needed help with. Further fields of the host come back with a click. */
export interface DifficultTopic {
  id?: string;
  topic?: string;
  badges?: readonly string[];
}

/** The topic that was clicked, and where. */
export type ChosenTopic<Topic> = Topic & { assignmentId: number | string; isStudentView: boolean };

interface DifficultTopicsListProps<Topic extends DifficultTopic> {
  list?: readonly Topic[];
  onDifficultTopicClick?: (topic: ChosenTopic<Topic>) => void;
  assignmentId?: number | string;
  isStudentView?: boolean;
}

const useStyles = makeStyles({ name: 'DifficultTopicsList' })({
  list: { display: 'grid', gap: 8, margin: 0, padding: 0, listStyle: 'none' },
  button: {
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'flex-start',
    gap: 8,
    width: '100%',
    padding: 12,
    borderRadius: 8,
    background: 'light-dark(#f6f6fb, #262438)',
    color: tokens.color_text_primary,
    fontFamily: 'inherit',
    textAlign: 'start',
    '&:hover': { background: tokens.purpleHoverBgColor },
    '&:focus-visible': { outline: `2px solid ${tokens.secondaryButtonFocusColor}` },
  },
  topic: { fontSize: tokens.fontSize16, fontWeight: tokens.fontWeight600 },
  badges: { display: 'flex', flexWrap: 'wrap', gap: 4 },
  badge: {
    padding: '2px 8px',
    borderRadius: 4,
    background: '#ffebd6',
    color: '#793c00',
    fontSize: tokens.fontSize12,
  },
});

export function DifficultTopicsList<Topic extends DifficultTopic>({
  list = [],
  onDifficultTopicClick,
  assignmentId = 0,
  isStudentView = false,
}: DifficultTopicsListProps<Topic>) {
  const { classes } = useStyles();
  return (
    <ul className={classes.list}>
      {list.map((item, position) => (
        <li key={position}>
          <ButtonBase
            className={classes.button}
            onClick={() => onDifficultTopicClick?.({ ...item, assignmentId, isStudentView })}
          >
            {item.topic && <span className={classes.topic}>{item.topic}</span>}
            {item.badges && item.badges.length > 0 && (
              <span className={classes.badges}>
                {item.badges.map((badge) => (
                  <span key={badge} className={classes.badge}>
                    {badge}
                  </span>
                ))}
              </span>
            )}
          </ButtonBase>
        </li>
      ))}
    </ul>
  );
}
