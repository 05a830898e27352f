/** Does nothing, because only a browser needs an emulated back key. */
export function installBackKey(): void {}
