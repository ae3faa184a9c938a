export const references = [
    ['active', 'src', 'pictogram'],
    ['active', 'id', 'event_days'],
    ['event_days', 'id', 'active'],
];
