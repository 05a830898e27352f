// As on a phone. The router goes by it when it decides how early a closed page sees the new stack.
Object.defineProperty(globalThis, 'navigator', { value: { product: 'ReactNative' } });

require('react-native-gesture-handler/jestSetup');

// Only its settings: the whole library would cost every file that draws nothing.
const { configure } = require('@testing-library/react-native/dist/config');
// Generous, since only a failure takes that long: a busy machine needs its time for what comes.
configure({ asyncUtilTimeout: 20_000 });

// What the app notes there is no failure: refusals that a test plans, for one.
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
