import { makeDeletedFieldValue } from '@/shared/account/profile';
import { getMissRegistFields, stringifyInterests } from '@/shared/account/registration';
import type { AuthData, CurrentUser } from '@/shared/account/session';
import { UserEarningsStatus } from '@/shared/energy/earnings';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { generateId } from '@/shared/ids';
import { Refusal } from '../reply';
import { countFrom } from './countFrom';

export type ServerUser = Required<CurrentUser> & { user_id: string };

/** The password lies beside the record, which goes to the client whole. */
export type Account = { user: ServerUser; password?: string };

type AccountKey = 'phone' | 'email' | 'nickname';

const FIRST_USER_ID = 1001;
const REGISTRATION_ENERGY = 200;

/** Everybody who can sign in, and who is signed in. */
export class Users {
  readonly accounts: Account[] = [];
  private readonly nextNumber = countFrom(FIRST_USER_ID);
  private readonly accountByToken = new Map<string, Account>();

  constructor() {
    for (const { password, ...fields } of READY_ACCOUNTS) this.add(fields, password);
  }

  /** A new account knows only what it is given: its questionnaire is empty. */
  add(fields: Partial<ServerUser>, password?: string): Account {
    const number = this.nextNumber();
    const account: Account = {
      password,
      user: {
        user_id: String(number),
        public_user_id: `LM${number}`,
        nickname: `用户${number}`,
        avatar_url: '',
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
        energy_pack: REGISTRATION_ENERGY,
        earnings: 0,
        earnings_status: UserEarningsStatus.Normal,
        eula_agreed_at: null,
        moments_cover_url: null,
        ...fields,
      },
    };
    this.accounts.push(account);
    return account;
  }

  /** The record stays for whoever refers to it; its number and its address are free again. */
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

  /** Also finds who has deleted the account: others still have their chats. */
  find(userId: string | undefined): ServerUser | undefined {
    return this.accounts.find(({ user }) => user.user_id === userId)?.user;
  }

  findActive(userId: string | undefined): ServerUser | undefined {
    const user = this.find(userId);
    return user?.status === 'active' ? user : undefined;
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

  /** Gives the answer of every sign-in. */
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

const READY_ACCOUNTS: (Partial<ServerUser> & { password?: string })[] = [
  {
    password: 'lumo2024',
    nickname: '林小满',
    introduction: '爱写故事，也爱听故事。',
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
    energy: 120,
    energy_pack: 860.5,
    earnings: 356.8,
    eula_agreed_at: '2024-03-01T08:00:00.000Z',
  },
  {
    password: 'lumo2024',
    nickname: '周远',
    phone: '13800000002',
    phone_verified: 1,
    gender: 1,
    birthday: '1992-11-03',
    birthplace: '四川 成都',
    chinese_name: '周远',
    relationship_status: 'dating',
    interests: stringifyInterests(['career']),
    energy: 3,
    energy_pack: 0,
  },
  { nickname: '新来的阿禾', phone: '13800000003', phone_verified: 1 },
];
