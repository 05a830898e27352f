type BrowserAudioContext = AudioContext;
type BrowserSourceNode = AudioBufferSourceNode;

export type { BrowserAudioContext as AudioContext, BrowserSourceNode as AudioBufferSourceNode };

/** Older browsers have `AudioContext` only under this name. */
type OlderWindow = { webkitAudioContext?: typeof AudioContext };

export function createAudioContext(sampleRate: number): BrowserAudioContext {
  const Context = globalThis.AudioContext ?? (globalThis as OlderWindow).webkitAudioContext;
  if (!Context) throw new Error('当前浏览器不支持 Web Audio');
  return new Context({ sampleRate });
}

export function onSourceEnded(source: BrowserSourceNode, handler: () => void): void {
  source.onended = handler;
}
