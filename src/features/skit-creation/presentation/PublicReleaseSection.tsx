export function PublicReleaseSection() {
  return null;
}
