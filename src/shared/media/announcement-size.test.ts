import { parseAnnouncementMediaDisplaySize } from './announcement-size';

test.each([
  ['width=320.6 height=0 autoplay=TRUE', { width: 321, autoPlay: true }],
  ['width = 300 height= 200 width=400 width=0', { width: 400, height: 200 }],
  ['width=9000', { width: 4096 }],
  ['AutoPlay=false autoplay=true', { autoPlay: false }],
  ['mywidth=300 WIDTH=300 width=300px', {}],
  [300, {}],
])('parses the display hints in %j', (text, hints) => {
  expect(parseAnnouncementMediaDisplaySize(text)).toStrictEqual(hints);
});
