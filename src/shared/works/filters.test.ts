import { resolveUserCenterWorksListFilters } from './filters';

test.each([
  ['draft', undefined, { listKind: 'draft', agentMode: 'all' }],
  ['public', 'skit', { accessPermit: 'public', agentMode: 'skit' }],
  ['private', 'character', { accessPermit: 'private', agentMode: 'character' }],
] as const)('the tab %s with the filter %s requests %j', (subTab, modeFilter, query) => {
  expect(resolveUserCenterWorksListFilters(subTab, modeFilter)).toEqual(query);
});
