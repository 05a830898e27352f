export type UnhandledRejection = Pick<PromiseRejectionEvent, 'reason' | 'preventDefault'>;

/** Reports every promise rejection that isn't handled. */
export function onUnhandledRejection(onRejection: (event: UnhandledRejection) => void): void {
  addEventListener('unhandledrejection', onRejection);
}
