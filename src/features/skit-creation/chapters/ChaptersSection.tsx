export function ChaptersSection() {
  return null;
}
