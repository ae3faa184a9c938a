export const references = [['act_update_gift', 'gifts[][0]', 'item']];
