import { previewAnnouncementContent } from './previewAnnouncementContent';

test.each([
  ['![海报](https://a.example/1.png)\n\n![片头](https://a.example/1.mp4)', ''],
  [
    '# 新春\n\n> **2月-3月** 见[活动页](https://a.example)\n- 领能量',
    '新春 2月 3月 见活动页 领能量',
  ],
  ['一'.repeat(72), '一'.repeat(72)],
  ['一'.repeat(73), `${'一'.repeat(72)}…`],
  [`${'一'.repeat(71)}🎉`, `${'一'.repeat(71)}…`],
])('previews %j as "%s"', (content, preview) => {
  expect(previewAnnouncementContent(content)).toBe(preview);
});
