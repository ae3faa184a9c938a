export const references = [['title_config', 'icon', 'pictogram']];
