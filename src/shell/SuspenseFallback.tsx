import { PageLoading } from '@/ui/chrome/PageLoading';

/** Stands in for a page whose script is on its way; the bundler gives it to the router. */
export function SuspenseFallback() {
  return <PageLoading showBackButton={false} />;
}
