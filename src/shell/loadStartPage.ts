import { ctx } from 'expo-router/_ctx';

/**
 * A browser loads each page by itself. The one that its address names, with the layouts around it,
 * comes while the session is renewed and not only after that.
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
    Promise.resolve(ctx(file)).catch(() => {}); // the router asks again, and tells of the failure
  }
}
