import { ServerEnv } from '@/shared/config/server-env';
import { sharedConfig } from '@/shared/config/settings';
import { DeployMaintenance } from './deploy-maintenance';
import { OssEnv } from './storage-env';

test('returns the folder of an environment and rejects an unknown environment', () => {
  expect(OssEnv.resolveFromNodeEnv('test')).toBe('env-test');
  expect(() => OssEnv.resolveFromNodeEnv('')).toThrow('NODE_ENV 未设置');
  for (const name of ['staging', 'Production', 'constructor']) {
    expect(() => OssEnv.resolveFromNodeEnv(name)).toThrow(`不支持的 NODE_ENV「${name}」`);
  }
});

test('only channels that deliver app updates have a folder', () => {
  expect(OssEnv.resolveFromOtaChannel('pre')).toBe('env-pre');
  expect(OssEnv.resolveFromOtaChannel('development')).toBeUndefined();
});

test("the maintenance marker of a deployed server is in the server's folder", () => {
  jest.replaceProperty(sharedConfig, 'cdnUrl', 'https://media.example/');
  const production = {
    ossPath: 'env-production/maintenance.json',
    url: 'https://media.example/env-production/maintenance.json',
  };
  expect(DeployMaintenance.file(ServerEnv.Pre)?.ossPath).toBe('env-pre/maintenance.json');
  expect(DeployMaintenance.file(ServerEnv.Production)).toEqual(production);
  expect(DeployMaintenance.file(ServerEnv.Local)).toBeNull();
  expect(DeployMaintenance.deployedFile(ServerEnv.Local)).toEqual(production);
});

test('parses a marker, including one with a custom message', () => {
  const { message } = DeployMaintenance;
  expect(DeployMaintenance.parse(DeployMaintenance.serialize(true))).toEqual({
    active: true,
    message,
  });
  expect(DeployMaintenance.parse('{"active":false,"message":"马上回来","by":"li"}')).toEqual({
    active: false,
    message: '马上回来',
  });
});

test.each(['null', '[]', '{"active":true,"message":""}', '{"active":"true","message":"升级中"}'])(
  'rejects the marker %s',
  (text) => {
    expect(() => DeployMaintenance.parse(text)).toThrow('发布维护标记格式无效');
  },
);
