import { type UserUpdatable, validatePassword, validateUserUpdatable } from './profile';

test.each([
  ['123456', true],
  ['aB3@$!%*?&#+_-', true],
  ['12345', false],
  ['123456789012345678901', false],
  ['123 456', false],
  ['１23456', false],
  ['123456\n', false],
])('validating the password %j returns %p', (password, accepted) => {
  expect(validatePassword(password)).toBe(accepted);
});

test.each<UserUpdatable>([
  {},
  { nickname: ' '.repeat(60) },
  { nickname: '名'.repeat(50), gender: 0, interests: 'anything' },
  { birthday: '2000-02-29', birthtime: '23:59:59', birthplace_coordinates: '-90,180' },
  // Some time zones skip this hour when summer time begins, but a birth time has no time zone.
  { birthday: '', birthtime: '02:30:00', birthplace_coordinates: '31.19864, 121.4365' },
])('accepts the profile patch %j', (patch) => {
  expect(() => validateUserUpdatable(patch)).not.toThrow();
});

const BIRTHDAY_ERROR = '无效的"生日"格式. 正确示例: "1990-01-01"';
const BIRTHTIME_ERROR = '无效的"出生时间"格式. 正确示例: "12:21:00"';
const COORDINATES_ERROR = `无效的"出生地经纬度"格式. 正确示例: '31.19864, 121.4365'`;

test.each([
  [null, '更新数据不能为空'],
  [{ nickname: '名', constructor: 1, role: 'admin' }, '不支持的字段: constructor'],
  [{ nickname: { first: '名' } }, '"nickname" 必须是文本'],
  [
    { birthday: 'x', nickname: `${'名'.repeat(50)} ` },
    '"Nickname" cannot be longer than 50 characters',
  ],
  [{ birthplace: '地'.repeat(101) }, '"Birthplace" cannot be longer than 100 characters'],
  [{ birthday: '2001-02-29' }, BIRTHDAY_ERROR],
  [{ birthday: '2001-2-9' }, BIRTHDAY_ERROR],
  [{ birthtime: '12:21' }, BIRTHTIME_ERROR],
  [{ birthtime: '24:00:00' }, BIRTHTIME_ERROR],
  [{ birthplace_coordinates: '91, 121' }, COORDINATES_ERROR],
  [{ birthplace_coordinates: '31.19864 121.4365' }, COORDINATES_ERROR],
])('rejects the profile patch %j', (patch, message) => {
  expect(() => validateUserUpdatable(patch as UserUpdatable)).toThrow(new Error(message));
});
