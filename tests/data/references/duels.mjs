export const references = ['duel_rank_awards', 'duel_target_awards'].map((table) => [table, 'awards[][0]', 'item']);
