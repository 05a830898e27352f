import type { ctx } from 'expo-router/_ctx';
import { type ComponentType, useEffect, useState } from 'react';
import { isWebChunkLoadError } from '@/features/updates/dialogs/promptReload';
import { webPage } from '@/platform/device/webPage';
import { sleep } from '@/shared/util/timing';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { MissingScriptPage } from './MissingScriptPage';

const RETRY_DELAY_MS = 3000;

type Page = ComponentType<object>;
type PageScript = { load: () => Promise<{ default: Page }>; Page?: Page };

/**
 * Lets a page load again after its script has failed to load. The router alone would remember the
 * failure until the app is reloaded.
 */
export function retryFailedPages(files: typeof ctx): typeof ctx {
  const load = (file: string) => {
    const page = files(file);
    // Pages that are already loaded need no retry. During development, these are all pages.
    if (!page.then || (page._result && !(page._result instanceof Promise))) return page;
    return page.catch((error: Error) => {
      if (!isWebChunkLoadError(error)) throw error;
      const script: PageScript = { load: () => files(file) };
      return { default: (props: object) => <LatePage script={script} pageProps={props} /> };
    });
  };
  return Object.assign(load, files);
}

function LatePage({ script, pageProps }: { script: PageScript; pageProps: object }) {
  const [phase, setPhase] = useState<'loading' | 'offline' | 'outdated' | 'ready'>('loading');

  useEffect(() => {
    let isShown = true;
    const load = async () => {
      while (!(await webPage?.isReachable())) {
        setPhase('offline');
        await sleep(RETRY_DELAY_MS);
        if (!isShown) return;
      }
      setPhase('loading');
      try {
        script.Page = (await script.load()).default;
        setPhase('ready');
      } catch (error) {
        console.warn('[LatePage] The script did not come:', error);
        setPhase('outdated');
      }
    };
    if (!script.Page) void load();
    return () => {
      isShown = false;
    };
  }, []);

  if (script.Page) return <script.Page {...pageProps} />;
  if (phase === 'loading') return <PageLoading loading />;
  return <MissingScriptPage isOffline={phase === 'offline'} />;
}
