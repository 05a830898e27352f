import {
  type AdminUserListSortField,
  isAdminUserListSortField,
  resolveAdminUserListSortSql,
} from './user-list';

test.each([
  ['created_at', 'u.created_at'],
  ['last_active_client_platform', 'last_active_client_platform'],
] as const)('sorting the user list by %s uses the column %s', (field, column) => {
  expect(isAdminUserListSortField(field)).toBe(true);
  expect(resolveAdminUserListSortSql(field)).toBe(column);
});

test.each(['u.created_at', 'Created_at', 'password', 'created_at; DROP TABLE users', 7, null])(
  'rejects %j as a sort field',
  (field) => {
    expect(isAdminUserListSortField(field)).toBe(false);
    expect(() => resolveAdminUserListSortSql(field as AdminUserListSortField)).toThrow('不支持');
  },
);
