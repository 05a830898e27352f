// As on a phone. The router checks this to decide how early a closed page sees the new stack.
Object.defineProperty(globalThis, 'navigator', { value: { product: 'ReactNative' } });

require('react-native-gesture-handler/jestSetup');

// Only the settings, because the whole library would slow down test files that render nothing.
const { configure } = require('@testing-library/react-native/dist/config');
// Generous, because only failures take this long and a busy machine needs more time.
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
