import type { Context } from 'hono';
import { stream } from 'hono/streaming';
import { generateShortId } from '@/shared/ids';
import { speak, type VoiceSound } from './world/speech';

/** Sends each syllable as soon as it is synthesized. */
export function streamSpeech(c: Context, text: string, sound: VoiceSound): Response {
  c.header('Content-Type', 'audio/pcm');
  c.header('X-Speech-Request-Id', generateShortId());
  c.header('X-Speech-Native-Stream', 'true');
  return stream(c, async (output) => {
    for (const syllable of speak(text, sound)) {
      if (output.aborted) return;
      await output.write(new Uint8Array(syllable.buffer));
    }
  });
}
