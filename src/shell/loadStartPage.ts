import { ctx } from 'expo-router/_ctx';

/**
 * Loads the page at `pathname` and its layouts early, while the session is still being renewed. In
 * a browser, each page is a separate script.
 */
export function loadStartPage(pathname: string): void {
  const files = ctx.keys();
  const page = files.find(
    (file) => file.slice(1).replace(/\/\([^)]+\)|(\/index)?\.tsx$/g, '') === pathname,
  );
  if (!page) return;
  const layouts = files.filter((file) => {
    const [folder, rest] = file.split('_layout');
    return rest !== undefined && page.startsWith(folder ?? '');
  });
  for (const file of [...layouts, page]) {
    Promise.resolve(ctx(file)).catch(() => {}); // the router loads it again and reports the failure
  }
}
