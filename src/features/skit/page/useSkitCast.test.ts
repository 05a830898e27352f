import { renderHook } from '@testing-library/react-native';
import { resolveSkitSpeaker } from '@/features/conversation/story-skin/resolveSkitSpeaker';
import { useSkitCast } from './useSkitCast';

test('finds the avatar of a character whose name ends with a space', async () => {
  const peer = { user_id: '1', nickname: 'Mandy ', avatar_url: 'mandy.webp' };
  const { result } = await renderHook(() => useSkitCast(peer));
  const speaker = resolveSkitSpeaker({ character: 'Mandy ' }, result.current.speakerContext);
  expect(speaker.avatar_url).toBe('mandy.webp');
});
