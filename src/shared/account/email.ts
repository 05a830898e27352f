// A pattern, because a schema library would enlarge the app's initial download.
const EMAIL_PATTERN = /^[\w'+-]+(\.[\w'+-]+)*@([a-z\d][a-z\d-]*\.)+[a-z]{2,}$/i;

export function validateEmailAccount(email: string): boolean {
  return EMAIL_PATTERN.test(email);
}
