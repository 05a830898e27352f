import { readdir, readFile, writeFile } from 'node:fs/promises';
import { chromium } from '@playwright/test';
import { findChromium } from '../chromium';

const FOLDER = 'local-server/pictures/imagined/background';
const SECONDS = 4;
const BATCH_SIZE = 4;

/** Creates a video of each background image, with a slow zoom. */
async function filmPlaces(): Promise<void> {
  const browser = await chromium.launch({ executablePath: findChromium() });
  const page = await browser.newPage();
  const film = async (name: string) => {
    const picture = await readFile(`${FOLDER}/${name}`, 'base64');
    const encoded = await page.evaluate(
      async ({ url, seconds }) => {
        const image = new Image();
        image.src = url;
        await image.decode();
        const canvas = document.createElement('canvas');
        canvas.width = 288;
        canvas.height = 512;
        const context = canvas.getContext('2d');
        if (!context) throw new Error('no canvas');
        const start = performance.now();
        const timer = setInterval(() => {
          const progress = Math.min((performance.now() - start) / seconds / 1000, 1);
          const scale = (1.02 + 0.16 * progress) * Math.max(288 / image.width, 512 / image.height);
          const [width, height] = [image.width * scale, image.height * scale];
          context.drawImage(image, (288 - width) / 2, (512 - height) * 0.4, width, height);
        }, 66);
        await new Promise((resolve) => setTimeout(resolve, 200)); // avoids a black first frame
        const recorder = new MediaRecorder(canvas.captureStream(15), {
          mimeType: 'video/webm;codecs=vp9',
          videoBitsPerSecond: 160_000,
        });
        const parts: Blob[] = [];
        recorder.ondataavailable = ({ data }) => parts.push(data);
        const stopped = new Promise((resolve) => {
          recorder.onstop = resolve;
        });
        recorder.start();
        await new Promise((resolve) => setTimeout(resolve, seconds * 1000));
        recorder.stop();
        await stopped;
        clearInterval(timer);
        const bytes = new Uint8Array(await new Blob(parts).arrayBuffer());
        return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
      },
      { url: `data:image/webp;base64,${picture}`, seconds: SECONDS },
    );
    const video = Buffer.from(encoded, 'base64');
    await writeFile(`${FOLDER}/${name.replace('.webp', '.webm')}`, video);
    console.log(`${name} ${video.length} bytes`);
  };
  try {
    const names = (await readdir(FOLDER)).filter((name) => name.endsWith('.webp'));
    for (let start = 0; start < names.length; start += BATCH_SIZE) {
      await Promise.all(names.slice(start, start + BATCH_SIZE).map(film));
    }
  } finally {
    await browser.close();
  }
}

filmPlaces().catch((error) => {
  console.error(error);
  process.exitCode = 1;
});
