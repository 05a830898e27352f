/** The page of "/": the session gate replaces it by the home page. */
export function RootRedirect() {
  return null;
}
