import type { CreationVersionItem } from './blueprint';
import { formatVersionMenuItemA11yLabel } from './versions';

const item: CreationVersionItem = {
  version_id: '9',
  public_version_id: 3,
  saved_at: new Date(2026, 0, 5, 14, 30).getTime(),
  is_pending_review: false,
  is_current_live: false,
};

test.each([
  [{}, 'v3，01-05 14:30'],
  [{ is_current_live: true, live_access_permit: 'private' }, 'v3，01-05 14:30，当前上架，私密'],
  [{ is_current_live: true, is_pending_review: true }, 'v3，01-05 14:30，审核中'],
] as const)('describes a version with %j as "%s"', (state, label) => {
  expect(formatVersionMenuItemA11yLabel({ ...item, ...state })).toBe(label);
});
