import { router } from 'expo-router';

/** Closes the top `count` pages of an image pick. Call this after the pick has ended. */
export function dismissCreationImagePickStack(count: number): void {
  if (router.canDismiss()) {
    router.dismiss(count);
    return;
  }
  router.back();
  if (count > 1) router.back();
}
