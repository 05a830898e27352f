import { spawn } from 'node:child_process';
import { WorldKeeper } from '../local-server/keep';
import { listen } from '../local-server/listen';

const SERVER_PORT = 9000;
const APP_PORT = 8081;
const APP = `http://localhost:${APP_PORT}`;

async function load(path: string): Promise<string> {
  try {
    return await (await fetch(new URL(path, APP))).text();
  } catch {
    return load(path); // a build can outlast a request; without its bundler this process ends too
  }
}

/** Has the bundler make the scripts of the page, which stays white until they are there. */
async function buildPage(): Promise<void> {
  const page = await load('/');
  for (const [, script = ''] of page.matchAll(/<script[^>]+src="([^"]+)"/g)) await load(script);
}

function startBundler(server: string) {
  // Ends with this process, however that ends: else it would keep the port from the next start.
  const command = `(cat <&3; kill -9 0) & exec expo start --localhost --port ${APP_PORT}`;
  const bundler = spawn('sh', ['-c', command], {
    // A group of its own, so that stopping it takes the bundler's workers along.
    detached: true,
    stdio: ['ignore', 'pipe', 'inherit', 'pipe'],
    env: {
      ...process.env,
      // The lock file tells which versions belong together.
      EXPO_NO_DEPENDENCY_VALIDATION: '1',
      // Else `--localhost` refuses an emulator, which calls this machine by another name.
      REACT_NATIVE_PACKAGER_HOSTNAME: 'localhost',
    },
  });

  const endGroup = (signal: NodeJS.Signals) => {
    try {
      process.kill(-Number(bundler.pid), signal);
    } catch {} // nobody is left in it
  };
  const finish = (code: number) => {
    endGroup('SIGKILL'); // also a helper that the bundler has started while it was being stopped
    process.exit(code);
  };
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) {
    process.on(signal, () => {
      endGroup('SIGTERM');
      setTimeout(finish, 1000, 0); // a name that it is looking up can hold it for ten
    });
  }
  bundler.on('exit', (code, signal) => finish(code ?? (signal === 'SIGTERM' ? 0 : 1)));

  bundler.stdout?.on('data', async (text: Buffer) => {
    // The bundler names its address before there is anything to see.
    if (!text.includes('Waiting on')) return process.stdout.write(text);
    console.log('Building the app; its address follows. The first time takes longest.');
    await buildPage();
    const lines = [
      `Lumo:         ${APP}`,
      `Local server: ${server}`,
      'Sign in with any Chinese mobile number and the code 1234; 13800000001 has works already.',
      'Ctrl+C stops both.',
      keeper.news,
    ];
    console.log(`\n${lines.join('\n').trim()}\n`);
  });
}

const keeper = new WorldKeeper('.world', process.argv.includes('--fresh'));
listen(SERVER_PORT, undefined, keeper.world).then(
  (address) => {
    keeper.start(); // only now is it sure that no other run has the folder
    startBundler(address);
  },
  (error: Error) => {
    console.error(`The local server can't use port ${SERVER_PORT}: ${error.message}`);
    process.exit(1);
  },
);
