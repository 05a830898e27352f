import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { findChromium } from './chromium';

const isRoot = process.getuid?.() === 0;

function run(command: string, args: string[]) {
  execFileSync(command, args, {
    stdio: 'inherit',
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
}

/** Gives false where there is none, as on Ubuntu. */
function installFromDebian(): boolean {
  if (!isRoot || !existsSync('/usr/bin/apt-get')) return false;
  try {
    run('apt-get', ['update', '-qq']);
    run('apt-get', ['install', '-y', '-qq', 'chromium-headless-shell', 'fonts-noto-cjk']);
    return true;
  } catch {
    return false;
  }
}

if (!findChromium() && !installFromDebian()) {
  run('playwright', ['install', ...(isRoot ? ['--with-deps'] : []), 'chromium-headless-shell']);
}
