import { useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { type UserUpdatable, validateUserUpdatable } from '@/shared/account/profile';
import { message } from '@/ui/overlays/toast/message';
import type { EditType } from '../EditType';

/** The open editor. Each opening creates a new object, so that openings can be told apart. */
type Editing = { type: EditType };

/** Tracks which editor is open, and saves the values that the user confirms. */
export function useProfileEdit(updateUser: (fields: UserUpdatable) => Promise<void>) {
  const [editing, setEditing] = useState<Editing | null>(null);

  const save = async (fields: UserUpdatable) => {
    try {
      validateUserUpdatable(fields);
      await updateUser(fields);
    } catch (error) {
      showFailure(error, '更新失败');
      return; // an open editor stays open with its input
    }
    // Another editor may have been opened in the meantime.
    setEditing((open) => (open === editing ? null : open));
    message.success('资料已更新');
  };

  return {
    open: (type: EditType) => setEditing({ type }),
    close: () => setEditing(null),
    isEditing: (type: EditType) => editing?.type === type,
    save,
  };
}
