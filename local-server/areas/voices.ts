import { type Handler, Hono } from 'hono';
import type { SpeechSynthesisRequest } from '@/shared/speech/speech-client';
import {
  SpeechAudioFormat,
  VOICE_MATERIAL_CLONE_SAMPLE_AUDIO_MAX_BYTES,
  VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_BYTES,
  VOICE_MATERIAL_DEFAULT_PAGE_SIZE,
  VOICE_MATERIAL_GENDER_OPTIONS,
  type VoiceMaterial,
  VoiceMaterialSource,
} from '@/shared/speech/voice-material';
import { trimText } from '@/shared/util/text';
import { pageByTime } from '../pageByTime';
import { Refusal, reply } from '../reply';
import { requireUser } from '../requireUser';
import { streamSpeech } from '../streamSpeech';
import type { World } from '../world';
import { SPEECH_SAMPLE_RATE, synthesizeSpeech } from '../world/speech';
import { tune } from '../world/voices';

const CLONING_MS = 2500;
const MIN_CLONE_HZ = 110;
const CLONE_RANGE_HZ = 190;
const SOUND_TYPE = /^(?:audio|video)\/([\w.+-]+)/;
const SOUND_DATA_URL = /^data:([^,]+);base64,/;

type PreviewRequest = { voice_material_id: string; text?: string };
type CloneRequest = { sample_audio_url: string; preview_text?: string };

export function voicesRoutes(world: World) {
  const { agenda, uploads, voices } = world;

  const storeSample = (file: File, maxBytes: number) => {
    const [, extension] = SOUND_TYPE.exec(file.type) ?? [];
    if (!extension) throw new Refusal('仅支持音频或视频文件');
    if (file.size === 0) throw new Refusal('文件里没有声音');
    if (file.size > maxBytes) throw new Refusal('文件太大了');
    return { sample_audio_url: uploads.store('voice-samples', file, extension) };
  };

  return new Hono()
    .get('/voice-materials/getList', (c) => {
      const viewer = requireUser(c, world);
      const { source, cursor, keyword, gender, age_group } = c.req.query();
      const isOwn = source === VoiceMaterialSource.User;
      const rows = (isOwn ? voices.ownOf(viewer) : voices.official)
        .map(({ material }) => material)
        .filter((voice) => !gender || voice.gender === gender)
        .filter((voice) => !age_group || voice.age_group === age_group)
        .filter((voice) => matchesKeyword(voice, trimText(keyword)));
      const page = pageByTime(rows, {
        timeOf: ({ voice_material_id }) => Number(voice_material_id), // ids increase with time
        cursor,
        pageSize: VOICE_MATERIAL_DEFAULT_PAGE_SIZE,
        oldestFirst: !isOwn,
      });
      return reply(c, page);
    })
    .get('/voice-materials/getDefaultGlobal', (c) => reply(c, voices.narrator.material))
    .get('/voice-materials/getById', (c) =>
      reply(c, voices.get(c.req.query('id'), requireUser(c, world)).material),
    )
    .get('/voice-materials/getDeleteImpact', (c) => {
      const voice = voices.getOwn(c.req.query('id'), requireUser(c, world));
      return reply(c, { agents: voices.namesOfSpeakers(voice).map((nickname) => ({ nickname })) });
    })
    .post('/voice-materials/update', async (c) => {
      const { material } = voices.getOwn(c.req.query('id'), requireUser(c, world));
      const name = trimText((await c.req.json<{ display_name: unknown }>()).display_name);
      if (!name) throw new Refusal('音色名称不能为空');
      material.display_name = name;
      return reply(c);
    })
    .post('/voice-materials/delete', (c) => {
      voices.remove(voices.getOwn(c.req.query('id'), requireUser(c, world)));
      return reply(c);
    })
    .post('/voice-materials/uploadSample', async (c) => {
      requireUser(c, world);
      const { dataUrl, fileName } = await c.req.json<{ dataUrl: string; fileName: string }>();
      const [start, type] = SOUND_DATA_URL.exec(dataUrl) ?? [];
      if (!start) throw new Refusal('没有收到录音');
      const content = Buffer.from(dataUrl.slice(start.length), 'base64');
      const file = new File([content], fileName, { type });
      return reply(c, storeSample(file, VOICE_MATERIAL_CLONE_SAMPLE_AUDIO_MAX_BYTES));
    })
    .post('/voice-materials/uploadSampleFile', async (c) => {
      requireUser(c, world);
      const { files: file } = await c.req.parseBody();
      if (!(file instanceof File)) throw new Refusal('没有收到文件');
      return reply(c, storeSample(file, VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_BYTES));
    })
    .post('/voice-materials/clone', async (c) => {
      const owner = requireUser(c, world);
      const { sample_audio_url, preview_text } = await c.req.json<CloneRequest>();
      const sample = uploads.find(sample_audio_url);
      if (!sample) throw new Refusal('样本已经失效，请重新上传');
      await agenda.delay(CLONING_MS);
      // The server can't analyse recordings, so it derives the pitch from the file size.
      const pitch = MIN_CLONE_HZ + (sample.size % CLONE_RANGE_HZ);
      const { material } = voices.clone(owner, { pitch }, trimText(preview_text));
      return reply(c, { voice_material_id: material.voice_material_id });
    })
    .get('/voice-materials/getQuota', (c) =>
      reply(c, { used: voices.ownOf(requireUser(c, world)).length }),
    )
    .post('/voice-materials/preview', async (c) => {
      const viewer = requireUser(c, world);
      const { voice_material_id, text } = await c.req.json<PreviewRequest>();
      const { sound, demoText } = voices.get(voice_material_id, viewer);
      const speech = await synthesizeSpeech(trimText(text) || demoText, sound);
      return reply(c, { audio_url: uploads.store('speech', speech, 'wav') });
    })
    .post('/speech/synthesize-stream', async (c) => {
      const viewer = requireUser(c, world);
      const request = await c.req.json<SpeechSynthesisRequest>();
      const { sound } = voices.get(request.voiceMaterialId, viewer);
      const text = trimText(request.text);
      if (!text) throw new Refusal('没有可以朗读的文字');
      if (request.format !== SpeechAudioFormat.Pcm || request.sampleRate !== SPEECH_SAMPLE_RATE) {
        throw new Refusal('不支持的音频格式');
      }
      return streamSpeech(c, text, tune(sound, request));
    });
}

/** Serves voice demos below /cdn, where the app expects them. */
export function serveVoiceDemos({ voices }: World): Handler {
  return async (c, next) => {
    const voice = voices.findByDemo(c.req.path.replace('/cdn/', ''));
    if (!voice) return next();
    const file = await synthesizeSpeech(voice.demoText, voice.sound);
    return c.body(await file.arrayBuffer(), 200, { 'Content-Type': file.type });
  };
}

/** Whether the voice's name, or one of the tags shown below it, contains the keyword. */
function matchesKeyword({ display_name, gender, age_group, tags }: VoiceMaterial, keyword: string) {
  const shownGender = VOICE_MATERIAL_GENDER_OPTIONS.find(({ value }) => value === gender)?.label;
  return [display_name, shownGender, age_group, ...(tags ?? [])].some((text) =>
    text?.includes(keyword),
  );
}
