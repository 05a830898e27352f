type SpeechPhase = 'loading' | 'playing';

export type ActiveSpeechJob = { jobId: string; phase: SpeechPhase };

type Job = { jobId: string; onError?: (error: unknown) => void };

type Entry<OneJob> = { job: OneJob; isPriority: boolean };

type QueuePlayback<OneJob> = {
  /** Resolves when the audio has ended or was stopped. Rejects if it failed. */
  play: (job: OneJob, onStarted: () => void) => Promise<void>;
  stop: () => void;
};

/** Plays one job at a time, in order. A stopped job reports nothing more. */
export class SequentialAudioQueue<OneJob extends Job> {
  private pendingJobs: Entry<OneJob>[] = [];
  /** The ids of all jobs enqueued since the last `clear`, so that none is enqueued twice. */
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

  /** Plays the job immediately. A queued job that it interrupts starts again afterwards. */
  playPriority(job: OneJob): void {
    const interrupted = this.activeJob;
    if (interrupted && !interrupted.isPriority) this.pendingJobs.unshift(interrupted);
    this.pendingJobs.unshift({ job, isPriority: true });
    this.stopCurrent();
  }

  /** Stops the current job and continues with the next one. */
  stopCurrent(): void {
    this.silence();
    void this.drain();
  }

  /** Drops all other jobs. If the current job is one of them, continues with the next one. */
  retain(jobIds: ReadonlySet<string>): void {
    this.pendingJobs = this.pendingJobs.filter(({ job }) => jobIds.has(job.jobId));
    if (this.activeJob && !jobIds.has(this.activeJob.job.jobId)) this.stopCurrent();
  }

  clear(): void {
    this.pendingJobs = [];
    this.knownJobIds.clear();
    this.silence();
  }

  private silence(): void {
    // The app has one shared player. If no job is active, any sound belongs to another feature.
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
