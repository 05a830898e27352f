import type { createServer } from './server';

/** Returns the response's data, or throws an error with the server's text. */
export async function callServer<T>(
  server: ReturnType<typeof createServer>,
  { path, token, body }: { path: string; token?: string; body?: object },
): Promise<T> {
  const response = await server.request(path, {
    method: body ? 'POST' : 'GET',
    headers: token ? { Authorization: `Bearer ${token}` } : {},
    body: JSON.stringify(body),
  });
  const { success, data, error } = await response.json();
  if (!success) throw new Error(error);
  return data;
}
