import '@/shell/installRandomSource';
import '@/shell/enterFromLink';
import '@/shell/startApp';

if (process.env.EXPO_OS === 'web') {
  // Bundles the home page with the app. Otherwise the browser would load the root layout, the tabs
  // and the page one after another, with nothing to show in between.
  require('./src/routes/_layout');
  require('./src/routes/index');
  require('./src/routes/(tabs)/_layout');
  require('./src/routes/(tabs)/discovery');
  require('./src/shell/loadStartPage').loadStartPage(globalThis.location.pathname);
}
