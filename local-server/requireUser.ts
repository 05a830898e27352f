import type { Context } from 'hono';
import { Refusal } from './reply';
import type { World } from './world';
import type { Account, ServerUser } from './world/users';

export function readToken(c: Context): string {
  return c.req.header('Authorization')?.replace('Bearer ', '') ?? '';
}

export function requireAccount(c: Context, world: World): Account {
  const account = world.users.findByToken(readToken(c));
  if (!account) throw new Refusal('登录已失效，请重新登录', { status: 401 });
  return account;
}

/** Returns the user who sent the request, and refuses guests. */
export function requireUser(c: Context, world: World): ServerUser {
  return requireAccount(c, world).user;
}

/** Returns the user who sent the request, or undefined for a guest. */
export function getViewer(c: Context, world: World): ServerUser | undefined {
  return readToken(c) ? requireUser(c, world) : undefined;
}
