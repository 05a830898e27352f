import { fireEvent, screen } from '@testing-library/react-native';
import { renderOverlayHosts, settle } from '../renderOverlayHosts';
import { fullscreenTextEditor } from './fullscreenTextEditor';

// Uses React Native's own text field, which is mocked by default.
const mockSetText = jest.fn();
jest.mock('react-native/Libraries/Components/TextInput/TextInput', () =>
  jest.requireActual('react-native/Libraries/Components/TextInput/TextInput'),
);
jest.mock('react-native/Libraries/Components/TextInput/AndroidTextInputNativeComponent', () => ({
  default: jest.requireActual('react-native').requireNativeComponent('TextInput'),
  Commands: { setTextAndSelection: mockSetText },
}));

test('keeps the first typed character', async () => {
  jest.useFakeTimers();
  await renderOverlayHosts();
  await settle(() => fullscreenTextEditor.open({ title: '简介', value: '' }));
  mockSetText.mockClear();
  const type = (event: string, nativeEvent: object) =>
    fireEvent(screen.getByLabelText('简介'), event, { nativeEvent });
  await type('change', { text: '你', eventCount: 2 });
  await type('selectionChange', { selection: { start: 1, end: 1 } });
  expect(mockSetText).toHaveBeenCalledTimes(0);
});
