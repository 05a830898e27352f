export function SampleDialogueSection() {
  return null;
}
