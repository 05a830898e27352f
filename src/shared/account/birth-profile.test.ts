import {
  buildDerivedBirthProfilePatch,
  deriveBirthProfileFromSolar,
  resolveBirthProfileForPrompt,
} from './birth-profile';

/**
 * A day in a Chinese leap month. In the tests' time zone, summer time begins on this day and skips
 * the hour of `birthtime`.
 */
const birthday = '2004-04-04';
const birthtime = '02:30:00';

const profile = {
  birthdayLunar: '二〇〇四-闰二-十五',
  birthtimeLunar: '丑时',
  baZi: '甲申 丁卯 癸丑 癸丑',
  zodiacSign: '白羊座',
  chineseZodiacSign: '猴',
};

test.each([birthtime, ' 02:30 '])('derives all birth data for the time "%s"', (time) => {
  expect(deriveBirthProfileFromSolar({ birthday, birthtime: time })).toEqual(profile);
});

const patch = {
  birthday_lunar: profile.birthdayLunar,
  ba_zi: '甲申 丁卯 癸丑',
  zodiac_sign: profile.zodiacSign,
  chinese_zodiac_sign: profile.chineseZodiacSign,
};

test.each([
  ['a time', { birthday, birthtime }, { ...patch, ba_zi: profile.baZi, birthtime_lunar: '丑时' }],
  ['a cleared time', { birthday, birthtime: ' ' }, { ...patch, birthtime_lunar: null }],
  ['a malformed time', { birthday, birthtime: '25:00' }, patch],
  ['no birthday', { birthday: null, birthtime }, {}],
  ['a date that does not exist', { birthday: '2004-02-30', birthtime }, {}],
  ['a day without a leading zero', { birthday: '2004-4-04', birthtime }, {}],
  ['a day that the calendar reform skipped', { birthday: '1582-10-10', birthtime }, {}],
])('builds the user record changes for %s', (_, birth, expected) => {
  const changes = buildDerivedBirthProfilePatch(birth);
  expect(changes).toStrictEqual(expected);
});

test('prefers stored birth data and derives the rest', () => {
  const user = { birthday, birthtime, ba_zi: ' 甲子 ', zodiac_sign: ' ' };
  expect(resolveBirthProfileForPrompt(user)).toEqual({ ...profile, baZi: '甲子' });
  expect(resolveBirthProfileForPrompt({ chinese_zodiac_sign: '龙' })).toEqual({
    birthdayLunar: null,
    birthtimeLunar: null,
    baZi: null,
    zodiacSign: null,
    chineseZodiacSign: '龙',
  });
});
