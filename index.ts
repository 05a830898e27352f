import '@/shell/installRandomSource';
import '@/shell/enterFromLink';
import '@/shell/startApp';

if (process.env.EXPO_OS === 'web') {
  // The home page comes in one file with the app. Otherwise the browser would learn of the frame,
  // the tabs and the page one after the other, with nothing to show in between.
  require('./src/routes/_layout');
  require('./src/routes/index');
  require('./src/routes/(tabs)/_layout');
  require('./src/routes/(tabs)/discovery');
  require('./src/shell/loadStartPage').loadStartPage(globalThis.location.pathname);
}
