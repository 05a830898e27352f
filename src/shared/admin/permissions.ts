import type { ValueOf } from '@/shared/util/types';

/** Permissions of administrators, in the form `area:action`. */
export const AdminPermissionCode = {
  USER_READ: 'user:read',
  USER_WRITE: 'user:write',
  USER_HARD_DELETE: 'user:hard_delete',
  CONTENT_READ: 'content:read',
  CONTENT_MODERATE: 'content:moderate',
  DIVINATION_READ: 'divination:read',
  CREATION_REVIEW_READ: 'creation_review:read',
  CREATION_REVIEW_MODERATE: 'creation_review:moderate',
  NICKNAME_POOL_READ: 'nickname_pool:read',
  NICKNAME_POOL_MANAGE: 'nickname_pool:manage',
  AGENT_READ: 'agent:read',
  AGENT_MANAGE: 'agent:manage',
  AGENT_MEDIA_READ: 'agent_media:read',
  AGENT_MEDIA_MANAGE: 'agent_media:manage',
  LLM_COST_READ: 'llm_cost:read',
  ENERGY_LOG_READ: 'energy_log:read',
  BLUEPRINT_VIEW_READ: 'blueprint_view:read',
  USER_CONTACT_READ: 'user_contact:read',
  USER_CONTACT_WRITE: 'user_contact:write',
  ORM_CACHE_READ: 'orm_cache:read',
  ORM_CACHE_MANAGE: 'orm_cache:manage',
  PUSH_TOKEN_READ: 'push_token:read',
  SESSION_READ: 'session:read',
  CHAT_MESSAGE_READ: 'chat_message:read',
  SYSTEM_CONFIG_READ: 'system_config:read',
  SYSTEM_CONFIG_WRITE: 'system_config:write',
  LLM_CATALOG_READ: 'llm_catalog:read',
  LLM_CATALOG_WRITE: 'llm_catalog:write',
  BILLING_PRICING_READ: 'billing_pricing:read',
  CONTENT_TAG_READ: 'content_tag:read',
  CONTENT_TAG_WRITE: 'content_tag:write',
  ANNOUNCEMENT_READ: 'announcement:read',
  ANNOUNCEMENT_WRITE: 'announcement:write',
  USER_TASK_READ: 'user_task:read',
  USER_TASK_WRITE: 'user_task:write',
  USER_TASK_SUBMISSION_READ: 'user_task_submission:read',
  USER_TASK_SUBMISSION_MODERATE: 'user_task_submission:moderate',
  PROMOTION_INVITE_READ: 'promotion_invite:read',
  TEST_RUN: 'test:run',
  MIGRATION_READ: 'migration:read',
  MIGRATION_RUN: 'migration:run',
  HEALTH_READ: 'health:read',
  EARNINGS_WITHDRAW_READ: 'earnings_withdraw:read',
  EARNINGS_WITHDRAW_MANAGE: 'earnings_withdraw:manage',
  VOICE_MATERIAL_READ: 'voice_material:read',
  VOICE_MATERIAL_MANAGE: 'voice_material:manage',
  RBAC_MANAGE: 'rbac:manage',
  AUDIT_READ: 'audit:read',
  ANALYTICS_READ: 'analytics:read',
} as const;
export type AdminPermissionCode = ValueOf<typeof AdminPermissionCode>;

export const ALL_ADMIN_PERMISSION_CODES: readonly AdminPermissionCode[] =
  Object.values(AdminPermissionCode);

export const ADMIN_READONLY_PERMISSION_CODES: readonly AdminPermissionCode[] =
  ALL_ADMIN_PERMISSION_CODES.filter((code) => code.endsWith(':read'));

export const AdminRoleCode = {
  SUPER_ADMIN: 'super_admin',
  OPERATOR: 'operator',
  MODERATOR: 'moderator',
  FINANCE: 'finance',
  READONLY: 'readonly',
  DEPLOY: 'deploy',
} as const;
export type AdminRoleCode = ValueOf<typeof AdminRoleCode>;
