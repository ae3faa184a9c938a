// Which columns of the data tables hold ids of which table: one line for each column. Those of one feature's tables
// stand in a file of its own, references/<feature>.mjs, which exports the same lists.
//   [table, column, target]   `[]` walks through a list, `[0]` takes its first entry; a function reckons ids from a row.
// Ids that are 0 or negative point nowhere on purpose. Beside the tables there are the targets `pictogram`, `view` (a
// screen's constant), `screen` (its key), `class` (that it declares), `way` (a row of role_miaoshu, by view and page),
// `cue` (a sound), `text`, `effect` (its drawing) and `action` (a motion in battle).
const range = (first, last) => Array.from({ length: last - first + 1 }, (_, step) => first + step);
const awards = (column) => `${column}[][0]`;
const rungs = (base, first, last) => (base ? range(first, last).map((level) => base + level) : []);
const stages = ({ formView = [] }) => formView.filter(([view]) => view === 'COPY_CHAPTER');
const screens = ({ formView = [] }) => formView.filter(([view]) => view !== 'COPY_CHAPTER');
const isCard = (id) => Math.floor(id / 100000000) === 6;
const stageId = ([, digit, chapter, stage]) => (digit * 1000 + chapter) * 100 + stage;

export const references = [
    ['active_skill', ({ id }) => [Math.floor(id / 1000)], 'skill_config'],
    ['base_fuben', 'army[]', 'card'],
    ['base_fuben_ios_sh', awards('auto_gift'), 'item'],
    ['base_fuben_ios_sh', 'model', 'card'],
    ['base_fuben', awards('awards'), 'item'],
    ['base_fuben', 'boss_id[]', 'card'],
    ['base_fuben', 'model', 'card'],
    ['base_fuben', 'plot', 'guide_config'],
    ['base_fuben', 'plot_end', 'guide_config'],
    ['buff_affect', 'effect_id', 'effect_config'],
    ['card', 'fight_speak', 'cue'],
    ['card', 'icon', 'pictogram'],
    ['card', 'img_src', 'card'],
    ['card', 'res_id', 'card'],
    ['card', 'skills[]', 'skill_config'],
    ['card_equip_hecheng', awards('items'), 'item'],
    ['card_evo', 'att_suffix[]', 'card_att_evo'],
    ['card_evo', 'cost_card_ids[]', 'item'],
    ['card_evo', ({ id }) => [Math.floor(id / 10)], 'item'],
    ['card_fj', 'id', 'item'],
    ['card_ios_sh', 'fight_speak', 'cue'],
    ['card_ios_sh', 'icon', 'pictogram'],
    ['card_ios_sh', 'img_src', 'card_ios_sh'],
    ['card_ios_sh', 'res_id', 'card_ios_sh'],
    ['card_ios_sh', 'skills[]', 'skill_config'],
    ['card_jinhua', 'cost_card[0]', 'item'],
    ['card_jinhua', awards('cost_dj'), 'item'],
    ['card_jinhua', awards('cost_equip'), 'item'],
    ['card_jinhua', 'th_dj[0]', 'item'],
    ['card_jinjie_item', 'cost_card[0]', 'item'],
    ['card_jinjie_item', awards('cost_dj'), 'item'],
    ['card_jinjie_item', awards('items'), 'item'],
    ['card_jinjie_item', 'th_dj[0]', 'item'],
    ['card_ltsuit', 'buff_affect[]', 'buff_affect'],
    ['card_ltsuit', 'need_ids[]', 'item'],
    ['card_qinmi', 'effect_ids[]', 'item'],
    ['dialogue_config', ({ img_id }) => (img_id === 1 ? [] : [img_id]), 'card'], // 1: the player
    ['dialogue_config', 'sound', 'cue'],
    ['equip_fj', 'id', 'item'],
    ['effect_config', 'action', 'action'],
    ['effect_config', 'effect_id', 'effect'],
    ['effect_config', 'sound', 'cue'],
    ['effect_config', ({ trigger_fun }) => (trigger_fun > 1 ? [trigger_fun] : []), 'effect_config'],
    ['equip_hecheng', 'id', 'item'],
    ['equip_hecheng', awards('id_list'), 'item'],
    ['equip_suit', 'items[]', 'item'],
    ['fb_award', awards('award'), 'item'],
    ['fb_chapter', 'award[][][0]', 'item'],
    ['fb_chapter', 'levels[]', 'base_fuben'],
    ['fb_chapter', 'title', 'title_config'],
    ['fuwen_suit', 'items[]', 'item'],
    ['gem_att', 'id', 'item'],
    ['guide_config', 'dialogues[]', 'dialogue_config'],
    ['guide_config', ({ complete_c }) => (typeof complete_c === 'string' ? [complete_c] : []), 'class'],
    ['guide_config', ({ effect }) => (effect > 999 ? [effect] : []), 'effect_config'], // below: shows of its own
    ['guide_config', 'info.mid', 'card'],
    ['guide_config', 'model', 'card'],
    ['guide_config', 'next', 'guide_config'],
    ['guide_config', 'start', 'guide_config'],
    ['guide_config', 'trigger_c', 'class'],
    ['item', 'args.arg5', 'item'],
    ['item', awards('args.s_arg1'), 'item'],
    ['item', 'dj_id', 'item'],
    ['item', 'hc_id', 'item'],
    ['item', 'icon', 'pictogram'],
    ['item', 'lt_suit[]', 'card_ltsuit'],
    ['item', awards('lt_suit_equip'), 'card_ltsuit'],
    ['item', 'lt_suit_equip[][1][]', 'item'],
    ['item', 'modelSrc', 'item'],
    ['item', 'new_id', 'item'],
    ['item', 'next_level_id', 'item'],
    ['item', 'old_id', 'item'],
    ['item', 'passive_skills[]', 'skill_config'],
    ['item', 'sound', 'cue'],
    ['item', 'srcs[]', 'card'],
    ['item', 'srcs[]', 'card_ios_sh'],
    ['item', 'tianfu_ids[]', 'card_tianfu'],
    ['item', 'type_id', 'item'],
    ['item', 'viewid[0]', 'view'],
    ['item', ({ qm_id = [] }) => [qm_id].flat(), 'card_qinmi'],
    ['item', ({ qm_att_pre }) => [qm_att_pre], 'hbqm_maxlv'],
    ['item', ({ src }) => (isCard(src) ? [] : [src]), 'item'],
    ['item', ({ src }) => (isCard(src) ? [src] : []), 'card'],
    ['item', ({ sp_type, args }) => (sp_type ? [args.arg1] : []), 'item'],
    ['item', ({ type, suit_id }) => (type === 1 ? [suit_id] : []), 'equip_suit'],
    ['item', ({ type, suit_id }) => (type === 11 ? [suit_id] : []), 'fuwen_suit'],
    ['item', (row) => screens(row).map(([view, page]) => `${view} ${page}`), 'way'],
    ['item', (row) => stages(row).map(stageId), 'base_fuben'],
    // Growth: every level that an item can reach has its row.
    ['item', ({ sj_att_pre, max_lvl }) => rungs(sj_att_pre, 1, max_lvl), 'card_up_level_exp'],
    ['item', ({ jh_att_pre, srcs }) => rungs(jh_att_pre, 0, srcs?.length * 10), 'card_jinhua'],
    ['item', ({ jj_att_pre, srcs }) => rungs(jj_att_pre, 1, srcs?.length - 1), 'card_jinjie'],
    ['item', ({ jj_cl_pre, srcs }) => rungs(jj_cl_pre, 0, srcs?.length - 1), 'card_jinjie_item'],
    ['item', ({ part, qh_att_pre, max_lvl }) => rungs(part < 5 && qh_att_pre, 0, max_lvl), 'card_equip_qianghua'],
    ['item', ({ part, qh_att_pre, max_lvl }) => rungs(part > 4 && qh_att_pre, 0, max_lvl), 'spirit_strengthen'],
    ['item', ({ jl_att_pre, max_rank }) => rungs(max_rank && jl_att_pre, 0, max_rank), 'equip_refine_exp'],
    ['item', ({ att_pre, max_lvl }) => rungs(att_pre * 1000, 0, max_lvl), 'fuwen_up'],
    ['linti_fj', awards('got_items'), 'item'],
    ['linti_fj', 'id', 'item'],
    ['lucky_item', 'mid', 'item'],
    ['lucky_shop', 'itemId', 'item'],
    ['open_func', 'guid_id', 'guide_config'],
    ['open_func', 'win_name', 'screen'],
    ['passive_skill', ({ id }) => [Math.floor(id / 1000)], 'skill_config'],
    ['passive_skill_inspire', ({ id }) => [Math.floor(id / 1000)], 'skill_config'],
    ['role_lv_up', 'name', 'view'],
    ['role_miaoshu', 'name', 'view'],
    ['plot_context', 'dialog[][]', 'plot_dialog'],
    ['plot_context', 'question[]', 'plot_dialog'],
    ['plot_context', ({ type, condition }) => (type === 1 ? [condition] : []), 'fb_chapter'],
    ['plot_context', ({ type, condition }) => (type === 2 || type === 3 ? [condition] : []), 'base_fuben'],
    ['plot_dialog', 'answer[]', 'plot_reward'],
    ['plot_dialog', 'mood', 'pictogram'],
    ['plot_dialog', 'role_a[1]', 'card'],
    ['plot_dialog', 'role_b[1]', 'card'],
    ['plot_reward', awards('reward'), 'item'],
    ['plot_reward', 'speak_id', 'plot_dialog'],
    ['plot_reward', 'yd_id', 'plot_context'],
    ['skill_affect', 'buff[0]', 'buff_affect'],
    ['skill_affect', 'id', 'skill_config'],
    // One rule for each place that a fighter strikes from; helping has a single one.
    ['skill_affect', ({ tar_get_id: rule }) => (rule < 200000 ? range(rule + 1, rule + 6) : [rule]), 'atk_target'],
    ['skill_config', 'attack_effect', 'effect_config'],
    ['skill_config', 'pictogram', 'pictogram'],
    ['skill_config', 'smitten_effect[0]', 'effect_config'],
    ['spirit_strengthen', awards('cost_stone'), 'item'],
    ['status_codes', 'text', 'text'],
    ...['strategy_conf', 'strategy_conf_2', 'strategy_conf_3'].map((page) => [page, 'iconSrc', 'pictogram']),
    ['strategy_conf_2', 'viewid[0]', 'view'],
    ['strategy_conf_3', 'viewid[0]', 'view'],
    ['task_honor', 'award[0]', 'item'],
    ['task_honor', 'next_id', 'task_honor'],
    ['task_honor', 'pre_id', 'task_honor'],
    ['sys_conf', ({ value }) => [value].flat(3).filter((number) => number > 99999999), 'item'],
    ['sys_soud_conf', 'name', 'cue'],
];

// Tables that are still to come, or to grow. What points into them is checked as soon as any of it is there.
export const awaited = ['hbqm_maxlv'];

// Items that the program itself asks for by id.
export const namedItems = [
    [221061001, 221062001, 221063001, 221064001, 221065001], // stories: experience for cards
    [221011001, 221011002, 221011003, 221011008, 221011009, 221011010, 221011005, 221011006, 221011007], // stamina, sealing, arena
    [221011011, 221011012, 221011013, 221011014, 221011015], // duel, world boss, rebels
    range(221015001, 221015009),
    range(221015021, 221015027),
    range(221015050, 221015065), // tickets, red bags, tokens, practice
    [221015011, 221015012, 221015101, 221015102, 221016101], // renaming, refreshing, peace
    [
        221051001, 221051002, 221051003, 221051004, 221051006, 221051009, 221051010, 221051011, 221051012, 221051013,
        221051014,
    ], // money
    [221051092, 221051093, 221051094], // monthly and lifelong cards, the investment plan
].flat();
