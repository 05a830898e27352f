export type UnhandledRejection = Pick<PromiseRejectionEvent, 'reason' | 'preventDefault'>;

/** Reports every promise rejection that isn't handled. */
export function onUnhandledRejection(take: (event: UnhandledRejection) => void): void {
  addEventListener('unhandledrejection', take);
}
