/*
 * Puts gems into the sockets of a worn helmet, feeds them with others, takes them out and buys new
 * ones, and checks each refusal on the way. A gem is an item whose index tells where it is, so
 * setting it or taking it out changes the index and not the gem. The fixture wears two helmets,
 * one with sockets and one without, and the tests send their asks for these places.
 */
#include "message/gems.hpp"

#include "message/rules/gems.hpp"
#include "server/bag.hpp"
#include "support/on_server.hpp"

namespace {

using namespace item_property;

constexpr ItemId fineHelmet = 112015001, poorHelmet = 112012001;
constexpr ItemId attack = 910102001, defence = 910102002, life = 910102003, perfectLife = 910108003;
constexpr WornPlace head{1, 1}, plainHead{2, 1};

class GemsOnServer : public OnServer {
protected:
    GemsOnServer() {
        player.setProperty(property_index::LV, 40);
        // Moved there directly and not by an ask to wear it, so no rule of wearing stands in the
        // way, not even for the second slot.
        move(player, give(fineHelmet), head.index());
        move(player, give(poorHelmet), plainHead.index());
    }
    // The first two numbers of a socket repeat the place of its piece and the third is the socket
    // itself. {1, 2, 1} therefore does not fit the helmet at {1, 1}.
    int set(std::int32_t gem, GemPlace socket, WornPlace piece = head) {
        return status(SetGemsAsk{piece.index(), {gem}, {socket.index()}});
    }
};

TEST_F(GemsOnServer, SitWhereTheyFit) {
    const std::int32_t gem = give(life), other = give(life), red = give(attack);
    EXPECT_EQ(set(red, {1, 1, 1}), status::notUsable) << "another kind";
    EXPECT_EQ(set(gem, {1, 1, 7}), status::notUsable) << "no such socket";
    EXPECT_EQ(set(gem, {1, 2, 1}), status::notUsable) << "of another piece";
    EXPECT_EQ(set(gem, {2, 1, 1}, plainHead), status::notUsable) << "it has no sockets";
    EXPECT_EQ(set(gem, {1, 3, 1}, {1, 3}), status::notUsable) << "nothing is worn there";
    EXPECT_EQ(set(head.index(), {1, 1, 1}), status::tooFewItems) << "that is no gem";
    const std::int32_t first = GemPlace{1, 1, 1}.index(), sixth = GemPlace{1, 1, 6}.index();
    // The lists must name different gems, be equally long and not be empty. Otherwise the whole
    // ask is refused.
    EXPECT_EQ(status(SetGemsAsk{head.index(), {gem, gem}, {first, sixth}}), status::wrongAmount);
    EXPECT_EQ(status(SetGemsAsk{head.index(), {gem, other}, {first}}), status::wrongAmount);
    EXPECT_EQ(status(SetGemsAsk{head.index(), {}, {}}), status::wrongAmount);
    // Tries both sides of the limit: 37 is too low, and 38 is enough for the first and the sixth
    // socket alike.
    player.setProperty(property_index::LV, 37);
    EXPECT_EQ(set(gem, {1, 1, 1}), status::notYet);
    player.setProperty(property_index::LV, 38);
    EXPECT_EQ(status(SetGemsAsk{head.index(), {gem, other}, {first, sixth}}), 0);
    EXPECT_TRUE(player.item(first) && player.item(sixth) && !player.item(gem));
    EXPECT_EQ(status(TakeGemOutAsk{first}), 0);
    EXPECT_EQ(status(TakeGemOutAsk{first}), status::notUsable);
    EXPECT_EQ(status(TakeGemOutAsk{head.index()}), status::notUsable);
}

TEST_F(GemsOnServer, GrowByOthersOfTheirKind) {
    const std::int32_t socket = GemPlace{1, 1, 1}.index();
    ASSERT_EQ(set(give(life), {1, 1, 1}), 0);
    const std::int32_t food = give(life);
    // One gem of another kind spoils the whole ask. The good one beside it is not used up and
    // serves as food further down.
    EXPECT_EQ(status(FeedGemAsk{socket, {food, give(defence)}}), status::tooFewItems);
    EXPECT_EQ(status(FeedGemAsk{socket, {give(perfectLife)}}), status::tooFewItems);
    EXPECT_EQ(status(FeedGemAsk{socket, {socket}}), status::tooFewItems) << "itself";
    EXPECT_EQ(status(FeedGemAsk{socket, {}}), status::notUsable);
    EXPECT_EQ(status(FeedGemAsk{food, {give(life)}}), status::notUsable) << "it is in no socket";
    EXPECT_EQ(status(FeedGemAsk{socket, {food, food}}), 0);
    EXPECT_EQ(player.item(socket)->property(GEM_EXP), 10) << "it counts once";
    EXPECT_FALSE(player.item(food));

    // Whatever it is fed with, it is worth the sum of it.
    player.item(socket)->propertys[GEM_EXP] = 29;
    const std::int32_t rich = give(910105003);
    player.item(rich)->propertys[GEM_EXP] = 5;
    EXPECT_EQ(status(FeedGemAsk{socket, {rich}}), 0);
    EXPECT_EQ(player.item(socket)->mId, 910105003);
    EXPECT_EQ(gemWorth(*player.item(socket)), 10 + 29 + 640 + 5);
    EXPECT_EQ(gemRoom(*player.item(socket)), 40960 - gemWorth(*player.item(socket)));
}

TEST_F(GemsOnServer, AreForSaleWhileThereIsRoom) {
    EXPECT_EQ(status(BuyGemsAsk{life, 2}), status::tooFewDiamonds);
    player.earn(money::diamonds, 10'000);
    const std::int64_t diamonds = player.money(money::diamonds);
    for (const ItemId id : {perfectLife, fineHelmet, 5}) EXPECT_EQ(status(BuyGemsAsk{id, 1}), status::notUsable) << id;
    // Between 1 and 99 may be bought at once, and 99 at ten diamonds each cost the 990 below.
    for (const std::int32_t count : {-1, 0, 100}) EXPECT_EQ(status(BuyGemsAsk{life, count}), status::wrongAmount);
    EXPECT_EQ(status(BuyGemsAsk{life, 99}), 0);
    EXPECT_EQ(diamonds - player.money(money::diamonds), 990);
    // Five times 99 makes 495 gems, and six more would be 501. With one in a socket and six given,
    // the bag holds 500, so there is no room to take that one out.
    for (int more = 0; more < 4; ++more) EXPECT_EQ(status(BuyGemsAsk{life, 99}), 0);
    EXPECT_EQ(status(BuyGemsAsk{life, 6}), gem_status::bagFull);
    ASSERT_EQ(set(player.state<Pack>().items.back().index, {1, 1, 1}), 0);
    player.give(life, 6);
    EXPECT_EQ(status(TakeGemOutAsk{GemPlace{1, 1, 1}.index()}), gem_status::bagFull);
    // The refused gem must still be in its socket and not get lost between the two places.
    EXPECT_TRUE(player.item(GemPlace{1, 1, 1}.index()));
}

}  // namespace
