// Imported from its own file, because the rest of the library loads only after the first page.
export { default as GestureRoot } from 'react-native-gesture-handler/lib/module/components/GestureHandlerRootView';
