import { beforeAll, describe, expect, test } from 'vitest';

import { storeRegistry } from '../../platform/stores/pageStores.ts';
import { TarvikUser } from '../../session/user/tarvikUser.ts';
import { SIGNED_OUT_USER } from '../../session/user/user.ts';
import { CommonUtils } from '../commonUtils.ts';
import { HOME_STORES } from '../home/homeStores.ts';

const sold = (business_model_code: string, expired?: boolean) => ({
  product_entitlements: { business_model_code, expired },
  gpsSubscriptionOfBook: { status: 'ACTIVE' },
});

test('finds the running products of a business model, the banner book last', () => {
  const running = sold('RENTAL', false);
  const banner = sold('GIFT', false);
  const shelf = { books: [sold('RENTAL'), sold('TRIAL', false), running, {}], bannerBook: banner };
  expect(CommonUtils.getProductByBMC(shelf, ['GIFT', 'RENTAL'])).toEqual([running, banner]);
  expect(CommonUtils.getProductByBMC(shelf)).toEqual([]);
});

test.each([
  { name: 'no books', subject: [], isStudent: true },
  { name: 'nothing', subject: undefined, isStudent: true },
  { name: 'student books', subject: [{ courses: [{ user_role: 'student' }] }], isStudent: true },
  {
    name: 'an educator of one course',
    subject: [{}, { courses: [{ user_role: 'educator' }] }],
    isStudent: false,
  },
  {
    name: 'an instructor of a book',
    subject: [{ product_entitlements: { user_role: 'instructor' } }],
    isStudent: false,
  },
  { name: 'a user without roles', subject: { role: null, products: [] }, isStudent: true },
  {
    name: 'a user with a teaching product',
    subject: { role: 'student', products: [{ role: 'teacher' }] },
    isStudent: false,
  },
])('getUserRole of $name: $isStudent', ({ subject, isStudent }) => {
  expect(CommonUtils.getUserRole(subject)).toBe(isStudent);
});

describe('assignable content', () => {
  const flags = { enableDalvo: true };
  const taught = {
    courseUserRole: 'instructor',
    course_id: 'c1',
    isDalvoEnabled: true,
    ...sold('INTEGRATED_COURSE'),
  };
  test.each([
    { name: "a student's assigned book, whatever the flag", book: { isDalvo: true }, given: {}, isOn: true },
    { name: "an instructor's book", book: taught, given: flags, isOn: true },
    { name: 'the same without the flag', book: taught, given: {}, isOn: false },
    {
      name: 'the same without a course',
      book: { ...taught, course_id: undefined },
      given: flags,
      isOn: false,
    },
    { name: 'a rented book', book: { ...taught, ...sold('RENTAL') }, given: flags, isOn: false },
    {
      name: "a teaching assistant's rented book",
      book: { ...taught, ...sold('RENTAL'), courseUserRole: 'teaching_assistant' },
      given: flags,
      isOn: true,
    },
    { name: 'a sample', book: { isDalvo: true, ...sold('DIGITAL_SAMPLE') }, given: flags, isOn: false },
  ])('of $name: $isOn', ({ book, given, isOn }) => {
    expect(CommonUtils.isDalvoEnabled(book, given)).toBe(isOn);
  });
});

describe('study-video parts of the home screen', () => {
  const access = (type: string, hasAccess: boolean, course_id: string | null) => ({
    channel_mapping_type: type,
    hasAccessToExactOrLiteMatch: hasAccess,
    course_id,
  });
  test.each([
    { given: access('ExactLite', false, null), video: false, template: true, slider: true },
    { given: access('RELATED', false, null), video: false, template: false, slider: true },
    { given: access('EXACT', true, 'c1'), video: true, template: true, slider: true },
    { given: access('EXACT', true, 'c1'), video: false, template: true, slider: false },
    { given: access('EXACT', false, 'c1'), video: true, template: false, slider: false },
    { given: access('RELATED', true, 'c1'), video: true, template: false, slider: true },
    { given: access('RELATED', true, 'c1'), video: false, template: false, slider: false },
  ])('$given with video access $video', ({ given, video, template, slider }) => {
    expect(CommonUtils.getAHKorvathConfig(given, { hasVantrelsAccess: video })).toEqual({
      showMappedChannelTemplateInZoroZuzu: template,
      showPopularChannelSlider: slider,
    });
  });

  test('the reader offers them with access, or for a book that stands alone', () => {
    const offers = CommonUtils.showKorvathInEReader;
    expect(offers(access('EXACT', false, null))).toBe(true);
    expect(offers(access('EXACT', false, 'c1'))).toBe(false);
    const withAccess = { channel_mapping_type: 'EXACT', hasAccessToExactOrLiteMatch: true };
    expect(offers(CommonUtils.getChannelAccess(withAccess, 'c1'))).toBe(true);
    expect(offers()).toBe(false);
  });
});

describe('a higher-education user', () => {
  beforeAll(() => {
    storeRegistry.register({ name: 'tarvikUsers', spec: TarvikUser, initialState: SIGNED_OUT_USER });
    for (const descriptor of HOME_STORES) storeRegistry.register(descriptor);
  });

  test('is told by the user record, else by a book, and stays one without a record', () => {
    const user = storeRegistry.getStore('tarvikUsers')!;
    const shelf = storeRegistry.getStore('bookshelves')!;
    expect(CommonUtils.isHEIUser()).toBe(false);

    shelf.setBooks([sold('HEI_SUBSCRIPTION')]);
    expect(CommonUtils.isHEIUser()).toBe(true);

    shelf.setBooks([]);
    expect(CommonUtils.isHEIUser()).toBe(true);
    user.set({ gpsSubscriptions: [], isHEI: false });
    expect(CommonUtils.isHEIUser()).toBe(false);
    user.set({ isHEI: true });
    expect(CommonUtils.isHEIUser()).toBe(true);
  });
});
