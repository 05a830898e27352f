import { AgentAccessPermit } from '@/shared/chat/sessions';
import { CHARACTER_DRAFT_EXAMPLE } from '@/shared/creation/helper-draft';
import type { VoiceMaterial } from '@/shared/speech/voice-material';
import { callServer } from './callServer';
import { createServer } from './server';
import { createWorld } from './world';

type Page = { items: VoiceMaterial[] };

const world = createWorld();
const server = createServer({ world });

function signIn(account = world.users.add({})) {
  const { token } = world.users.startSession(account);
  const call = <T>(path: string, body?: object) =>
    callServer<T>(server, { path: `/api${path}`, token, body });
  return {
    call,
    list: async (query: string) => (await call<Page>(`/voice-materials/getList?${query}`)).items,
    clone: async (content: string) => {
      const dataUrl = `data:audio/webm;codecs=opus;base64,${btoa(content)}`;
      const sample = await call<object>('/voice-materials/uploadSample', {
        dataUrl,
        fileName: 'a',
      });
      const cloned = call<{ voice_material_id: string }>('/voice-materials/clone', sample);
      await new Promise(setImmediate);
      world.agenda.finish();
      return (await cloned).voice_material_id;
    },
    /** Returns the audio samples of a text spoken with this voice. */
    synthesize: async (voice: VoiceMaterial, factors = {}) => {
      const { voice_material_id: voiceMaterialId } = voice;
      const neutral = { text: '你好', format: 'pcm', sampleRate: 24_000, rate: 1, pitch: 1 };
      const response = await server.request('/api/speech/synthesize-stream', {
        method: 'POST',
        headers: { Authorization: `Bearer ${token}` },
        body: JSON.stringify({ ...neutral, voiceMaterialId, ...factors }),
      });
      expect(response.headers.get('Content-Type')).toMatch(/^audio\//);
      return new Int16Array(await response.arrayBuffer());
    },
  };
}

/** Returns the pitch period of the first syllable, in samples. High voices have short periods. */
function periodOf(sound: Int16Array): number {
  const middle = sound.subarray(1000, 2200);
  const likeness = Array.from({ length: 320 }, (_, lag) =>
    middle.reduce((sum, sample, index) => sum + sample * (sound[1000 + index + lag] ?? 0), 0),
  );
  const shortest = 45;
  const best = Math.max(...likeness.slice(shortest));
  return likeness.findIndex((value, lag) => lag >= shortest && value > best * 0.85);
}

test('the official voices can be paged, filtered and searched', async () => {
  const { list } = signIn();
  const first = await list('source=official');
  const rest = await list(`source=official&cursor=${first.at(-1)?.voice_material_id}`);
  expect(first).toHaveLength(30);
  expect(rest.length).toBeGreaterThan(0);
  expect(new Set([...first, ...rest].map((voice) => voice.voice_material_id)).size).toBe(
    first.length + rest.length,
  );

  const found = await list('source=official&gender=female&age_group=青年&keyword=古风');
  expect(found.length).toBeGreaterThan(0);
  for (const { gender, age_group, tags } of found) {
    expect({ gender, age_group, tags }).toEqual({
      gender: 'female',
      age_group: '青年',
      tags: expect.arrayContaining(['古风']),
    });
  }
});

test('speech depends on the voice, the pitch and the speed', async () => {
  const { list, synthesize } = signIn();
  const [woman, man] = await list('source=official');
  if (!woman || !man) throw new Error('There are no voices');
  const [usual, deep, high, fast] = await Promise.all([
    synthesize(woman),
    synthesize(man),
    synthesize(woman, { pitch: 1.5 }),
    synthesize(woman, { rate: 1.5 }),
  ]);
  expect(periodOf(deep)).toBeGreaterThan(periodOf(usual));
  expect(periodOf(high)).toBeLessThan(periodOf(usual));
  expect(fast.length / usual.length).toBeCloseTo(1 / 1.5);
  expect(Math.max(...usual)).toBeGreaterThan(10_000);
});

test('only its owner can see or delete a cloned voice', async () => {
  const [owner, other] = [signIn(), signIn()];
  const first = await owner.clone('one');
  const second = await owner.clone('two!');
  const query = `?id=${first}`;
  await owner.call(`/voice-materials/update${query}`, { display_name: ' 我的声音 ' });
  expect((await owner.list('source=user')).map((voice) => voice.display_name)).toEqual([
    '复刻音色2',
    '我的声音',
  ]);
  expect(await other.list('source=user')).toEqual([]);
  const voice = { voice_material_id: first };
  const visibility = { access_permit: AgentAccessPermit.Public, content_tag_ids: ['1'] };
  const { creatingUserId } = await other.call<{ creatingUserId: string }>(
    '/creation/createBlueprint',
    { creationDraft: { ...CHARACTER_DRAFT_EXAMPLE, ...visibility, voice } },
  );
  await other.call(`/creation/publish?targetUserId=${creatingUserId}`, {});
  world.agenda.finish(); // the work is public now, but doesn't grant access to the voice
  await expect(other.call(`/voice-materials/getById${query}`)).rejects.toThrow('音色不存在');
  await expect(other.call(`/voice-materials/delete${query}`, {})).rejects.toThrow('音色不存在');

  await owner.call(`/voice-materials/delete${query}`, {});
  expect((await owner.list('source=user')).map((voice) => voice.voice_material_id)).toEqual([
    second,
  ]);
});

test('other users can load the voice of a public character, until its owner deletes it', async () => {
  const { call, list } = signIn(world.users.getBy('nickname', '林小满'));
  const other = signIn();
  const [voice] = await list('source=user');
  const query = `?id=${voice?.voice_material_id}`;
  expect(await other.call(`/voice-materials/getById${query}`)).toEqual(voice);

  // Owners of copies can still load the voice after the character has become private.
  const work = world.works.findByKey('bai-li');
  if (!work) throw new Error('The character is missing');
  await other.call('/chat/addFriend', { userId: work.userId });
  const draft = { ...structuredClone(work.draft), access_permit: AgentAccessPermit.Private };
  world.works.goLive(work, { number: 2, draft, savedAt: Date.now() });
  expect(await other.call(`/voice-materials/getById${query}`)).toEqual(voice);
  await expect(other.call(`/voice-materials/delete${query}`, {})).rejects.toThrow('只能修改自己');
  const impact = await call(`/voice-materials/getDeleteImpact${query}`);
  expect(impact).toEqual({ agents: [{ nickname: '白荔' }] });
  await call(`/voice-materials/delete${query}`, {});
  expect(world.works.findByKey('bai-li')?.draft.voice).toBeNull();
});
