import {
  buildAdminSessionParticipantSelectOptions,
  normalizeParticipantUserIdsForQuery,
  parseAdminSessionBinaryFlag,
  parseAdminSessionLastMessageRange,
  parseAdminSessionNonNegativeInt,
  parseAdminSessionOptionalString,
  parseAdminSessionOptionalTimestamp,
  parseAdminSessionPairType,
  parseAdminSessionParticipantMatch,
  parseAdminSessionUserIdList,
} from './session-query';

test.each<[(value: unknown) => unknown, unknown, unknown]>([
  [normalizeParticipantUserIdsForQuery, [' ', null], undefined],
  [normalizeParticipantUserIdsForQuery, ' 12 ', '12'],
  [normalizeParticipantUserIdsForQuery, 12, '12'],
  [normalizeParticipantUserIdsForQuery, [7, ' 7 ', ''], '7,7'],
  [parseAdminSessionUserIdList, ' 7, 8,,7 ,9 ', ['7', '8', '9']],
  [parseAdminSessionUserIdList, undefined, []],
  [parseAdminSessionOptionalString, ' a ', 'a'],
  [parseAdminSessionOptionalString, ' ', null],
  [parseAdminSessionOptionalTimestamp, ' 12.9 ', 12],
  [parseAdminSessionOptionalTimestamp, 0, 0],
  [parseAdminSessionOptionalTimestamp, -1, null],
  [parseAdminSessionOptionalTimestamp, 'abc', null],
  [parseAdminSessionOptionalTimestamp, '', null],
  [parseAdminSessionOptionalTimestamp, 'Infinity', null],
  [parseAdminSessionBinaryFlag, ' 1 ', 1],
  [parseAdminSessionBinaryFlag, 0, 0],
  [parseAdminSessionBinaryFlag, 'true', null],
  [parseAdminSessionBinaryFlag, 2, null],
  [parseAdminSessionNonNegativeInt, '2.0', 2],
  [parseAdminSessionNonNegativeInt, 1.5, null],
  [parseAdminSessionNonNegativeInt, null, null],
  [parseAdminSessionPairType, ' human_agent ', 'human_agent'],
  [parseAdminSessionPairType, 'human-agent', null],
  [parseAdminSessionParticipantMatch, ' all ', 'all'],
  [parseAdminSessionParticipantMatch, 'ALL', 'any'],
  [parseAdminSessionParticipantMatch, undefined, 'any'],
])('%p converts %j to %j', (parse, value, result) => {
  expect(parse(value)).toEqual(result);
});

test('omits an empty limit from the range of last message times', () => {
  expect(parseAdminSessionLastMessageRange({ start: '', end: '0' })).toStrictEqual({
    last_message_at_end: 0,
  });
});

test('lists every participant with a name and an id', () => {
  const users = [
    { user_id: '42', nickname: ' 晚风 ', is_agent: 1 },
    { user_id: '15', nickname: ' ', is_agent: 0 },
  ];
  expect(buildAdminSessionParticipantSelectOptions(users)).toEqual([
    { label: '晚风 · AI（42）', value: '42' },
    { label: '未命名（15）', value: '15' },
  ]);
  expect(buildAdminSessionParticipantSelectOptions(undefined)).toEqual([]);
});
