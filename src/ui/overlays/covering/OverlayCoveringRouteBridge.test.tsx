import { fireEvent, render, screen } from '@testing-library/react-native';
import { usePathname } from 'expo-router';
import { PaperProvider } from 'react-native-paper';
import { AnchoredMenu } from '@/ui/display/AnchoredMenu';
import { actionSheet } from '../actionSheet/actionSheet';
import { ImageGalleryHost } from '../gallery/ImageGalleryHost';
import { openImageGallery } from '../gallery/imageGallery';
import { useImageGallery } from '../gallery/useImageGallery';
import { renderOverlayHosts, settle } from '../renderOverlayHosts';
import { fullscreenTextEditor } from '../textEditor/fullscreenTextEditor';
import { OverlayCoveringRouteBridge } from './OverlayCoveringRouteBridge';

jest.mock('expo-router', () => ({ usePathname: jest.fn(() => '/chat') }));

test('uncovers a page that opens from outside, for example from a tapped notification', async () => {
  jest.useFakeTimers();
  const closeMenu = jest.fn();
  const app = () => (
    <PaperProvider>
      <AnchoredMenu visible onDismiss={closeMenu} anchor={{ x: 0, y: 0 }} />
      <ImageGalleryHost />
      <OverlayCoveringRouteBridge />
    </PaperProvider>
  );
  const { rerender } = await render(app());
  await renderOverlayHosts();
  const onCancel = jest.fn();
  const onDone = jest.fn();
  await settle(() => openImageGallery({ imageUrls: ['https://lumo.test/a.png'] }));
  await settle(() => actionSheet.show({ options: [{ label: '删除' }], onCancel }));
  await settle(() => fullscreenTextEditor.open({ title: '简介', value: '' }).then(onDone));
  await fireEvent.changeText(screen.getByLabelText('简介'), '写到一半');

  jest.mocked(usePathname).mockReturnValue('/notifications');
  await rerender(app());
  await settle();
  expect(useImageGallery.getState().visible).toBe(false);
  expect(closeMenu).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('删除')).toBeNull();
  expect(onCancel).toHaveBeenCalledTimes(1);
  expect(onDone).toHaveBeenCalledWith({ ok: true, text: '写到一半' });
});
