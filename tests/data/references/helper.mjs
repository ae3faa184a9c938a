export const references = [
    ['helper_strong', 'icon', 'pictogram'],
    ['helper_lineup', 'linedata[]', 'item'],
    ['helper_res', 'icon', 'pictogram'],
    ['helper_res', ({ formView }) => formView.map(([view, page]) => `${view} ${page}`), 'way'],
];
