import { EmptyState } from './EmptyState';

type LoadFailureProps = { text?: string; onRetry: () => unknown };

/** Stands where something could not be loaded. */
export function LoadFailure({ text = '加载失败', onRetry }: LoadFailureProps) {
  return (
    <EmptyState
      icon="cloud-off-outline"
      text={text}
      ways={[{ label: '重新加载', onPress: () => void onRetry() }]}
    />
  );
}
