import { router } from 'expo-router';

/** Opens the public page of a work; the second tap of a double tap finds it open. */
export function openBlueprintShowcasePage({ userId }: { userId: string }): void {
  router.navigate({ pathname: '/work-overview', params: { userId } });
}
