// Imported from its own file, so that the root layout doesn't load the whole library.
export { default as GestureRoot } from 'react-native-gesture-handler/lib/module/components/GestureHandlerRootView';
