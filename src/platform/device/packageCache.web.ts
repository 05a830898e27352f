let downloaded: Blob | null = null;
let pending: { uri: string; note: string } | null = null;

/** Keeps the package in memory. `install` saves it among the browser's downloads. */
export const packageCache = {
  async read(): Promise<{ uri: string; note: string } | null> {
    return pending;
  },

  async clear(): Promise<void> {
    if (pending) URL.revokeObjectURL(pending.uri);
    pending = null;
  },

  async open(): Promise<void> {},

  async download(url: string, endLength: number) {
    const response = await fetch(url);
    if (!response.ok) throw new Error(`fetch package failed: ${response.status}`);
    downloaded = await response.blob();
    const end = new Uint8Array(await downloaded.slice(-endLength).arrayBuffer());
    return { size: downloaded.size, end };
  },

  async store(note: string): Promise<void> {
    if (downloaded) pending = { uri: URL.createObjectURL(downloaded), note };
    downloaded = null;
  },

  async deleteDownload(): Promise<void> {
    downloaded = null;
  },

  async install(): Promise<void> {
    if (!pending) throw new Error('安装包未就绪，请稍后重试');
    const link = document.createElement('a');
    link.href = pending.uri;
    link.download = 'lumo.apk';
    link.click();
  },
};
