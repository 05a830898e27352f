import {
  formatBirthtimeDisplay,
  formatInterestsDisplay,
  formatRelationshipStatusLabel,
  getMissRegistFields,
  getRemainingCollectRegistFields,
  isRegistInfoComplete,
  parseInterests,
} from './registration';

test('a user record misses what is absent, blank or not chosen', () => {
  const user = {
    birthday: '1990-01-01',
    birthtime: null,
    birthplace: ' ',
    gender: 0,
    interests: [],
  };
  expect(
    getMissRegistFields({ ...user, chinese_name: '林夏', relationship_status: 'single' }),
  ).toEqual(['birthtime', 'birthplace', 'gender', 'interests']);
  expect(getMissRegistFields(null)).toHaveLength(7);
});

test('the questionnaire asks for what was neither answered nor skipped', () => {
  expect(
    getRemainingCollectRegistFields({
      missRegistFields: ['birthtime', 'gender', 'interests'],
      localRegistInfo: { gender: 2, interests: [] },
      skippedRegistFields: ['birthtime'],
    }),
  ).toEqual(['interests']);
});

test('only the birth time may stay unanswered', () => {
  expect(isRegistInfoComplete([])).toBe(true);
  expect(isRegistInfoComplete(['birthtime'])).toBe(true);
  expect(isRegistInfoComplete(['birthtime', 'gender'])).toBe(false);
});

test.each([
  ['["love","chess","constructor"]', '爱情、chess、constructor'],
  ['[]', ''],
  ['"love"', ''],
  ['{"love":1}', ''],
  ['', ''],
  [null, ''],
])('interests %j are shown as "%s"', (interests, text) => {
  expect(formatInterestsDisplay(interests)).toBe(text);
});

test('interests that do not parse count as none', () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  expect(parseInterests('love,money')).toEqual([]);
});

test.each([
  ['complicated', '一言难尽'],
  ['constructor', 'constructor'],
  [' ', ''],
  [undefined, ''],
])('relationship status %j is shown as "%s"', (status, text) => {
  expect(formatRelationshipStatusLabel(status)).toBe(text);
});

test.each([
  ['12:21:00', '12:21'],
  ['1221', '1221'],
  [':21', ':21'],
  [' ', ''],
  [null, ''],
])('birth time %j is shown as "%s"', (birthtime, text) => {
  expect(formatBirthtimeDisplay(birthtime)).toBe(text);
});
