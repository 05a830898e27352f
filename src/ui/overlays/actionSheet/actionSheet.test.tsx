import { fireEvent, screen } from '@testing-library/react-native';
import { press, pressBackKey, renderOverlayHosts, settle } from '../renderOverlayHosts';
import { actionSheet } from './actionSheet';

beforeEach(async () => {
  jest.useFakeTimers();
  await renderOverlayHosts();
});
afterEach(() => settle(actionSheet.hide));

test('hides the sheet before the action of a row runs, so that the action can open another sheet', async () => {
  const remove = jest.fn();
  const next = () => actionSheet.show({ options: [{ label: '仅自己', onPress: remove }] });
  await settle(() => actionSheet.show({ options: [{ label: '删除', onPress: next }] }));
  await press('删除');
  expect(screen.queryByText('删除')).toBeNull();

  const row = screen.getByText('仅自己');
  await fireEvent.press(row);
  await fireEvent.press(row);
  await settle();
  expect(remove).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('仅自己')).toBeNull();
});

test('a disabled row does nothing', async () => {
  const onPress = jest.fn();
  await settle(() => actionSheet.show({ options: [{ label: '撤回', disabled: true, onPress }] }));
  await press('撤回');
  expect(onPress).not.toHaveBeenCalled();
  expect(screen.getByText('撤回')).toBeOnTheScreen();
});

test('a sheet that is dismissed or replaced is cancelled exactly once', async () => {
  const onCancel = jest.fn();
  const show = () => actionSheet.show({ options: [{ label: '复制' }], onCancel });
  const dismissals = [
    () => press('取消'),
    pressBackKey,
    async () => {
      await fireEvent.press(screen.getByTestId('overlay-backdrop'));
      await settle();
    },
    () => settle(() => actionSheet.show({ options: [] })),
  ];
  for (const [index, dismiss] of dismissals.entries()) {
    await settle(show);
    await dismiss();
    expect(onCancel).toHaveBeenCalledTimes(index + 1);
    expect(screen.queryByText('复制')).toBeNull();
  }
});

test("a sheet that can't be dismissed stays open until the user chooses a row", async () => {
  const options = [{ label: '同意' }];
  await settle(() => actionSheet.show({ options, cancelLabel: false, dismissable: false }));
  expect(screen.queryByText('取消')).toBeNull();
  await pressBackKey();
  await fireEvent.press(screen.getByTestId('overlay-backdrop'));
  await settle();
  await press('同意');
  expect(screen.queryByText('同意')).toBeNull();
});
