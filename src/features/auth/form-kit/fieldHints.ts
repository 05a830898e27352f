const AS_TYPED = { autoCapitalize: 'none', autoCorrect: false } as const;

/** What tells keyboards and password managers about a field. */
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
