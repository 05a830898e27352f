import type {
  NativeStreamSource,
  SpeechClient,
  SpeechStream,
  SpeechSynthesisRequest,
} from './speech-client';
import { SpeechDelivery } from './voice-material';

/** Speech from an endpoint other than `/speech/synthesize-stream`. */
export type CustomSpeechSource = {
  sampleRate: number;
  createNativeSource: (signal: AbortSignal) => Promise<NativeStreamSource>;
  createStream: (signal: AbortSignal) => Promise<SpeechStream>;
};

export type SpeechPlaybackRequest = {
  onStarted?: () => void;
  onEnded?: (playedMs: number) => void;
  onError?: (error: unknown) => void;
  onStopped?: () => void;
} & (
  | { body: SpeechSynthesisRequest; customSource?: undefined }
  | { customSource: CustomSpeechSource; body?: undefined }
);

export type SpeechPlaybackInput =
  | { kind: 'native'; source: NativeStreamSource }
  | { kind: 'chunks'; stream: SpeechStream; sampleRate: number };

/** A single sound, which may need `resume` to start. After `stop`, it reports no more events. */
export type SpeechPlaybackHandle = {
  onEnded: (handler: (playedMs: number) => void) => void;
  onError: (handler: (error: unknown) => void) => void;
  resume: () => Promise<void>;
  pause: () => void;
  isPaused: () => boolean;
  stop: () => void;
};

export type SpeechPlaybackDriver = {
  create: (input: SpeechPlaybackInput) => Promise<SpeechPlaybackHandle>;
};

type SpeechPlaybackOptions = {
  sourceKind: SpeechPlaybackInput['kind'];
  driver: SpeechPlaybackDriver;
};

type Session = {
  request: SpeechPlaybackRequest;
  abortController: AbortController;
  handle?: SpeechPlaybackHandle;
};

/**
 * Plays one speech at a time. Each one reports its end, failure or stop once, and nothing after
 * that.
 */
export class SpeechPlaybackController {
  private active: Session | null = null;

  constructor(
    private readonly client: SpeechClient,
    private readonly options: SpeechPlaybackOptions,
  ) {}

  /** Resolves when the speech has ended, was stopped or was replaced. Rejects if it fails. */
  play(request: SpeechPlaybackRequest): Promise<void> {
    return new Promise((resolve, reject) => {
      const started = this.start({
        ...request,
        onEnded: (playedMs) => {
          request.onEnded?.(playedMs);
          resolve();
        },
        onError: (error) => {
          request.onError?.(error);
          reject(error);
        },
        onStopped: () => {
          request.onStopped?.();
          resolve();
        },
      });
      started.then((handle) => {
        if (!handle) resolve();
      }, reject);
    });
  }

  playCustom(request: SpeechPlaybackRequest & { customSource: CustomSpeechSource }): Promise<void> {
    return this.play(request);
  }

  async start(request: SpeechPlaybackRequest): Promise<SpeechPlaybackHandle | null> {
    this.stop();
    const session: Session = { request, abortController: new AbortController() };
    this.active = session;
    try {
      const handle = await this.createHandle(request, session.abortController.signal);
      if (session !== this.active) {
        handle.stop();
        return null;
      }
      session.handle = handle;
      handle.onEnded((playedMs) => this.finish(session, playedMs));
      handle.onError((error) => this.fail(session, error));
      await handle.resume();
      if (session !== this.active) return null;
      request.onStarted?.();
      return handle;
    } catch (error) {
      this.fail(session, error);
      return null;
    }
  }

  /** Pauses or resumes the speech and returns whether it is now paused. */
  async togglePause(): Promise<boolean> {
    const session = this.active;
    if (!session?.handle) return false;
    try {
      if (!session.handle.isPaused()) {
        session.handle.pause();
        return true;
      }
      await session.handle.resume();
    } catch (error) {
      this.fail(session, error);
    }
    return false;
  }

  stop(): void {
    const session = this.active;
    if (!session) return;
    this.active = null;
    session.request.onStopped?.();
    session.abortController.abort();
    session.handle?.stop();
  }

  private finish(session: Session, playedMs: number): void {
    if (session !== this.active) return;
    this.active = null;
    session.handle?.stop();
    session.request.onEnded?.(playedMs);
  }

  private fail(session: Session, error: unknown): void {
    if (session !== this.active) return;
    this.active = null;
    session.abortController.abort();
    session.handle?.stop();
    session.request.onError?.(error);
  }

  private async createHandle(
    { body, customSource }: SpeechPlaybackRequest,
    signal: AbortSignal,
  ): Promise<SpeechPlaybackHandle> {
    const { client } = this;
    const { sourceKind, driver } = this.options;
    if (sourceKind === 'native') {
      const source = customSource
        ? await customSource.createNativeSource(signal)
        : await client.createNativeStreamSource({ body });
      return driver.create({ kind: sourceKind, source });
    }
    if (customSource) {
      const stream = await customSource.createStream(signal);
      return driver.create({ kind: sourceKind, stream, sampleRate: customSource.sampleRate });
    }
    const { stream } = await client.synthesize({ mode: SpeechDelivery.Stream, body, signal });
    if (!stream) throw new Error('语音播放器需要流式响应');
    return driver.create({ kind: sourceKind, stream, sampleRate: body.sampleRate });
  }
}
