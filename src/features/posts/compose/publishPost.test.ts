import { fakeServer } from '@/platform/server/fakeServer';
import { publishPost } from './publishPost';

const post = (confession_id: string, content: string, pictureCount: number) => ({
  confession_id,
  content,
  image_urls: Array(pictureCount).fill('/a.jpg'),
});

const picture = { blob: new Blob(), name: 'a.jpg' };

beforeEach(() => jest.useFakeTimers());

test.each([
  [
    'the new post by its text and number of images',
    [post('3', '早\r\n安', 1), post('2', '早\n安', 0)],
    post('3', '早\r\n安', 1),
  ],
  ['no post with another number of images', [post('2', '早\n安', 0)], false],
  ['no post with another text', [post('2', '晚安', 1)], false],
])('after a lost response, finds %s', async (uniqueTitle, arrived, result) => {
  let own = [post('1', '早\n安', 1)];
  fakeServer(({ method }) => {
    if (method === 'get') return { data: { items: own } };
    own = [...arrived, ...own];
    return { status: 504 };
  });
  const media = { mediaFiles: { images: [picture] }, mediaUris: [uniqueTitle] };
  const published = publishPost({ content: '早\n安' }, media);
  await jest.runAllTimersAsync();
  expect(await published).toEqual(result);
});
