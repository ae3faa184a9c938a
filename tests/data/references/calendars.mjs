// Activities that go by the calendar.
export const references = [
    ['act_daily', 'awards[][0]', 'item'],
    ['xs_task', 'awards[][0]', 'item'],
    ['xs_task', 'url[0]', 'view'],
    ['xs_task_open', 'limit_item[][0]', 'item'],
    ['xs_task_open', 'open_tasks[]', 'xs_task'],
    ['act_opengodcard_award', 'mid', 'item'],
    ['act_opengodcard_award1', 'mid', 'item'],
];
