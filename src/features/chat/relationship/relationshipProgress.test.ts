import { DEFAULT_CHARACTER_RELATIONSHIP_THRESHOLDS } from '@/shared/chat/relationship';
import { getRelationshipProgressMeta } from './relationshipProgress';

const DISLIKED = { '-500': '仇人', '-100': '冷淡', '0': '路人', '400': '朋友' };
const SINGLE = { '100': '朋友' };

test.each([
  [600, DEFAULT_CHARACTER_RELATIONSHIP_THRESHOLDS, 0.5],
  [0, DEFAULT_CHARACTER_RELATIONSHIP_THRESHOLDS, 0],
  [1200, DEFAULT_CHARACTER_RELATIONSHIP_THRESHOLDS, 1],
  [-300, DISLIKED, 0],
  [-50, DISLIKED, 0.25],
  [100, SINGLE, 0],
  [101, SINGLE, 1],
  [5, {}, 0],
])('places a score of %d with the thresholds %j at %d', (score, thresholds, ratio) => {
  const { cursorRatio } = getRelationshipProgressMeta(score, { stage: '朋友', thresholds });
  expect(cursorRatio).toBe(ratio);
});

test('spaces the stages evenly and shows at most one negative stage', () => {
  const { markerPositions } = getRelationshipProgressMeta(0, { stage: '', thresholds: DISLIKED });
  expect(markerPositions.map(({ stage, ratio }) => [stage, ratio])).toEqual([
    ['冷淡', 0],
    ['路人', 0.5],
    ['朋友', 1],
  ]);
});
