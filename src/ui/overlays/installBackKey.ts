/** A phone has a back key of its own. */
export function installBackKey(): void {}
