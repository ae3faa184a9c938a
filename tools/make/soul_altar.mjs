// What is drawn at the altar of souls, and what its shards buy.
import { writeTable } from './world/table.mjs';

const things = [
    [1, '进水的靴子', 'boots', 2, 15, 1, [60, 45, 30, 15, 5]], [2, '会叹气的贝壳', 'spiral-shell', 3, 25, 2, [30, 35, 35, 30, 20]],
    [3, '旧船铃', 'ringing-bell', 4, 45, 4, [9, 16, 25, 35, 35]], [4, '没寄出的信', 'envelope', 5, 80, 8, [1, 4, 9, 17, 30]],
    [5, '海底的灯芯', 'candle-light', 6, 150, 18, [0, 0, 1, 3, 10]],
].map(([id, name, src, quality, souls, shards, weights]) => ({ id, name, src, quality, souls, shards, weights }));
const goods = [[221015001, 2, 4], [221033002, 1, 6], [221023055, 1, 12], [221061003, 2, 10], [221023061, 1, 25], [221023056, 1, 40], [221023062, 1, 90],
    [221011011, 1, 15]]
    .map(([item, amount, price], place) => ({ id: place + 1, item, amount, price }));

export function make(folder) {
    writeTable(folder, 'soul_altar', things);
    writeTable(folder, 'soul_altar_goods', goods);
}
