export const references = ['cross2_reward', 'cross2_rewardall'].map((table) => [table, 'items[][0]', 'item']);
