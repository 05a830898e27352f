import { memo, useRef, useState } from 'react';
import { type HostInstance, StyleSheet } from 'react-native';
import type { CommentRecord } from '@/shared/social/comment';
import type { PostRecord } from '@/shared/social/post';
import { toUpperFirst } from '@/shared/util/text';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { WechatMenu } from '@/ui/display/WechatMenu';
import { WechatMenuItem } from '@/ui/display/WechatMenuItem';
import type { ForumRelated } from '../types';
import type { MoreMenuItem } from './moreMenuItem';
import { usePredefinedMenuItems } from './predefinedMenus';

/** Requires exactly one of `post` and `comment`. */
type PostCommentMoreMenuProps = {
  post?: Pick<PostRecord, 'confession_id'>;
  comment?: Pick<CommentRecord, 'comment_id'>;
  /** The ids of the predefined items to show. All are shown if undefined. */
  showPredefinedMenus?: readonly string[];
  customMenus?: readonly MoreMenuItem[];
};

export const PostCommentMoreMenu = memo(function PostCommentMoreMenu({
  post,
  comment,
  showPredefinedMenus,
  customMenus = [],
}: PostCommentMoreMenuProps) {
  const related: ForumRelated | undefined = post
    ? { type: 'confession', id: post.confession_id }
    : comment && { type: 'comment', id: comment.comment_id };
  if (!related) throw new Error('Invalid related');
  const button = useRef<HostInstance>(null);
  const [isOpen, setIsOpen] = useState(false);
  // Undefined until the menu is first opened. A long feed has many of these buttons, so a menu is
  // only rendered when needed.
  const [anchor, setAnchor] = useState<{ x: number; y: number }>();
  const predefined = usePredefinedMenuItems().filter(
    ({ menuId }) => !showPredefinedMenus || showPredefinedMenus.includes(menuId),
  );
  const items = [...customMenus, ...predefined].filter(({ hidden }) => !hidden);

  const open = () =>
    button.current?.measureInWindow((x, y, width, height) => {
      setAnchor({ x: x + width, y: y + height });
      setIsOpen(true);
    });

  return (
    <>
      <PressableExt
        ref={button}
        accessibilityLabel="更多操作"
        hitSlop={SLOP}
        style={[styles.button, comment && styles.besideName]}
        onPress={open}
      >
        <Icon name="dots-horizontal" size={20} color="#88888880" />
      </PressableExt>
      {anchor && (
        <WechatMenu visible={isOpen} anchor={anchor} onDismiss={() => setIsOpen(false)}>
          {items.map(({ menuId, title, leadingIcon, disabled, onPress }) => (
            <WechatMenuItem
              key={menuId}
              title={title || toUpperFirst(menuId)}
              leadingIcon={leadingIcon}
              disabled={disabled}
              onPress={() => {
                setIsOpen(false);
                onPress({ related });
              }}
            />
          ))}
        </WechatMenu>
      )}
    </>
  );
});

const SLOP = { top: 8, bottom: 8 };

const styles = StyleSheet.create({
  button: { width: 44, height: 28, alignItems: 'flex-end', justifyContent: 'center' },
  /** Aligns the dots with the first line of a comment. */
  besideName: { marginTop: -5 },
});
