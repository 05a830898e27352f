/** The launch picture is the ground of `public/index.html`, there before any script. */
export function LoadingSplash() {
  return null;
}
