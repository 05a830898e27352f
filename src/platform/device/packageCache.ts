import { File, FileMode, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { onForegroundChange } from './foreground';

const FOLDER = 'version-updates';
const PACKAGE_TYPE = 'application/vnd.android.package-archive';
const FLAG_GRANT_READ_URI_PERMISSION = 1;

const fileOf = (name: string) => new File(Paths.cache, FOLDER, name);
const packageFile = () => fileOf('pending.apk');
const noteFile = () => fileOf('pending.json');
/** A download in progress, kept apart so that it isn't taken for a complete package. */
const downloadedFile = () => fileOf('loading.apk');

/** Stores one package of the app, and a note that describes it. */
export const packageCache = {
  /** Returns null unless both the package and its note exist. */
  async read(): Promise<{ uri: string; note: string } | null> {
    const file = packageFile();
    const note = noteFile();
    return file.exists && note.exists ? { uri: file.uri, note: await note.text() } : null;
  },

  async clear(): Promise<void> {
    for (const file of [packageFile(), noteFile()]) if (file.exists) file.delete();
  },

  /** Creates the folder, which the system may have deleted to free storage. */
  async open(): Promise<void> {
    const folder = packageFile().parentDirectory;
    folder.create({ intermediates: true, idempotent: true });
  },

  /** Downloads a package and returns its size and its last bytes. */
  async download(url: string, endLength: number) {
    const file = downloadedFile();
    // A plain `downloadFileAsync` would block Expo's other async functions until it ends.
    await File.createDownloadTask(url, file).downloadAsync();
    const handle = file.open(FileMode.ReadOnly);
    try {
      const size = handle.size ?? 0;
      handle.offset = Math.max(0, size - endLength);
      return { size, end: await handle.readBytes(endLength) };
    } finally {
      handle.close();
    }
  },

  /** Makes the downloaded file the stored package. */
  async store(note: string): Promise<void> {
    await downloadedFile().move(packageFile(), { overwrite: true });
    await noteFile().write(note);
  },

  async deleteDownload(): Promise<void> {
    const file = downloadedFile();
    if (file.exists) file.delete();
  },

  /**
   * Resolves as soon as the installer opens. `startActivityAsync` resolves only when the installer
   * closes.
   */
  install(): Promise<void> {
    return new Promise((resolve, reject) => {
      const unsubscribe = onForegroundChange(() => resolve());
      startActivityAsync('android.intent.action.VIEW', {
        data: packageFile().contentUri,
        type: PACKAGE_TYPE,
        flags: FLAG_GRANT_READ_URI_PERMISSION,
      })
        .then(() => resolve(), reject)
        .finally(unsubscribe);
    });
  },
};
