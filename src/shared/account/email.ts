// A pattern instead of a schema library, which would be part of the app's initial download.
const EMAIL_ADDRESS = /^[\w'+-]+(\.[\w'+-]+)*@([a-z\d][a-z\d-]*\.)+[a-z]{2,}$/i;

export function validateEmailAccount(email: string): boolean {
  return EMAIL_ADDRESS.test(email);
}
