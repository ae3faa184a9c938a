// The roster with what follows from a card's key, and what stars are worth.
import { quality } from './ids.mjs';
import { roster } from './roster.mjs';

export const cards = Object.entries(roster).map(([text, card]) => {
    const key = Number(text);
    return { key, stars: quality(key), number: key % 1000, ...card };
});

// From four stars on a card has a name that others know: it evolves, and it has friends.
export const known = cards.filter((card) => card.stars >= 4 && !card.standIn);

// What a star is worth, against a card of six stars, and how far its cards get.
export const worth = { 1: 0.12, 2: 0.2, 3: 0.32, 4: 0.5, 5: 0.7, 6: 1, 7: 1.5, 8: 2.2 };
export const topLevel = { 1: 30, 2: 40, 3: 60, 4: 100, 5: 200, 6: 200, 7: 200, 8: 200 };
