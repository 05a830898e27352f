export type UnhandledRejection = Pick<PromiseRejectionEvent, 'reason' | 'preventDefault'>;

/** Tells of every failed promise that nobody has caught. */
export function onUnhandledRejection(take: (event: UnhandledRejection) => void): void {
  addEventListener('unhandledrejection', take);
}
