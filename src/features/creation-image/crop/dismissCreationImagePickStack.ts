import { router } from 'expo-router';

/** Closes the top pages of a pick that is over. */
export function dismissCreationImagePickStack(count: number): void {
  if (router.canDismiss()) {
    router.dismiss(count);
    return;
  }
  router.back();
  if (count > 1) router.back();
}
