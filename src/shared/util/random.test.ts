import { randomArrayElements, randomChance, randomInt } from './random';

test('returns every number in a range, including both limits', () => {
  const drawn = new Set(Array.from({ length: 500 }, () => randomInt(1, 3)));
  expect([...drawn].sort()).toEqual([1, 2, 3]);
});

test('picks each item at most once', () => {
  const list = [1, 2, 3, 4];
  expect(randomArrayElements(list, 9).sort()).toEqual(list);
  expect(new Set(randomArrayElements(list, 3)).size).toBe(3);
  expect(randomArrayElements(list, -1)).toEqual([]);
  expect(list).toEqual([1, 2, 3, 4]);
});

test('rejects a probability outside 0 to 1', () => {
  expect(randomChance(1)).toBe(true);
  expect(randomChance(0)).toBe(false);
  for (const probability of [-0.1, 1.1, Number.NaN]) {
    expect(() => randomChance(probability)).toThrow('Probability must be between 0 and 1');
  }
});
