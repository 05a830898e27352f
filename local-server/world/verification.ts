import { Refusal } from '../reply';

const CODE = '1234';
const MAX_FAILURES = 5;
const PAUSE_MS = 5 * 60_000;

type Failures = { count: number; lastAt: number };

/** Checks codes and passwords. Too many failures block further attempts for a while. */
export class Verification {
  private readonly failuresByTarget = new Map<string, Failures>();

  /** `target` is a phone number or an e-mail address. */
  sendCode(target: string): void {
    this.failuresByTarget.delete(target); // a new code allows new attempts
    console.log(`验证码 ${CODE} 已发送至 ${target}`);
  }

  checkCode(target: string, code: string): void {
    this.check(target, code === CODE, '验证码错误，请重新输入');
  }

  check(target: string, isRight: boolean, refusalText: string): void {
    const last = this.failuresByTarget.get(target);
    const failures = last && Date.now() - last.lastAt < PAUSE_MS ? last.count : 0;
    if (failures >= MAX_FAILURES) throw new Refusal('尝试次数过多，请 5 分钟后再试');
    if (isRight) {
      this.failuresByTarget.delete(target);
      return;
    }
    this.failuresByTarget.set(target, { count: failures + 1, lastAt: Date.now() });
    throw new Refusal(refusalText);
  }
}
