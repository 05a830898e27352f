import { crc32 } from 'node:zlib';
import { Hono } from 'hono';

const FOLDER = '/packages';
const TYPE = 'application/vnd.android.package-archive';
const ENTRY_NAME = 'version.txt';

export const packagePath = (version: string): string =>
  `${FOLDER}/lumo-${encodeURIComponent(version)}.apk`;

/** The version check offers these Android packages. They are valid archives without an app. */
export const packages = new Hono().get(`${FOLDER}/:file{lumo-.+\\.apk}`, (c) => {
  const archive = makeArchive(`Stands in for ${c.req.param('file')}\n`);
  return c.body(new Uint8Array(archive), 200, {
    'Content-Type': TYPE,
    'Content-Length': String(archive.length),
  });
});

/** Returns a ZIP archive with one uncompressed text. */
function makeArchive(text: string): Buffer {
  const name = Buffer.from(ENTRY_NAME);
  const content = Buffer.from(text);
  // Version, flags, method, time, date (1980-01-01), checksum, sizes, lengths of name and extras.
  const entry = Buffer.alloc(26);
  entry.writeUInt16LE(10, 0);
  entry.writeUInt16LE(0x21, 8);
  entry.writeUInt32LE(crc32(content), 10);
  entry.writeUInt32LE(content.length, 14);
  entry.writeUInt32LE(content.length, 18);
  entry.writeUInt16LE(name.length, 22);
  const file = Buffer.concat([Buffer.from('PK\x03\x04'), entry, name, content]);
  const listing = Buffer.concat([Buffer.from('PK\x01\x02\x0a\x00'), entry, Buffer.alloc(14), name]);
  const end = Buffer.alloc(18);
  end.writeUInt16LE(1, 4);
  end.writeUInt16LE(1, 6);
  end.writeUInt32LE(listing.length, 8);
  end.writeUInt32LE(file.length, 12);
  return Buffer.concat([file, listing, Buffer.from('PK\x05\x06'), end]);
}
