/** For text that the keyboard must not correct or underline, such as codes and names. */
export const NO_SPELL_CHECK = { autoCorrect: false, spellCheck: false } as const;
const AS_TYPED = { ...NO_SPELL_CHECK, autoCapitalize: 'none' } as const;

export const EMAIL_FIELD = {
  ...AS_TYPED,
  keyboardType: 'email-address',
  textContentType: 'emailAddress',
  autoComplete: 'email',
} as const;

export const PASSWORD_FIELD = {
  ...AS_TYPED,
  secureTextEntry: true,
  textContentType: 'password',
  autoComplete: 'current-password',
} as const;

export const NEW_PASSWORD_FIELD = {
  ...AS_TYPED,
  secureTextEntry: true,
  textContentType: 'newPassword',
  autoComplete: 'new-password',
} as const;
