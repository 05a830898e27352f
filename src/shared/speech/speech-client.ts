import type { VoiceEffectParams } from '@/shared/creation/types';
import { safeJsonParse } from '@/shared/util/json';
import { toPlainObjectOrUndefined, toTrimmedStringOrUndefined } from '@/shared/util/values';
import { type SpeechAudioFormat, SpeechDelivery, type SpeechPlatform } from './voice-material';

export type SpeechSynthesisRequest = VoiceEffectParams & {
  voiceMaterialId: string;
  platform: SpeechPlatform;
  model: string;
  voiceId: string;
  text: string;
  format: SpeechAudioFormat;
  sampleRate: number;
};

/** A complete speech request, which a native player can send itself. */
export type NativeStreamSource = {
  uri: string;
  method: 'POST';
  headers: Record<string, string>;
  body: string;
};

export type SpeechStream = {
  mimeType: string;
  requestId: string | null;
  nativeStream: boolean;
  cacheHit: boolean;
  /** Can be read only once. */
  chunks: AsyncIterable<Uint8Array>;
  cancel: () => Promise<void>;
};

export type SpeechSynthesis =
  | { mode: typeof SpeechDelivery.Buffered; data: unknown; stream: null }
  | { mode: typeof SpeechDelivery.Stream; data: null; stream: SpeechStream };

/** The server couldn't be reached, or the connection broke. The message isn't meant for users. */
export class SpeechConnectionError extends Error {
  override readonly name = 'SpeechConnectionError';

  static from(cause: unknown): SpeechConnectionError {
    return new SpeechConnectionError(cause instanceof Error ? cause.message : String(cause));
  }
}

type SpeechClientOptions = {
  getBaseUrl: () => string;
  getAuthHeaders: () => Promise<Record<string, string>>;
};

export class SpeechClient {
  static create(options: SpeechClientOptions): SpeechClient {
    return new SpeechClient(options);
  }

  constructor(private readonly options: SpeechClientOptions) {}

  async synthesize({
    mode,
    body,
    signal,
  }: {
    mode: SpeechDelivery;
    body: SpeechSynthesisRequest;
    signal?: AbortSignal;
  }): Promise<SpeechSynthesis> {
    if (mode === SpeechDelivery.Stream) {
      const source = await this.createNativeStreamSource({ body });
      return { mode, data: null, stream: await SpeechClient.openStream(source, signal) };
    }
    const response = await sendSpeechRequest(
      await this.buildRequest('/speech/synthesize', body),
      signal,
    );
    const responseBody: unknown = await response.json();
    const error = readErrorText(responseBody);
    if (error) throw new Error(error);
    return { mode, data: toPlainObjectOrUndefined(responseBody)?.data, stream: null };
  }

  createNativeStreamSource({
    body,
  }: {
    body: SpeechSynthesisRequest;
  }): Promise<NativeStreamSource> {
    return this.buildRequest('/speech/synthesize-stream', body);
  }

  static async openStream(source: NativeStreamSource, signal?: AbortSignal): Promise<SpeechStream> {
    return SpeechClient.createStream(await sendSpeechRequest(source, signal));
  }

  static async createStream(response: Response): Promise<SpeechStream> {
    const { headers } = response;
    const mimeType = headers.get('content-type');
    if (!mimeType?.toLowerCase().startsWith('audio/')) {
      throw new Error(await SpeechClient.readStreamErrorMessage(response));
    }

    const reader = response.body?.getReader();
    let cancellation: Promise<void> | undefined;

    async function* readChunks() {
      try {
        for (let part = await reader?.read(); part && !part.done; part = await reader?.read()) {
          yield part.value;
        }
      } catch (error) {
        if (!cancellation) throw SpeechConnectionError.from(error);
      }
    }

    return {
      mimeType,
      requestId: headers.get('x-speech-request-id'),
      nativeStream: headers.get('x-speech-native-stream') === 'true',
      cacheHit: headers.get('x-speech-cache-hit') === 'true',
      chunks: readChunks(),
      cancel: () => {
        cancellation ??= reader?.cancel().catch(() => {}) ?? Promise.resolve();
        return cancellation;
      },
    };
  }

  static async readStreamErrorMessage(response: Response): Promise<string> {
    const text = await response.text();
    return readErrorText(safeJsonParse(text)) ?? '语音流响应不是音频';
  }

  async buildRequest(path: string, body: object): Promise<NativeStreamSource> {
    return {
      uri: this.options.getBaseUrl() + path,
      method: 'POST',
      headers: { 'Content-Type': 'application/json', ...(await this.options.getAuthHeaders()) },
      body: JSON.stringify(body),
    };
  }
}

/** Sends the request. If the server refuses it, throws an error with the server's message. */
async function sendSpeechRequest(
  { uri, ...request }: NativeStreamSource,
  signal?: AbortSignal,
): Promise<Response> {
  const response = await fetch(uri, { ...request, signal }).catch((error) => {
    throw SpeechConnectionError.from(error);
  });
  if (response.ok) return response;
  const text = await response.text();
  const error = readErrorText(safeJsonParse(text));
  if (error) throw new Error(error);
  // A gateway that can't reach the server returns an HTML page, a record or an empty body.
  const isMessage = text.trim() && response.headers.get('content-type')?.startsWith('text/plain');
  throw isMessage ? new Error(text) : new SpeechConnectionError(text);
}

function readErrorText(responseBody: unknown): string | undefined {
  return toTrimmedStringOrUndefined(toPlainObjectOrUndefined(responseBody)?.error);
}
