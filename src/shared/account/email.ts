// A schema library for this one pattern would come with the app's first load.
const EMAIL_ADDRESS = /^[\w'+-]+(\.[\w'+-]+)*@([a-z\d][a-z\d-]*\.)+[a-z]{2,}$/i;

export function validateEmailAccount(email: string): boolean {
  return EMAIL_ADDRESS.test(email);
}
