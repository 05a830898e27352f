export type HttpUrlParts = {
  protocol: string;
  host: string;
  port: string;
  pathname: string;
  search: string;
  hash: string;
};

const HTTP_URL = /^https?:\/\/[^\s/?#]+(?:[/?#]\S*)?$/i;

// User information ends at the last "@" before the path, as in browsers: in
// "https://known.site@other.site/" the host is "other.site".
const HTTP_URL_PARTS =
  /^(https?):\/\/(?:[^/?#]*@)?([^/?#:@]+)(?::(\d+))?(\/[^?#]*)?(\?[^#]*)?(#.*)?$/is;

export function isHttpUrl(text: string): boolean {
  return HTTP_URL.test(text.trim());
}

export function parseHttpUrl(text: string): HttpUrlParts | null {
  const match = HTTP_URL_PARTS.exec(text.trim());
  if (!match) return null;
  const [, protocol = '', host = '', port = '', pathname = '', search = '', hash = ''] = match;
  return {
    protocol: protocol.toLowerCase(),
    host: host.toLowerCase(),
    port,
    pathname,
    search,
    hash,
  };
}
