/** The phone's support for over-the-air updates. */
export type UpdateRuntime = {
  running: RunningUpdate;
  check: () => Promise<UpdateCheck>;
  /** Resolves with false if there was nothing new to download. */
  download: () => Promise<boolean>;
  restart: () => Promise<void>;
};

export type RunningUpdate = {
  id: string | null;
  channel: string | null;
  /** The fields that the publisher has added to the update's manifest. */
  extra: Record<string, unknown>;
  isEmbedded: boolean;
  /**
   * True if the runtime couldn't start any stored update and runs the script from the installed
   * package instead.
   */
  isEmergencyLaunch: boolean;
};

export type UpdateCheck = {
  isAvailable: boolean;
  /** Why no update is available, as one of the runtime's codes. */
  reason?: string;
};
