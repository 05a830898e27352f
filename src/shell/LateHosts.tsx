import { useEffect, useState } from 'react';
import { captureException } from '@/platform/crash/crashReporting';
import { HostBoundary } from './HostBoundary';

type Hosts = typeof import('./rootHosts').ROOT_HOSTS;

const RETRY_MS = 3000;
/** The name of the error if a browser can't load a script. A phone has all scripts installed. */
const SCRIPT_LOAD_ERROR = 'AsyncRequireError';

/**
 * Renders the overlays. Their code loads after start-up, so that the first page appears sooner. An
 * overlay that is opened earlier appears once the code has loaded.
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
        if (!(error instanceof Error) || error.name !== SCRIPT_LOAD_ERROR) {
          captureException(error); // a bug in the code, which a retry won't fix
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
