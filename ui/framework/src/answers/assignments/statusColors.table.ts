/** The colours by which the assignment screens tell states apart, by the names of their design. */
export const STATUS_TOKENS = {
  accentColor: '#ebf9f0',
  accentGreen: '#006632',
  accentGreenDark: '#00b057',
  accentLightOrange: '#fffbeb',
  accentLightRed: '#ffe7e5',
  accentNotAttempted: '#e8e6f3',
  accentOrange: '#806700',
  accentRed: '#b20900',
  accentRedDark: '#ff362a',
  accentYellow: '#ffce00',
  amethyst: '#512eab',
  amethystColor: '#512eab',
  blueColor: '#045caf',
  bulkEditCtaButtonDisabledBGColor: '#d1d1d1',
  color_text_primary: '#171717',
  darkCompletedBgColor: '#474363',
  darkCompletedTextColor: '#61d198',
  darkGettingThereBgColor: '#ffe67f',
  darkGreatBgColor: '#61d198',
  darkInProgressBgColor: '#474363',
  darkInProgressTextColor: '#ffe67f',
  darkNeedsReviewBgColor: '#ff362a',
  darkNotStartedBgColor: '#474363',
  darkNotStartedTextColor: '#ff9e99',
  feedBackColor: '#f6f6fb',
  lightGreyBgColor: '#e8eefa',
  naBGColor: '#ebf5ff',
  progressInprogressColor: '#efa0e7',
  purpleSelectedTabUnderline: '#c1bfff',
  timeIconColor: '#2e2e2e',
  yellowishOrange: '#e49d2d',
  zambezi: '#5d5d5d',
} as const;

const token = STATUS_TOKENS;

export interface StatusColors {
  backgroundColor?: string;
  textColor?: string;
  dotColor?: string;
  progressColor?: string;
  badgeColor?: string;
  badgeTooltipColor?: string;
  completionTextColor?: string;
}

const darkOkay: StatusColors = {
  backgroundColor: token.darkGettingThereBgColor,
  textColor: token.yellowishOrange,
  dotColor: token.darkGettingThereBgColor,
};
const refused: StatusColors = {
  backgroundColor: token.accentLightRed,
  textColor: token.accentRed,
  badgeColor: token.accentRed,
};
const neutral: StatusColors = {
  backgroundColor: token.feedBackColor,
  textColor: token.timeIconColor,
  badgeColor: token.timeIconColor,
};

/** By status id, in the letter case that the screens use; "-dark" is for dark surfaces. */
export const STATUS_COLORS: Readonly<Record<string, StatusColors>> = {
  completed: {
    backgroundColor: token.accentColor,
    textColor: token.accentGreen,
    dotColor: token.accentGreen,
    progressColor: token.amethyst,
    badgeColor: token.accentGreen,
    completionTextColor: token.zambezi,
  },
  'completed-dark': {
    backgroundColor: token.darkCompletedBgColor,
    textColor: token.darkCompletedTextColor,
    dotColor: token.darkCompletedTextColor,
    progressColor: token.darkGreatBgColor,
  },
  inprogress: {
    backgroundColor: token.accentLightOrange,
    textColor: token.accentOrange,
    dotColor: token.accentOrange,
    progressColor: token.progressInprogressColor,
    badgeColor: token.accentOrange,
    completionTextColor: token.zambezi,
  },
  'inprogress-dark': {
    backgroundColor: token.darkInProgressBgColor,
    textColor: token.darkInProgressTextColor,
    dotColor: token.darkInProgressTextColor,
    progressColor: token.accentYellow,
  },
  notstarted: {
    backgroundColor: token.accentLightRed,
    textColor: token.timeIconColor,
    dotColor: token.accentRed,
    progressColor: token.accentNotAttempted,
    badgeColor: token.accentRed,
    completionTextColor: token.zambezi,
  },
  'notstarted-dark': {
    backgroundColor: token.darkNotStartedBgColor,
    textColor: token.darkNotStartedTextColor,
    dotColor: token.darkNotStartedTextColor,
  },
  great: {
    backgroundColor: token.accentColor,
    textColor: token.accentGreen,
    dotColor: token.accentGreenDark,
    progressColor: token.accentGreenDark,
    badgeColor: token.accentGreen,
  },
  'great-dark': {
    backgroundColor: token.darkGreatBgColor,
    textColor: token.accentGreen,
    dotColor: token.darkGreatBgColor,
  },
  gettingthere: {
    backgroundColor: token.accentLightOrange,
    textColor: token.accentOrange,
    dotColor: token.accentYellow,
    progressColor: token.accentYellow,
    badgeColor: token.accentOrange,
  },
  'gettingthere-dark': darkOkay,
  okay: {
    backgroundColor: token.accentLightOrange,
    textColor: token.accentOrange,
    dotColor: token.accentYellow,
    badgeColor: token.yellowishOrange,
  },
  'okay-dark': darkOkay,
  needsreview: {
    backgroundColor: token.accentLightRed,
    textColor: token.accentRed,
    dotColor: token.accentRedDark,
    progressColor: token.accentRedDark,
    badgeColor: token.accentRed,
  },
  'needsreview-dark': {
    backgroundColor: token.darkNeedsReviewBgColor,
    textColor: token.accentRed,
    dotColor: token.darkNeedsReviewBgColor,
  },
  completedPastDue: {
    backgroundColor: token.lightGreyBgColor,
    textColor: token.blueColor,
    dotColor: token.blueColor,
    progressColor: token.purpleSelectedTabUnderline,
    badgeColor: token.blueColor,
    badgeTooltipColor: token.blueColor,
    completionTextColor: token.zambezi,
  },
  notAttempted: {
    backgroundColor: token.accentNotAttempted,
    textColor: token.accentNotAttempted,
    dotColor: token.accentNotAttempted,
  },
  'n/a': {
    backgroundColor: token.naBGColor,
    textColor: token.blueColor,
    dotColor: token.blueColor,
    badgeColor: token.blueColor,
    badgeTooltipColor: token.accentRed,
  },
  questionstotal: { textColor: token.color_text_primary },
  completedOnTime: { textColor: token.accentGreen, badgeTooltipColor: token.accentGreen },
  topicStyles: { backgroundColor: token.feedBackColor },
  notrelevant: refused,
  notcorrect: neutral,
  unsafe: neutral,
  somethingelse: refused,
  needsWork: { backgroundColor: token.accentLightRed, textColor: token.accentRed },
  active: {
    backgroundColor: token.accentColor,
    textColor: token.accentGreen,
    badgeColor: token.accentGreen,
  },
  inactive: refused,
  student: {
    backgroundColor: token.feedBackColor,
    textColor: token.amethystColor,
    badgeColor: token.amethystColor,
  },
  ta: { backgroundColor: token.naBGColor, textColor: token.blueColor, badgeColor: token.blueColor },
  instructor: {
    backgroundColor: token.bulkEditCtaButtonDisabledBGColor,
    textColor: token.timeIconColor,
    badgeColor: token.timeIconColor,
  },
};
