export function BgmSection() {
  return null;
}
