import { render } from '@testing-library/react-native';
import { Activity } from 'react';
import { useReturn } from './useReturn';

let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));

const onReturn = jest.fn();

function Page() {
  useReturn(onReturn);
  return null;
}

const page = (mode: 'visible' | 'hidden') => (
  <Activity mode={mode}>
    <Page />
  </Activity>
);

test('reports each return to a page, even if its tab was hidden, but not the first visit', async () => {
  const { rerender } = await render(page('visible'));
  expect(onReturn).not.toHaveBeenCalled();
  for (const mode of ['hidden', 'visible'] as const) await rerender(page(mode));
  expect(onReturn).toHaveBeenCalledTimes(1);
  for (const isFocused of [false, true]) {
    mockIsFocused = isFocused;
    await rerender(page('visible'));
  }
  expect(onReturn).toHaveBeenCalledTimes(2);
});
