export const references = [
    ['title_config', 'icon', 'pictogram'],
    ['title_config', 'mail_ids', 'mail_template'],
];
