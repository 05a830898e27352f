import { getAssetsAsync } from 'expo-media-library/legacy';
import { queryLibrary } from './mediaLibrary';

jest.mock('expo-media-library/legacy');

test('lists a newly saved image first, and encodes special characters in its address', async () => {
  const photo = { id: 'photo', uri: 'file:///1.jpg', creationTime: 2000, modificationTime: 2000 };
  const saved = { id: 'saved', uri: 'file:///9%#.jpg', creationTime: 0, modificationTime: 3000 };
  jest.mocked(getAssetsAsync).mockImplementation(async ({ sortBy } = {}) => {
    const [[key, isAscending]] = sortBy as [[keyof typeof photo, boolean]];
    const assets = [photo, saved].sort((a, b) => Number(a[key]) - Number(b[key]));
    if (!isAscending) assets.reverse();
    return { assets, endCursor: '2', hasNextPage: false, totalCount: 2 } as never;
  });
  const { assets } = await queryLibrary({ mediaTypes: ['photo'], first: 2 });
  expect(assets.map(({ uri }) => uri)).toEqual(['file:///9%25%23.jpg', 'file:///1.jpg']);
});
