export const references = [
    ['task_daily', 'src', 'pictogram'],
    ['task_daily', 'viewid[0]', 'view'],
    ['task_daily', ({ id }) => [id * 1000 + 1, id * 1000 + 200], 'task_daily_award'],
    ['task_daily_award', 'awards[][0]', 'item'],
    ['task_honor', 'type', 'task_kind'],
    ['task_honor', 'src', 'pictogram'],
];
