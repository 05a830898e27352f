export type UnhandledRejection = Pick<PromiseRejectionEvent, 'reason' | 'preventDefault'>;

export function onUnhandledRejection(onRejection: (event: UnhandledRejection) => void): void {
  addEventListener('unhandledrejection', onRejection);
}
