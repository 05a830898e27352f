import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';

export function lightImpact(): void {
  impactAsync(ImpactFeedbackStyle.Light).catch(() => {}); // some phones have no vibration motor
}
