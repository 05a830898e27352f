import { PageLoading } from '@/ui/chrome/PageLoading';

/** Shown in browsers while a page's script loads (see metro.config.js). */
export function SuspenseFallback() {
  return <PageLoading showBackButton={false} />;
}
