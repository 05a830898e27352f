import { router } from 'expo-router';
import { memo } from 'react';
import type { ChatContactListItem } from '@/shared/chat/records';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { CONTACT_ICON_SIZE, ContactRow } from './ContactRow';

export const ContactListItem = memo(function ContactListItem({
  item: { contact_user_id, nickname, avatar_url },
}: {
  item: ChatContactListItem;
}) {
  const userId = String(contact_user_id);
  return (
    <ContactRow
      icon={<UserAvatar nickname={nickname} avatarUrl={avatar_url} size={CONTACT_ICON_SIZE} />}
      label={nickname || userId}
      accessibilityLabel={nickname || '联系人'}
      onPress={() => router.navigate({ pathname: '/user-profile', params: { userId } })}
    />
  );
});
