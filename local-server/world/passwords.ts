import { randomBytes, scryptSync } from 'node:crypto';

/** Returns the salt and the hash, separated by a colon. */
export function hashPassword(password: string, salt = randomBytes(16).toString('hex')): string {
  return `${salt}:${scryptSync(password, salt, 32).toString('hex')}`;
}

export function isCorrectPassword(password: string, hashed: string): boolean {
  return hashPassword(password, hashed.split(':')[0]) === hashed;
}
