import { buildLlmVendorCredentialFlags, hasLlmVendorSpeechCredentials } from './vendor-credentials';

test('reports only whether each credential is set, not its value', () => {
  const credentials = { api_key: ' \n', secret_key: 's3cret', app_id: null, owner: 'somebody' };
  expect(buildLlmVendorCredentialFlags(credentials)).toEqual({
    api_key: false,
    speech_api_key: false,
    access_key_id: false,
    secret_key: true,
    app_id: false,
    workspace_id: false,
    region: false,
  });
});

test.each([
  [{ region: 'cn', api_key: 'k' }, false],
  [{ app_id: ' ' }, false],
  [{ app_id: '7' }, true],
])('checking %j for speech credentials returns %s', (credentials, expected) => {
  expect(hasLlmVendorSpeechCredentials(credentials)).toBe(expected);
});
