/** On a phone a touch belongs to whatever it began on, also when something opens under the finger. */
export function ignoreLiftedFinger(): void {}
