import { router } from 'expo-router';

/** Closes the given number of pages after a pick has ended. */
export function dismissCreationImagePickStack(count: number): void {
  if (router.canDismiss()) {
    router.dismiss(count);
    return;
  }
  router.back();
  if (count > 1) router.back();
}
