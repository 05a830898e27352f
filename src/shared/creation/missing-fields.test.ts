import {
  displayDraftMissingPaths,
  getDraftMissingPaths,
  isDraftPathSkipped,
} from './missing-fields';

test.each([
  [[], '未知字段'],
  [['userFields', 'intro_images', 2], '形象照（第 3 张）'],
  [['userFields', 'intro_images'], '形象照'],
  [['profile', '年龄'], '年龄'],
  [['relationship', 'thresholds'], '与用户的关系 · thresholds'],
  [['sticker_media_ids'], 'sticker_media_ids'],
  [['constructor', 'name'], 'constructor / name'],
])('shows the path %j as %s', (path, label) => {
  expect(displayDraftMissingPaths([path])).toBe(`• ${label}`);
});

test.each([
  [['userFields', 'nickname'], ['userFields'], true],
  [['userFields'], ['user'], false],
  [['userFields', 'avatar_url_small'], ['userFields', 'avatar_url'], false],
  [['profile', '年龄'], ['profile', '年龄'], true],
  [['profile', '其他'], ['profile', '年龄'], false],
])('the path %j matches the skip path %j: %s', (path, skipPath, isSkipped) => {
  expect(isDraftPathSkipped(path, [skipPath])).toBe(isSkipped);
});

test('lists missing sections first, then their required fields', () => {
  expect(getDraftMissingPaths({}, { skipPaths: [['userFields', 'gender']] })).toEqual([
    ['userFields'],
    ['relationship'],
    ['profile'],
    ['userFields', 'nickname'],
    ['userFields', 'portrait_url'],
    ['relationship'],
    ['profile', '年龄'],
  ]);
});
