/** Does nothing, because a phone has its own back key. */
export function installBackKey(): void {}
