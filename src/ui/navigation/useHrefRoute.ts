import { useSegments } from 'expo-router';

/** The current route as the app writes it, groups kept: "/(tabs)/messages". */
export function useHrefRoute(): string {
  return `/${useSegments().join('/')}`;
}
