const ofDungeon = ({ id }) => [Math.floor(id / 1000)];
export const references = ['daily_fb_conf', 'daily_fb_conf_ios_sh'].flatMap((table) => [
    [table, 'difficulty[]', 'daily_fuben'],
    [table, 'boss_id', 'card'],
    [table, 'icon', 'pictogram'],
]).concat([
    ['daily_fuben', 'army[]', 'card'],
    ['daily_fuben', 'awards[][0]', 'item'],
    ['daily_fb_hurt_award', 'ext_awards[][0]', 'item'],
    ['daily_fb_hurt_award', ofDungeon, 'daily_fb_conf'],
]);
