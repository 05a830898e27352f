import { fireEvent, render, screen } from '@testing-library/react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { FN_NOOP } from '@/shared/util/timing';
import { ImagePager } from './ImagePager';

test('removes the error message if the image loads after all', async () => {
  await render(
    <ImagePager
      pages={[{ key: 'a', url: 'https://site.test/a.jpg' }]}
      shownIndex={0}
      onPageChange={FN_NOOP}
      onClose={FN_NOOP}
    />,
    { wrapper: GestureHandlerRootView },
  );
  const [picture] = screen.container.queryAll(({ type }) => type.endsWith('ExpoImage'));
  if (!picture) throw new Error('no picture');
  await fireEvent(picture, 'error', { nativeEvent: { error: '404' } });
  expect(screen.getByText('图片加载失败')).toBeOnTheScreen();
  await fireEvent(picture, 'load', { nativeEvent: { source: { width: 4, height: 3 } } });
  expect(screen.queryByText('图片加载失败')).toBeNull();
});
