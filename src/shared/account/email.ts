// A pattern, because a schema library would enlarge the app's initial download.
const EMAIL_ADDRESS = /^[\w'+-]+(\.[\w'+-]+)*@([a-z\d][a-z\d-]*\.)+[a-z]{2,}$/i;

export function validateEmailAccount(email: string): boolean {
  return EMAIL_ADDRESS.test(email);
}
