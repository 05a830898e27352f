import { useEffect, useState } from 'react';
import { captureException } from '@/platform/crash/crashReporting';
import { HostBoundary } from './HostBoundary';

type Hosts = typeof import('./rootHosts').ROOT_HOSTS;

const RETRY_MS = 3000;
/** What a browser's error is called when a script can't be fetched; on a phone all code is there. */
const UNLOADED = 'AsyncRequireError';

/**
 * Draws what lies over the pages. Its code is half as heavy as the first page and needed by none, so
 * it comes right after it. What is opened earlier waits in the stores and shows then.
 */
export function LateHosts({ isPageShown }: { isPageShown: boolean }) {
  const [hosts, setHosts] = useState<Hosts>({});

  useEffect(() => {
    if (!isPageShown) return;
    let timer: ReturnType<typeof setTimeout>;
    let isWanted = true;
    const load = async () => {
      try {
        const { ROOT_HOSTS } = await import('./rootHosts');
        if (isWanted) setHosts(ROOT_HOSTS);
      } catch (error) {
        if (!(error instanceof Error) || error.name !== UNLOADED) {
          captureException(error); // a fault in the code itself, which no other try mends
        } else if (isWanted) timer = setTimeout(load, RETRY_MS);
      }
    };
    void load();
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [isPageShown]);

  return Object.entries(hosts).map(([name, { Host, dismiss }]) => (
    <HostBoundary key={name} dismiss={dismiss}>
      <Host />
    </HostBoundary>
  ));
}
