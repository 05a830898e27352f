import { createServer } from './server';

test.each([
  [undefined, 200],
  ['http://localhost:8081', 200],
  ['http://localhost.example', 403],
  ['null', 403],
])('a request with the origin %s gets status %d', async (origin, status) => {
  const headers = new Headers(origin ? { origin } : {});
  const response = await createServer().request('/control/finish', { method: 'POST', headers });
  expect(response.status).toBe(status);
});
