export type UnhandledRejection = Pick<PromiseRejectionEvent, 'reason' | 'preventDefault'>;

type TrackPromises = (options: {
  allRejections: boolean;
  onUnhandled: (id: number, reason: unknown) => void;
}) => void;

declare const HermesInternal: { enablePromiseRejectionTracker?: TrackPromises } | undefined;

export function onUnhandledRejection(onRejection: (event: UnhandledRejection) => void): void {
  // Hermes has a tracker instead of the browser's event.
  if (typeof HermesInternal === 'undefined') return;
  HermesInternal.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_id, reason) => onRejection({ reason, preventDefault: () => {} }),
  });
}
