import { formatSystemMessagePreview } from './formatSystemMessagePreview';

test.each([
  [' 审核通过 ', '\n恭喜，\n  作品已上架 ', '审核通过 · 恭喜， 作品已上架'],
  ['审核  通过', ' ', '审核  通过'],
  ['', '作品已上架', '作品已上架'],
  [undefined, ' \n', '暂无系统通知'],
])('previews the title %j and the content %j', (title, content, preview) => {
  expect(formatSystemMessagePreview({ title, content })).toBe(preview);
});
