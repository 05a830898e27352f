import { spawn } from 'node:child_process';
import { listen } from '../local-server/listen';

const SERVER_PORT = 9000;
const APP_PORT = 8081;

function startBundler(server: string) {
  // A group of its own, so that stopping it takes the bundler's workers along.
  const bundler = spawn('expo', ['start', '--port', String(APP_PORT)], {
    detached: true,
    stdio: ['ignore', 'pipe', 'inherit'],
  });

  const stop = (code: number) => {
    if (bundler.pid && bundler.exitCode === null) process.kill(-bundler.pid, 'SIGTERM');
    process.exit(code);
  };
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => stop(0));
  bundler.on('exit', (code) => stop(code ?? 1));

  bundler.stdout.on('data', (text: Buffer) => {
    process.stdout.write(text);
    if (!text.includes('Waiting on')) return;
    console.log(
      `\nLumo:         http://localhost:${APP_PORT}\nLocal server: ${server}\nCtrl+C stops both.\n`,
    );
  });
}

listen(SERVER_PORT).then(startBundler, (error: Error) => {
  console.error(`The local server can't use port ${SERVER_PORT}: ${error.message}`);
  process.exit(1);
});
