import type { VoiceMaterial } from '@/shared/speech/voice-material';
import { forgetVoice, NO_SELECTION, receiveVoice, selectVoice } from './mixedVoices';

const voice = (id: string) => ({ voice_material_id: id, display_name: id }) as VoiceMaterial;
const pendingVoice = { voice_material_id: 'new' };
const waiting = { ...selectVoice(voice('old')), pendingVoice };

test('replaces the old voice once the new one has loaded', () => {
  expect(receiveVoice(waiting, pendingVoice, voice('new'))).toEqual(selectVoice(voice('new')));
  expect(receiveVoice(waiting, pendingVoice, null)).toEqual(selectVoice(voice('old')));
});

test.each([
  ['another voice was chosen', selectVoice(voice('other'))],
  ['the selection was emptied', NO_SELECTION],
  ['it was deleted', forgetVoice(waiting, 'new')],
  ['it is requested again', { ...waiting, pendingVoice: { ...pendingVoice } }],
])('ignores a loaded voice if %s', (_, selection) => {
  expect(receiveVoice(selection, pendingVoice, voice('new'))).toBe(selection);
});

test('selects a loading voice even if the old one has been deleted', () => {
  const selection = forgetVoice(waiting, 'old');
  expect(selection.mixedVoices).toEqual([]);
  expect(receiveVoice(selection, pendingVoice, voice('new'))).toEqual(selectVoice(voice('new')));
});
