import { channelToServerEnv, getApiBaseUrl, ServerEnv, serverEnvFromNodeEnv } from './server-env';

test('the API address of a server is its address followed by /api', () => {
  expect(getApiBaseUrl(ServerEnv.Local)).toBe('http://localhost:9000/api');
});

test('an update channel or NODE_ENV selects a server, and an unknown value throws an error', () => {
  expect(channelToServerEnv('pre')).toBe(ServerEnv.Pre);
  expect(serverEnvFromNodeEnv('test')).toBe(ServerEnv.Local);
  for (const channel of ['local', 'constructor']) {
    const message = `无法从 OTA channel 解析 ServerEnv：${channel}`;
    expect(() => channelToServerEnv(channel)).toThrow(message);
  }
  expect(() => serverEnvFromNodeEnv('local')).toThrow(
    '无法从 NODE_ENV 解析 ServerEnv：local（须为 development | test | pre | production）',
  );
});
