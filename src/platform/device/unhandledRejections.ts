export type UnhandledRejection = Pick<PromiseRejectionEvent, 'reason' | 'preventDefault'>;

type TrackPromises = (options: {
  allRejections: boolean;
  onUnhandled: (id: number, reason: unknown) => void;
}) => void;

declare const HermesInternal: { enablePromiseRejectionTracker?: TrackPromises } | undefined;

/** Tells of every failed promise that nobody has caught. */
export function onUnhandledRejection(take: (event: UnhandledRejection) => void): void {
  // The phone's script engine has no event for it.
  if (typeof HermesInternal === 'undefined') return;
  HermesInternal.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_id, reason) => take({ reason, preventDefault: () => {} }),
  });
}
