import type { createServer } from './server';

/** For tests: asks the server and gives the answer's data; a refusal fails with its text. */
export async function callServer<T>(
  server: ReturnType<typeof createServer>,
  { path, token, body }: { path: string; token?: string; body?: object },
): Promise<T> {
  const answer = await server.request(path, {
    method: body ? 'POST' : 'GET',
    headers: token ? { Authorization: `Bearer ${token}` } : {},
    body: JSON.stringify(body),
  });
  const { success, data, error } = await answer.json();
  if (!success) throw new Error(error);
  return data;
}
