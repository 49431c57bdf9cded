import type { MouseEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { PillButton } from '../blocks/PillButton.tsx';
import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { rem, tokens } from '../styles/tokens.ts';

interface CallToAction {
  text: string;
  onClick?: (event: MouseEvent) => void;
}

interface EmptyStateCardProps {
  iconName?: string;
  title: string;
  description?: string;
  subDescription?: string;
  cancelCTA?: CallToAction | null;
  retryCTA?: CallToAction | null;
  inviteStudentsCTA?: CallToAction | null;
  showActions?: boolean;
  titleAlign?: 'center' | 'left';
}

const useStyles = makeStyles({ name: 'EmptyStateCard' })({
  root: {
    boxSizing: 'border-box',
    width: '100%',
    padding: 16,
    borderRadius: 16,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
  },
  body: { display: 'flex', flexDirection: 'column', alignItems: 'center', gap: 16 },
  circle: {
    display: 'grid',
    placeItems: 'center',
    width: rem(72),
    height: rem(72),
    borderRadius: '50%',
    background: tokens.amethystLightColor,
    color: tokens.amethyst,
  },
  texts: { display: 'flex', flexDirection: 'column', gap: 8, maxWidth: rem(640), textAlign: 'center' },
  title: {
    margin: 0,
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: tokens.fontSize20,
    fontWeight: tokens.fontWeight600,
    lineHeight: 1.4,
  },
  text: { margin: 0, fontSize: tokens.fontSize14, lineHeight: 1.5 },
  large: { fontSize: tokens.fontSize20 },
  small: { margin: 0, color: tokens.greyColor, fontSize: tokens.fontSize12, lineHeight: 1.5 },
  actions: { display: 'flex', flexWrap: 'wrap', justifyContent: 'center', gap: 8 },
  button: { fontSize: tokens.fontSize14 },
});

/** Stands where a list or view has nothing to show, and says why. */
export function EmptyStateCard({
  iconName = 'CertificateIcon',
  title,
  description,
  subDescription,
  cancelCTA,
  retryCTA,
  inviteStudentsCTA,
  showActions = false,
  titleAlign = 'center',
}: EmptyStateCardProps) {
  const { classes, cx } = useStyles();
  const isLeft = titleAlign === 'left';
  const heading = <h2 className={classes.title}>{title}</h2>;
  const buttons = [
    { look: 'outlined', action: cancelCTA },
    { look: 'filled', action: retryCTA },
    { look: 'outlined', action: inviteStudentsCTA },
  ] as const;
  return (
    <div className={classes.root}>
      {isLeft && heading}
      <div className={classes.body}>
        <span className={classes.circle}>
          <LibraryIcon name={iconName} size={40} />
        </span>
        <div className={classes.texts}>
          {!isLeft && heading}
          {description && <p className={cx(classes.text, isLeft && classes.large)}>{description}</p>}
          {subDescription && <p className={classes.small}>{subDescription}</p>}
        </div>
        {showActions && (
          <div className={classes.actions}>
            {buttons.map(
              ({ look, action }) =>
                action && (
                  <PillButton
                    key={action.text}
                    look={look}
                    className={classes.button}
                    onClick={action.onClick}
                  >
                    {action.text}
                  </PillButton>
                ),
            )}
          </div>
        )}
      </div>
    </div>
  );
}
