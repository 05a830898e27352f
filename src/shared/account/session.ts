import type { UserEarningsStatus } from '@/shared/energy/earnings';
import type { UserHabitRecord } from '@/shared/generation/habit';
import type { RegistInfoField } from './registration';

export type UserId = string | number;

export type CurrentUser = {
  user_id: UserId;
  /** The user's invitation code. */
  public_user_id?: string;
  nickname?: string | null;
  avatar_url?: string | null;
  introduction?: string | null;
  email?: string | null;
  email_verified?: number;
  phone?: string | null;
  phone_verified?: number;
  gender?: number | null;
  /** "YYYY-MM-DD" */
  birthday?: string | null;
  /** "HH:mm:ss" */
  birthtime?: string | null;
  birthplace?: string | null;
  chinese_name?: string | null;
  english_name?: string | null;
  relationship_status?: string | null;
  /** The app saves a JSON array of strings. */
  interests?: string | null;
  status?: string | number | null;
  role?: string | null;
  /** 1 for the account of a character or a story. */
  is_agent?: number;
  user_habit?: UserHabitRecord;
  energy?: number;
  energy_pack?: number;
  earnings?: number;
  earnings_status?: UserEarningsStatus;
  /** When the user accepted the user agreement. Empty until then. */
  eula_agreed_at?: string | number | null;
  moments_cover_url?: string | null;
};

/** The session, as the server returns it at sign-in and renewal. */
export type AuthData = {
  token: string;
  user: CurrentUser;
  missRegistFields?: RegistInfoField[] | null;
  /** A missing value means true. */
  hasPassword?: boolean;
};
