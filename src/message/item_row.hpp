#pragma once
// A row of the table of all items, as client and server read it.
#include "message/item.hpp"

// A suit of spirit gear, and the cards that it suits.
struct SpiritSuit {
    std::int32_t id{};
    std::vector<ItemId> cards;
    FIELDS(SpiritSuit, id, cards);
};

// A row has only the columns that mean something for its kind.
struct ItemRow {
    static constexpr auto table = "item";
    ItemId id{};
    std::int32_t type{};  // see `pack_type`
    std::string name, describe;
    std::int32_t color{};              // quality, 1 to 8
    std::optional<std::int32_t> sort;  // its place in the bag
    std::string icon;                  // a pictogram
    std::int32_t src{}, modelSrc{};    // whose picture, whose figure it shows
    std::int32_t pro_type{}, no_tujian{}, time_limit{};
    std::string word;

    // To hold, use and trade.
    std::int32_t overlap{}, lvl{}, exp{}, sp_type{};
    ItemArgs args;
    std::int32_t is_limit{}, is_use_all{};
    std::int64_t use_time{};                         // server time from which it can be used
    Value viewid;                                    // where its use leads, in place of a use
    std::int32_t hc_id{}, hc_cost_count{}, dj_id{};  // what its fragments make, how many it takes; its own fragment
    std::int32_t price{}, buy_price{}, buy_type{};
    std::int32_t ext_type{}, ext01{}, ext02{}, ext03{};  // of red bags: kind, shares, amount, money type

    // Where to get it: the ways, and for each way to a stage its title, difficulty and hint.
    std::vector<Value> formView;
    std::vector<std::string> jump_font, mode;
    std::vector<std::vector<std::string>> jump_desc;

    // Equipment, runes and gems.
    std::int32_t part{}, suit_id{}, max_lvl{}, max_rank{}, qh_att_pre{}, jl_att_pre{}, power{};
    std::map<std::int32_t, std::int64_t> att;  // base values, by property id
    std::vector<SpiritSuit> lt_suit_equip;
    std::int32_t att_pre{}, att_type{}, lv{}, gem_pre{}, next_level_id{};

    // Cards. Lists by stage begin with the first.
    std::vector<std::int32_t> srcs;
    std::vector<std::string> jienname;
    std::string pos;
    std::int32_t sound{}, isexpcard{};
    std::int32_t sj_att_pre{}, jh_att_pre{}, jj_att_pre{}, jj_cl_pre{}, qm_att_pre{};
    Value qm_id;  // a list, or a single bond
    std::vector<std::int32_t> tianfu_ids, open_tf_lv, passive_skills, passive_skill_rank, can_skill_level_up;
    std::string desc_skill_pt, desc_skill_nq, desc_skill_ql;
    std::vector<std::int32_t> lt_suit;
    ItemId type_id{}, new_id{}, old_id{};
    std::int32_t zhuan{};
    std::vector<std::vector<std::int32_t>> conditions;

    FIELDS(ItemRow, id, type, name, describe, color, sort, icon, src, modelSrc, pro_type, no_tujian, time_limit, word,
           overlap, lvl, exp, sp_type, args, is_limit, is_use_all, use_time, viewid, hc_id, hc_cost_count, dj_id, price,
           buy_price, buy_type, ext_type, ext01, ext02, ext03, formView, jump_font, mode, jump_desc, part, suit_id,
           max_lvl, max_rank, qh_att_pre, jl_att_pre, power, att, lt_suit_equip, att_pre, att_type, lv, gem_pre,
           next_level_id, srcs, jienname, pos, sound, isexpcard, sj_att_pre, jh_att_pre, jj_att_pre, jj_cl_pre,
           qm_att_pre, qm_id, tianfu_ids, open_tf_lv, passive_skills, passive_skill_rank, can_skill_level_up,
           desc_skill_pt, desc_skill_nq, desc_skill_ql, lt_suit, type_id, new_id, old_id, zhuan, conditions);
};
