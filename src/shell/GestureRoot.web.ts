// Straight from its file: the first page has no gestures, and the rest of the kit comes after it.
export { default as GestureRoot } from 'react-native-gesture-handler/lib/module/components/GestureHandlerRootView';
