import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useNetworkRetryStore } from '@/platform/server/useNetworkRetryStore';
import { HintBanner } from './HintBanner';

export function NetworkRetryIndicator() {
  const isShown = useNetworkRetryStore((state) => state.indicatorVisible);
  const isWrite = useNetworkRetryStore((state) => state.isWrite);
  const { top } = useSafeAreaInsets();
  if (!isShown) return null;
  const message = isWrite ? '网络不稳定，正在确认结果…' : '网络不稳定，正在重试…';
  return <HintBanner floating avoidBackButton message={message} style={{ top: top + 8 }} />;
}
