export type HttpUrlParts = {
  protocol: string;
  host: string;
  port: string;
  pathname: string;
  search: string;
  hash: string;
};

const HTTP_URL = /^https?:\/\/[^\s/?#]+(?:[/?#]\S*)?$/i;

// As in browsers, the host of "https://known.site@other.site/" is "other.site", because the part
// before the "@" is a user name.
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
