// The brush letters of skills and shouts. Unpacked, so that a program reads only the letters that it writes.
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { inflateSync } from "node:zlib";

// A WOFF holds the tables of a TrueType font, each packed, behind a list of where they are.
function unpacked(woff) {
  const count = woff.readUInt16BE(12), head = Buffer.alloc(12 + 16 * count), parts = [head];
  const fits = Math.floor(Math.log2(count));
  woff.copy(head, 0, 4, 8);
  [count, 16 << fits, fits, 16 * (count - (1 << fits))].forEach((value, i) => head.writeUInt16BE(value, 4 + 2 * i));
  let end = head.length;
  for (let i = 0; i < count; ++i) {
    const entry = 44 + 20 * i, [start, length, size] = [4, 8, 12].map((at) => woff.readUInt32BE(entry + at));
    const packed = woff.subarray(start, start + length), table = length < size ? inflateSync(packed) : packed;
    woff.copy(head, 12 + 16 * i, entry, entry + 4);
    woff.copy(head, 16 + 16 * i, entry + 16, entry + 20);
    head.writeUInt32BE(end, 20 + 16 * i);
    head.writeUInt32BE(size, 24 + 16 * i);
    parts.push(table, Buffer.alloc(-size & 3));
    end += size + (-size & 3);
  }
  return Buffer.concat(parts);
}

export function make(folder) {
  const font = "../../node_modules/@fontsource/ma-shan-zheng/files/ma-shan-zheng-chinese-simplified-400-normal.woff";
  mkdirSync(`${folder}/font`, { recursive: true });
  writeFileSync(`${folder}/font/brush.ttf`, unpacked(readFileSync(new URL(font, import.meta.url))));
}
