import type { MaterialIconName } from '@/ui/controls/Icon';
import type { ForumRelated } from '../types';

export type MoreMenuItem = {
  /** Unique within the menu. */
  menuId: string;
  title?: string;
  leadingIcon: MaterialIconName;
  hidden?: boolean;
  disabled?: boolean;
  onPress: (target: { related: ForumRelated }) => void;
};
