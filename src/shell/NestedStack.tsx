import { Stack } from 'expo-router';

/** The layout of a folder of pages that needs nothing but a stack of its own. */
export function NestedStack() {
  return <Stack screenOptions={{ headerShown: false }} />;
}
