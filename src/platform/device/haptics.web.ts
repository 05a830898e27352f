export function lightImpact(): void {
  navigator.vibrate?.(50);
}
