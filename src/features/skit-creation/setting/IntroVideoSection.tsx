export function IntroVideoSection() {
  return null;
}
