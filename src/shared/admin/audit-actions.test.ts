import { formatAdminAuditAction } from './audit-actions';

test.each([
  [' migrations.run ', '执行数据库迁移（migrations.run）'],
  ['User.update', '后台操作（User.update）'],
  ['constructor', '后台操作（constructor）'],
  ['  ', '-'],
  [null, '-'],
])('shows the action %j in the audit log as %s', (action, text) => {
  expect(formatAdminAuditAction(action)).toBe(text);
});
