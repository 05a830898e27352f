export function DescriptionSection() {
  return null;
}
