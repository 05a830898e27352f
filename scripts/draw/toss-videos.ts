import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { chromium } from '@playwright/test';
import { findChromium } from '../chromium';

const FOLDER = 'assets/videos';
/** `turns` counts the full turns of the coins, and `height` is their rise in pixels. */
const CLIPS = {
  start: { seconds: 1, turns: 1, height: 0 },
  shake: { seconds: 1.2, turns: 2, height: 8 },
  throw: { seconds: 1, turns: 2, height: 90 },
};

/** Creates the videos of a toss with three coins. */
async function filmTosses(): Promise<void> {
  const browser = await chromium.launch({ executablePath: findChromium() });
  const page = await browser.newPage();
  const readFace = async (name: string) =>
    `data:image/png;base64,${await readFile(`assets/images/${name}.png`, 'base64')}`;
  const faces = await Promise.all(['coin-pattern', 'coin-word'].map(readFace));
  try {
    await mkdir(FOLDER, { recursive: true });
    for (const [name, clip] of Object.entries(CLIPS)) {
      const encoded = await page.evaluate(
        async ({ faces, seconds, turns, height }) => {
          const images = faces.map((src) => Object.assign(new Image(), { src }));
          await Promise.all(images.map((image) => image.decode()));
          const canvas = Object.assign(document.createElement('canvas'), {
            width: 640,
            height: 360,
          });
          const context = canvas.getContext('2d');
          if (!context) throw new Error('no canvas');
          const recorder = new MediaRecorder(canvas.captureStream(30), {
            mimeType: 'video/mp4;codecs=avc1.42E01E',
            videoBitsPerSecond: 600_000,
          });
          const film = new Promise<Blob>((resolve) => {
            recorder.ondataavailable = ({ data }) => resolve(data);
          });
          recorder.start();
          const start = performance.now();
          let progress = 0;
          while (progress < 1) {
            progress = Math.min((performance.now() - start) / seconds / 1000, 1);
            context.fillStyle = '#3b2414';
            context.fillRect(0, 0, 640, 360);
            const facing = Math.cos(progress * turns * 2 * Math.PI);
            const face = images[facing < 0 ? 1 : 0];
            const width = Math.max(Math.abs(facing), 0.04) * 128;
            const top = 108 - height * Math.sin(progress * Math.PI);
            for (const x of [164, 320, 476]) {
              if (face) context.drawImage(face, x - width / 2, top, width, 128);
            }
            await new Promise(requestAnimationFrame);
          }
          recorder.stop();
          const bytes = new Uint8Array(await (await film).arrayBuffer());
          return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
        },
        { faces, ...clip },
      );
      await writeFile(`${FOLDER}/divination-${name}.mp4`, Buffer.from(encoded, 'base64'));
    }
  } finally {
    await browser.close();
  }
}

filmTosses().catch((error) => {
  console.error(error);
  process.exitCode = 1;
});
