import { isHttpUrl, parseHttpUrl } from './url';

test.each([
  [' HTTPS://LUMO.EXAMPLE ', true],
  ['http://localhost:9000/a?b#c', true],
  ['https://lumo.example/a b', false],
  ['https:///a', false],
  ['ftp://lumo.example', false],
  ['javascript:alert("https://lumo.example")', false],
  ['', false],
])('"%s" is a web address: %p', (text, valid) => {
  expect(isHttpUrl(text)).toBe(valid);
});

test('splits an address into its parts', () => {
  expect(parseHttpUrl('HTTPS://me:secret@Lumo.Example:8080/a/b?x=1#top')).toEqual({
    protocol: 'https',
    host: 'lumo.example',
    port: '8080',
    pathname: '/a/b',
    search: '?x=1',
    hash: '#top',
  });
  expect(parseHttpUrl('http://lumo.example')).toEqual({
    protocol: 'http',
    host: 'lumo.example',
    port: '',
    pathname: '',
    search: '',
    hash: '',
  });
});

test.each([
  ['https://lumo.example/@other.example', 'lumo.example'],
  ['https://lumo.example?a@other.example', 'lumo.example'],
  ['https://lumo.example#a@other.example', 'lumo.example'],
  ['https://lumo.example@other.example/', 'other.example'],
  ['https://a@lumo.example@other.example/', 'other.example'],
  ['https://lumo.example@', undefined],
  ['lumo.example', undefined],
])('the host of "%s" is %s', (url, host) => {
  expect(parseHttpUrl(url)?.host).toBe(host);
});
