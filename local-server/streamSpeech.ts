import type { Context } from 'hono';
import { stream } from 'hono/streaming';
import { generateShortId } from '@/shared/ids';
import { synthesizeSpeech, type VoiceSound } from './world/speech';

const WAV_HEADER_BYTES = 44;
/** Long sentences are split after 100 characters, so that the speech starts soon. */
const SENTENCE = /.{1,100}?(?:[。！？!?\n]+|$)|.{1,100}/gsu;

/** Sends each sentence as soon as it is synthesized. */
export function streamSpeech(c: Context, text: string, sound: VoiceSound): Response {
  c.header('Content-Type', 'audio/pcm');
  c.header('X-Speech-Request-Id', generateShortId());
  c.header('X-Speech-Native-Stream', 'true');
  return stream(c, async (output) => {
    for (const sentence of text.match(SENTENCE) ?? []) {
      if (output.aborted) return;
      const speech = await synthesizeSpeech(sentence, sound);
      await output.write(new Uint8Array(await speech.slice(WAV_HEADER_BYTES).arrayBuffer()));
    }
  });
}
