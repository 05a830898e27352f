import { compareLlmModelsForAdminList } from './llm-models';

test('the admin list shows default models first, then sorts by status and sort order', () => {
  const models = [
    { id: 'unavailable', is_default: false, status: 'unavailable', sort_order: 0 },
    { id: 'disabled', is_default: false, status: 'disabled', sort_order: 0 },
    { id: 'second', is_default: false, status: 'enabled', sort_order: 2 },
    { id: 'first', is_default: false, status: 'enabled', sort_order: 1 },
    { id: 'disabled default', is_default: true, status: 'disabled', sort_order: 9 },
  ];
  const sorted = models.sort((a, b) => compareLlmModelsForAdminList({ a, b }));
  expect(sorted.map((model) => model.id)).toEqual([
    'disabled default',
    'first',
    'second',
    'disabled',
    'unavailable',
  ]);
});
