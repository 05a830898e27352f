import { makeDeletedFieldValue } from '@/shared/account/profile';
import { getMissRegistFields, stringifyInterests } from '@/shared/account/registration';
import type { AuthData, CurrentUser } from '@/shared/account/session';
import { UserEarningsStatus } from '@/shared/energy/earnings';
import { EnergyLogType } from '@/shared/energy/log-types';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { generateId } from '@/shared/ids';
import { DEFAULT_REGISTRATION_ENERGY_GRANT } from '@/shared/system-config/schemas';
import { Refusal } from '../reply';
import { countFrom } from './countFrom';
import type { BalanceChange, Cause, Energy } from './energy';
import { hashPassword } from './passwords';
import { pickInTurn } from './replies/pickInTurn';

export type ServerUser = Required<CurrentUser> & { user_id: string };

/** The hashed password isn't part of the user record, because clients receive the whole record. */
export type Account = { user: ServerUser; password?: string };

type AccountKey = 'phone' | 'email' | 'nickname';

const FIRST_USER_ID = 1001;
const FIRST_PUBLIC_ID = 860_000;
const DAY = 86_400_000;
/** The avatars of new accounts. */
const AVATARS = ['city', 'ye-fusu', 'fang-apo', 'xie-wujiu'].map((view) => `scenes/${view}.webp`);

/** All accounts and their sign-in tokens. */
export class Users {
  readonly accounts: Account[] = [];
  private readonly nextNumber = countFrom(FIRST_USER_ID);
  private readonly accountByToken = new Map<string, Account>();

  constructor(private readonly energy: Energy) {
    for (const { password, past = [], ...fields } of READY_ACCOUNTS) {
      const { user } = this.add(fields, password);
      for (const { daysAgo, change, ...cause } of past) {
        energy.change(user, change, cause, countFrom(Math.round(Date.now() - daysAgo * DAY)));
      }
    }
  }

  /**
   * Creates an account. Omitted fields get a new user's defaults, and `password` must be a hash.
   */
  add(
    {
      energy = 0,
      energy_pack = DEFAULT_REGISTRATION_ENERGY_GRANT,
      earnings = 0,
      ...fields
    }: Partial<ServerUser>,
    password?: string,
  ): Account {
    const number = this.nextNumber();
    const account: Account = {
      password,
      user: {
        user_id: String(number),
        // Only digits, because it is also the invitation code, which others type on a number pad.
        public_user_id: String(FIRST_PUBLIC_ID + number),
        nickname: `用户${number}`,
        avatar_url: pickInTurn(AVATARS, number),
        introduction: '',
        email: '',
        email_verified: 0,
        phone: '',
        phone_verified: 0,
        gender: null,
        birthday: null,
        birthtime: null,
        birthplace: null,
        chinese_name: null,
        english_name: null,
        relationship_status: null,
        interests: null,
        status: 'active',
        role: 'user',
        is_agent: 0,
        user_habit: createDefaultUserHabit(),
        energy: 0,
        energy_pack: 0,
        earnings: 0,
        earnings_status: UserEarningsStatus.Normal,
        eula_agreed_at: null,
        moments_cover_url: null,
        ...fields,
      },
    };
    this.accounts.push(account);
    const initial = { energy, energy_pack, earnings };
    this.energy.change(account.user, initial, { type: EnergyLogType.Initial });
    return account;
  }

  /**
   * Frees the name, phone and e-mail, but keeps the record, because chats and posts refer to it.
   */
  delete(account: Account): void {
    const { user } = account;
    for (const field of ['nickname', 'phone', 'email'] as const) {
      if (user[field]) user[field] = makeDeletedFieldValue(user[field], user);
    }
    user.status = 'deleted';
    account.password = undefined;
    for (const [token, owner] of this.accountByToken) {
      if (owner === account) this.accountByToken.delete(token);
    }
  }

  /** Also finds deleted accounts, because other users still have chats with them. */
  find(userId: string | undefined): ServerUser | undefined {
    return this.accounts.find(({ user }) => user.user_id === userId)?.user;
  }

  findActive(userId: string | undefined): ServerUser | undefined {
    const user = this.find(userId);
    return user?.status === 'active' ? user : undefined;
  }

  findByPublicId(id: string): ServerUser | undefined {
    return this.accounts.find(({ user }) => user.public_user_id === id && user.status === 'active')
      ?.user;
  }

  findBy(field: AccountKey, value: string): Account | undefined {
    return this.accounts.find(({ user }) => user[field] === value);
  }

  getBy(field: AccountKey, value: string): Account {
    const account = this.findBy(field, value);
    if (!account) throw new Refusal('没有这个账号');
    return account;
  }

  findByToken(token: string): Account | undefined {
    return this.accountByToken.get(token);
  }

  /** Creates a token and returns the response to a sign-in. */
  startSession(account: Account): AuthData {
    const token = generateId('token', 32);
    this.accountByToken.set(token, account);
    return this.describeSession(token, account);
  }

  describeSession(token: string, { user, password }: Account): AuthData {
    return {
      token,
      user,
      missRegistFields: getMissRegistFields(user),
      hasPassword: password !== undefined,
    };
  }
}

type PastChange = Cause & { daysAgo: number; change: BalanceChange };

const READY_PASSWORD = hashPassword('lumo2024');

const READY_ACCOUNTS: (Partial<ServerUser> & { password?: string; past?: PastChange[] })[] = [
  {
    password: READY_PASSWORD,
    nickname: '林小满',
    introduction: '爱写故事，也爱听故事。',
    avatar_url: 'avatars/xiaoman.webp',
    phone: '13800000001',
    phone_verified: 1,
    email: 'xiaoman@lumo.example',
    email_verified: 1,
    gender: 2,
    birthday: '1998-05-21',
    birthtime: '08:30:00',
    birthplace: '浙江 杭州',
    chinese_name: '林小满',
    english_name: 'Mandy',
    relationship_status: 'single',
    interests: stringifyInterests(['friends', 'love']),
    energy_pack: 0,
    eula_agreed_at: '2024-03-01T08:00:00.000Z',
    past: [
      { daysAgo: 60, type: 'initial', change: { energy_pack: DEFAULT_REGISTRATION_ENERGY_GRANT } },
      { daysAgo: 41, type: 'meditation', change: { energy_pack: 60 } },
      {
        daysAgo: 33,
        type: 'creator_commission',
        change: { earnings: 212.4 },
        agent_nickname: '月亮邮局',
      },
      {
        daysAgo: 21.3,
        type: 'admin_adjust',
        change: { energy_pack: 400 },
        description: '创作者活动奖励',
      },
      {
        daysAgo: 12.6,
        type: 'creator_commission',
        change: { earnings: 268.6 },
        agent_nickname: '白荔',
      },
      {
        daysAgo: 9.2,
        type: 'earnings_to_energy_pack',
        change: { energy_pack: 270, earnings: -270 },
      },
      { daysAgo: 6.8, type: 'skit_generate', change: { energy_pack: -8 } },
      { daysAgo: 3.4, type: 'meditation', change: { energy_pack: 60 } },
      {
        daysAgo: 2.1,
        type: 'creator_commission',
        change: { earnings: 145.8 },
        agent_nickname: '月亮邮局',
      },
      {
        daysAgo: 1.2,
        type: 'agent_message',
        change: { energy_pack: -1.5 },
        usage_summary: '消耗 1240 token',
        agent_nickname: '白荔',
      },
    ],
  },
  {
    password: READY_PASSWORD,
    nickname: '周远',
    avatar_url: 'avatars/zhouyuan.webp',
    phone: '13800000002',
    phone_verified: 1,
    gender: 1,
    birthday: '1992-11-03',
    birthplace: '四川 成都',
    chinese_name: '周远',
    relationship_status: 'dating',
    interests: stringifyInterests(['career']),
    energy_pack: 3,
  },
  { nickname: '新来的阿禾', phone: '13800000003', phone_verified: 1 },
];
