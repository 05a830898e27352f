/** The page for "/", which `AuthProvider` replaces with the home page. */
export function RootRedirect() {
  return null;
}
