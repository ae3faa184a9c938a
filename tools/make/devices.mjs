// Machines from the time when the sun still moved. Each of their wheels makes the whole line-up a little stronger.
import { range, writeTable } from './world/table.mjs';

const gold = 1, badges = 3;
const wheels = { 102: { step: 24, power: 30, money: gold, price: 1500 }, 105: { step: 720, power: 28, money: gold, price: 1200 },
    103: { step: 10, power: 12, money: gold, price: 1000 }, 106: { step: 6, power: 15, money: badges, price: 40 } };
const properties = Object.keys(wheels).map(Number);
const devices = [
    { id: 1, src: 'sundial', name: '停摆的日晷', top: 100, worth: 1 },
    { id: 2, src: 'orrery', name: '缺一颗星的星仪', top: 120, worth: 2 },
    { id: 3, src: 'pendulum-swing', name: '偷懒的钟摆', top: 80, worth: 3 },
];

const wheelRows = ({ id, top, worth }) => properties.flatMap((property) => range(0, top).map((level) => {
    const { step, power, money, price } = wheels[property];
    return {
        id: id * 1000000 + property * 1000 + level,
        ...(level < top && { cost_type: [[money, price * worth * (level + 1)]] }),
        [`att_${property}`]: step * worth * level,
        power: power * worth * level,
    };
}));

export function make(folder) {
    writeTable(folder, 'tvx_title', devices.map(({ id, src, name, top }) => ({ id, src, name, value: properties.map((property) => [property, top]) })));
    writeTable(folder, 'tvx_up', devices.flatMap(wheelRows));
}
