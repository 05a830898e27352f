import { fireEvent, render, screen } from '@testing-library/react-native';
import { Keyboard, Text } from 'react-native';
import { PressableExt } from './PressableExt';

const calls: string[] = [];
beforeEach(() => {
  calls.length = 0;
  jest.spyOn(Keyboard, 'dismiss').mockImplementation(() => void calls.push('keyboard closed'));
});

const pressIn = () => void calls.push('pressed in');

test.each([
  ['closes the keyboard first', {}, ['keyboard closed', 'pressed in']],
  ['leaves the keyboard open if requested', { dismissKeyboard: false }, ['pressed in']],
  ['does nothing while disabled', { disabled: true }, []],
  ['does nothing while loading', { loading: true }, []],
])('a touch %s', async (_name, props, expected) => {
  await render(
    <PressableExt testID="button" onPressIn={pressIn} {...props}>
      <Text>发送</Text>
    </PressableExt>,
  );
  await fireEvent(screen.getByTestId('button'), 'pressIn', {});
  expect(calls).toEqual(expected);
});

test('marks a loading control as busy and keeps its content mounted', async () => {
  await render(
    <PressableExt testID="button" loading accessibilityState={{ selected: true }}>
      <Text>发送</Text>
    </PressableExt>,
  );
  expect(screen.getByTestId('button')).toHaveProp('accessibilityState', {
    selected: true,
    busy: true,
    disabled: true,
  });
  expect(screen.getByText('发送')).toBeTruthy();
});
