export function CreatorNoteSection() {
  return null;
}
