import { useText } from './index.ts';

/** The messages of the library's rules, which are English, by the ids of what the page says instead. */
const RULE_TEXTS = {
  'Due date is required': 'dueDateRequired',
  'Invalid date format': 'dueDateInvalid',
  'Due date and time is in the past': 'dueTimePast',
  'Due date is in the past': 'dueDatePast',
  'Due time is required': 'dueTimeRequired',
  'No properly mapped chapters': 'noChapters',
  'Selected chapters have no questions': 'noQuestions',
  'Choose a date within your course schedule': 'outOfCourse',
} as const;

/** Says in the page's language what a rule has found. */
export function useRuleText(): (message?: string | null) => string | undefined {
  const say = useText();
  return (message) => {
    if (!message) return undefined;
    return Object.hasOwn(RULE_TEXTS, message) ? say(RULE_TEXTS[message as keyof typeof RULE_TEXTS]) : message;
  };
}
