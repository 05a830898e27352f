import type { ValueOf } from '@/shared/util/types';
import { ownValue } from '@/shared/util/values';
import { sharedConfig } from './settings';

export const ServerEnv = { Local: 'local', Pre: 'pre', Production: 'production' } as const;
export type ServerEnv = ValueOf<typeof ServerEnv>;

const ENV_BY_CHANNEL = { pre: ServerEnv.Pre, production: ServerEnv.Production };
const ENV_BY_NODE_ENV = { ...ENV_BY_CHANNEL, development: ServerEnv.Local, test: ServerEnv.Local };

export function getServerUrl(env: ServerEnv): string {
  return sharedConfig.serverUrls[env];
}

export function getApiBaseUrl(env: ServerEnv): string {
  return `${getServerUrl(env)}/api`;
}

export function channelToServerEnv(channel: string | null | undefined): ServerEnv {
  const env = ownValue(ENV_BY_CHANNEL, channel);
  if (!env) throw new Error(`无法从 OTA channel 解析 ServerEnv：${channel}`);
  return env;
}

export function serverEnvFromNodeEnv(value: string | null | undefined): ServerEnv {
  const env = ownValue(ENV_BY_NODE_ENV, value);
  if (!env) {
    throw new Error(
      `无法从 NODE_ENV 解析 ServerEnv：${value}（须为 development | test | pre | production）`,
    );
  }
  return env;
}
