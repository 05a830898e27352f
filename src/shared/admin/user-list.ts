export const ADMIN_USER_LIST_SORT_FIELDS = [
  'user_id',
  'username',
  'phone',
  'email',
  'nickname',
  'chinese_name',
  'english_name',
  'gender',
  'province',
  'city',
  'occupation',
  'phone_verified',
  'email_verified',
  'status',
  'energy',
  'energy_pack',
  'check_in_consecutive_days',
  'last_check_in_date',
  'voice_custom_slot_quota',
  'is_user_inactive',
  'last_active_at',
  'last_active_client_platform',
  'last_login_at',
  'last_login_ip',
  'login_count',
  'unread_chat_skit',
  'unread_chat_character',
  'apple_id',
  'google_id',
  'facebook_id',
  'is_agent',
  'created_at',
  'updated_at',
] as const;
export type AdminUserListSortField = (typeof ADMIN_USER_LIST_SORT_FIELDS)[number];

export function isAdminUserListSortField(value: unknown): value is AdminUserListSortField {
  return ADMIN_USER_LIST_SORT_FIELDS.some((field) => field === value);
}

/**
 * Returns the column to sort by, where `u` is the user table. Throws for fields that aren't on the
 * list, because the result becomes part of an SQL query.
 */
export function resolveAdminUserListSortSql(field: AdminUserListSortField): string {
  if (!isAdminUserListSortField(field)) throw new Error(`不支持的排序字段: ${field}`);
  // An alias that the list query defines, not a column of the user table.
  return field === 'last_active_client_platform' ? field : `u.${field}`;
}
