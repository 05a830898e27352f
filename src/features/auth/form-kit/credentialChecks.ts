import { validateEmailAccount } from '@/shared/account/email';
import { validatePassword } from '@/shared/account/profile';
import { sharedConfig } from '@/shared/config/settings';
import { T } from '@/shared/i18n/translate';
import { isValidPhoneForCountry } from './phone';

const { codeLength } = sharedConfig.verification;

export function isCompleteCode(code: string): boolean {
  return code.length === codeLength;
}

export function assertEmail(email: string): void {
  if (!validateEmailAccount(email)) throw new Error(T('邮箱格式无效'));
}

export function assertPhone(countryCode: string, phone: string): void {
  if (!isValidPhoneForCountry(countryCode, phone)) throw new Error(T('请输入正确的手机号'));
}

export function assertVerificationCode(code: string): void {
  if (!isCompleteCode(code)) throw new Error(`${T('验证码须为')}${codeLength}${T('位数字')}`);
}

export function assertNewPassword(password: string): void {
  if (!validatePassword(password)) throw new Error(T('密码长度须在6到20个字符之间'));
}
