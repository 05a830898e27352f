export function ScenePreviewSection() {
  return null;
}
