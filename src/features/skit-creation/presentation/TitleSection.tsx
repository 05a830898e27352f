export function TitleSection() {
  return null;
}
