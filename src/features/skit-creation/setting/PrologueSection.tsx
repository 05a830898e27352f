export function PrologueSection() {
  return null;
}
