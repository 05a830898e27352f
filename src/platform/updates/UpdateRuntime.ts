/** What the phone offers for running scripts that came over the air. */
export type UpdateRuntime = {
  running: RunningUpdate;
  check: () => Promise<UpdateCheck>;
  /** Resolves with false when there was nothing new to load. */
  download: () => Promise<boolean>;
  restart: () => Promise<void>;
};

export type RunningUpdate = {
  id: string | null;
  channel: string | null;
  /** What the publisher added to the update's manifest. */
  extra: Record<string, unknown>;
  isEmbedded: boolean;
  /** A downloaded update failed to start, so the package's own script runs in its place. */
  isEmergencyLaunch: boolean;
};

export type UpdateCheck = {
  isAvailable: boolean;
  /** Why nothing is offered, as one of the runtime's codes. */
  reason?: string;
};
