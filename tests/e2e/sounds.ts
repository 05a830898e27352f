import type { Page } from '@playwright/test';

type TrackedSounds = {
  players: Set<HTMLMediaElement>;
  speech: AnalyserNode[];
  microphones: MediaStream[];
};
type TrackedGlobal = typeof globalThis & { trackedSounds: TrackedSounds };

/**
 * Tracks sounds and microphones from the page's next load on, because a test can't hear the
 * speakers.
 */
export async function trackSounds(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const trackedSounds: TrackedSounds = { players: new Set(), speech: [], microphones: [] };
    Object.assign(globalThis, { trackedSounds });

    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      trackedSounds.players.add(this);
      return play.call(this);
    };

    const connect = AudioNode.prototype.connect as (this: AudioNode, to: AudioNode) => AudioNode;
    const analysers = new Map<BaseAudioContext, AnalyserNode>();
    AudioNode.prototype.connect = function (this: AudioNode, to: AudioNode) {
      if (to === this.context.destination) {
        const analyser = analysers.get(this.context) ?? this.context.createAnalyser();
        analysers.set(this.context, analyser);
        if (!trackedSounds.speech.includes(analyser)) trackedSounds.speech.push(analyser);
        connect.call(this, analyser);
      }
      return connect.call(this, to);
    } as typeof AudioNode.prototype.connect;

    const { mediaDevices } = navigator;
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (constraints) => {
      const microphone = await open(constraints);
      trackedSounds.microphones.push(microphone);
      return microphone;
    };
  });
}

/** Returns the addresses of the audio and video files that are playing. */
export const playing = (page: Page): Promise<string[]> =>
  page.evaluate(() =>
    [...(globalThis as TrackedGlobal).trackedSounds.players]
      .filter(({ paused, ended }) => !paused && !ended)
      .map(({ currentSrc }) => currentSrc),
  );

/** Returns the peak volume of streamed speech within the given time, from 0 to 1. */
export const loudness = (page: Page, milliseconds = 300): Promise<number> =>
  page.evaluate(async (milliseconds) => {
    let loudest = 0;
    for (const end = Date.now() + milliseconds; Date.now() < end; ) {
      for (const analyser of (globalThis as TrackedGlobal).trackedSounds.speech) {
        const wave = new Float32Array(analyser.fftSize);
        analyser.getFloatTimeDomainData(wave);
        loudest = Math.max(loudest, ...wave.map(Math.abs));
      }
      await new Promise((resolve) => setTimeout(resolve, 40));
    }
    return loudest;
  }, milliseconds);

export const isMicrophoneOn = (page: Page): Promise<boolean> =>
  page.evaluate(() =>
    (globalThis as TrackedGlobal).trackedSounds.microphones
      .flatMap((microphone) => microphone.getTracks())
      .some(({ readyState }) => readyState === 'live'),
  );
