// Makes the router use layout effects, as on a phone. Otherwise closed pages would see the new
// stack later.
Object.defineProperty(globalThis, 'navigator', { value: { product: 'ReactNative' } });

require('react-native-gesture-handler/jestSetup');

// Loads only the settings, because the whole library would slow down files that render nothing.
const { configure } = require('@testing-library/react-native/dist/config');
// A long limit, because a busy machine needs the time. Only failing tests wait this long.
configure({ asyncUtilTimeout: 20_000 });

// The app logs expected events with `console.debug`, such as refusals that a test sets up.
console.debug = () => {};

jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
jest.mock('react-native-reanimated', () => require('react-native-reanimated/mock'));
jest.mock('react-native-keyboard-controller', () =>
  require('react-native-keyboard-controller/jest'),
);
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('expo-audio', () => ({ AudioModule: {} }));
