export function OutputSettingsSection() {
  return null;
}
