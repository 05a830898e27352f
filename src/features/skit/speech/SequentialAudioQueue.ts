type SpeechPhase = 'loading' | 'playing';

export type ActiveSpeechJob = { jobId: string; phase: SpeechPhase };

type Job = { jobId: string; onError?: (error: unknown) => void };

type Entry<OneJob> = { job: OneJob; isPriority: boolean };

type QueuePlayback<OneJob> = {
  /** Settles when the sound has ended or was stopped; rejects when it failed. */
  play: (job: OneJob, onStarted: () => void) => Promise<void>;
  stop: () => void;
};

/** Plays one job at a time, in their order. What was stopped reports nothing any more. */
export class SequentialAudioQueue<OneJob extends Job> {
  private pendingJobs: Entry<OneJob>[] = [];
  /** All since the last `clear`: none is queued twice. */
  private readonly knownJobIds = new Set<string>();
  private activeJob: Entry<OneJob> | null = null;
  private draining = false;

  constructor(
    private readonly playback: QueuePlayback<OneJob>,
    private readonly onActiveChange: (active: ActiveSpeechJob | null) => void,
  ) {}

  enqueue(jobs: readonly OneJob[]): void {
    for (const job of jobs) {
      if (this.knownJobIds.has(job.jobId)) continue;
      this.knownJobIds.add(job.jobId);
      this.pendingJobs.push({ job, isPriority: false });
    }
    void this.drain();
  }

  /** Plays the job at once; a queued one that it interrupts starts over afterwards. */
  playPriority(job: OneJob): void {
    const interrupted = this.activeJob;
    if (interrupted && !interrupted.isPriority) this.pendingJobs.unshift(interrupted);
    this.pendingJobs.unshift({ job, isPriority: true });
    this.stopCurrent();
  }

  /** Goes on with the next job. */
  stopCurrent(): void {
    this.silence();
    void this.drain();
  }

  clear(): void {
    this.pendingJobs = [];
    this.knownJobIds.clear();
    this.silence();
  }

  private silence(): void {
    // The app has one loudspeaker: what sounds while nothing is active here belongs to others.
    if (!this.activeJob) return;
    this.activeJob = null;
    this.onActiveChange(null);
    this.playback.stop();
  }

  private async drain(): Promise<void> {
    if (this.draining) return;
    this.draining = true;
    for (let entry = this.pendingJobs.shift(); entry; entry = this.pendingJobs.shift()) {
      await this.play(entry);
    }
    this.draining = false;
  }

  private async play(entry: Entry<OneJob>): Promise<void> {
    const { job } = entry;
    const isCurrent = () => this.activeJob === entry;
    const report = (phase: SpeechPhase) => this.onActiveChange({ jobId: job.jobId, phase });
    this.activeJob = entry;
    report('loading');
    try {
      await this.playback.play(job, () => {
        if (isCurrent()) report('playing');
      });
    } catch (error) {
      if (isCurrent()) job.onError?.(error);
    }
    if (!isCurrent()) return;
    this.activeJob = null;
    this.onActiveChange(null);
  }
}
