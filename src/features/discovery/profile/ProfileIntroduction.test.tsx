import { render, screen } from '@testing-library/react-native';
import { ProfileIntroduction } from './ProfileIntroduction';

test.each([
  ['　　第一段。\n　　第二段。\n\n', '　　第一段。\n　　第二段。'],
  [' \n', '这个人很神秘，什么都没有留下。'],
])('the introduction %j appears as %j', async (text, shown) => {
  await render(<ProfileIntroduction text={text} />);
  expect(screen.getByText(shown, { normalizer: (content) => content })).toBeVisible();
});
