import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';

export function lightImpact(): void {
  impactAsync(ImpactFeedbackStyle.Light).catch(() => {}); // a missing vibration doesn't matter
}
