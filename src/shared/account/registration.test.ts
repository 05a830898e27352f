import {
  formatBirthtimeDisplay,
  formatInterestsDisplay,
  formatRelationshipStatusLabel,
  getMissRegistFields,
  getRemainingCollectRegistFields,
  isRegistInfoComplete,
  parseInterests,
} from './registration';

test('reports absent, blank and unselected fields as missing', () => {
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

test('the questionnaire asks only for fields that were neither answered nor skipped', () => {
  expect(
    getRemainingCollectRegistFields({
      missRegistFields: ['birthtime', 'gender', 'interests'],
      localRegistInfo: { gender: 2, interests: [] },
      skippedRegistFields: ['birthtime'],
    }),
  ).toEqual(['interests']);
});

test('registration info is complete without a birth time, but not without a gender', () => {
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
])('shows the interests %j as "%s"', (interests, text) => {
  expect(formatInterestsDisplay(interests)).toBe(text);
});

test('treats interests that cannot be parsed as an empty list', () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  expect(parseInterests('love,money')).toEqual([]);
});

test.each([
  ['complicated', '一言难尽'],
  ['constructor', 'constructor'],
  [' ', ''],
  [undefined, ''],
])('shows the relationship status %j as "%s"', (status, text) => {
  expect(formatRelationshipStatusLabel(status)).toBe(text);
});

test.each([
  ['12:21:00', '12:21'],
  ['1221', '1221'],
  [':21', ':21'],
  [' ', ''],
  [null, ''],
])('shows the birth time %j as "%s"', (birthtime, text) => {
  expect(formatBirthtimeDisplay(birthtime)).toBe(text);
});
