/*
 * Checks what cards and equipment are worth, what their next step costs and what VIP levels allow.
 * The rules look up rows in small tables that the fixture writes into a folder of its own, so an
 * expected value can be added up from a few rows by hand. An item's row holds prefixes, and a
 * prefix plus a level gives the id of the row that counts. A changed number in these tables
 * therefore shifts the sums further down. The places of worn things and gems need no tables and
 * are tried apart.
 */
#include <gmock/gmock.h>

#include "message/item_kinds.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/vip.hpp"
#include "message/worn.hpp"
#include "platform/engine.hpp"
#include "support/folder.hpp"

namespace {

using namespace item_property;
using namespace property_index;

constexpr ItemId card = 231007001, sword = 112015001, spirit = 112055001;

class Rules : public ::testing::Test {
protected:
    // The engine is set up before this body runs, so the tables are written after it starts but
    // before a test asks for them.
    Rules() {
        // With qh_att_pre 500, level 3 leads to row 503. srcs names the card row for each stage,
        // counted from 0: stage 2 takes row 3.
        write("item", R"({
            "231007001": { "type": 3, "srcs": [1, 2, 3], "sj_att_pre": 100, "jh_att_pre": 200, "jj_att_pre": 300,
                           "jj_cl_pre": 400 },
            "112015001": { "type": 1, "part": 1, "power": 950, "att_102": 10, "qh_att_pre": 500, "jl_att_pre": 600 },
            "112055001": { "type": 1, "part": 5, "power": 12, "att_102": 4, "qh_att_pre": 500, "jl_att_pre": 600 } })");
        write("card", R"({ "1": { "att_102": 1000, "att_106": 700, "att_114": 9 },
                           "3": { "att_102": 3000, "att_106": 700, "att_114": 27, "att_115": 5 } })");
        write("card_up_level_exp",
              R"({ "101": { "att_101": 99, "att_102": 1 }, "140": { "att_102": 40, "att_305": 7 } })");
        write("card_jinhua", R"({
            "203": { "money_jb": 30, "cost_dj": [[8, 25]], "cost_count": 1 }, "204": { "att_102": 200 },
            "210": { "money_jb": 60, "cost_dj": [[8, 50]], "cost_card": [231007001, 1, 1, 0, 0], "att_102": 500 } })");
        write("card_jinjie", R"({ "302": { "att_102": 7000 } })");
        write("card_jinjie_item", R"({ "400": { "money_jb": 900, "cost_dj": [[9, 2]] }, "402": {} })");
        write("card_equip_qianghua", R"({ "503": { "att_102": 100 } })");
        // Holds the same row id as card_equip_qianghua with another value, so a lookup in the
        // wrong table shows.
        write("spirit_strengthen", R"({ "503": { "att_102": 900 } })");
        write("equip_refine_exp", R"({ "602": { "att_102": 1000 } })");
        write("sys_conf", R"({ "1": { "name": "lv_up_limite", "value": [[11, 40], [16, 50]] } })");
        write("vip_exp", R"({ "0": { "vip": 0, "vip_affect": { "40412": 15 } },
                              "1": { "vip": 1, "vip_affect": { "40364": 2 } },
                              "2": { "vip": 2, "vip_affect": { "40364": 6, "40358": 1 } } })");
    }
    void write(std::string_view table, std::string_view json) {
        writeFileSafely(folder / "conf" / text(table, ".json"), json);
    }
    static std::int64_t attack(const PackItem& thing) { return valueIn(worthOf(thing), ATK); }

    TestFolder folder;
    Engine engine{{.writable = folder / "own", .shipped = folder.path()}};
};

TEST_F(Rules, SayWhatCardsAreWorth) {
    // A card without a level counts as level 1: 1000 + 1 from row 101. att_114 comes out as POWER,
    // and att_101 of the level row is not counted.
    EXPECT_EQ(worthOf({.mId = card}), (PropertyMap{{ATK, 1001}, {106, 700}, {POWER, 9}}));
    EXPECT_EQ(attack({.mId = card, .propertys = {{LV, 40}}}), 1040);
    EXPECT_EQ(worthOf({.mId = card, .propertys = {{LV, 40}, {STAGE, 2}, {EVOLUTION, 4}}}),
              (PropertyMap{{ATK, 3000 + 40 + 2 * 500 + 200 + 7000}, {106, 700}, {116, 5}, {POWER, 27}}));
    // srcs has three entries, for stages 0 to 2.
    EXPECT_TRUE(worthOf({.mId = card, .propertys = {{STAGE, 3}}}).empty()) << "there is no such stage";
    EXPECT_TRUE(worthOf({.mId = 1}).empty());
}

TEST_F(Rules, SayWhatEquipmentIsWorth) {
    EXPECT_EQ(attack({.mId = sword}), 10);
    // 10 of its own, 100 from row 503 and 1000 from row 602.
    EXPECT_EQ(attack({.mId = sword, .propertys = {{STRENGTHEN, 3}, {REFINE, 2}}}), 1110);
    EXPECT_EQ(attack({.mId = spirit, .propertys = {{STRENGTHEN, 3}}}), 904) << "it has a table of its own";
}

TEST_F(Rules, SayWhatTheNextStepCosts) {
    const auto costAt = [](std::int64_t stage, std::int64_t step) {
        return stepCost({.mId = card, .propertys = {{STAGE, stage}, {EVOLUTION, step}}});
    };
    // Row 203, from prefix 200 and step 3. cost_count becomes the number of spare cards.
    const auto step = costAt(0, 3);
    ASSERT_TRUE(step);
    EXPECT_EQ(step->gold, 30);
    EXPECT_EQ(step->items, (ItemEntries{{8, 25}}));
    EXPECT_EQ(step->spareCards, 1);
    EXPECT_EQ(step->neededLevel, 0);
    // After step 10 the next stage is due: its price comes from row 400 and the level 40 from the
    // lv_up_limite pairs.
    const auto breakthrough = costAt(0, 10);
    ASSERT_TRUE(breakthrough);
    EXPECT_EQ(breakthrough->gold, 900);
    EXPECT_EQ(breakthrough->neededLevel, 40);
    const auto next = costAt(1, 0);  // in the row that closes the stage before
    ASSERT_TRUE(next);
    EXPECT_EQ(next->sameCard.mId, card);
    EXPECT_EQ(next->sameCard.amount, 1);
    // Row 402 exists but is empty, which means there is no further stage.
    EXPECT_FALSE(costAt(2, 10)) << "nothing follows";
}

TEST_F(Rules, SayWhatVipLevelsAllow) {
    constexpr std::int32_t freshStarts = 40364, duels = 40358;
    // Level 0 has no entry for this, so the answer comes from level 1.
    EXPECT_EQ(vipLimit(0, freshStarts), 2) << "as the first level does";
    EXPECT_EQ(vipLimit(2, freshStarts), 6);
    // Level 1 lacks the entry as well, but nothing is borrowed from level 2.
    EXPECT_EQ(vipLimit(1, duels), 0);
    EXPECT_EQ(vipLimit(99, freshStarts), 0);
    EXPECT_EQ(highestVipLimit(duels), 1);
}

TEST(WornPlaces, AreSlots) {
    // 400000 + 3 * 1000 + 6. For gems it is 1000000 + 3 * 1000 + 2 * 100 + 5. at() must undo
    // exactly this.
    EXPECT_EQ((WornPlace{3, 6}.index()), 403006);
    EXPECT_EQ(WornPlace::at(403006), (WornPlace{3, 6}));
    EXPECT_EQ((GemPlace{3, 2, 5}.index()), 1003205);
    EXPECT_EQ(GemPlace::at(1003205), (GemPlace{3, 2, 5}));
    EXPECT_TRUE(isWorn(403006));
    EXPECT_FALSE(isWorn(3006));
}

}  // namespace
