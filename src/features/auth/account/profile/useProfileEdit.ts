import { useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { type UserUpdatable, validateUserUpdatable } from '@/shared/account/profile';
import { message } from '@/ui/overlays/toast/message';
import type { EditType } from '../EditType';

/** Which field is being edited; each opening is a record of its own. */
type Editing = { type: EditType };

/** Opens one editor at a time and saves what it gives at once. */
export function useProfileEdit(updateUser: (fields: UserUpdatable) => Promise<void>) {
  const [editing, setEditing] = useState<Editing | null>(null);

  const save = async (fields: UserUpdatable) => {
    try {
      validateUserUpdatable(fields);
      await updateUser(fields);
    } catch (error) {
      showFailure(error, '更新失败');
      return; // what was typed stays
    }
    // By now another editor may be open.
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
