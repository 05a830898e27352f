export function SynopsisSection() {
  return null;
}
