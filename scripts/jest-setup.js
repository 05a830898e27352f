// Makes the router use layout effects, as on a phone. Otherwise, pages would be notified of
// navigation too late.
Object.defineProperty(globalThis, 'navigator', { value: { product: 'ReactNative' } });

require('react-native-gesture-handler/jestSetup');

// Imports only the library's settings, because the whole library would slow down files that render
// nothing.
const { configure } = require('@testing-library/react-native/dist/config');
// Allows for a busy machine. Only failing tests wait this long.
configure({ asyncUtilTimeout: 20_000 });

// Silences the app's debug messages, for example about requests that fail on purpose.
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
