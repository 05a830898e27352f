import { fireEvent, render, screen } from '@testing-library/react-native';
import { Fragment, useState } from 'react';
import { Dimensions, Text } from 'react-native';
import { PaperProvider, Portal } from 'react-native-paper';
import { TextInputExt } from './TextInputExt';

function NameForm({ accept = (text: string) => text, inPortal = false, ...props }) {
  const Place = inPortal ? Portal : Fragment;
  const [name, setName] = useState('旧名');
  return (
    <>
      <Place>
        <TextInputExt.Native
          testID="name"
          clearable
          value={name}
          onChangeText={(text) => setName(accept(text))}
          {...props}
        />
      </Place>
      <Text testID="kept">{name}</Text>
      <Text onPress={() => setName('新名')}>改名</Text>
    </>
  );
}

const field = () => screen.getByTestId('name');

test.each([
  ['a plain field', {}],
  [
    'a growing field',
    { autoGrow: { minHeight: 40, maxHeight: 80, lineHeight: 20, singleLineUntilNewline: true } },
  ],
  ['a field in a portal', { inPortal: true }],
])('does not write typed text back to %s', async (_name, props) => {
  await render(<NameForm {...props} />, { wrapper: PaperProvider });
  expect(field()).toHaveProp('value', '旧名');
  await fireEvent.changeText(field(), 'ni hao');
  expect(screen.getByTestId('kept')).toHaveTextContent('ni hao');
  expect(field()).not.toHaveProp('value', expect.anything());
  expect(field()).toHaveProp('defaultValue', '旧名');
});

test.each([
  ['a plain field', TextInputExt.Native, { style: { opacity: 0.5 } }],
  ['a react-native-paper field', TextInputExt, { disabled: true }],
])('%s keeps its text if Android restores the default value', async (_name, Field, newLook) => {
  const { rerender } = await render(<Field testID="name" defaultValue="旧名" />);
  await fireEvent.changeText(field(), '新名');
  await rerender(<Field testID="name" defaultValue="旧名" {...newLook} />);
  expect(field()).toHaveProp('defaultValue', '新名');
  expect(field()).not.toHaveProp('value', expect.anything());
});

test('updates the field when the value changes elsewhere or the caller alters the typed text', async () => {
  await render(<NameForm accept={(text: string) => text.slice(0, 2)} />);
  await fireEvent.changeText(field(), '太长的名字');
  expect(field()).toHaveProp('value', '太长');
  await fireEvent.changeText(field(), '太长了');
  expect(field()).toHaveProp('value', '太长');
  await fireEvent.press(screen.getByText('改名'));
  expect(field()).toHaveProp('value', '新名');
});

test('the clear button also empties a field without a controlled value', async () => {
  const reported: string[] = [];
  await render(
    <TextInputExt.Native
      testID="name"
      clearable
      defaultValue="初始"
      onChangeText={(text) => reported.push(text)}
    />,
  );
  await fireEvent.press(screen.getByRole('button', { name: '清空' }));
  expect(field()).toHaveProp('value', '');
  expect(reported).toEqual(['']);
  expect(screen.queryByRole('button', { name: '清空' })).toBeNull();
});

test.each([
  [1, [40, 60]],
  [1.5, [60, 90]],
])(
  'at font scale %f, a growing field is single-line until the first line break',
  async (fontScale, expected) => {
    Dimensions.set({ window: { ...Dimensions.get('window'), fontScale } });
    const heights: number[] = [];
    await render(
      <TextInputExt.Native
        testID="name"
        autoGrow={{
          minHeight: 40,
          maxHeight: 80,
          lineHeight: 20,
          singleLineUntilNewline: true,
          onHeightChange: (height) => heights.push(height),
        }}
      />,
    );
    expect(field()).toHaveProp('multiline', false);
    await fireEvent.changeText(field(), '一\r\n二');
    expect(field()).toHaveProp('multiline', true);
    expect(field()).toHaveStyle({ height: expected[1] });
    expect(heights).toEqual(expected);
  },
);
