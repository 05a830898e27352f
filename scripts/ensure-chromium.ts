import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { findChromium } from './chromium';

const isRoot = process.getuid?.() === 0;
/** How long to wait for other installations, such as the first updates of a new machine. */
const LOCK_TIMEOUT_S = 300;

function run(command: string, args: string[]) {
  execFileSync(command, args, {
    stdio: 'inherit',
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
}

/** Retries while another process holds the lock. `apt-get update` has no option to wait for it. */
function updatePackageLists(): void {
  const deadline = Date.now() + LOCK_TIMEOUT_S * 1000;
  const env = { ...process.env, LC_ALL: 'C' };
  for (;;) {
    const { status, stderr } = spawnSync('apt-get', ['-qq', 'update'], { env, encoding: 'utf8' });
    process.stderr.write(stderr);
    if (status === 0) return;
    const isLocked = stderr.includes('Could not get lock');
    if (!isLocked || Date.now() > deadline) throw new Error('The package lists were not updated');
    execFileSync('sleep', ['5']);
  }
}

/**
 * Returns false if the packages can't be installed, for example on Ubuntu, which has no
 * `chromium-headless-shell`.
 */
function installFromDebian(): boolean {
  if (!isRoot || !existsSync('/usr/bin/apt-get')) return false;
  try {
    updatePackageLists();
    const options = [
      '-qqy',
      '--no-install-recommends', // these include parts of a desktop
      '-o',
      `DPkg::Lock::Timeout=${LOCK_TIMEOUT_S}`,
    ];
    run('apt-get', [
      'install',
      ...options,
      'chromium-headless-shell',
      'fonts-noto-cjk',
      'fonts-noto-color-emoji',
    ]);
    return true;
  } catch {
    return false;
  }
}

if (!findChromium() && !installFromDebian()) {
  try {
    run('playwright', ['install', ...(isRoot ? ['--with-deps'] : []), 'chromium-headless-shell']);
  } catch {
    console.error(
      'Chromium could not be installed. Install Chromium or Chrome yourself, then run `npm run e2e`.',
    );
    process.exit(1);
  }
}
