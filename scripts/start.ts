import { spawn } from 'node:child_process';
import { WorldKeeper } from '../local-server/keep';
import { listen } from '../local-server/listen';
import { prepareToRead } from '../local-server/world/replies/classifyText';

const DEFAULT_PORT = 9000;

type RunningServer = { address: string; folder: string; statusMessage: string };

async function load(url: URL): Promise<string> {
  try {
    return await (await fetch(url)).text();
  } catch {
    return load(url); // retries, because a long build can outlast a request
  }
}

/** Makes the bundler build the page's scripts, since the page stays blank until they are ready. */
async function buildPage(appUrl: string): Promise<void> {
  const page = await load(new URL(appUrl));
  for (const [, script = ''] of page.matchAll(/<script[^>]+src="([^"]+)"/g)) {
    await load(new URL(script, appUrl));
  }
}

/**
 * Starts the local server on the default port or, if it is taken, on the next free one. Each port
 * has its own data, because another run may be using the default folder. It also has its own ids,
 * because browsers keep unsaved texts by the id of the work.
 */
async function startServer(port = DEFAULT_PORT): Promise<RunningServer> {
  const folder = port === DEFAULT_PORT ? '.world' : `.world-${port}`;
  const idOffset = (port - DEFAULT_PORT) * 1_000_000;
  const keeper = new WorldKeeper(folder, process.argv.includes('--fresh'), idOffset);
  try {
    await listen(port, undefined, keeper.world);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    return startServer(port + 1);
  }
  keeper.start(); // no other run uses the folder, because the port was free
  return { address: `http://localhost:${port}`, folder, statusMessage: keeper.statusMessage };
}

function startBundler({ address, folder, statusMessage }: RunningServer) {
  // Ends the bundler together with this process, so that the port is free for the next start.
  const command = '(cat <&3; kill -9 0) & exec expo start --localhost';
  const bundler = spawn('sh', ['-c', command], {
    // Gives the bundler its own process group, so that its workers are stopped with it.
    detached: true,
    stdio: ['ignore', 'pipe', 'inherit', 'pipe'],
    env: {
      ...process.env,
      // Skips the check of package versions, because the lock file already determines them.
      EXPO_NO_DEPENDENCY_VALIDATION: '1',
      // Without this, `--localhost` refuses emulators, which use another name for this machine.
      REACT_NATIVE_PACKAGER_HOSTNAME: 'localhost',
      EXPO_PUBLIC_LOCAL_SERVER_URL: address,
    },
  });

  const endGroup = (signal: NodeJS.Signals) => {
    try {
      process.kill(-Number(bundler.pid), signal);
    } catch {} // the group has already ended
  };
  const finish = (code: number) => {
    endGroup('SIGKILL'); // also ends helpers that are still running
    process.exit(code);
  };
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) {
    process.on(signal, () => {
      endGroup('SIGTERM');
      setTimeout(finish, 1000, 0); // a pending name lookup can delay the bundler's exit by 10 s
    });
  }
  bundler.on('exit', (code, signal) => finish(code ?? (signal === 'SIGTERM' ? 0 : 1)));

  bundler.stdout?.setEncoding('utf8').on('data', async (output: string) => {
    // Replaces the bundler's own message, which appears before the page can be opened. The bundler
    // uses port 8081 or, if it is taken, the next free one.
    const [, appUrl] = /Waiting on.*(http:\/\/localhost:\d+)/.exec(output) ?? [];
    // Leaves out the debug messages of browsers, which show them in their own console.
    if (!appUrl) return process.stdout.write(output.replace(/^Web +DEBUG .*\n/gm, ''));
    console.log('Building the app. Its address follows. The first build takes longest.');
    await buildPage(appUrl);
    const lines = [
      `Lumo:         ${appUrl}`,
      `Local server: ${address}`,
      `Its data:     ${folder}`,
      'Sign in with any Chinese mobile number and the code 1234. 13800000001 already has works.',
      'Ctrl+C stops both.',
      statusMessage,
    ];
    console.log(`\n${lines.join('\n').trim()}\n`);
  });
}

startServer().then(
  (server) => {
    startBundler(server);
    prepareToRead(); // while the app is being built, so that the first message isn't delayed
  },
  (error: Error) => {
    console.error(`The local server can't start: ${error.message}`);
    process.exit(1);
  },
);
