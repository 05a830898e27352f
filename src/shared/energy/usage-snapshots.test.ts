import {
  typicalPreviewUsageForMeter,
  videoUsageSnapshotFromProviderUsage,
} from './usage-snapshots';

test.each([
  ['seconds', { video_seconds: '6' }, { meter: 'seconds', quantity: 6 }],
  ['tokens', { total_tokens: 0, completion_tokens: 900 }, { meter: 'tokens', total_tokens: 900 }],
])('a video metered by %s is billed from the usage %j', (meter_kind, usage, snapshot) => {
  expect(videoUsageSnapshotFromProviderUsage({ usage, meter_kind })).toEqual(snapshot);
});

test.each([
  ['seconds', { video_seconds: 0, total_tokens: 9 }, '视频用量缺少秒数，无法结算'],
  ['tokens', { video_seconds: 6 }, '视频用量缺少 token，无法结算'],
  ['images', {}, '视频模型计量不支持：images'],
  ['images', null, '视频用量缺失，无法结算'],
])('a video metered by %s cannot be billed from the usage %j', (meter_kind, usage, message) => {
  expect(() => videoUsageSnapshotFromProviderUsage({ usage, meter_kind })).toThrow(message);
});

test('a price preview uses the usage of a typical call', () => {
  expect(typicalPreviewUsageForMeter('tokens')).toEqual({ meter: 'tokens', total_tokens: 100000 });
  expect(() => typicalPreviewUsageForMeter('toString')).toThrow('不支持的试算计量: toString');
});
