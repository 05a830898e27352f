import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useNetworkRetryStore } from '@/platform/server/useNetworkRetryStore';
import { HintBanner } from './HintBanner';

export function NetworkRetryIndicator() {
  const isShown = useNetworkRetryStore((state) => state.indicatorVisible);
  const { top } = useSafeAreaInsets();
  if (!isShown) return null;
  return <HintBanner floating message="网络不稳定，正在重试…" style={{ top: top + 8 }} />;
}
