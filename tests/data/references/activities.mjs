export const references = [
    ['active', 'src', 'pictogram'],
    ['active', 'land', 'landscape'],
    ['active', ({ person }) => [`person/${person}`], 'pictogram'],
    ['active', 'id', 'event_days'],
    ['event_days', 'id', 'active'],
    ['charge_count', 'gifts[][0]', 'item'],
];
