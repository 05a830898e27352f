// Must be the first import, otherwise Fast Refresh fails during development.
import '@expo/metro-runtime';
import { ExpoRoot } from 'expo-router';
import { ctx } from 'expo-router/_ctx';
import 'expo-router/build/fast-refresh';
import { renderRootComponent } from 'expo-router/build/renderRootComponent';
import Head from 'expo-router/head';
import './dragRowsWithMouse';
import './pressWithSpaceKey';
import { retryFailedPages } from './retryFailedPages';

const pages = retryFailedPages(ctx);

// Does the same as the router's own entry file, but also retries pages that failed to load.
renderRootComponent(() => (
  <Head.Provider>
    <ExpoRoot context={pages} />
  </Head.Provider>
));
