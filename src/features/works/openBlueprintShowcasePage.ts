import { router } from 'expo-router';

/** Opens the overview page of a work. A double tap opens it only once. */
export function openBlueprintShowcasePage({ userId }: { userId: string }): void {
  router.navigate({ pathname: '/work-overview', params: { userId } });
}
