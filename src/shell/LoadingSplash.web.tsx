/** Empty, because `public/index.html` shows the launch image as its background. */
export function LoadingSplash() {
  return null;
}
