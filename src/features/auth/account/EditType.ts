import type { ValueOf } from '@/shared/util/types';

/** Names of editable fields in the user record. */
export const EditType = {
  NICKNAME: 'nickname',
  CHINESE_NAME: 'chinese_name',
  PHONE: 'phone',
  EMAIL: 'email',
  BIRTHDAY: 'birthday',
  BIRTHTIME: 'birthtime',
  BIRTHPLACE: 'birthplace',
  RELATIONSHIP_STATUS: 'relationship_status',
  INTERESTS: 'interests',
} as const;
export type EditType = ValueOf<typeof EditType>;
