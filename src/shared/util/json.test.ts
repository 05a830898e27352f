import { prettyJson, safeJsonParse } from './json';

test('returns the fallback and logs a warning for invalid JSON', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  expect(safeJsonParse('{broken', [])).toEqual([]);
  expect(warn.mock.calls[0]?.[0]).toMatch(/^\[safeJsonParse\] Failed to parse JSON: \{broken/);
});

test('parses only strings', () => {
  const record = { id: 1 };
  expect(safeJsonParse('{"id":1}')).toEqual(record);
  expect(safeJsonParse(record)).toBe(record);
  expect(safeJsonParse(undefined, '无')).toBe('无');
});

test('logs a circular reference instead of throwing an error', () => {
  const error = jest.spyOn(console, 'error').mockImplementation();
  const cycle: Record<string, unknown> = {};
  cycle.self = cycle;
  expect(prettyJson(cycle)).toBeUndefined();
  expect(error).toHaveBeenCalled();
});
