import { PageLoading } from '@/ui/chrome/PageLoading';

/** Shown while a page's script loads. metro.config.js makes the router use it. */
export function SuspenseFallback() {
  return <PageLoading showBackButton={false} />;
}
