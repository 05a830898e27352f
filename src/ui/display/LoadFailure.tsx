import { isRefused } from '@/platform/server/ApiClientError';
import { EmptyState, type EmptyStateAction } from './EmptyState';

type LoadFailureProps = {
  text?: string;
  /**
   * The cause of the failure. If the server refused the request, the server's message is shown
   * without a retry button.
   */
  error?: unknown;
  onRetry: () => unknown;
  extraActions?: readonly EmptyStateAction[];
};

/** Shown in place of content that could not be loaded. */
export function LoadFailure({ text = '加载失败', error, onRetry, extraActions }: LoadFailureProps) {
  if (isRefused(error)) {
    return <EmptyState icon="link-variant-off" text={error.message} actions={extraActions} />;
  }
  const retry = { label: '重新加载', onPress: () => void onRetry() };
  return (
    <EmptyState icon="cloud-off-outline" text={text} actions={[retry, ...(extraActions ?? [])]} />
  );
}
