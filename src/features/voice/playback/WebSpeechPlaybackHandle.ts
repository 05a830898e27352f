import {
  type AudioBufferSourceNode,
  type AudioContext,
  onSourceEnded,
} from '@/platform/device/audioContext';
import type { SpeechStream } from '@/shared/speech/speech-client';
import type { SpeechPlaybackHandle } from '@/shared/speech/speech-playback-controller';
import { sleep } from '@/shared/util/timing';
import { borrowSpeechAudioContext, returnSpeechAudioContext } from './speechAudioContext';

const BYTES_PER_SAMPLE = 2;
const FRAME_MS = 100;
/**
 * Limits how far ahead frames are scheduled. On phones, a scheduled frame uses memory and power
 * until its start time, even if the speech has been stopped.
 */
const MAX_SCHEDULED_FRAMES = 50;

/** Plays a stream of signed 16-bit little-endian mono samples while it arrives. */
export class WebSpeechPlaybackHandle implements SpeechPlaybackHandle {
  private readonly activeSources = new Set<AudioBufferSourceNode>();
  private nextStartTime = 0;
  private stagedBytes = new Uint8Array();
  private scheduledSampleCount = 0;
  private networkFinished = false;
  private paused = false;
  private stopped = false;
  private streamError: { error: unknown } | null = null;
  private endedHandlers: ((playedMs: number) => void)[] = [];
  private errorHandlers: ((error: unknown) => void)[] = [];

  /** Resolves once the first samples are scheduled. */
  static async create(
    stream: SpeechStream,
    { sampleRate }: { sampleRate: number },
  ): Promise<WebSpeechPlaybackHandle> {
    const context = await borrowSpeechAudioContext();
    const handle = new WebSpeechPlaybackHandle(context, stream, sampleRate);
    try {
      await handle.consumeStreamUntilFirstBuffer();
    } catch (error) {
      handle.stop();
      throw error;
    }
    return handle;
  }

  private constructor(
    private readonly context: AudioContext,
    private readonly stream: SpeechStream,
    private readonly sampleRate: number,
  ) {}

  onEnded(handler: (playedMs: number) => void): void {
    this.endedHandlers.push(handler);
  }

  onError(handler: (error: unknown) => void): void {
    this.errorHandlers.push(handler);
    if (this.streamError) handler(this.streamError.error);
  }

  isPaused(): boolean {
    return this.paused;
  }

  pause(): void {
    this.paused = true;
    this.context.suspend().catch((error) => this.reportError(error));
  }

  async resume(): Promise<void> {
    this.paused = false;
    await this.context.resume();
  }

  stop(): void {
    if (this.stopped) return;
    this.stopped = true;
    this.stream.cancel();
    this.endedHandlers = [];
    this.errorHandlers = [];
    for (const source of this.activeSources) {
      try {
        source.stop();
      } catch {} // already ended
    }
    this.activeSources.clear();
    this.stagedBytes = new Uint8Array();
    returnSpeechAudioContext();
  }

  private consumeStreamUntilFirstBuffer(): Promise<void> {
    return new Promise((resolve, reject) => {
      this.consumeStream(resolve).then(resolve, (error) => {
        reject(error); // has no effect once the first samples are scheduled
        this.reportError(error);
      });
    });
  }

  private async consumeStream(onFrameScheduled: () => void): Promise<void> {
    for await (const bytes of this.stream.chunks) {
      for (const frame of this.cutFrames(bytes)) {
        while (this.activeSources.size >= MAX_SCHEDULED_FRAMES) await sleep(FRAME_MS);
        if (this.stopped) return;
        this.schedulePcmFrame(frame);
        onFrameScheduled();
      }
    }
    if (this.stopped) return;
    this.networkFinished = true;
    this.schedulePcmFrame(this.stagedBytes);
    if (this.scheduledSampleCount === 0) throw new Error('未收到音频数据');
    this.finishWhenReady();
  }

  /** Returns the frames that `bytes` completes, and keeps the remaining bytes for the next call. */
  private cutFrames(bytes: Uint8Array): Uint8Array[] {
    const samplesPerFrame = Math.max(1, Math.floor((this.sampleRate * FRAME_MS) / 1000));
    const frameSize = samplesPerFrame * BYTES_PER_SAMPLE;
    const staged = new Uint8Array(this.stagedBytes.length + bytes.length);
    staged.set(this.stagedBytes);
    staged.set(bytes, this.stagedBytes.length);
    const frames: Uint8Array[] = [];
    let cut = 0;
    for (; cut + frameSize <= staged.length; cut += frameSize) {
      frames.push(staged.subarray(cut, cut + frameSize));
    }
    this.stagedBytes = staged.subarray(cut);
    return frames;
  }

  /** Ignores an odd last byte, which isn't a complete sample. */
  private schedulePcmFrame(bytes: Uint8Array): void {
    const length = Math.floor(bytes.length / BYTES_PER_SAMPLE);
    if (length === 0) return;
    const view = new DataView(bytes.buffer, bytes.byteOffset);
    const samples = new Float32Array(length);
    for (let index = 0; index < length; index += 1) {
      samples[index] = view.getInt16(index * BYTES_PER_SAMPLE, true) / 32768;
    }

    const buffer = this.context.createBuffer(1, length, this.sampleRate);
    buffer.copyToChannel(samples, 0);
    const source = this.context.createBufferSource();
    source.buffer = buffer;
    source.connect(this.context.destination);
    onSourceEnded(source, () => {
      this.activeSources.delete(source);
      this.finishWhenReady();
    });
    const startTime = Math.max(this.context.currentTime, this.nextStartTime);
    source.start(startTime);
    this.activeSources.add(source);
    this.nextStartTime = startTime + length / this.sampleRate;
    this.scheduledSampleCount += length;
  }

  private finishWhenReady(): void {
    if (!this.networkFinished || this.activeSources.size > 0 || this.stopped) return;
    const handlers = this.endedHandlers;
    this.stop();
    const playedMs = (this.scheduledSampleCount / this.sampleRate) * 1000;
    for (const handler of handlers) handler(playedMs);
  }

  private reportError(error: unknown): void {
    if (this.stopped) return;
    this.streamError = { error };
    for (const handler of [...this.errorHandlers]) handler(error);
  }
}
