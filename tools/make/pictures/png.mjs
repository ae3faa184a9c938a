// Writes pictures as PNG: rows from the top, one byte a pixel for grey ones, four for colours with their opacity.
import { deflateSync } from 'node:zlib';

const checks = Int32Array.from({ length: 256 }, (_, i) => {
    for (let bit = 0; bit < 8; ++bit) i = i & 1 ? (i >>> 1) ^ 0xedb88320 : i >>> 1;
    return i;
});
const checkSum = (bytes) => ~bytes.reduce((sum, byte) => checks[(sum ^ byte) & 255] ^ (sum >>> 8), -1) >>> 0;

export function png(width, height, pixels) {
    const line = pixels.length / height, size = line / width, rows = Buffer.alloc((line + 1) * height);
    for (let y = 0, from = 0, to = 0; y < height; ++y) {
        rows[to++] = 1; // each byte less the one to its left: so it packs well
        for (let x = 0; x < line; ++x, ++from) rows[to++] = pixels[from] - (x < size ? 0 : pixels[from - size]);
    }
    const header = Buffer.alloc(13);
    header.writeUInt32BE(width, 0);
    header.writeUInt32BE(height, 4);
    header[8] = 8;
    header[9] = size === 1 ? 0 : 6;
    const chunk = (name, data) => {
        const out = Buffer.alloc(12 + data.length);
        out.writeUInt32BE(data.length, 0);
        out.write(name, 4);
        data.copy(out, 8);
        out.writeUInt32BE(checkSum(out.subarray(4, 8 + data.length)), 8 + data.length);
        return out;
    };
    const signature = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);
    return Buffer.concat([signature, chunk('IHDR', header), chunk('IDAT', deflateSync(rows, { level: 4 })), chunk('IEND', Buffer.alloc(0))]);
}
