import { isRefused } from '@/platform/server/ApiClientError';
import { EmptyState, type WayOn } from './EmptyState';

type LoadFailureProps = {
  text?: string;
  /** Of one thing that was to be shown: once it is gone, that is said, and no other try offered. */
  error?: unknown;
  onRetry: () => unknown;
  /** What else there is to do. */
  ways?: readonly WayOn[];
};

/** Stands where something could not be loaded. */
export function LoadFailure({ text = '加载失败', error, onRetry, ways }: LoadFailureProps) {
  if (isRefused(error)) {
    return <EmptyState icon="link-variant-off" text={error.message} ways={ways} />;
  }
  const retry = { label: '重新加载', onPress: () => void onRetry() };
  return <EmptyState icon="cloud-off-outline" text={text} ways={[retry, ...(ways ?? [])]} />;
}
