// Gift codes: what they hold, and who has used them.
#include "message/item_kinds.hpp"
#include "message/pack.hpp"
#include "server/bag.hpp"
#include "server/server.hpp"

namespace {

// A player can use one code of each batch.
struct Code {
    std::string_view text;
    int batch;
    bool over;
    ItemEntries items;
};

// Built at the first call and kept until the program ends, so pointers and iterators into it stay
// valid.
const std::vector<Code>& codes() {
    using item_id::GOLD, item_id::DIAMONDS;
    using item_id::TAVERN_TICKET;
    constexpr ItemId bread = PRO_USE_TL.front();
    static const std::vector<Code> all{{"提灯上路", 1, false, {{DIAMONDS, 100}, {GOLD, 20000}, {TAVERN_TICKET, 3}}},
                                       {"DUSK888", 2, false, {{DIAMONDS, 200}, {bread, 2}}},
                                       {"DUSK999", 2, false, {{DIAMONDS, 300}, {bread, 3}}},
                                       {"FIRSTSNOW", 3, true, {{GOLD, 1000}}}};
    return all;
}

// Texts and batches are kept apart so that a repeated code and a second code of the same batch can
// be told apart in the answer.
struct UsedCodes {
    std::vector<std::string> texts;
    std::vector<std::int32_t> batches;
    FIELDS(UsedCodes, texts, batches);
};

// The order decides which reason the player reads. After DUSK888, entering it again gives used,
// while DUSK999 gives sameBatch, since both are of batch 2.
int faultOf(const Code* code, const UsedCodes& before) {
    if (!code) return GiftCodeReply::unknown;
    if (std::ranges::count(before.texts, code->text)) return GiftCodeReply::used;
    if (code->over) return GiftCodeReply::expired;
    return std::ranges::count(before.batches, code->batch) ? GiftCodeReply::sameBatch : 0;
}

void redeem(Session& s, const GiftCodeAsk& ask) {
    // The text must match exactly, upper and lower case included.
    const auto code = std::ranges::find(codes(), ask.giftCode, &Code::text);
    UsedCodes& before = s.player().state<UsedCodes>();
    if (const int fault = faultOf(code == codes().end() ? nullptr : &*code, before))
        return s.refuse<GiftCodeReply>(fault);
    // The code can be read here because a missing one was refused above. It is not yet marked as
    // used, so a player with a full bag can come back with it.
    if (!hasRoom(s.player(), code->items)) return s.refuse<GiftCodeReply>(status::bagFull);
    before.texts.push_back(ask.giftCode);
    before.batches.push_back(code->batch);
    s.player().give(code->items);
    s.reply(GiftCodeReply{code->items});
}

const Handlers giftCodes{on<GiftCodeAsk>(redeem)};

}  // namespace
