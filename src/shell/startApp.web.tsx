// Comes first, or changes would not show at once while the app is being developed.
import '@expo/metro-runtime';
import { ExpoRoot } from 'expo-router';
import { ctx } from 'expo-router/_ctx';
import 'expo-router/build/fast-refresh';
import { renderRootComponent } from 'expo-router/build/renderRootComponent';
import Head from 'expo-router/head';
import { repeatFailedPages } from './repeatFailedPages';

const pages = repeatFailedPages(ctx);

// What the router's own entry does, with pages that can be asked for again.
renderRootComponent(() => (
  <Head.Provider>
    <ExpoRoot context={pages} />
  </Head.Provider>
));
