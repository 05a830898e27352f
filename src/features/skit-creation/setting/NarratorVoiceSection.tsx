export function NarratorVoiceSection() {
  return null;
}
