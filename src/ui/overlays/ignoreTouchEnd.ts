/** Does nothing, because on a phone a touch belongs to the view on which it began. */
export function ignoreTouchEnd(): void {}
