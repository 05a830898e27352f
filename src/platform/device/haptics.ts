import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';

/** A short, soft buzz under the finger. */
export function lightImpact(): void {
  impactAsync(ImpactFeedbackStyle.Light).catch(() => {}); // a phone without a motor is no failure
}
