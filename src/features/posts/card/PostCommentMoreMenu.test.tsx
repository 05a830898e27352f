import { fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { PaperProvider } from 'react-native-paper';
import { PostCommentMoreMenu } from './PostCommentMoreMenu';

test('the menu of a comment applies to the comment, even if the record contains the id of its post', async () => {
  jest
    .mocked(View.prototype.measureInWindow)
    .mockImplementation((answer: (...frame: number[]) => void) => answer(0, 0, 44, 28));
  const onPress = jest.fn();
  const comment = { comment_id: '5', confession_id: '9' };
  await render(
    <PaperProvider>
      <PostCommentMoreMenu
        comment={comment}
        customMenus={[{ menuId: 'block', title: '屏蔽', leadingIcon: 'cancel', onPress }]}
      />
    </PaperProvider>,
  );
  await fireEvent.press(screen.getByLabelText('更多操作'));
  await fireEvent.press(screen.getByText('屏蔽'));
  expect(onPress).toHaveBeenCalledWith({ related: { type: 'comment', id: '5' } });
});
