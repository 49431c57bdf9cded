import Divider from '@mui/material/Divider';
import IconButton from '@mui/material/IconButton';
import { Fragment, type MouseEvent, type ReactNode } from 'react';
import { makeStyles } from 'tss-react/mui';

import { PillButton } from '../../foundation/blocks/PillButton.tsx';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { useText } from '../texts/index.ts';

interface InformationAction {
  text?: string;
  callback?: (event: MouseEvent) => void;
  icon?: ReactNode;
}

interface CourseInformationProps {
  data: {
    title?: string;
    metaData?: readonly { title?: string; info?: string }[];
    /** The book's title. */
    subTitle?: string;
    authors?: string;
    coverImage?: string;
    instructor?: { avatar?: string; name?: string };
  };
  actions?: {
    openBook?: InformationAction;
    accessEducatorGuides?: InformationAction;
    settings?: InformationAction;
  };
  config?: { showMetaData?: boolean; showInstructor?: boolean };
  classes?: Partial<ReturnType<typeof useStyles>['classes']>;
}

const NO_COVER = '../../assets/images/coverThumbnail.jpg';

const useStyles = makeStyles({ name: 'CourseInformation' })({
  section: {
    borderRadius: 12,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
    overflowWrap: 'anywhere',
  },
  course: {
    display: 'grid',
    gap: 16,
    padding: 24,
    borderRadius: '8px 8px 0 0',
    background: tokens.quaternary,
  },
  title: {
    margin: 0,
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: rem(33.18),
    fontWeight: tokens.fontWeight500,
    lineHeight: '120%',
    letterSpacing: '-0.02em',
  },
  facts: { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 16 },
  fact: { display: 'flex', flexDirection: 'column' },
  label: { color: tokens.zambezi, fontSize: tokens.fontSize12 },
  value: { fontSize: tokens.fontSize16, fontWeight: tokens.fontWeight600 },
  divider: { borderColor: tokens.cardBorderColor },
  instructor: {
    display: 'flex',
    alignItems: 'center',
    gap: 8,
    fontSize: tokens.fontSize14,
    fontWeight: tokens.fontWeight500,
    '& img': { width: rem(32), height: rem(32), borderRadius: '50%', objectFit: 'cover' },
  },
  group: { display: 'flex', alignItems: 'center', gap: 8, marginInlineStart: 'auto' },
  iconButton: { width: 32, height: 32, padding: 4, color: tokens.navyColor },
  book: { display: 'flex', gap: 16, padding: 24 },
  cover: { flex: 'none', width: rem(78), height: rem(104), borderRadius: 8, objectFit: 'cover' },
  texts: { display: 'flex', flex: 1, flexDirection: 'column', gap: 4, minWidth: 0 },
  subTitle: { margin: 0, fontSize: rem(19.2), fontWeight: tokens.fontWeight500, lineHeight: 1.3 },
  authors: { margin: 0, color: tokens.greyColor, fontSize: tokens.fontSize14 },
  openBook: { alignSelf: 'flex-end', marginTop: 'auto' },
});

/** The head of a course's page: the course with what can be done there, and its book. */
export function CourseInformation({ data, actions = {}, config = {}, classes: own }: CourseInformationProps) {
  const { classes } = useStyles(undefined, { props: { classes: own } });
  const say = useText();
  const { metaData = [], instructor } = data;
  const { openBook, accessEducatorGuides, settings } = actions;
  const divider = <Divider orientation="vertical" flexItem className={classes.divider} />;
  const hasGroup = Boolean(accessEducatorGuides?.callback ?? settings?.callback);
  const facts = config.showMetaData ? metaData : [];
  return (
    <section className={classes.section}>
      <div className={classes.course}>
        <h2 className={classes.title}>{data.title}</h2>
        {(facts.length > 0 || hasGroup || (config.showInstructor && instructor)) && (
          <div className={classes.facts}>
            {facts.map(({ title, info }, position) => (
              <Fragment key={position}>
                {position > 0 && divider}
                <span className={classes.fact}>
                  <span className={classes.label}>{title}</span>
                  <span className={classes.value}>{info}</span>
                </span>
              </Fragment>
            ))}
            {config.showInstructor && instructor && (
              <span className={classes.instructor}>
                {instructor.avatar && <img src={instructor.avatar} alt={say('instructorAvatar')} />}
                {instructor.name}
              </span>
            )}
            {hasGroup && (
              <span className={classes.group}>
                <GroupButton action={accessEducatorGuides} className={classes.iconButton} />
                {divider}
                <GroupButton action={settings} className={classes.iconButton} />
              </span>
            )}
          </div>
        )}
      </div>
      <div className={classes.book}>
        <img className={classes.cover} src={data.coverImage || NO_COVER} alt="" />
        <div className={classes.texts}>
          <p className={classes.subTitle}>{data.subTitle}</p>
          <p className={classes.authors}>{data.authors}</p>
          {openBook?.text && openBook.callback && (
            <PillButton look="outlined" className={classes.openBook} onClick={openBook.callback}>
              {openBook.text}
            </PillButton>
          )}
        </div>
      </div>
    </section>
  );
}

function GroupButton({ action, className }: { action?: InformationAction; className: string }) {
  if (!action?.callback) return null;
  const { text, icon, callback } = action;
  return icon ? (
    <IconButton className={className} aria-label={text} onClick={callback}>
      {icon}
    </IconButton>
  ) : (
    <PillButton look="outlined" onClick={callback}>
      {text}
    </PillButton>
  );
}
