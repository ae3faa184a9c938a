// Nine dolls, each larger than the one before, open one after the other for whoever finds enough.
#include "game/common/activities.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/collections.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/collections.hpp"

namespace {

ACTIVITY(1033, {view::SHOU_JI, countOf<property_index::RED_SJ_GET>})

class ShoujiHaoli : public ActivityPage {
public:
    void init() override {
        open("ShoujiHaoli");
        // The pictures grow by 4 each: 50 for the first doll, 82 for the ninth.
        for (std::int32_t doll = 1; doll <= 9; ++doll)
            find<Image>(text("doll_", doll))->setPicture(text("building:person/matryoshka-dolls?size=", 46 + 4 * doll));
        hear(&ShoujiHaoli::setData);
        // Nothing is read from a claim's answer. The whole state is asked for again, and `setData`
        // then shows the gift as taken.
        hear<CollectionGiftReply>([](const auto&) { request(CollectionGiftsAsk{}); });
        ask(CollectionGiftsAsk{});
    }

private:
    void setData(const CollectionGiftsReply& reply) {
        lasts(reply.leftTime);
        // The first key above 0 is the item to collect, and its value how many were found. Without
        // such an entry the count is 0 and the captions name no item.
        const auto what = std::ranges::find_if(reply.spMap, [](const auto& entry) { return entry.first > 0; });
        const std::int64_t found = what == reply.spMap.end() ? 0 : what->second;
        const ItemRow* item = what == reply.spMap.end() ? nullptr : conf::Item().getItemConf(what->first);
        tell(uiText("CARD_70", {found}));
        std::vector<RewardRow> rows;
        for (const CollectionGiftRow& gift : gifts_) {
            // With 12 found, a gift that needs 10 is reached and its doll is opaque, while one
            // that needs 20 stays faint and waits.
            const bool isReached = found >= gift.need_con.amount;
            // The gift's id also chooses the doll, so the ids in the table have to match the dolls
            // in the layout.
            find(text("doll_", gift.id))->setOpacity(isReached ? 255 : 140);
            // Being reached is tested before `signMap`, so a gift can be ready or taken only once
            // enough was found. The button keeps its own copy of the id for the later tap.
            rows.push_back({.caption = uiText("CARD_72", {gift.need_con.amount, item ? item->name : ""}),
                            .items = gift.itemList,
                            .state = !isReached                        ? RewardRow::waits
                                     : reply.signMap.contains(gift.id) ? RewardRow::taken
                                                                       : RewardRow::ready,
                            .take = [id = gift.id] { request(CollectionGiftAsk{id}); }});
        }
        showRows(std::move(rows));
    }

    Table<CollectionGiftRow> gifts_;
};

}  // namespace

VIEW(SHOU_JI, ShoujiHaoli)
