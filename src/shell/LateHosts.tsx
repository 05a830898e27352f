import { useEffect, useState } from 'react';
import { captureException } from '@/platform/crash/crashReporting';
import { HostBoundary } from './HostBoundary';

type Hosts = typeof import('./rootHosts').ROOT_HOSTS;

const RETRY_MS = 3000;
/** The error's name if a browser can't load a script. On a phone, all code is installed. */
const SCRIPT_LOAD_ERROR = 'AsyncRequireError';

/**
 * Renders the overlays. To show the first page sooner, their code loads after start-up. Overlays
 * that are opened earlier wait in their stores.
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
